/*
 * Plays the whole game from lines of text, on a hidden stage and by a clock of its own. perform()
 * takes the first word of a line, finds its member in STEPS and lets it read the rest; whatever
 * cannot be done is thrown as a Problem, whose text perform() hands back. Steps let time pass
 * through play(), which makes frames with playFrame(). start() creates game_ and leave() ends it;
 * steps that need it go through game(), which refuses while there is none. The steps that play by
 * themselves share one Player, made on demand and dropped when his world is no longer on show.
 */
#include "Puppet.h"

#include <fstream>
#include <iomanip>
#include <iostream>
#include <stdexcept>

#include "Main.h"
#include "Player.h"
#include "Saboteur.h"
#include "StarApp.h"
#include "Wishes.h"
#include "globals/Translator.h"
#include "gui/text/DrawnText.h"
#include "ingame/ProvingGround.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MachineDetailsPanel.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/tutsprites/TutHand.h"
#include "ingame/newcore/messages/Messages.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/PlayersAccount.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "retired/Scrapyard.h"
#include "screens/NewGameScreen.h"
#include "service/formatting.h"
#include "service/plane.h"

namespace {
constexpr double FIRST_MORNING = 1'767'250'800;  // a new player's calendar, the same for every run

/// A step that cannot be done says why by throwing this.
using Problem = std::runtime_error;

// A word that does not fit the type counts as missing too, such as abc for a number.
template <class T = double>
T next(std::istringstream& words) {
    T value;
    if (!(words >> value)) throw Problem("something is missing");
    return value;
}

// A word that does not fit also gives the default, and leaves the stream failed, so that the
// optional values after it fall back as well.
template <class T = double>
T nextOr(std::istringstream& words, T otherwise) {
    T value;
    return words >> value ? value : otherwise;
}

Point nextPoint(std::istringstream& words) {
    const double x = next(words);
    return {x, next(words)};
}

/// The rest of the line.
std::string nextPhrase(std::istringstream& words) {
    // Leading blanks go, inner ones stay, and an exhausted line gives an empty phrase. Quotes are
    // taken off only as a pair, so a lone one is kept.
    std::string text;
    std::getline(words >> std::ws, text);
    if (text.size() > 1 && text.front() == '"' && text.back() == '"') text = text.substr(1, text.size() - 2);
    for (size_t i; (i = text.find("\\n")) != text.npos;) text.replace(i, 2, "\n");
    return text;
}

void writeFile(const std::string& file, const Bytes& bytes) {
    std::ofstream out(file, std::ios::binary);
    // A file that could not be opened fails here too, so one check covers both.
    if (!out.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size())))
        throw Problem("the file cannot be written");
}
}  // namespace

// The step named play goes to playWell(), because play() is the helper that lets time pass.
const std::map<std::string, Puppet::Step> Puppet::STEPS{
    {"screen", &Puppet::screen}, {"edition", &Puppet::edition}, {"seed", &Puppet::seed},
    {"start", &Puppet::start},   {"world", &Puppet::world},     {"wait", &Puppet::wait},
    {"tap", &Puppet::tap},       {"tapon", &Puppet::tapon},     {"hold", &Puppet::hold},
    {"drag", &Puppet::drag},     {"pinch", &Puppet::pinch},     {"wheel", &Puppet::wheel},
    {"key", &Puppet::key},       {"away", &Puppet::away},       {"quit", &Puppet::quit},
    {"see", &Puppet::see},       {"shot", &Puppet::shot},       {"finger", &Puppet::finger},
    {"press", &Puppet::press},   {"pick", &Puppet::pick},       {"carry", &Puppet::carry},
    {"buy", &Puppet::buy},       {"money", &Puppet::money},     {"look", &Puppet::look},
    {"print", &Puppet::print},   {"load", &Puppet::load},       {"slot", &Puppet::slot},
    {"fumble", &Puppet::fumble}, {"follow", &Puppet::follow},   {"veteran", &Puppet::veteran},
    {"play", &Puppet::playWell}, {"days", &Puppet::days},       {"spend", &Puppet::spend},
    {"answer", &Puppet::answer}, {"spoil", &Puppet::spoil},     {"sweep", &Puppet::sweep},
    {"listen", &Puppet::listen}, {"keep", &Puppet::keep}};

