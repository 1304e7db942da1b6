// Every achievement of every game is earned to its last step, by doing what it asks for.
#include "Tour.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/descendants/items/Money.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/assembly/ScoutBalloon.h"
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloonPump.h"
#include "ingame/newcore/messages/Messages.h"
#include "stage/Wishes.h"

namespace {
/// An achievement that has no row in `WAYS` is not earned, and fails.
class Achievements : public Tour, public testing::WithParamInterface<int> {
public:
    /// What moves a statistic on in a world, and how often it may have to be done for the highest goal.
    struct Way {
        int idOfWorld;
        std::string_view statsCode;
        // Called on the fixture itself, and free to do nothing when the world offers no chance;
        // the call still uses up patience.
        void (Achievements::*deed)();
        // An upper bound only: the deeds stop as soon as no achievement with this code is open.
        int patience;
    };
    // Rows of one world stand together, because `enter` starts a world afresh whenever the id
    // changes. Within a world they share one player, so later rows profit from what earlier ones
    // have bought.
    static const std::vector<Way> WAYS;

protected:
    // Starts a world with a player of its own, or goes on with the present one if it is already
    // the right world.
    void enter(int idOfWorld) {
        if (player_ && world().worldTypeId == idOfWorld) return;
        // The old player belongs to the world that the next step replaces, so he has to go first.
        player_.reset();
        play({"world " + std::to_string(idOfWorld), "veteran"});
        // Whatever time the player wants to pass is played as a single step of that length: 60
        // becomes a wait of 60 in steps of 60. Messages are cleared after it so that they don't
        // pile up.
        player_.emplace(world(), [this](double seconds) {
            play({"wait " + std::to_string(seconds) + ' ' + std::to_string(seconds)});
            Messages::clear();
        });
        numVisits_ = 0;
    }

private:
    /// Each gremlin counts for a hundred, as the last goal is a thousand and the others would come no differently.
    void catchOne() {
        catchGremlin();
        Messages::clear();
        // The catch itself counts one and this adds 99, so the ten calls allowed reach 1000.
        world().countPlayersAct("manual_tap_gremlin", 99);
    }

    // Needs at least one cog in the world, as `at(0)` throws on an empty list.
    void turnCog() { player_->spin(player_->wishes().findKindOf<Cogwheel>().at(0)); }

    template <class T>
    void tapAll() {
        // Gives new things time to appear before they are gathered.
        player_->stayAway(.9);
        // Gathered before the first tap, because a tap may change the lists that are being walked
        // through. The references keep each object alive until its turn.
        std::vector<Ref<BasicGameObject>> all;
        for (const AnyObjectList* list : world().allVectors)
            for (int i = 0; i < list->size(); ++i)
                if (is<T>(list->any(i))) all.push_back(list->any(i));
        // An earlier tap may have taken an object off the stage or hidden it, so each is looked at
        // again just before its own tap.
        for (const Ref<BasicGameObject>& one : all)
            if (one->parent() && one->visible()) Player::tap(one);
    }

    /// A pump lets its balloons go only while somebody looks at it.
    void tapBalloons() {
        // Has to come before `tapAll`, which lets .9 seconds pass first: the balloons rise in that
        // time, with the pump in view.
        world().visualization->lookAt(player_->wishes().findKindOf<ClassicBalloonPump>().at(0)->position());
        tapAll<ClassicBalloon>();
    }

    /// Each tap makes another bubble.
    void tapBubble() {
        player_->stayAway(.1);
        // Taps the first bubble in play and returns at once, so the list isn't walked any further
        // after the tap has changed it. Pooled bubbles are still listed but are not in play.
        for (ItemTransported* item : world().items)
            if (is<OxygenBubble>(item) && !item->isPooled()) return Player::tap(item);
    }

    /// His absences grow from minutes to a month.
    void visit() {
        player_->spendAll();
        player_->play(60);
        // Ten minutes, twenty, forty and so on: with 12 visits behind him it is 2457600 seconds, a
        // little over 28 days, and from the next visit on the limit of 30 days holds.
        player_->stayAway(std::min(600 * std::pow(2, numVisits_++), 30 * DAY));
    }

    /// A planet changes its kind with each level.
    void varyPlanets() {
        player_->stayAway(30 * DAY);
        std::set<int> kinds;
        // The first planet of each kind stays as it is, and a later one of the same kind gets its
        // next upgrade. Of kinds 1, 1 and 2 only the second planet moves on. Its new kind isn't
        // entered in the set, so it may meet another planet's; the next call sorts that out.
        for (MechanicalPlanet* planet : player_->wishes().findKindOf<MechanicalPlanet>())
            if (!kinds.insert(planet->getKind()).second && planet->hasMoney4NextUpgrade())
                world().receiveReward({REW_MACHINE_UPGRADE, 0, planet->getNextUpgradePrice(), 1, planet});
    }

    void runAnew() {
        player_->restart();
        play({"veteran"});
        // `visit` does the counting, so the loop has no step of its own. The ten absences run from
        // 600 to 307200 seconds, about a week in all. The counter is left at 10, so visits by
        // later rows in this world begin with an absence of 614400 seconds.
        for (numVisits_ = 0; numVisits_ < 10;) visit();
    }

    /// Only the level that a machine has is explored, and with much money he rushes past it.
    void growUp() { player_->liveDay(); }

