/*
 * Puts wrong numbers into a sound save of the running world and plays on to see what comes of it.
 * `listCases` names each damage by record, cell and number; `attempt` writes it into a copy of the
 * save, and `playThrough` loads that, plays, saves and loads once more. An empty string means that
 * nothing went wrong. The helpers act on the world on the screen, so a game must be running before
 * a `Saboteur` is built.
 */
#include "Saboteur.h"

#include <sys/resource.h>
#include <sys/time.h>

#include <iostream>

#include "Main.h"
#include "Player.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "localparams/ConstLibrary.h"
#include "managers/PlayersAccount.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "screens/NewGameScreen.h"

namespace {
constexpr double DAY = 86'400;
constexpr time_t LONGEST_FRAME = 3;     // seconds of work, which allows for the sanitizers
constexpr long GREEDIEST = 300 * 1024;  // kilobytes

World& world() { return *NewGameScreen::screen->currentWorld; }
MenuCommandsPerformer& hands() { return *MenuCommandsPerformer::self; }

/// Ends the program after so many seconds of work; 0: never.
void limitWork(time_t seconds) {
    // The interval stays zero, so the timer fires once. It counts only processor time in user
    // mode, so waiting costs nothing; its signal ends the program unless something handles it.
    const itimerval limit{{}, {seconds, 0}};
    setitimer(ITIMER_VIRTUAL, &limit, nullptr);
}

// Game time comes from `seconds`, not from real waiting: .8 moves the clock by 800 ms. The limit
// is renewed for each frame and stays armed after the last one, so it also covers the work that
// follows.
void playFrames(int number, double seconds = 1. / 60) {
    for (; number > 0; --number) {
        limitWork(LONGEST_FRAME);
        Clock::advance(seconds * 1000);
        Main::self->playFrame();
    }
}

void draw() {
    playFrames(1);
    Main::self->stage->picture();
}

std::vector<double> save() {
    std::vector<double> cells;
    hands().cancelCurrentGameState();
    world().save2Ar(cells);
    return cells;
}

std::vector<double> saveWithBonuses() {
    for (RewardType type : {REW_TIME_QUICKER, REW_TAP_BOOST}) world().receiveReward({type, 2, 600});
    return save();
}

/// Returns false when the game refuses the save.
bool load(const std::vector<double>& cells, double calendar) {
    // With a calendar of 1000 s and 5000 ms running, the clock is taken over at 995 s, and the
    // advance by 5 s brings it to 1000.
    const double running = double(Clock::milliseconds());  // timers and tweens live on, so it must not go back
    Clock::takeOver(calendar - running / 1000);
    Clock::advance(running);
    NewSavedGame& slots = *PlayersAccount::account->newSavedGame;
    slots.getBigSaveArOfId(world().worldTypeId - 1) = cells;
    slots.setSaveVersion(world().worldTypeId - 1, ConstLibrary::NGsaveNum);
    NewGameScreen::screen->beginWorldAgain();
    NewGameScreen::screen->stopTimers();
    if (world().loadController->hasFailed()) return false;
    // Loading is spread over frames, so they must be played until it is done.
    do playFrames(1);
    while (world().isLoadingNow());
    return true;
}

void handle(const Ref<Machine>& machine) {
    world().visualization->showWorldPointAtScreenCenter(machine->position());
    Player::tap(machine);
    if (machine->canReact2LongTap()) hands().select(machine->getMainMachineInPurchase());
    draw();
    hands().cancelCurrentGameState();
    // The tap may have queued the machine for removal, so this is asked only now.
    if (!machine->isNewUpgradeSystem || machine->isQueued4Removal) return;
    MenuController::menu->showNewUpgradePanel4Machine(*machine);
    draw();
    MenuController::menu->closeBigPanels();
}

void upgradeAndSell(const Ref<Machine>& machine) {
    if (machine->calcMaxNumberOfUpgrades4Money(1e30) > 0) machine->upgrade(1);
    playFrames(1);
    if (!machine->isSellable() || machine->isQueued4Removal) return;
    // Whatever shares the purchase code is sold together, along with the children of its expansion
    // slots.
    Group kit;
    world().loadObjectsOfPurchaseID2Vec(machine->purchaseCode, kit);
    world().expandDraggedGroupWithExpansionSlotsChildren(kit);
    world().sellDraggedObjects(kit);
}

/// Tries all that depends on the head of a save, not on a machine.
void shopAndRestart() {
    for (const Ref<PurchaseParam>& row : world().shop->purchaseParams) {
        if (!row->isUpgradePurchase) hands().try2ChangeState(GameState::DragPurchase, row->codeInPurchaser);
        hands().cancelCurrentGameState();
    }
    for (const char* command : {"stats", "portal", "restart"}) MenuController::menu->runCommand(command);
    draw();
    // Must be fetched before the restart, as it is reckoned from the world that the restart
    // replaces; it is paid out afterwards.
    const std::optional<RewardDesc> reward = world().getReward4Restart();
    world().doRestart();
    if (reward) world().receiveReward(*reward);
}

// A high-water mark that never falls, in kilobytes on Linux. An attempt adds to it only by what it
// needs beyond all earlier ones.
long getPeakMemory() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss;
}
}  // namespace