// The calendar goes on from one run to the next, as it does for a player.
Puppet::Puppet(const std::string& playerFolder) {
    // The environment has to be set before start() brings up the stage; the 1 overrides what the
    // caller had set.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 1);  // or `timeout` would only end the game, and not the step that plays it
    setenv("PATH", "/nowhere", 1);             // a tap on a link finds no browser to open
    // Comes before the first use of Folder::own(), which is to find the player's folder.
    Folder::place(Folder::installation().path(), playerFolder);
    const auto lastMoment = Folder::own().readText("stage-clock");
    Clock::takeOver(lastMoment ? std::stod(*lastMoment) : FIRST_MORNING);
    Chance::seed(1);
}

Puppet::~Puppet() {
    // Without this, a script that does not end with quit would lose the moment it had reached, and
    // the next run would begin at an earlier one.
    if (game_) leave();
}

// An empty answer means that the step was done. The try spans the whole function, so a Problem
// from any depth of a step becomes the answer; an exception that is no std::runtime_error passes
// through.
std::string Puppet::perform(const std::string& line) try {
    std::istringstream words(line);
    std::string name;
    if (!(words >> name) || name[0] == '#') return "";
    const auto step = STEPS.find(name);
    if (step == STEPS.end()) return "there is no such step";
    (this->*step->second)(words);
    // Asked after whichever step went through, so that a misread save does not pass unnoticed.
    // There may be no screen or no world yet.
    const NewGameScreen* shown = NewGameScreen::screen;
    const bool isMisread = shown && shown->currentWorld && shown->currentWorld->loadController->hasMisread();
    return isMisread ? "this save is not read as it was written: see `save_misread` in the log" : "";
} catch (const Problem& problem) {
    return problem.what();
}

// Steps also call it for the check alone, before they touch what exists only while the game runs.
Main& Puppet::game() const {
    if (!game_) throw Problem("the game has not started");
    return *game_;
}

void Puppet::play(double seconds, double frame) {
    // Half a frame of tolerance rounds to the nearest number of frames, whatever the sum of
    // fractions does: 1 s in frames of .3 makes three, and a time of one frame makes exactly one.
    for (double time = 0; time < seconds - frame / 2; time += frame) {
        // The game has asked to end. A step that still wants something of it afterwards is stopped
        // by game().
        if (!playFrame(frame)) return leave();
        const NewGameScreen* shown = NewGameScreen::screen;
        // The player points at his world without owning it, so he is dropped after the first frame
        // that shows another or none.
        if (player_ && (!shown || shown->currentWorld.get() != &player_->world())) player_ = nullptr;
    }
}

bool Puppet::playFrame(double seconds) {
    // The clock moves first, so that the files and the frame already meet the new time; the ear
    // comes last, when the frame has been played.
    Clock::advance(seconds * 1000);
    Later::finish();  // files come within the frame, so that every run is alike
    const bool goesOn = game().playFrame();
    if (ear) ear->hear(seconds);
    return goesOn;
}

// With 1 it plays nothing and gives the cost of the frame before; with 70 it plays 69 more, drops
// the costs in between and gives the last.
FrameCost Puppet::costOfFrame(int frames) {
    for (; frames > 1; --frames) {
        playFrame(FRAME);
        game().stage->cost();
    }
    return game().stage->cost();
}

// ---- the game ------------------------------------------------------------------------------------------------------

void Puppet::screen(std::istringstream& words) {
    const int width = next<int>(words), height = next<int>(words);
    // Before the start the size is only noted, and start() builds the stage from it.
    if (!game_) {
        width_ = width;
        height_ = height;
        notch_ = nextOr(words, 0.);
        return;
    }
    if (width > width_ || height > height_) throw Problem("the screen cannot outgrow what it started as");
    // The safe area begins below the notch. A notch that is not given counts as none, even if
    // there was one at the start.
    game_->stage->setSafeArea({0, nextOr(words, 0.), double(width), double(height)});
    game_->stage->resize(width, height);
    play(FRAME);
}

void Puppet::edition(std::istringstream& words) {
    if (game_) throw Problem("the game runs already");
    Edition chosen{.game = next<int>(words)};
    // What is not given keeps the value that Edition starts with. Nothing is chosen until the
    // checks below have passed.
    chosen.platform = nextOr(words, chosen.platform);
    chosen.platformGroup = nextOr(words, chosen.platformGroup);
    if (!ConstLibrary::gamesNamesByCodes.contains(chosen.game)) throw Problem("there is no such game");
    if (chosen.platformGroup != "Mobile" && chosen.platformGroup != "PC" && chosen.platformGroup != "Web")
        throw Problem("a platform is Mobile, PC or Web");
    LocalParams::choose(chosen);
}

