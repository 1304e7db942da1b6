/*
 * Declares a travelling machine whose course is held in one phase value, a flight segment, a store
 * of energy and two held machines: the engine it heads for and the heap it feeds from. Both flying
 * phases go through the same flight method, which takes the goal and the phase to enter.
 */
#pragma once

#include "ingame/newcore/descendants/machines/shared/Traveller.h"
#include "ingame/newcore/service/HeldMachine.h"
#include "ingame/newcore/service/UpgradedParam.h"

class ArrowInformer;
class CoalHeap;
class WindupClockworkEngine;

/// The drone: it eats coal from a heap, and flies from one wind-up engine to the next until it is hungry again.
class FlyingWinder : public Traveller {
public:
    FlyingWinder();
    ~FlyingWinder() override;

    // PLACED is -1, so the working phases count from 0: REFUELLING is 0 and WAITING is 5.
    enum Phase { PLACED = -1, REFUELLING, FLYING_OUT, WINDING, FLYING_HOME, SEEKING_HEAP, WAITING };
    Phase currentPhaseId = PLACED;
    double energyNow = 5, maxEnergyCapacity = 5;  ///< one for each unit of coal

    // The list holds the address of a member, so it must not outlive this machine.
    std::vector<const UpgradedParam*> getUpgradedParams() const override { return {&paramTapsFrom1Energy}; }
    std::string buildInfoTextString() const override;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void createConnectionPointsAndPins() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void completeLeg() override;
    void insideInitVisuals() override;

private:
    void enterPhase(Phase phase, double neededPhi);
    void flyTo(Point goal, Phase phase);
    void settleAt(CoalHeap* heap);
    void refuel();
    void arriveAtEngine();
    void wind();
    void seekHeap();
    void try2Fly2NextEngine();
    // The goal is a remembered point and not the heap itself, so this call does not read
    // baseHeap_.
    void goBack2LastCoalPosition() { flyTo(lastFuelStorage_, FLYING_HOME); }
    // SEEKING_HEAP does not count as flying, nor does PLACED.
    bool isFlying() const { return currentPhaseId == FLYING_OUT || currentPhaseId == FLYING_HOME; }
    void buildSide(Sprite* holder, double side);

    const UpgradedParam paramTapsFrom1Energy;
    HeldMachine<WindupClockworkEngine> engineWhereIamHeading_;
    HeldMachine<CoalHeap> baseHeap_;
    Point lastFuelStorage_, segmentStart_, segmentEnd_;
    int numIdleLegs_ = 0;  // in this step, since it last wound an engine

    struct Side {
        Ref<ImageModifier> chewing, kicking, flapping, spreading;
        Ref<DisplayObject> wing;
    };
    std::vector<Side> sides_;
    Ref<ImageModifier> puffing_;
    Ref<ArrowInformer> energyGauge_;
};
