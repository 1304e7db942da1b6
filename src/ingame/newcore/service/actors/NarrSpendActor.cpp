/*
 * Answers a tap on the button by working out a price and a reward and handing both to a message,
 * together with a callback. The callback charges the price and tells by its result whether the
 * deal went through.
 */
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/shared/BasicNarrativiumMachine.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/messages/rewards.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"

/// Offers a reward for narrativium. Price and reward are fixed at the tap, however long the player thinks it over.
class NarrSpendActor : public LongTapHandlingActor {
public:
    void react2ButtonTouch(InterfaceButton& button) override {
        const Ref<BasicNarrativiumMachine> machine = as<BasicNarrativiumMachine>(button.associatedMachine());
        if (!machine) return;
        const double price = machine->calcNarrPrice4NextCharge();
        const RewardDesc reward = machine->world().buildRandomNarrativiumReward(machine->calcPowerOfNextBoost());
        Messages::offerNarrativiumReward(price, reward, [machine, price] {
            // The answer may come much later. The captured Ref keeps the machine alive until then,
            // but one that is queued for removal pays nothing, and the deal is refused.
            if (machine->isQueued4Removal) return false;
            machine->payForCharge(price);
            game().react2NewActions(*machine);
            return true;
        });
    }
};

static const RegisteredActor<NarrSpendActor> spendsNarrativium("narrSpend");
