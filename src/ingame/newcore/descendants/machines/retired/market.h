// Where vegetables become money. Their kinds are 0 to 3: peanut, potato, beetroot, carrot.
#pragma once

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/HeldMachine.h"
#include "ingame/newcore/visuals/effects/EarningsShowerVisMod.h"
#include "platform/Image.h"

/// With a seller, a stand sells by itself.
class MarketSeller : public Machine {
public:
    MarketSeller() { layersIds = {3}; }

    void animateSell() { runAnimId(0, 1); }
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
};

/// Sells one kind of vegetable. Each kind costs ten times as much as the one before.
class MarketStand : public Machine {
public:
    MarketStand();

    int vegTypeId = 0;
    double vegQuantity = 0;
    void setVegId(int kind);
    void receiveVegetable(double number);

    bool isSellable() const override { return false; }
    double getOmegaCoefFromParams() const override { return seller_ ? 1 : 0; }
    void registerOutgoingConnection(Connection* link, bool isFirstTime) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void react2NewRealTime(double realMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    void sell(double wanted);
    void updateInformers();

    HeldMachine<MarketSeller> seller_;
    double unshownEarnings_ = 0;
    double informedAt_ = 0;  // real time
    bool isInformerStale_ = false;

    Ref<Clip> vegetable_;
    Ref<MultilangTextFieldOld> countText_;
    Ref<EarningsShowerVisMod> earnings_;
};

/// Catches vegetables. The first stand on it gets kind 0, the second kind 1; it keeps the kinds that have no stand.
class VegetablePile : public Machine {
public:
    static constexpr int NUM_KINDS = 4;

    VegetablePile();

    double getStored(int kind) const {
        return size_t(kind) < storagesByVegTypes_.size() ? storagesByVegTypes_[size_t(kind)] : 0;
    }
    Point loadPoint2DropVegetable(int kind) const;

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    void registerOutgoingConnection(Connection* link, bool isFirstTime) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;

private:
    MarketStand* findStand(int kind) const;
    void showStored();

    std::vector<HeldMachine<MarketStand>> connectedMarkets_;
    std::vector<double> storagesByVegTypes_;
    Ref<Sprite> heap_;
};
