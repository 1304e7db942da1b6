/*
 * Plays the game at random by sending written commands to a Puppet. fumble repeats one deed after
 * another until its time is used up or a number in the game is no longer finite. A tidy run takes
 * its deeds from planForTheWorld alone; otherwise doAnything throws dice between those and the
 * methods that try kits, machines, buttons and menus, which prefer what tried has counted least.
 * Any command may leave the world or remove a machine, so both are looked up again after perform.
 * comeBack returns to the world and the save recorded in home_.
 */
#include "Fumbler.h"

#include <cxxabi.h>

#include "Main.h"
#include "Player.h"
#include "Puppet.h"
#include "SaveMap.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"
#include "ingame/newcore/messages/Messages.h"
#include "managers/PlayersAccount.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "screens/NewGameScreen.h"

namespace {
// Null while there is no game screen or no world in it. A pointer from here should not be kept
// across a perform.
World* findWorld() { return NewGameScreen::screen ? NewGameScreen::screen->currentWorld.get() : nullptr; }
Stage& stage() { return *Main::self->stage; }
// Worlds count from 1 and slots from 0. The reference leads into the account itself, so assigning
// to it replaces the save.
std::vector<double>& slotOf(int world) { return PlayersAccount::account->newSavedGame->getBigSaveArOfId(world - 1); }

// An index below number, as long as Chance::next() stays below 1: .5 of 10 gives 5. So any(3) == 0
// holds one time in three, and a bare any(3) is true two times in three.
size_t any(size_t number) { return size_t(Chance::next() * double(number)); }
std::string upTo(size_t number) { return std::to_string(1 + any(number)); }
// Up to half the width away in each direction.
Point around(Point middle, double width) { return middle + Point{Chance::next() - .5, Chance::next() - .5} * width; }

// The blank at the end lets coordinates and further numbers be strung together into one command.
std::string words(Point at) { return std::to_string(at.x) + ' ' + std::to_string(at.y) + ' '; }
// Commands count in screen pixels, the stage in its own units; the ratio of the widths serves both
// directions.
std::string pixel(Point onStage) { return words(onStage * (stage().pixelWidth() / stage().size().x)); }
std::string belowTheMenu() {
    // From 35 % of the height down to the bottom edge.
    return pixel({Chance::next() * stage().size().x, (.35 + .65 * Chance::next()) * stage().size().y});
}

std::string nameOf(const SoundingSprite& button) {
    if (const auto* round = as<const InterfaceButton>(&button))
        return round->subTxtCode.empty() ? round->txtCode : round->subTxtCode;
    // The demangled name is allocated with malloc, so it must be released with free.
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(typeid(button).name(), 0, 0, 0), std::free);
    return name.get();
}

struct Target {
    Point at;
    // A round button that can be dragged, which tryButton mostly does not just tap.
    bool isHandle;
};

/// Finds only buttons that a finger can reach.
void findButtons(const DisplayObject* within, std::vector<std::pair<std::string, Target>>& found) {
    if (!within->visible()) return;
    if (const auto* button = as<const SoundingSprite>(within)) {
        const auto* round = as<const InterfaceButton>(button);
        const Point at = round ? round->getMCWorldCoords() : button->getAreaOfClick().center();
        const bool isOnScreen = Rect{0, 0, stage().size().x, stage().size().y}.contains(at);
        // The hit test must return this very button, so one that is covered at that point by
        // something else is left out.
        if (isOnScreen && stage().root()->hitTest(at) == button)
            found.push_back({nameOf(*button), {at, round && round->canBDragged}});
    } else if (const Sprite* sprite = as<const Sprite>(within)) {
        // Only sprites that are no buttons are searched further; what lies inside a button is not
        // listed.
        for (const Ref<DisplayObject>& child : sprite->children()) findButtons(child.get(), found);
    }
}
}  // namespace

std::string Fumbler::fumble(double seconds, bool isTidy) {
    // Saves first, so that the slot copied into home_ on the next line holds the present state.
    NewGameScreen::screen->leaveAndSave();
    home_ = {findWorld()->worldTypeId, findWorld()->iterationNumber, slotOf(findWorld()->worldTypeId)};
    for (double left = seconds; left > 0;) {
        const double before = Clock::seconds();
        isTidy ? perform(planForTheWorld()) : doAnything();
        left -= std::min(Clock::seconds() - before, 5.);  // a night away counts as a moment
        // The deed may have ended the world or the whole game, and the check of the money below
        // needs a world.
        if (!findWorld()) comeBack();
        if (!std::isfinite(findWorld()->money)) return "the money is no number";
        if (const std::string problem = findNoNumber(slotOf(home_.world)); !problem.empty()) return problem;
    }
    // Leaves the game in the world where the caller had it.
    if (!isAtHome()) comeBack();
    return "";
}

void Fumbler::perform(const Steps& steps) {
    for (const std::string& step : steps) puppet_.perform(step);  // never mind those that can't be done just now
}

