/*
 * Plants slots for a cog in a bare world, brings money or watched videos, and checks when a slot
 * shows itself, what it offers and what it leaves once sold. A slot looks at the money while time
 * passes, so the tests play a little over a second between `have` and the check, whereas
 * purchase() goes by the money of the moment. Videos come as rewards addressed to the slot and end
 * in a purchase without coins.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "globals/Translator.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/cloningSlots.h"

namespace {
class PlannedSlots : public testing::Test, protected ProvingWorld {
protected:
    // The base class is ready before this body runs and makes a translator only if there is none;
    // this gives each test a new one.
    PlannedSlots() { Translator::translator = make<Translator>(); }

    /// A slot for a cog of 50,000 coins; a row of slots grows to the right.
    template <class T = PlannedMachineSlot>
    T* plan(double x, int cloneNumber = 0, int copies = 0) {
        // The 400 and 0 are the step to the next slot of a row: the copy of a slot at x = 0 stands
        // at {400, 500}.
        return put<T>({x, 500, -100, -100, 200, 200, Purchaser::findIdOfStringCode("PURC_CLAS_COG31"), 400, 0,
                       cloneNumber, copies});
    }
    int cogs() const { return world->calcObjectsOfType<ClassicCog>(); }
    int watchVideosUntilBought(Ref<PlannedMachineSlot> slot) {
        int videos = 0;
        // The Ref keeps the slot readable after the purchase has queued it for removal, which ends
        // the loop.
        for (; !slot->isQueued4Removal; ++videos) world->receiveReward({REW_MACHINE_ADSVIEW, 0, 1, 0, slot});
        return videos;
    }
};
}  // namespace

TEST_F(PlannedSlots, showThemselvesAtHalfThePriceAndStayShown) {
    const PlannedMachineSlot* slot = plan(300);
    // Half of 50,000 is 25,000, so one coin less keeps the slot covered; without money it stays
    // uncovered but offers nothing.
    const struct {
        double money;
        bool isUncovered;
        uint32_t flags;
    } STEPS[] = {{24'999, false, 0}, {25'000, true, INFORM_OF_PLAN}, {50'000, true, PURCHASE_FROM_PLAN}, {0, true, 0}};
    for (const auto& step : STEPS) {
        have(step.money);
        play(1.1);
        EXPECT_EQ(step.isUncovered, slot->isUncovered()) << step.money;
        EXPECT_EQ(step.flags, slot->getPossibleActionFlagsNow()) << step.money;
    }
}

TEST_F(PlannedSlots, waitForTheSlotBeforeThem) {
    const Ref<PlannedMachineSlot> first = plan(300), second = plan(700);
    link<SlotDependancyConnection>(first, second, 1);
    have(1e6);
    play(1.1);
    EXPECT_FALSE(second->isUncovered());
    EXPECT_FALSE(second->purchase());

    EXPECT_TRUE(first->purchase());
    EXPECT_EQ(950'000, world->money);
    EXPECT_EQ((Point{300, 500}), factory->find<ClassicCog>()->position());
    play(1.1);
    EXPECT_TRUE(second->canBPurchased());
}

TEST_F(PlannedSlots, areSoldOnceAndOnlyAtTheFullPrice) {
    const Ref<PlannedMachineSlot> slot = plan(300);
    have(50'000);
    play(1.1);
    have(49'999);  // less than when the slot last looked
    EXPECT_FALSE(slot->purchase());

    have(1e9);
    EXPECT_TRUE(slot->purchase());
    EXPECT_FALSE(slot->purchase());
    // A plain slot is bought with three videos, so three late ones would be enough for a second
    // cog.
    for (int late = 0; late < 3; ++late) world->receiveReward({REW_MACHINE_ADSVIEW, 0, 1, 0, slot});
    EXPECT_EQ(1, cogs());
}

TEST_F(PlannedSlots, inARowNeedEverMoreVideos) {
    have(7);
    EXPECT_EQ(3, watchVideosUntilBought(plan(-400)));
    EXPECT_EQ(4, watchVideosUntilBought(plan<PlannedSlotWithCloning>(0, 3)));
    PlannedSlotWithCloning* next = factory->find<PlannedSlotWithCloning>();
    EXPECT_EQ((Point{400, 500}), next->position());
    EXPECT_EQ(5, watchVideosUntilBought(next));
    EXPECT_EQ(3, cogs());
    EXPECT_EQ(7, world->money);
}

TEST_F(PlannedSlots, inALimitedRowComeToAnEnd) {
    // Two copies besides the slot itself make three cogs.
    plan<PlannedSlotWithCloningAndLimitedNumber>(0, 0, 2);
    have(1e12);
    while (PlannedMachineSlot* slot = factory->find<PlannedSlotWithCloningAndLimitedNumber>())
        ASSERT_TRUE(slot->purchase());
    EXPECT_EQ(3, cogs());
}