void Puppet::seed(std::istringstream& words) { Chance::seed(next<uint64_t>(words)); }

void Puppet::start(std::istringstream&) {
    if (game_) throw Problem("the game runs already");
    game_ = make<Main>(Stage::Settings{.width = width_, .height = height_, .isHidden = true});
    game_->stage->setSafeArea({0, notch_, double(width_), double(height_)});
    // Time to load: world() refuses while there is no NewGameScreen.
    play(1.1);
}

void Puppet::world(std::istringstream& words) {
    game();
    if (!NewGameScreen::screen) throw Problem("the game is still loading");
    const std::string name = next<std::string>(words);
    if (name == "proving-ground") {
        // Registered before enter() asks for world 4, which is then made from this class.
        ConstLibrary::registerWorldClass(4, []() -> Ref<World> { return make<ProvingGround>(); });
        enter(4);
    } else if (name == "scrapyard") {
        ConstLibrary::registerWorldClass(1, []() -> Ref<World> { return make<Scrapyard>(); });
        enter(1);
    } else {
        // A word that is no number becomes 0, and is left for enter() to judge.
        enter(std::atoi(name.c_str()));
    }
}

void Puppet::load(std::istringstream& words) {
    game();
    std::ifstream file(next<std::string>(words), std::ios::binary);
    if (!file) throw Problem("there is no such file");
    const Bytes bytes(std::istreambuf_iterator<char>(file), {});
    NewSavedGame& slots = *PlayersAccount::account->newSavedGame;
    // A save may come as a picture; bytes that are no PNG are tried as a plain save.
    const std::optional<Bitmap> picture = Bitmap::fromPng(bytes);
    const std::optional<int> index =
        picture ? slots.importWorldSaveFromBMD(*picture) : slots.importWorldSaveFromByteArray(bytes);
    if (!index) throw Problem("this is no save of the game");
    slots.defaultLoadedWorldId = *index;
    // Slots count from 0 and worlds from 1: slot 3 belongs to world 4. keep() goes the other way.
    enter(*index + 1);
}

void Puppet::enter(int worldId) {
    const WorldProps* const props = ConstLibrary::findWorldsPropsObjectByWorldId(worldId);
    // A world of another edition is refused before anything changes. An unknown number goes on,
    // and is told below by the lack of a current world.
    if (props && props->idOfGameDefaultWorld != LocalParams::newDefaultWorld)
        throw Problem("this world needs `edition " + std::to_string(props->idOfGameDefaultWorld) + "` before `start`");
    // He has to go before the world that he points at.
    player_ = nullptr;
    StarApp::app->switchMergedArt4World(worldId);
    play(.1);
    if (!NewGameScreen::screen->currentWorld)
        throw Problem(props ? "this world has no class yet" : "there is no such world");
}

void Puppet::quit(std::istringstream&) {
    game();
    leave();
}

void Puppet::leave() {
    // The order counts: the player lets go of the world before the game ends, files are finished
    // once the game is gone, and the clock is written last, for the next Puppet to go on from.
    player_ = nullptr;
    game_->leave();
    game_ = nullptr;
    Later::finish();  // files that are still on their way
    const std::string now = std::to_string(Clock::seconds());
    Folder::own().write("stage-clock", Bytes(now.begin(), now.end()));
}

void Puppet::away(std::istringstream& words) {
    const double seconds = next(words);
    game().stage->setActive(false);
    // One leap without a frame in between, so the game meets the whole absence at once when it is
    // active again.
    Clock::advance(seconds * 1000);
    game().stage->setActive(true);
    play(FRAME);
}

void Puppet::wait(std::istringstream& words) {
    const double seconds = next(words);
    // A frame of no length would keep play() going forever, so a millisecond is the least.
    play(seconds, std::max(.001, nextOr(words, FRAME)));
}

// ---- hands ---------------------------------------------------------------------------------------------------------

void Puppet::tapAt(Point pixel, double seconds) {
    // The finger stays down while the time passes, which is what makes a hold out of a tap.
    game().stage->touch(0, TouchPhase::Began, pixel);
    play(seconds);
    game().stage->touch(0, TouchPhase::Ended, pixel);
    play(.1);
}

void Puppet::tap(std::istringstream& words) { tapAt(nextPoint(words)); }

void Puppet::tapon(std::istringstream& words) { tapAt(find(words).middle); }

