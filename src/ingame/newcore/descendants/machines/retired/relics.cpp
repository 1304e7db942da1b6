// Machines that no kit makes any more. A save that holds one keeps it.
#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "service/display.h"

// These eleven classes behave exactly like Machine. They exist as separate types so that each
// registered name below has a class of its own; merging them would leave several names with the
// same type.
class TempMachine : public Machine {};
class FishNet : public Machine {};
class PipeFork : public Machine {};
class Arcwyndgun : public Machine {};
class ClassicBoostLaboratory : public Machine {};
class ClassicBalloonCenter : public Machine {};
class SideDigger : public Machine {};
class UndergroundPlant : public Machine {};
class PlantTransferWagon : public Machine {};
class OldPortal : public Machine {};
class OldNarrativiumMachine : public Machine {};

class OmegaProducer : public Machine {
public:
    // The comma joins two assignments into one statement; both are carried out.
    OmegaProducer() { ownOmega = 1, isBoostable = true; }
};

class DecorativePiston : public Machine {
public:
    DecorativePiston() { omitStateChangeFunction = true; }
    // Replaces the base method without calling it, so the sine offset is all that is updated here.
    // The mover travels between -17 and 17 and is at 17 when the phase is PI / 2. It needs mover_,
    // which insideInitVisuals sets.
    void actualizeVisualsFromCurrentPhaseAndState() override { mover_->setY(17 * std::sin(gatheredPhiInCurrentState)); }

protected:
    void insideInitVisuals() override {
        // The mover is added before the base, so the base is drawn over it and covers the part
        // that slides behind.
        mover_ = Routines::buildImageFromTexture(Assets::NEW_PISTONMOVER, this);
        Routines::buildImageFromTexture(Assets::NEW_PISTONBASE, this);
    }

private:
    Ref<Image> mover_;
};

class EtherealPortal : public Machine {
public:
    EtherealPortal() { canHostGremlin = false; }

protected:
    void insideInitVisuals() override { Routines::buildImageFromTexture(Assets::NEW_PORTAL, this); }
};

// A class above can be created by name only through its line here. The text is independent of the
// class name, so a renamed class can keep the old one.
static const Registered<TempMachine> tempMachine("TempMachine");
static const Registered<FishNet> fishNet("FishNet");
static const Registered<PipeFork> pipeFork("PipeFork");
static const Registered<Arcwyndgun> arcwyndgun("Arcwyndgun");
static const Registered<ClassicBoostLaboratory> classicBoostLaboratory("ClassicBoostLaboratory");
static const Registered<ClassicBalloonCenter> classicBalloonCenter("ClassicBalloonCenter");
static const Registered<SideDigger> sideDigger("SideDigger");
static const Registered<UndergroundPlant> undergroundPlant("UndergroundPlant");
static const Registered<PlantTransferWagon> plantTransferWagon("PlantTransferWagon");
static const Registered<OldPortal> oldPortal("OldPortal");
static const Registered<OldNarrativiumMachine> oldNarrativiumMachine("OldNarrativiumMachine");
static const Registered<OmegaProducer> omegaProducer("OmegaProducer");
static const Registered<DecorativePiston> decorativePiston("DecorativePiston");
static const Registered<EtherealPortal> etherealPortal("EtherealPortal");
