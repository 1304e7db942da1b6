// What drills find, and how the gold of drills and filters and the gas of tanks get home.
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"

#include "ingame/newcore/descendants/connectors/underwater/GasBoosterConn.h"
#include "ingame/newcore/descendants/connectors/underwater/ResourceElevator.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/Deposit.h"
#include "ingame/newcore/descendants/machines/underwater/Drill.h"
#include "ingame/newcore/descendants/machines/underwater/ExpandedAirConvertor.h"
#include "ingame/newcore/descendants/machines/underwater/WaterFilter.h"
#include "ingame/newcore/descendants/machines/underwater/WaterTreasureChest.h"
#include "localparams/Ballanser.h"
#include "platform/Clock.h"

void DeepwickWorld::hookGold() {
    callBacksCompletions4Machines.add<Drill>([this](Drill* drill) { drillDown(drill); });
    callBacksCreations4Machines.add<Drill>([this](Drill* drill) {
        // The farther the drill, the higher above the chest its caravan is sent: 1000 to the side
        // gives 400 + 200 = 600. Without a chest no caravan sets out.
        if (const Machine* chest = factory->find<WaterTreasureChest>())
            sendCaravan(drill, chest->position() - Point{0, 400 + .2 * std::abs(chest->x() - drill->x())});
    });
    callBacksCreations4Machines.add<WaterFilter>([this](WaterFilter* filter) {
        if (const Machine* base = factory->find<AirCollector>()) sendCaravan(filter, base->getMovedItemCoords(1));
    });
    callBacksCreations4Machines.add<ExpandedAirConvertor>([this](ExpandedAirConvertor* tank) {
        // A tank is linked to the base directly and needs no caravan.
        if (const Machine* base = factory->find<AirCollector>()) factory->link<GasBoosterConn>(tank, base);
    });
}

// The elevator runs from the deposit to the drill, so obFrom is the deposit, and both take over
// the purchase code of the drill. A drill without an elevator has found nothing yet and is passed
// over.
static void countDepositWithItsDrill(const Drill& drill) {
    if (Connection* elevator = drill.findIncomingConnectionOfType<ResourceElevator>())
        elevator->purchaseCode = elevator->obFrom->purchaseCode = drill.purchaseCode;
}

void DeepwickWorld::drillDown(Drill* drill) {
    // With y 600 and a depth of 400 the tip is at 1105, and the world is opened down to 1155. This
    // happens whether or not anything is found.
    const double tip = drill->y() + drill->currentDepth + 105;
    if (const double lack = tip + 50 - maxShownRect.bottom; lack > 0) expandMaxShownRect("bottom", lack);
    // Down to the barren depth no chance is drawn at all; below it, each completed step draws
    // once.
    if (drill->currentDepth <= Drill::BARREN_DEPTH || Chance::next() >= Ballanser::depositFoundCoef) return;

    const auto* deposit = factory->create<Deposit>({toWhole(drill->x()), toWhole(tip), 0, 10 * drill->currentDepth});
    drill->stopDrilling();
    // The link must exist before the deposit is counted, because the elevator is how the deposit
    // is reached from the drill.
    factory->link<ResourceElevator>(deposit, drill);
    countDepositWithItsDrill(*drill);
}

// Serves loaded saves in which deposits did not yet carry the code of their drill.
void DeepwickWorld::countDepositsWithTheirDrills() const {
    for (const Drill* drill : factory->findAll<Drill>()) countDepositWithItsDrill(*drill);
}