void Puppet::answer(std::istringstream& words) {
    const std::string wanted = find(words).text;
    const std::vector<ShownText> all = shownTexts();
    // shownTexts() keeps the drawing order, so the search from the end finds the one drawn last
    // among its equals. find() has made sure that there is one, and no frame has passed since.
    tapAt(std::ranges::find(all.rbegin(), all.rend(), wanted, &ShownText::text)->middle);
}

void Puppet::hold(std::istringstream& words) {
    const Point at = nextPoint(words);
    tapAt(at, nextOr(words, 1.));
}

void Puppet::drag(std::istringstream& words) {
    const Point from = nextPoint(words), to = nextPoint(words);
    dragAlong(from, to, nextOr(words, .5));
}

void Puppet::dragAlong(Point from, Point to, double seconds) {
    // At least one move, however short the time, and the last one lands exactly on the goal.
    const int frames = std::max(1, int(seconds / FRAME));
    game().stage->touch(0, TouchPhase::Began, from);
    for (int i = 1; i <= frames; ++i) {
        play(FRAME);
        game().stage->touch(0, TouchPhase::Moved, from + (to - from) * (double(i) / frames));
    }
    // Lets the game see the finger at its goal before it lifts.
    play(FRAME);
    game().stage->touch(0, TouchPhase::Ended, to);
    play(.1);
}

/// Two fingers beside each other, `from` pixels apart at first and `to` in the end.
void Puppet::pinch(std::istringstream& words) {
    const Point middle = nextPoint(words);
    const double from = next(words), to = next(words);
    const int frames = std::max(1, int(nextOr(words, .5) / FRAME));
    // Both fingers change before the frame is played, or the game would see them one at a time.
    // From 100 to 200 pixels, each goes from 50 to 100 away from the middle.
    const auto both = [&](TouchPhase phase, double distance) {
        game().stage->touch(0, phase, middle - Point{distance / 2, 0});
        game().stage->touch(1, phase, middle + Point{distance / 2, 0});
        play(FRAME);
    };
    both(TouchPhase::Began, from);
    for (int i = 1; i <= frames; ++i) both(TouchPhase::Moved, from + (to - from) * i / frames);
    both(TouchPhase::Ended, to);
}

void Puppet::wheel(std::istringstream& words) {
    const Point at = nextPoint(words);
    game().stage->turnWheel(next(words), at);
    play(FRAME);
}

void Puppet::key(std::istringstream& words) {
    const std::map<std::string, int> names{{"back", Key::BACK}, {"escape", Key::ESCAPE}};
    const std::string name = next<std::string>(words);
    const auto named = names.find(name);
    // A name that is not in the list is pressed as its first letter.
    game().stage->press(named == names.end() ? name[0] : named->second);
    play(FRAME);
}

void Puppet::finger(std::istringstream& words) {
    const std::string what = next<std::string>(words);
    const Point at = nextPoint(words);
    // A finger that went down stays down when the step ends, so that several steps can put down
    // fingers of different numbers and move them in turn.
    const TouchPhase phase = what == "down"   ? TouchPhase::Began
                             : what == "up"   ? TouchPhase::Ended
                             : what == "over" ? TouchPhase::Hover
                             : what == "move" ? TouchPhase::Moved
                                              : throw Problem("a finger goes down, up or over, or moves");
    game().stage->touch(nextOr(words, 0), phase, at);
    play(FRAME);
}

// ---- hands that know their way in the world ------------------------------------------------------------------------

static World& currentWorld() {
    if (!NewGameScreen::screen || !NewGameScreen::screen->currentWorld) throw Problem("there is no world yet");
    return *NewGameScreen::screen->currentWorld;
}

/// The topmost button on show with this code.
static const InterfaceButton* findButton(const DisplayObject* within, const std::string& code,
                                         std::set<std::string>* others = nullptr) {
    // What is hidden hides its children, so the search does not go into it.
    if (!within->visible()) return nullptr;
    if (const auto* button = as<const InterfaceButton>(within)) {
        if (button->subTxtCode == code || button->txtCode == code) return button;
        // Gathered for the complaint of press(), which lists the codes that it would have found.
        if (others) others->insert(button->subTxtCode.empty() ? button->txtCode : button->subTxtCode);
        return nullptr;
    }
    const Sprite* sprite = as<const Sprite>(within);
    // The last child is drawn on top, so the walk goes backwards.
    for (int i = sprite ? sprite->count() : 0; i-- > 0;)
        if (const InterfaceButton* found = findButton(sprite->child(i), code, others)) return found;
    return nullptr;
}