    /// The last stompers cost a thousand times what the player of the stage would save up for.
    void fillWorkshop() {
        // Up to 95 percent ordinary visits are enough. After that he buys only planned slots, with
        // the money from before, and the month away earns what the next call spends.
        if (world().explPercController->exploredPercents() < 95) return visit();
        for (PlannedMachineSlot* slot : player_->wishes().findKindOf<PlannedMachineSlot>())
            if (slot->canBPurchased()) slot->purchase();
        player_->stayAway(30 * DAY);
    }

    // Empty until the first `enter`, and made anew for each world.
    std::optional<Player> player_;
    // Visits since the world was entered or last run anew; it sets how long the next absence is.
    int numVisits_ = 0;
};

using A = Achievements;
// clang-format off
const std::vector<A::Way> A::WAYS{
    {WORKSHOP, "manual_tap_gremlin",          &A::catchOne,                 10},
    {WORKSHOP, "manual_cog_rots",             &A::turnCog,                1100},
    {WORKSHOP, "money_workshop",              &A::visit,                    20},
    {WORKSHOP, "manual_tap_coins",            &A::tapAll<Money>,         10000},
    {WORKSHOP, "manual_taps",                 &A::tapAll<Money>,         10000},
    {WORKSHOP, "num_portals_purchased",       &A::visit,                    20},
    {WORKSHOP, "num_mines_purchased",         &A::visit,                    20},
    {WORKSHOP, "num_hammers_purchased",       &A::visit,                    20},
    {WORKSHOP, "num_pumps_purchased",         &A::visit,                    20},
    {WORKSHOP, "num_engines_purchased",       &A::visit,                    20},
    {WORKSHOP, "num_cogs_purchased",          &A::runAnew,                   5},
    {WORKSHOP, "exploreperc_workshop",        &A::fillWorkshop,             15},
    {WORKSHOP, "manual_bloons_coins",         &A::tapBalloons,           10000},
    {WHORLO,   "exploreperc_oldwhorlo",       &A::growUp,                   10},
    {WHORLO,   "money_oldwhorlo",             &A::visit,                    20},
    {CITY,     "exploreperc_clockwork",       &A::growUp,                   10},
    {CITY,     "money_clockwork",             &A::visit,                    20},
    {CITY,     "num_windmills_purchased",     &A::visit,                    20},
    {CITY,     "event_planets_series",        &A::varyPlanets,              20},
    {ISLANDS,  "money_floatingislands",       &A::visit,                    20},
    {ISLANDS,  "exploreperc_floatingislands", &A::visit,                    20},
    {ISLANDS,  "discover_islands",            &A::runAnew,                  10},

    {MILL,     "manual_tap_gremlin",          &A::catchOne,                 10},
    {MILL,     "manual_cog_rots",             &A::turnCog,                1100},
    {MILL,     "money_factory",               &A::visit,                    20},
    {MILL,     "manual_tap_coins",            &A::tapAll<Money>,         10000},
    {MILL,     "manual_bloons_coins",         &A::tapAll<ScoutBalloon>,  10000},
    {MILL,     "manual_taps",                 &A::tapAll<Money>,         10000},
    {MILL,     "discover_coal",               &A::visit,                    20},
    {MILL,     "exploreperc_factory",         &A::runAnew,                   4},

    {SEA,      "manual_tap_gremlin",          &A::catchOne,                 10},
    {SEA,      "money_deepwick",              &A::visit,                    20},
    {SEA,      "manual_cog_rots",             &A::turnCog,                1100},
    {SEA,      "manual_tap_bubbles",          &A::tapBubble,             10000},
    {SEA,      "manual_taps",                 &A::tapBubble,             10000},
    {SEA,      "discover_volcanoes",          &A::runAnew,                   6},
    {SEA,      "exploreperc_deepwick",        &A::visit,                    30},
};
// clang-format on
}  // namespace

// The parameter is the default world of a game, and one test covers all worlds of that game.
TEST_P(Achievements, canAllBeEarned) {
    begin(GetParam());
    for (const auto& [idOfWorld, statsCode, deed, patience] : WAYS) {
        // Rows of the other games are passed over before `enter`, so their worlds are never
        // started here.
        if (ConstLibrary::findWorldsPropsObjectByWorldId(idOfWorld)->idOfGameDefaultWorld != GetParam()) continue;
        const auto isOpen = [code = statsCode](const Achievement& one) {
            return one.props->statsCode == code && !one.isAwarded;
        };
        enter(idOfWorld);
        // A statistic that an earlier row has already brought to its goal costs no deed at all:
        // taps on coins may have settled the row for all taps.
        for (int done = 0; done < patience && std::ranges::any_of(ranks().achData, isOpen); ++done) (this->*deed)();
    }
    // Checked only after all rows, so one achievement that stays open doesn't keep the others from
    // being tried, and the message tells how far each came.
    for (const auto& [props, steps, isAwarded] : ranks().achData)
        EXPECT_TRUE(isAwarded) << props->id << " has come to " << steps << " of " << props->fullUnlockSteps;
}

// One run for each game, named after the number of its default world.
INSTANTIATE_TEST_SUITE_P(, Achievements, testing::Values(4, 1, 2), testing::PrintToStringParamName());