Saboteur::Saboteur() : sound_(saveWithBonuses()), savedAt_(Clock::seconds()) {
    // One record of each type is enough to spoil. `listCases` relies on the front one being the
    // head.
    for (const SaveMap::Record& record : map_.records)
        if (std::ranges::count(firsts_, record.type, &SaveMap::Record::type) == 0) firsts_.push_back(record);
    Renderer::close();
}

// ---- what can be wrong ---------------------------------------------------------------------------------------------

constexpr double WRONG_ANYWHERE[] = {0, -1, .5, 1e-300, 90'000, 1e18, -1e18, 1e308};

std::vector<double> Saboteur::listWrongNumbers(const SaveMap::Record& record, size_t cell) const {
    const double right = sound_[record.start + cell];
    std::vector<double> numbers(std::begin(WRONG_ANYWHERE), std::end(WRONG_ANYWHERE));
    numbers.push_back(right + 1);  // where an object is meant, this is the next one
    // Records with a type get these two through the "all" cases instead.
    if (!record.type) numbers.insert(numbers.end(), {NAN, INFINITY});
    if (record.type && cell == SaveMap::CLASS)
        for (int id = 0; id < int(std::size(CLASS_NAMES)); ++id)
            if (const ObjectClass* other = ObjectClass::find(id); other && record.isOf(other->kind))
                numbers.push_back(id);
    // Cell 1 of a machine holds its number, so the connection is led to a machine that does exist,
    // but is the wrong one.
    if (record.isOf(ObjectKind::Connection) && (cell == SaveMap::SOURCE || cell == SaveMap::TARGET))
        for (const SaveMap::Record& other : firsts_)
            if (other.isOf(ObjectKind::Machine)) numbers.push_back(sound_[other.start + 1]);
    // The right number would spoil nothing. If it is 0, the 0 from the common list goes; if it is
    // 1e18, `right + 1` rounds to the same and goes too.
    std::erase(numbers, right);
    return numbers;
}

std::vector<Saboteur::Case> Saboteur::listCases() const {
    std::vector<Case> cases;
    size_t longest = 0;
    for (const SaveMap::Record& record : firsts_) {
        for (size_t cell = 0; cell < record.length; ++cell)
            for (double number : listWrongNumbers(record, cell))
                cases.push_back({std::string(record.name()), cell, number});
        if (record.type) longest = std::max(longest, record.length);
    }
    // These cells are counted from the start of the head and may lie beyond its length; `attempt`
    // checks them only against the size of the whole save.
    for (const size_t list : map_.lists)
        for (const size_t cell : {list, list + 1})
            for (double number : listWrongNumbers(firsts_[0], cell)) cases.push_back({"head", cell, number});
    // Spoils the same cell in all typed records at once. If the longest has 12 cells, the last one
    // tried is 11; `attempt` passes over records too short for it.
    for (size_t cell = SaveMap::CLASS + 1; cell < longest; ++cell) {
        for (double number : WRONG_ANYWHERE) cases.push_back({"all", cell, number});
        for (double number : {NAN, INFINITY}) cases.push_back({"all", cell, number});
    }
    return cases;
}

// ---- what comes of it ----------------------------------------------------------------------------------------------

std::string Saboteur::attempt(const Case& wrong) {
    std::cout.precision(12);
    // Written and flushed before the attempt, so that the last line names the culprit even if the
    // timer ends the program.
    std::cout << "spoil " << wrong.record << ' ' << wrong.cell << ' ' << wrong.number << std::endl;
    Cells cells = sound_;
    auto suspect = std::ranges::find(firsts_, wrong.record, &SaveMap::Record::name);
    if (wrong.record == "all") {
        for (const SaveMap::Record& record : map_.records)
            if (record.type && wrong.cell < record.length) cells[record.start + wrong.cell] = wrong.number;
        // No single record is to blame, so the front one stands in and `playThrough` has something
        // to look at.
        suspect = firsts_.begin();
    } else if (suspect != firsts_.end() && suspect->start + wrong.cell < cells.size()) {
        cells[suspect->start + wrong.cell] = wrong.number;
    } else {
        return "the save has no such cell";
    }

    const long memory = getPeakMemory();
    // Loading begins before the first frame arms the timer, so it needs a limit of its own.
    limitWork(LONGEST_FRAME);
    const std::string problem = playThrough(cells, *suspect);
    limitWork(0);
    return getPeakMemory() - memory > GREEDIEST ? "it devours memory" : problem;
}

std::string Saboteur::playThrough(const Cells& cells, const SaveMap::Record& suspect) {
    // The same chance in each attempt makes its outcome repeatable.
    Chance::seed(1);
    if (!load(cells, savedAt_)) {
        // Refusing is a good outcome, provided that the player is shown a message; the frame gives
        // it time to appear.
        ++numRefused;
        playFrames(1);
        return NewGameScreen::screen->getMsgController().isAwaitingAnswer() ? "" : "it is refused without a word";
    }
    // A connection is no machine, so the machine at its target is handled in its place.
    const size_t naming = suspect.isOf(ObjectKind::Connection) ? SaveMap::TARGET : 1;
    const auto withSuspect = [&](void (*deed)(const Ref<Machine>&)) {
        // Taken from the sound save, as the spoilt cell may be this very number. The machine is
        // looked up anew at each call, because loading builds the world again; if none is found,
        // the deed is skipped.
        const int number = suspect.type ? int(sound_[suspect.start + naming]) : 0;
        if (Machine* machine = world().objects.find(number)) deed(machine);
    };

    withSuspect(handle);
    playFrames(4, .8);
    world().glueMultipleObjects();
    if (world().isSpeedingTime()) playFrames(10);  // the save claims that the player was away
    playFrames(1, 10 * DAY);                       // a dozen frames catch up on one night of these days
    playFrames(11);
    const Cells second = save();
    if (const std::string problem = findNoNumber(second); !problem.empty()) return "after a night, " + problem;

    if (!load(second, world().getCurrentModelledMomentInWorldTime())) return "its next save is refused";
    world().visualization->changeScaleAround({}, 0);
    draw();
    // Comes last, since selling or restarting takes away what the earlier steps work on.
    suspect.type ? withSuspect(upgradeAndSell) : shopAndRestart();
    const double moment = world().getCorrespondingIngameTime();
    playFrames(1);
    // Catches a time grown too large to move: near 1e18 neighbouring doubles are 128 apart, so
    // adding a sixtieth of a second changes nothing.
    if (world().getCorrespondingIngameTime() == moment) return "its time stands still";
    playFrames(2, .8);
    return findNoNumber(save());
}