Point Puppet::toPixels(Point onStage) const {
    const Stage& stage = *game().stage;
    // On a stage 1000 wide that is shown in 500 pixels, x = 200 becomes 100.
    return {onStage.x * stage.pixelWidth() / stage.size().x, onStage.y * stage.pixelHeight() / stage.size().y};
}

void Puppet::press(std::istringstream& words) {
    std::set<std::string> others;
    const InterfaceButton* button = findButton(game().stage->root(), next<std::string>(words), &others);
    if (!button) {
        std::string problem = "no such button is shown, only";
        for (const std::string& other : others) problem += ' ' + other;
        throw Problem(problem);
    }
    // Found once, so further taps hit the same spot even if the button has moved or gone.
    const Point at = toPixels(button->getMCWorldCoords());
    for (int taps = nextOr(words, 1); taps > 0; --taps) tapAt(at);
}

void Puppet::pick(std::istringstream& words) {
    // A long press instead of a tap. The point has to be in view, since the finger lands where the
    // view shows it.
    tapAt(toPixels(currentWorld().visualization->wrl2Screen(nextPoint(words))), .6);
    if (!MenuCommandsPerformer::self->selectedMachine()) throw Problem("no machine is there");
}

void Puppet::carry(std::istringstream& words) {
    const VisibleWorld& view = *currentWorld().visualization;
    const InterfaceButton* handle = findButton(&view, "groupDrag");
    if (!handle) handle = findButton(&view, "dragEntireObjectGroup");
    if (!handle) throw Problem("nothing is there to be moved");
    // The way is measured from the machine and not from its handle, so it is the machine that
    // comes to the point: from {100, 50} to {300, 50} at a zoom of .5, the finger moves 100 on the
    // stage.
    const Point from = handle->getMCWorldCoords(), way = nextPoint(words) - handle->associatedMachine()->position();
    dragAlong(toPixels(from), toPixels(from + way * view.zoom()), .2);
}

void Puppet::keep(std::istringstream& words) {
    // Read before leaveAndSave(), after which there may be no current world to ask.
    const int index = currentWorld().worldTypeId - 1;
    NewGameScreen::screen->leaveAndSave();
    writeFile(next<std::string>(words), PlayersAccount::account->newSavedGame->exportWorldSave2ByteArray(index));
}

void Puppet::buy(std::istringstream& words) {
    currentWorld();
    const int kit = Purchaser::findIdOfStringCode(next<std::string>(words));
    if (kit < 0) throw Problem("there is no such kit");
    if (!MenuCommandsPerformer::self->try2ChangeState(GameState::DragPurchase, kit))
        throw Problem("no pin of it has anything to meet");
    // The kit is still in hand after this, for the state is left at DragPurchase.
    play(.3);
}

void Puppet::slot(std::istringstream& words) {
    const int kit = Purchaser::findIdOfStringCode(next<std::string>(words));
    // Several slots may plan the same kit, and one that refuses is passed over. The first sale
    // ends the loop, before it could go on through a list that the purchase may have changed.
    for (Machine* machine : currentWorld().objects)
        if (auto* planned = as<PlannedMachineSlot>(machine); planned && planned->plannedPurchaseId == kit)
            if (planned->purchase()) return play(.3);
    throw Problem("no slot sells it now");
}

// The step names a balance, while fixMoneyEarnings() takes a change: from 300, a wish for 1000
// adds 700 and a wish for 100 adds -200.
void Puppet::money(std::istringstream& words) { currentWorld().fixMoneyEarnings(next(words) - currentWorld().money); }

void Puppet::look(std::istringstream& words) {
    VisibleWorld& view = *currentWorld().visualization;
    const Point at = nextPoint(words);
    // Wants a factor: from a zoom of .5 to 1 it is 2, and without a number it is 1. The centre is
    // set afterwards, as scaling may shift it.
    view.changeScaleAround({}, nextOr(words, view.zoom()) / view.zoom());
    view.showWorldPointAtScreenCenter(at);
    view.adjustVisButtonsPositions();
    play(FRAME);
}

// ---- mischief ------------------------------------------------------------------------------------------------------

static void expectNo(const std::string& problem) {
    // The mischief-makers answer as perform() does: an empty text is good news.
    if (!problem.empty()) throw Problem(problem);
}

void Puppet::fumble(std::istringstream& words) {
    currentWorld();
    const double seconds = next(words);
    // fumbler is kept between steps, so that print can tell later what it has tried.
    expectNo(fumbler.fumble(seconds, nextPhrase(words) == "tidily"));
}

