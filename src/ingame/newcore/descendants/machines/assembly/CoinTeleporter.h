#pragma once

#include "ingame/newcore/basics/Machine.h"

class ArrowInformer;
class LightningTrack;
class TeleportWindowVis;

/// Takes a coin off the floor and lets it fall wherever the player has put its exit; then it rests.
class CoinTeleporter : public Machine {
public:
    CoinTeleporter();
    ~CoinTeleporter() override;

    void setOutCoords(Point inWorld);

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;
    bool canTakeMovedObjectThroughJoint(const ItemTransported* item, const Joint*) const override {
        return canTakeMovedObjectFromDrop(item);
    }
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;

    std::string buildInfoTextString() const override;
    bool isPointInLongTapReactingRect(Point inWorld) const override;
    void createOnscreenButtons4PossibleActions() override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void changePos(Point to) override;  ///< once it is bought, its exit stays where it is
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;

private:
    double cooldownTime_ = 0;

    Ref<Sprite> exit_;
    std::array<Ref<TeleportWindowVis>, 2> windows_;
    Ref<ArrowInformer> gauge_;
    Ref<LightningTrack> lightning_;
};
