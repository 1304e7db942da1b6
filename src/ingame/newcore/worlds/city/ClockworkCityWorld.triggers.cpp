// What happens in the city as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/city/ClockworkCityWorld.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingCentralBank.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"
#include "ingame/newcore/descendants/machines/city/dwellings.h"

using namespace Triggers;

/// What the player has been told in this run; each flag counts how often. Saved by these numbers.
enum CityFlag { TOLD_MONEY_BOX = 1, TOLD_STOREY, TOLD_WELCOME };

static void teachMoneyBox(World& world) {
    // The first text is due at flag 0 with 5 in the box, the reminder at flag 1 with 20. Flag 2
    // fits neither row, which ends the lesson.
    static constexpr struct {
        double toldBefore, money;
        std::string_view text;
    } LESSONS[] = {{0, 5, "Tap the money box to transfer the money to the bank"},
                   {1, 20, "Don't forget to tap the money box to transfer the money to the bank"}};
    for (const auto& lesson : LESSONS) {
        // This lambda outlives the loop. Capturing by reference works because the rows are static
        // and the world is passed by reference; a plain local captured here would dangle.
        const Condition isDue = first<UnfoldingMoneyBox>(world, [&](const auto& box) {
            return world.trigCont->getParamOfId(TOLD_MONEY_BOX) == lesson.toldBefore && box.moneyInside >= lesson.money;
        });
        const Action teach = trigAct_TapOnObjTutorial<UnfoldingMoneyBox>(
            world, lesson.text, [](auto& box) { return box.moneyInside == 0; });
        // Registered with always, since the flag in the condition is what limits the repeats.
        always(world, whenTutorialFree(world, isDue), raiseWhenOver(world, TOLD_MONEY_BOX, teach));
    }
}

static void teachGrowth(World& world) {
    always(world, whenTutorialFree(world, affordableFirstLevels(world, classOf<UnfoldingBasicHouse>(), 2)),
           trigAct_TutSayAboutNewUpgrade(world, classOf<UnfoldingBasicHouse>(), "You can upgrade the house"));
    teachMoneyBox(world);

    static constexpr std::string_view STOREY = "PURC_UNFOLDEXP_MONEY";
    // The house is checked first, so the price of the storey is not looked at without one. Both
    // conditions are locals and are copied into the lambda below.
    const Condition hasHouse = exists(world, classOf<UnfoldingBasicHouse>()),
                    canHaveFirst = affordableFirst(world, STOREY, classOf<UnfoldingExpansionMoneyHouse>());
    tell(
        world, TOLD_STOREY, [=] { return hasHouse() && canHaveFirst(); }, teachBuying(world, STOREY));
}

void ClockworkCityWorld::createTriggers4World() {
    // Registered first and so tried last: the sun lesson and those of teachGrowth get their chance
    // before the welcome.
    tell(*this, TOLD_WELCOME, first<UnfoldingCentralBank>(*this, [](auto& bank) { return !bank.isInUnfoldingPhase; }),
         trigAct_TutShowCharacterComic(*this, 11, classOf<MechanicalSun>(), false));
    always(*this, whenTutorialFree(*this, first<MechanicalSun>(*this, isUnrotated)),
           withFirst<MechanicalSun>(*this, [this](auto& sun) {
               tutController->createWheelTutorial(sun, true, "Spin the sun: its light builds the houses");
           }));
    teachGrowth(*this);
    always(*this, exists(*this, classOf<UnfoldingBasicHouse>(), 2), trigAct_SetWorkingZoneSize(*this));
    always(*this, exists(*this, classOf<UnfoldingExpansionMoneyHouse>()), trigAct_SetWorkingZoneSize(*this));
}

/// The lessons are given in the first two runs; the welcome comes in every one.
void ClockworkCityWorld::resetTrigContProps() {
    World::resetTrigContProps();
    if (iterationNumber == 0) return;
    // The value 2 matters for the money box: 1 would still let the reminder through, as its row
    // asks for exactly that number.
    for (const int flag : {TOLD_MONEY_BOX, TOLD_STOREY}) trigCont->setParamOfId(flag, 2);
}