void Puppet::spoil(std::istringstream& words) {
    currentWorld();
    // He points at the world that is about to be tampered with.
    player_ = nullptr;
    // Braces are evaluated from left to right, so the words are read in their order. strtod() also
    // accepts nan and inf, which a stream would refuse.
    const Saboteur::Case wrong{next<std::string>(words), next<size_t>(words),
                               std::strtod(next<std::string>(words).c_str(), nullptr)};
    expectNo(Saboteur().attempt(wrong));
}

void Puppet::sweep(std::istringstream& words) {
    currentWorld();
    player_ = nullptr;
    // A stride of 0 would try the same case forever.
    const size_t stride = std::max<size_t>(1, nextOr<size_t>(words, 1));
    Saboteur saboteur;
    const std::vector<Saboteur::Case> cases = saboteur.listCases();
    std::cout << cases.size() << " cases\n";
    int failures = 0;
    // With a stride of 10 and a start of 3 it tries cases 3, 13, 23 and so on, so ten runs can
    // share the work. A failure is counted and does not stop the rest.
    for (size_t i = nextOr<size_t>(words, 0); i < cases.size(); i += stride)
        if (const std::string problem = saboteur.attempt(cases[i]); !problem.empty()) {
            std::cout << "# " << problem << '\n';
            ++failures;
        }
    if (failures > 0) throw Problem(std::to_string(failures) + " cases failed");
}

// ---- a newcomer, and one who is not --------------------------------------------------------------------------------

/// Two turns in two seconds, which any thumb can do.
void Puppet::spin(Point middle, Point rim) {
    for (int frame = 0; frame <= 120; ++frame) {
        const TouchPhase phase = frame == 0 ? TouchPhase::Began : frame == 120 ? TouchPhase::Ended : TouchPhase::Moved;
        // The finger starts in the direction of the rim, and keeps to seven tenths of the radius.
        // The points are on the stage until toPixels() converts them.
        const Point way = Routines::rotatePointByAngle((rim - middle) * .7, 2 * PI * frame * FRAME);
        game().stage->touch(0, phase, toPixels(middle + way));
        play(FRAME);
    }
}

/// A lesson has told him not to forget the chest.
void Puppet::emptyChest() {
    const Machine* const chest = player().wishes().findFullChest();
    // A lesson or a busy hand comes first, or the tap would land in the middle of something else.
    const bool isBusy =
        currentWorld().tutController->getCue() || MenuCommandsPerformer::self->stateCode() != GameState::Normal;
    if (!chest || isBusy) return;
    const Point middle = chest->position() + chest->longTapSensitiveRect().center();
    const VisibleWorld& view = *currentWorld().visualization;
    // A chest out of view or under the menu is left for later; the view is not moved for it.
    if (view.screenRectWoMenuInWorld.contains(middle)) tapAt(toPixels(view.wrl2Screen(middle)));
}

/// While no lesson asks for anything, he lets go of what he holds, closes what he opened by mistake, and turns the
/// wheel, as the first lesson told him.
static Cue findSomething2Do(const Player& player) {
    const World& world = player.world();
    const Cue* const cue = world.tutController->getCue();
    // A cue without a gesture asks for nothing, so he goes on as if there were none.
    if (cue && cue->gesture != Cue::NONE) return *cue;
    const GameState::Code state = MenuCommandsPerformer::self->stateCode();
    // If the panel has no such button, the check after this one gives an empty cue.
    if (state == GameState::MachineWithButtons)
        if (const InterfaceButton* letGo = MenuController::menu->mchPanel->findButton("stateCancel"))
            return {Cue::TAP, letGo->getMCWorldCoords()};
    if (state != GameState::Normal) return {};
    MenuController::menu->closeBigPanels();
    Machine* const wheel = player.wishes().findWheel();
    // He turns the wheel of his own accord only when it, or some cog, has turned before; until
    // then that is left to the lesson.
    const bool hasLearnt = std::ranges::any_of(player.wishes().findKindOf<Machine>(), [=](Machine* machine) {
        return (machine == wheel || is<Cogwheel>(machine)) && machine->totalPhiGeneratedByLifetime != 0;
    });
    if (!wheel || !hasLearnt) return {};
    if (!world.visualization->screenRectWoMenuInWorld.contains(wheel->position())) {
        // The view moves first, and a later round turns the wheel once it is in sight.
        world.visualization->lookAt(wheel->position());
        return {};
    }
    // For a cog the cue holds the middle and a point on the rim, as spin() wants them; for another
    // wheel it holds the two ends of a swipe.
    if (const auto* cog = as<Cogwheel>(wheel))
        return {Cue::TURN, cog->toStage({}), {}, cog->toStage({cog->radiuses[0], 0})};
    return {Cue::DRAG, wheel->toStage({-70, 0}), {}, wheel->toStage({130, 0})};
}