// Only chooses and changes nothing in the world: it draws the places and names for the deeds at
// once, then returns one of them.
Fumbler::Steps Fumbler::planForTheWorld() const {
    const World& world = *findWorld();
    // The choice of a machine below needs at least one object.
    if (world.objects.isEmpty()) return {"tap " + belowTheMenu()};  // it is being loaded
    const PurchaseParam& offer = *world.shop->purchaseParams[any(world.shop->purchaseParams.size())];
    // Half the time one of the two newest, otherwise any: of 10 objects, the first way gives index
    // 9 or 8. With a single object the index could be -1, which max raises to 0.
    const int older = int(any(any(2) ? 2 : size_t(world.objects.size())));  // only the newer ones can be sold
    const Point place = world.objects[std::max(0, world.objects.size() - 1 - older)]->position();
    // Stays empty when the offer costs more than there is.
    const std::string kit = offer.getMachineCurrentPrice() > world.money ? "" : std::string(offer.textCodeInPurchaser);
    const std::string machine = words(place), near = words(around(place, 400));
    // One of three finger numbers. Down, move and up are separate deeds, so a finger may stay down
    // for long or move without having touched.
    const std::string here = belowTheMenu(), there = belowTheMenu(), finger = here + std::to_string(any(3));
    const NewMachineUpgradePanel& window = *MenuController::menu->mchUpgrPanel;
    const std::string upgrade =
        window.visible() ? "tap " + pixel(window.getFirstUpgradeButtonOnMenuScreenCoords()) : "";
    const Steps deeds[] = {{"tap " + here},
                           {"hold " + here + ".6"},
                           {"drag " + here + there + ".2"},
                           {"pinch " + here + words(around({200, 200}, 400)) + ".1"},
                           {"wheel " + here + (any(2) ? "1" : "-1")},
                           {"finger down " + finger},
                           {"finger move " + finger},
                           {"finger up " + finger},
                           {"key escape"},
                           {"away 0"},
                           {"buy " + kit},
                           {"look " + near, "buy " + kit, "carry " + near, "press groupApprove " + upTo(3)},
                           {"look " + machine, "pick " + machine},
                           {"carry " + near},
                           {"press groupApprove 2"},
                           {"press groupRollBack"},
                           {"press groupReflect 2"},
                           {"press changeCogConnection"},
                           {"press reflect 2"},
                           {"look " + machine, "pick " + machine, "press sell " + upTo(3)},
                           {upgrade, "press newUpgradePanel"},
                           {upgrade}};
    // Each deed is equally likely, whether it has one step or several.
    return deeds[any(std::size(deeds))];
}

