// The machines of the conveyor factory, which can't be played. They do no work; a save that holds one keeps it.
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/retired/ConveyorMachine.h"

/// One side of the coupling between an engine and the machine that it is mounted on.
template <PinType SIDE>
class CoupledMachine : public ConveyorMachine {
public:
    void createConnectionPointsAndPins() override {
        // The base class makes its own pins first and the coupling pin is added to them, so a
        // coupled machine keeps what a plain ConveyorMachine has.
        ConveyorMachine::createConnectionPointsAndPins();
        // SIDE is fixed at compile time and picks both the offset and the role: TYPE_DONOR gets
        // 25, TYPE_ACCEPTOR gets 0. The slot type is the same for both, so the two halves share
        // one kind of connection.
        makeOneConnectionPin(0, SIDE == TYPE_DONOR ? 25 : 0, CONN_INWEXPANSIONSLOT, SIDE, 1);
    }
};

// WinderUp is the sole donor here; the five classes after it are acceptors.
class WinderUp : public CoupledMachine<TYPE_DONOR> {};
class CoinDropper : public CoupledMachine<TYPE_ACCEPTOR> {};
class HolderOfFransporterBelt : public CoupledMachine<TYPE_ACCEPTOR> {};
class CoinAmplifierRechargeable : public CoupledMachine<TYPE_ACCEPTOR> {};
class MechanicalManipulator : public CoupledMachine<TYPE_ACCEPTOR> {};
class ConvItemsProcessor : public CoupledMachine<TYPE_ACCEPTOR> {};
// From here on the classes add nothing to ConveyorMachine and so have no coupling pin. They remain
// separate types because each name below is registered with a type of its own.
class CoinAmplifier : public ConveyorMachine {};
class CoinCollector : public ConveyorMachine {};
class CoinConverter : public ConveyorMachine {};
class CoinAmplifierWithBlitzJoint : public ConveyorMachine {};
class CoinUplifter : public ConveyorMachine {};
class TakerOfCompletedCoin : public ConveyorMachine {};
class QuestMachine : public ConveyorMachine {};
class MarketMachine : public ConveyorMachine {};
class FactoryExpander : public ConveyorMachine {};

// The classes are defined in this source file alone, so these static objects are what hands them
// to the rest of the program as it starts. Each name is a literal: renaming a class does not
// change it.
static const Registered<WinderUp> winderUp("WinderUp");
static const Registered<CoinDropper> coinDropper("CoinDropper");
static const Registered<HolderOfFransporterBelt> holderOfFransporterBelt("HolderOfFransporterBelt");
static const Registered<CoinAmplifierRechargeable> coinAmplifierRechargeable("CoinAmplifierRechargeable");
static const Registered<MechanicalManipulator> mechanicalManipulator("MechanicalManipulator");
static const Registered<ConvItemsProcessor> convItemsProcessor("ConvItemsProcessor");
static const Registered<CoinAmplifier> coinAmplifier("CoinAmplifier");
static const Registered<CoinCollector> coinCollector("CoinCollector");
static const Registered<CoinConverter> coinConverter("CoinConverter");
static const Registered<CoinAmplifierWithBlitzJoint> coinAmplifierWithBlitzJoint("CoinAmplifierWithBlitzJoint");
static const Registered<CoinUplifter> coinUplifter("CoinUplifter");
static const Registered<TakerOfCompletedCoin> takerOfCompletedCoin("TakerOfCompletedCoin");
static const Registered<QuestMachine> questMachine("QuestMachine");
static const Registered<MarketMachine> marketMachine("MarketMachine");
static const Registered<FactoryExpander> factoryExpander("FactoryExpander");