void Puppet::follow(std::istringstream& words) {
    const double end = Clock::seconds() + next(words);
    const std::string wanted = nextPhrase(words);
    // play(.4) stands in the head of the loop so that continue lets time pass as well; otherwise
    // the wait for a text would never end.
    for (; wanted.empty() || !findText(wanted); play(.4)) {
        // Without a phrase the time is simply used up; with one, running out of time is a failure.
        if (Clock::seconds() >= end && wanted.empty()) return;
        if (Clock::seconds() >= end) throw Problem("the tutorials do not lead there");
        if (const auto openGift = findText("Get reward!")) tapAt(openGift->middle);
        if (NewGameScreen::screen->getMsgController().isAwaitingAnswer()) Messages::clear();
        emptyChest();
        const Cue cue = findSomething2Do(player());
        if (!wanted.empty() && cue.text == wanted) continue;  // wait until it can be read
        // With nothing to follow he may still be holding a purchase, which has to be put down or
        // given back before he can go on.
        if (cue.gesture == Cue::NONE) player().carry2Marks();
        if (cue.gesture == Cue::TAP) tapAt(toPixels(cue.at));
        if (cue.gesture == Cue::HOLD) tapAt(toPixels(cue.at), 1);
        if (cue.gesture == Cue::DRAG) dragAlong(toPixels(cue.at), toPixels(cue.to), .5);
        if (cue.gesture == Cue::TURN) spin(cue.at, cue.to);
    }
}

void Puppet::veteran(std::istringstream&) {
    World& world = currentWorld();
    // The lessons are skipped before the triggers are made anew, and the tutor is cleared last, in
    // case these have set something off.
    player().wishes().skipLessons();
    world.trigCont->clearAll();
    world.createTriggers4World();
    world.tutController->clearAll();
}

// ---- a mind of its own ---------------------------------------------------------------------------------------------

Player& Puppet::player() {
    // He is kept between steps, so that what he has bought and what he failed at still count in
    // the next one.
    if (player_) return *player_;
    player_ = std::make_unique<Player>(currentWorld(), [this](double seconds) {
        // Not play(), which may delete the player while he is in the middle of his own method.
        playFrame(seconds);
        Messages::clear();
    });
    return *player_;
}

static void keepDiary(Player& player) {
    // The reference is kept inside the very player it refers to, so it does not outlive him.
    // std::endl brings out each line at once, even in a run that takes long.
    player.onNews = [&player](const std::string& news) {
        std::cout << std::setw(12) << Routines::convertSeconds2TimeString(player.age()) << "  " << news << std::endl;
    };
}

void Puppet::playWell(std::istringstream& words) {
    keepDiary(player());
    player().play(next(words));
    player().report();
}

void Puppet::spend(std::istringstream&) { player().spendAll(); }

void Puppet::days(std::istringstream& words) {
    keepDiary(player());
    for (int left = next<int>(words); left > 0; --left) {
        player().liveDay();
        player().report();
    }
}

// ---- eyes ----------------------------------------------------------------------------------------------------------

std::optional<Puppet::ShownText> Puppet::findText(const std::string& english) const {
    // Scripts name texts in English, and the comparison is made in the language on show. Before
    // there is a translator, the words are compared as they are.
    const std::string shown = Translator::translator ? say(english) : english;
    for (const ShownText& one : shownTexts())
        if (one.text == shown) return one;
    return {};
}

Puppet::ShownText Puppet::find(std::istringstream& words) const {
    // Takes the rest of the line, so a step can read nothing more after it.
    if (const auto found = findText(nextPhrase(words))) return *found;
    throw Problem("no such text is shown");
}

void Puppet::see(std::istringstream& words) { find(words); }

void Puppet::listen(std::istringstream&) {
    // Once there is an ear, the step may also come while the game runs.
    if (ear) return ear->startAfresh();
    if (game_) throw Problem("who wants to hear the game listens before it starts");
    ear = std::make_unique<Ear>();
}

void Puppet::shot(std::istringstream& words) { writeFile(next<std::string>(words), game().stage->picture().toPng()); }