void Fumbler::doAnything() {
    // Away from home he carries on for a while, with one chance in ten each time to go back.
    if (!isAtHome() && any(10) == 0) return comeBack();
    const bool isAsked = NewGameScreen::screen->getMsgController().isAwaitingAnswer();
    if (isAsked && any(2)) return tryButton(stage().root());

    // Keeps the width and changes the shape: 900 wide becomes 1600 high two times in three,
    // otherwise 506.
    const int width = stage().pixelWidth(), height = any(3) ? width * 16 / 9 : width * 9 / 16;
    // One throw decides, and the limits below add up: under 13 but not under 8 means 5 in 100 for
    // a kit. What is left after the menu, 42 in 100, goes to the plan.
    const size_t dice = any(100);
    if (dice < 1) return perform({"away " + upTo(50'000)});
    if (dice < 3) return perform({"screen " + std::to_string(width) + ' ' + std::to_string(height)});
    // At home, 97 to 99 lead here too until a restart has been counted. comeBack does the
    // counting, so a restart that was asked for but did not happen leaves the odds raised.
    if (dice < 4 || (dice >= 97 && isAtHome() && !tried.contains("a restart"))) return restart();
    // There is no return here, so after the picture the same throw goes on to the wait below.
    if (dice < 5) stage().picture();
    if (dice < 8) return perform({"wait 2 .25"});
    if (dice < 13) return tryKit();
    if (dice < 33) return tryMachine();
    if (dice < 50) return tryButton(stage().root());
    if (dice < 58) return tryMenu();
    perform(planForTheWorld());
}

/// By chance alone he would hardly ever get as far as a restart.
void Fumbler::restart() {
    Messages::clear();  // or the question would wait behind them
    MenuController::menu->runCommand("restart");
    perform({"wait 2 .25", "answer Restart!"});
}

bool Fumbler::isAtHome() const {
    // A restart keeps the world but changes its run, so both are compared. There must be a world.
    return findWorld()->worldTypeId == home_.world && findWorld()->iterationNumber == home_.run;
}

/// He does not stay where a restart or a portal has taken him, as there is more to break where he began.
void Fumbler::comeBack() {
    // Without Main the game itself has ended and must be started before a world can be entered.
    if (!Main::self) perform({"start"});
    if (!findWorld() || findWorld()->worldTypeId != home_.world) {
        ++tried["a journey"];
        perform({"wait .2", "world " + std::to_string(home_.world)});
    } else {
        ++tried["a restart"];
    }
    // The old save goes in after the journey and before the world begins again, so that it begins
    // from that state. home_ keeps its copy for the next time.
    slotOf(home_.world) = home_.save;
    NewGameScreen::screen->beginWorldAgain();
    perform({"wait .2"});
}

template <class T>
T Fumbler::chooseLittleKnown(const std::vector<std::pair<std::string, T>>& named) {
    const std::pair<std::string, T>* chosen = nullptr;
    double least = INFINITY;
    for (const auto& one : named) {
        const auto known = tried.find(one.first);
        const double acquaintance = (known == tried.end() ? 0 : known->second) + 2 * Chance::next();
        if (acquaintance < least) least = acquaintance, chosen = &one;
    }
    ++tried[chosen->first];
    return chosen->second;
}

void Fumbler::tryMachine() {
    std::vector<std::pair<std::string, Ref<Machine>>> machines;
    // The Ref keeps a machine alive even if it is removed from the world while it is being
    // handled.
    for (Machine* machine : findWorld()->objects) machines.push_back({std::string(machine->myClass->name), machine});
    if (!machines.empty()) handle(chooseLittleKnown(machines));
}

/// A `Player` places the kit, as these fingers would find no room in a full world. Some machines have handles only
/// while they are new.
void Fumbler::tryKit() {
    World& world = *findWorld();
    if (world.isLoadingNow()) return;
    std::vector<std::pair<std::string, PurchaseParam*>> rows;
    for (const Ref<PurchaseParam>& row : world.shop->purchaseParams)
        if (!row->isUpgradePurchase) rows.push_back({std::string(row->textCodeInPurchaser), row.get()});
    const PurchaseParam& row = *chooseLittleKnown(rows);
    // Comes before the purchase, so that kits dearer than the world's money get their turn as
    // well.
    world.fixMoneyEarnings(row.getMachineCurrentPrice());
    MenuCommandsPerformer::self->cancelCurrentGameState();
    // One time in three the kit is only bought, and he tries the buttons that appear before it has
    // a place.
    if (any(3) == 0) {
        perform({"buy " + std::string(row.textCodeInPurchaser)});
        return tryButtonsInTheWorld();
    }
    // Random marks make the Player settle on any spot instead of a good one. Where place finds
    // none, nothing is handled.
    const auto anywhere = [](const Player::Spot&) { return Chance::next(); };
    if (Machine* placed = Player(world, {}).place(row.textCodeInPurchaser, anywhere)) handle(placed);
}

/// He touches the machine, selects it, and goes on with the buttons that it offers.
void Fumbler::handle(const Ref<Machine>& machine) {
    if (any(4)) perform({"key escape"});
    perform({"look " + words(machine->position()) + std::to_string(.4 + Chance::next())});
    // Checked after each perform: the world may be gone, or the machine waiting for its removal.
    if (!findWorld() || machine->isQueued4Removal) return;
    // Worked out only now, as the look has moved the view.
    const Point at = findWorld()->visualization->wrl2Screen(machine->getBoundsOfBiggestPart().center());
    perform({any(2) ? "tap " + pixel(at) : "drag " + pixel(at) + pixel(around(at, 400)) + ".1"});
    if (!findWorld() || machine->isQueued4Removal) return;
    if (machine->isNewUpgradeSystem && !machine->canBRolledBack && any(4) == 0) {
        MenuController::menu->showNewUpgradePanel4Machine(*machine);
        perform({"wait .4 .2"});
        return tryButton(findWorld() ? MenuController::menu->mchUpgrPanel.get() : stage().root());
    }
    if (machine->canReact2LongTap() && !machine->canBRolledBack)
        MenuCommandsPerformer::self->select(machine->getMainMachineInPurchase());
    tryButtonsInTheWorld();
}

void Fumbler::tryButtonsInTheWorld() {
    perform({"wait .4 .2"});
    // One to three tries, ending early if a button leads out of the world.
    for (size_t left = 1 + any(3); left > 0 && findWorld(); --left) tryButton(findWorld()->visualization);
}

void Fumbler::tryMenu() {
    std::vector<std::pair<std::string, Target>> tabs;
    findButtons(MenuController::menu, tabs);
    // Keeps only the tabs, one of which is tapped before the buttons of the menu are searched
    // anew.
    std::erase_if(tabs, [](const auto& button) { return button.first != "TopTabButton"; });
    if (!tabs.empty()) perform({"tap " + pixel(tabs[any(tabs.size())].second.at)});
    for (int left = 3; left > 0 && findWorld(); --left) {
        perform({"wait .4 .2"});
        if (findWorld()) tryButton(MenuController::menu);
    }
}

void Fumbler::tryButton(const DisplayObject* within) {
    std::vector<std::pair<std::string, Target>> buttons;
    findButtons(within, buttons);
    if (buttons.empty()) return perform({"tap " + belowTheMenu()});
    const auto [at, isHandle] = chooseLittleKnown(buttons);
    const std::string from = pixel(at), to = pixel(around(at, 900));
    // A handle is dragged half the time and an ordinary button one time in ten.
    if (any(isHandle ? 2 : 10) == 0)
        perform({"drag " + from + to + ".1"});
    else if (isHandle)
        perform({"finger down " + from + "1", "finger move " + to + "1"});  // and forgets the finger there
    else
        perform(Steps(1 + any(2), "tap " + from));
}
