#pragma once

#include "ingame/newcore/descendants/machines/islands/ElementOnHexCellGrid.h"

class ShadowedTextFieldOld;

/// A crag that turns by itself and drives all that stands on it. The angle that it turns becomes its goods; the goods
/// that other islands send it are its boost.
class FloatingIsland : public ElementOnHexCellGrid {
public:
    enum Kind { SNOW, GRASS, DESERT };  ///< and its goods: water, food, oil
    static constexpr int NUM_RIM_POINTS = 12;

    FloatingIsland();
    ~FloatingIsland() override;

    static FloatingIsland* findUnder(const ProcessorOfItems& machine);
    static double getBoostUnder(const ProcessorOfItems& machine);  ///< 1 without an island
    static ConnectionType getProducerPinType(Kind kind) {
        return ConnectionType(CONN_TOPPRODISLANDBUILDING_0 + 2 * kind);
    }
    static int getRimPointOf(const ConnectorPin& pin) { return pin.findSmallestArIdInGroup(); }

    Kind environmentType = SNOW;
    double ownGoodsStored = 0;
    double cachedOutBoost = 1;  ///< of itself and of all on it; renewed after each second or longer step

    void receiveOwnGoodsProduction(double amount) { ownGoodsStored += amount; }
    void receiveBonusGoods(double amount, Kind goods);
    double getBonusGoods(Kind goods) const { return additionalGoodsByTypes_[goods].held; }

    double getOmegaCoefFromParams() const override { return cachedOutBoost; }
    bool hasActualParams(const std::vector<double>& params) const override;

    void initProperties(Arguments& from) override;  ///< x, y, kind
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    void insideInitVisuals() override;

private:
    void sendOwnGoods();
    void wearBonusGoods();
    void renewBoost();

    struct BonusGoods {
        double held = 0;
        double fresh = 0;  // the part that has come since the last step
    };
    std::array<BonusGoods, 4> additionalGoodsByTypes_;  // saves have room for a fourth kind
    Interval betweenBoosts_{1};
    Ref<ShadowedTextFieldOld> boostLabel_;
};
