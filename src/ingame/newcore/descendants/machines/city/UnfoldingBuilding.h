#pragma once

#include "gui/buttons/icons.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "platform/Image.h"

class ClassicCog;
class MultilangTextFieldOld;
class RoundDoor;
class WaterInformer;

/// A building of the city. It spends the first rotation that it receives on building itself, piece by piece; only then
/// does it pass rotation on and, if it has a door for them, strike coins.
class UnfoldingBuilding : public Machine {
public:
    UnfoldingBuilding();
    ~UnfoldingBuilding() override;

    double phi2Unfold = 10;
    bool isInUnfoldingPhase = true;
    bool isMoneyProducer = false;
    double getUnfoldedShare() const;
    double getCoinValue() const { return outputVal * getOutputCoefFromParams(); }  ///< of one cycle
    UnfoldingBuilding* findMostBottomBuilding();

    bool isSellable() const override;  ///< not while its cogs drive anything
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void onCreated() override { showUnfolding(); }  ///< until then, the player carries the finished building
    void registerOutgoingConnection(Connection* link, bool isFirstTime) override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() final;
    void applyObjScaleX2Visuals() override;
    void createMoveButton() { createVisButton({Icon::HANDLE, "dragEntireObjectGroup", {}, "Drag the building", true}); }

    // Pins. Saves refer to them by number, so each class must keep the order in which it makes them
    void makeNeighbourPin(Point at, int mirror);  ///< where the next building of a row may stand
    void makeRowPin();                            ///< by which it stands in a row
    void makeGroundPin();
    void makeStoreyPin();  ///< by which it stands on another building

    /// How a piece differs from its finished look at a share of the unfolding. It is unseen before its first pose.
    struct Pose {
        double share;
        Point shift = {}, scale = {1, 1};
    };
    using Arrival = std::vector<Pose>;
    static Arrival slides(double from, double to, Point shift) { return {{from, shift}, {to}}; }
    static Arrival rises(double from, double to, double depth) { return {{from, {0, depth}, {1, 0}}, {to}}; }
    static Arrival swells(double from, double to = 1) { return {{from, {}, {0, 0}}, {to}}; }

    virtual void buildPieces() = 0;  ///< the hindmost first
    Image* buildPiece(Texture* picture, Point foot, const Arrival& arrival = {});
    Image* buildFitting(Texture* picture, Point middle, const Arrival& arrival, double scale = 1);
    void letArrive(DisplayObject* piece, const Arrival& arrival);
    void buildCoinDoor(Point gaugeFoot);
    Sprite* buildGround();  ///< light and shade on the grass, behind all machines
    virtual void react2ReleasedCoin() {}

private:
    void releaseCoins(const OutputBatch::Load& load);
    void chainTo(const Connection& neighbour);
    void carry(UnfoldingBuilding& storey, bool isFirstTime);
    ClassicCog* findIncomingCog() const;
    ClassicCog* findOutgoingCog(int number) const;
    void showUnfolding();

    int buildingTypeId_ = 0;  // unused, only kept for saves
    OutputBatch coins_;

    std::vector<Ref<ImageModifier>> arriving_;
    double shownShare_ = -1;
    Ref<Sprite> sign_;  // with the percentage
    Ref<MultilangTextFieldOld> percentage_;
    std::pair<int, int> shownPercentage_{-1, 0};  // in tenths, and the language in which it is written
    Ref<WaterInformer> coinGauge_;
    Ref<RoundDoor> door_;
};