std::vector<Puppet::ShownText> Puppet::shownTexts() const {
    std::vector<ShownText> found;
    const Stage& stage = *game().stage;
    // A lambda has no name for itself, so it is handed to itself as an argument. Parents come
    // before their children, and children in their order, which answer() relies on.
    const auto look = [&](const auto& self, const DisplayObject* object) -> void {
        // A hidden or fully transparent parent takes its children with it.
        if (!object->visible() || object->alpha() <= 0) return;
        if (const DrawnText* text = as<const DrawnText>(object)) {
            const Rect box = text->boundsIn(nullptr);
            const Point scale{stage.pixelWidth() / stage.size().x, stage.pixelHeight() / stage.size().y};
            // The centre decides: a text that is partly off the stage can still count, and so does
            // one that something else covers.
            if (!box.isEmpty() && Rect{0, 0, stage.size().x, stage.size().y}.contains(box.center()))
                found.push_back({text->getCurrentText(), {box.center().x * scale.x, box.center().y * scale.y}});
        }
        if (const Sprite* sprite = as<const Sprite>(object))
            for (const Ref<DisplayObject>& child : sprite->children()) self(self, child.get());
    };
    look(look, stage.root());
    return found;
}

/// The first ten prices of all that a world sells, whether it can be built yet or not.
static void printPrices(int world) {
    const auto list = ShopContents::purchasesDataArray.find(world);
    if (list == ShopContents::purchasesDataArray.end()) throw Problem("this world has no shop");
    for (const ShopRow& row : list->second) {
        // An entry made from the row alone, so that prices can be listed without entering the
        // world.
        PurchaseParam entry(row, -1);
        PriceSteps upgrades = entry.getPricesFromLevel(0);
        std::cout << std::left << std::setw(28) << row.code << std::right;
        // Both sources move on together, whichever of them is printed, so the columns are
        // successive prices.
        for (int i = 0; i < 10; ++i, entry.fixPurchaseOfNextId(), upgrades.next())
            std::cout << std::setw(7)
                      << Routines::showNumberInAAFormat(entry.isUpgradePurchase ? upgrades.price
                                                                                : entry.getMachineCurrentPrice());
        std::cout << '\n';
    }
}

void Puppet::print(std::istringstream& words) {
    const std::string what = next<std::string>(words);
    // The kinds down to frame are answered before currentWorld() is asked, so they need no world.
    if (what == "prices") return printPrices(next<int>(words));
    if (what == "texts") {
        for (const ShownText& one : shownTexts()) std::cout << one.text << '\n';
        return;
    }
    if (what == "sounds") {
        if (!ear) throw Problem("nobody listens");
        return ear->report(std::cout);
    }
    if (what == "fumbled") {
        for (const auto& [name, times] : fumbler.tried) std::cout << name << ' ' << times << '\n';
        return;
    }
    if (what == "frame") {
        const auto print = [this](const char* when, int frames) {
            const FrameCost cost = costOfFrame(frames);
            std::cout << when << cost.calls << " draw calls, the screen filled " << cost.fillings << " times\n";
        };
        print("moving: ", 1);
        // The 69 further frames, more than a second, give what the last step set moving time to
        // come to rest.
        print("still: ", 70);
        return;
    }
    const World* world = &currentWorld();
    if (what == "earnings") {
        std::cout << world->coinsStatsController->generateEarningReport() << '\n';
        return;
    }
    if (what == "infos") {
        for (const Machine* machine : world->objects) {
            std::string info = machine->buildInfoTextString();
            // Keeps each machine to one line, however many its text has.
            std::ranges::replace(info, '\n', '|');
            std::cout << machine->myClass->name << ' ' << machine->x() << ": " << info << '\n';
        }
        return;
    }
    if (what == "places") {
        for (const Machine* machine : world->objects)
            std::cout << machine->myClass->name << ' ' << machine->x() << ' ' << machine->y() << '\n';
        return;
    }
    // What matches none of the words above is looked up here; the counts become doubles so that
    // one table can hold them with the money.
    const std::map<std::string, double> figures{{"money", world->money},
                                                {"earned", world->coinsStatsController->totalEarningsThisRound},
                                                {"world", world->worldTypeId},
                                                {"machines", world->objects.size()},
                                                {"items", world->items.size()},
                                                {"tracks", world->tracks.size()},
                                                {"connections", world->connections.size()}};
    const auto figure = figures.find(what);
    if (figure == figures.end()) throw Problem("there is no such figure");
    // The stream's usual six digits apply, so 1234567 is shown as 1.23457e+06.
    std::cout << figure->second << '\n';
}
