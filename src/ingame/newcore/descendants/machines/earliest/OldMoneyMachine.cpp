/*
 * Mints coins whose worth grows with the ore held. A wagon adds ore through receiveOre; each
 * finished cycle puts a coin into the batch coins_ at the present value and wears away a
 * thousandth of the ore. When the batch is due it calls releaseCoins, which counts the money and
 * drops one OldCoin for the whole load. The gauges show the batch's readiness and the ore, the
 * latter on a scale that follows oreDigits_.
 */
#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/earliest/OldRailwayConnection.h"
#include "ingame/newcore/descendants/items/earliest/OldCoin.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "ingame/newcore/visuals/RoundDoor.h"
#include "ingame/newcore/visuals/earliest/SegmentedTableau.h"
#include "ingame/newcore/visuals/gauges/WaterInformer.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "managers/Assets.h"

static const Registered<OldMoneyMachine> oldMoneyMachine("OldMoneyMachine");

static constexpr double ORE_LEFT_BY_COIN = .999;

static const UpgradeRule COIN_VALUE{
    .paramName = "Coin value",
    .unitsName = "$",
    .paramExpl = "Value of produced coin",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 7, 7},
    .simpleStep = addDoubling(1),
};

OldMoneyMachine::OldMoneyMachine()
    : paramCoinValue(*this, COIN_VALUE),
      coins_(*this, {.pause = 1.5, .isMoney = true, .isInRecord = true},
             [this](const auto& load) { releaseCoins(load); }) {
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(5000);
    neededPhi2ChangeState = 10;
    strengthInPurchaseGroup = 3;
    numRequiredBasements = 0;
    unModifiedPoint4MomentaryButtons = {81, -71};
    setFootprint(Rect::at(-102, -47, 164, 94), 511);
    isNewUpgradeSystem = true;
}

OldMoneyMachine::~OldMoneyMachine() = default;

void OldMoneyMachine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    const OutputBatch::Load& waiting = coins_.waiting();
    for (double cell : {waiting.number, waiting.value, oreInside, waiting.since}) to.write(cell);
}

void OldMoneyMachine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    // Cells must be read in the order they were written. The ore stands between the batch's value
    // and its time, so number and value wait in locals until restore.
    const double number = from.number(), value = from.number();
    oreInside = from.amount();
    coins_.restore({number, value, from.number()});
}

void OldMoneyMachine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeOneConnectionPin(-550, 38, CONN_OLDMINESCHAIN, TYPE_ACCEPTOR, 1)->canHaveOnly1Connection = true;
}

void OldMoneyMachine::registerIncomingConnection(Connection* link, bool isFirstTime) {
    Machine::registerIncomingConnection(link, isFirstTime);
    // insideInitVisuals builds this gauge and hides it, so it has to run before a rail link
    // registers.
    if (is<OldRailwayConnection>(link)) oreGauge_->setVisible(true);
}

// ---- minting -------------------------------------------------------------------------------------------------------

void OldMoneyMachine::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Coins are priced before the ore shrinks, and all coins of a long step get the same price.
    // With 100 ore the output coefficient is 2 * (1 + 10) = 22; with none it is still 2.
    coins_.add(numCyclesBetweenChecks, numCyclesBetweenChecks * getValueOfCoin());
    // The power stands in for a loop over the cycles: from 1000 ore, one coin leaves 999 and ten
    // leave about 990.
    oreInside *= std::pow(ORE_LEFT_BY_COIN, numCyclesBetweenChecks);
}

void OldMoneyMachine::releaseCoins(const OutputBatch::Load& load) {
    // Money counts as output here, when the load goes out, and not when its cycles end.
    countOutput(load.value, Earning::WORKSHOP_MACHINE);
    dropItem2FirstOutJoint(coins_.makeItem<OldCoin>(load, getMovedItemCoords(1)));
    door_->openAndClose();
    coinGauge_->showCompletion();
    initiateSound("coinProduced", 1);
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OldMoneyMachine::insideInitVisuals() {
    const auto& pictures = Assets::allTextures;
    LongScrewOfSegments* screw =
        add(make<LongScrewOfSegments>(pictures.texture("TEX_ARCHYMEDPART"), 4, 39), {-55, 200});
    embedVisual(screw, true);

    showPicture("TEX_MONEYMACHINEFARM", this, {-153, -5});
    showPicture("TEX_MONEYPRODUCER", this);
    door_ = add(make<RoundDoor>(0, 0, RoundDoor::WOODEN));
    tableau_ = add(make<SegmentedTableau>(-45, -45));
    embedVisual(tableau_);

    int place = 0;
    for (Ref<WaterInformer>* gauge : {&coinGauge_, &oreGauge_}) {
        *gauge = add(make<WaterInformer>(place, pictures.textures("TXS_MONEYPROGRESSGAUGE"),
                                         pictures.texture("TEX_MONEYPROGRESSOVERLAY")));
        (*gauge)->moveTo(-49 - 20 * place++, 34);
    }
    oreGauge_->setVisible(false);
}

void OldMoneyMachine::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    door_->makeStep();
    coinGauge_->showValue(coins_.getReadiness(), 1);
}

void OldMoneyMachine::seldomActualizeInterface() {
    tableau_->showValue(std::floor(totalPhiGeneratedByLifetime));
    // The scale moves by one power of ten a call: 500 ore with oreDigits_ at 1 takes it to 2, then
    // to 3, where it stays, since 500 is neither above 1000 nor below 100. Exactly 100 fits both
    // neighbouring scales, so the gauge doesn't flip between them. oreDigits_ isn't saved, so a
    // newly loaded machine climbs again from 1.
    if (const double full = std::pow(10, oreDigits_); oreInside > full) {
        ++oreDigits_;
        oreGauge_->showCompletion();
    } else if (oreDigits_ > 1 && oreInside < full / 10) {
        --oreDigits_;
    }
    oreGauge_->setBaseMCFrame(oreDigits_);
    oreGauge_->showValue(oreInside, std::pow(10, oreDigits_));
}
