// What the butler has to say.
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/tutsprites/TutPages.h"
#include "ingame/newcore/gui/tutsprites/hammerScenes.h"
#include "localparams/LocalParams.h"

// Builds the butler's lessons as sequences of pages, each with a speech and, where one helps, an
// animated scene. Wordy one-page comics are looked up by number in a constant table. Lessons on
// cogs, pins and fingers are assembled from wheel descriptions and the world's factory. Two
// templates hold the wording that several worlds share, so that a world supplies just its scene
// class, its wheels and a sentence. Every path ends by handing the finished pages to start(),
// after anything that must be set on them.
class ClassicCog;
class ClassicOldStyleEngine;
class Cogwheel;
class ProducerOfCoin;
class WindupClockworkEngine;

using enum SpeechCard::Mood;
using Pages = std::vector<TutPages::Page>;

// The number is a key, not an index: rows are grouped by world, so 51 and 52 stand right after 10.
// Each number should occur once, and callers refer to it, so renumbering a row changes what they
// show. The views point at string literals, so nothing has to keep the texts alive.
static constexpr struct {
    int page;
    SpeechCard::Mood mood;
    std::string_view caption, text;
} COMICS[] = {
    // clang-format off
    // The workshop
    { 0, GLAD,    "A coin!",                  "Keep spinning, and we shall be rich."},
    { 1, AMAZED,  "They're back!",            "The number on a balloon shows how rich it is."},
    { 2, SLY,     "A better roller!",         "Tapped coins pay even more now."},
    { 3, CALM,    "Waste not",                "Its steam sends up flying gifts. Tap them!"},
    { 4, AMAZED,  "An idea!",                 "Steam rises. So do balloons."},
    { 5, GLAD,    "Balloons!",                "Every balloon stays, and brings coins again and again."},
    { 6, SLY,     "The booster",              "Needs ore from a mine, or your taps."},
    { 7, AMAZED,  "A mine!",                  "Indoors, yes. Its ore feeds the booster."},
    { 8, WORRIED, "Your poor finger",         "The shop has a hammer. Let it do the mining."},
    { 9, AMAZED,  "A portal?",                "Once it opens, hold it. Narrativium buys new worlds."},
    {10, SLY,     "Time to use narrativium!", "This machine turns it into lucky coincidences."},
    {51, GLAD,    "Room to grow",             "Dashed frames are for sale. Tap the button twice to buy."},
    {52, SLY,     "Twice as fast",
         "The outermost cog drives all others. Hold the machine to see its best speed."},
    // The city and the islands
    {11, AMAZED,  "New world!",               "The whole new dimension lies before us! We must explore it!"},
    {12, WORRIED, "Islands in the sky!",
         "Planes clear the clouds. Islands that trade turn faster. The menu's house leads home."},
    // Under water
    {13, AMAZED,  "Sea adventure!",           "That volcano breathes air, and air is money here."},
    {14, GLAD,    "First income!",            "Bubbles in, coins out."},
    {15, SLY,     "Automation!",              "The hammer taps, so you don't have to."},
    {16, GLAD,    "Upgraded!",                "The same bubbles, more money."},
    {17, CALM,    "Exploration!",             "Volcanoes tire. Tap the crab: it runs, and finds fresh ones."},
    {18, GLAD,    "First engine!",            "It turns the cogs. You may rest."},
    {19, AMAZED,  "Treasure!!!",              "Tap it again and again. Fish carry the coins home."},
    {20, SLY,     "Useful hint:",             "Once there is a fresh volcano, move a hammer there."},
    {21, GLAD,    "Surface!",                 "Daylight! I was beginning to rust."},
    // The assembly line
    {22, CALM,    "New hope!",                "One old machine. Empires began with less."},
    {23, GLAD,    "It works!",                "Real coins. I bit one."},
    {24, GLAD,    "Engines!",                 "Wind it up, and it works for you. For a while."},
    {25, AMAZED,  "New invention!",           "Coins that roll under it gain value. Don't ask."},
    {26, SLY,     "Clusterize!",              "Stompers work harder side by side."},
    {27, CALM,    "Hint",                     "Hold a machine: it tells its figures and its best speed."},
    {28, GLAD,    "More space!",              "An empty room. Leave its coins a way down to the safe."},
    {29, AMAZED,  "Source of power",          "Coal feeds a drone that winds the engines, even overnight."},
    {30, WORRIED, "We need more coal",        "This seam is empty. A drill reaches deeper."},
    {31, CALM,    "Maintenance here!",        "It burns coal. If that runs out, wind the mine's engine yourself."},
    {32, GLAD,    "At last!",                 "Steam! No more winding, just coal."},
    {33, AMAZED,  "To the Sky!",              "Every balloon stays, and brings coins again and again."},
    {34, SLY,     "Portal!",                  "Hold it to start over. Its narrativium pays a head start."},
    // clang-format on
};

// Searches the whole table and does not stop at a match: two rows with the same number would both
// be started. A number without a row starts nothing.
void TutorSpritesController::createComicsPage(int page, const Machine* about) {
    for (const auto& comic : COMICS) {
        if (comic.page != page) continue;
        // The speech takes the text before the caption, the reverse of the table's columns. The
        // null scene makes this a page of words alone.
        const Ref<TutPages> shown = make<TutPages>(Pages{{{comic.text, comic.caption, comic.mood}, nullptr}}, 15);
        shown->speakOf(about);
        start(shown);
    }
}

// ---- cogs, pins and fingers ------------------------------------------------------------------------------------------

static constexpr TutScene::Wheel BRASS_COG{classOf<ClassicCog>(), 14}, PALE_COG{classOf<Cogwheel>(), 28},
    ENGINE{classOf<ClassicOldStyleEngine>(), 7, true};

// Any Scene will do that can be made from the factory, a wheel and a flag.
template <class Scene = CogsScene>
static Pages explainCogs(MainFactory& factory, const TutScene::Wheel& cog, const SpeechCard::Speech& opening) {
    // Both pages show the same cog, and just the flag differs: false goes with the opening words,
    // true with the wheels of unequal size that double the speed.
    return {{opening, make<Scene>(factory, cog, false)},
            {{"Large wheel to small: twice as fast.", {}, SLY}, make<Scene>(factory, cog, true)}};
}

static constexpr SpeechCard::Speech RIM_TO_RIM{"Rim to rim, nothing is gained."};

void TutorSpritesController::createFullCogsTutorial(CogsOccasion occasion) {
    // For every occasion but the first cog: the same fact, told as a worry about what the player
    // has built.
    const SpeechCard::Speech complaint{"Your cogs meet rim to rim. That gains nothing.", {}, WORRIED};
    // The occasion changes just the first page's words; its scene and the second page stay the
    // same.
    start(make<TutPages>(explainCogs(*world_.factory, BRASS_COG, occasion == FIRST_COG ? RIM_TO_RIM : complaint)));
}

void TutorSpritesController::createFullCogsTutorial4Deepwick() {
    start(make<TutPages>(explainCogs<HammerCogsScene>(*world_.factory, PALE_COG, RIM_TO_RIM)));
}

/// Pages that close when the player is no longer placing the same kit.
static Ref<TutSprite> explainPlacement(Pages pages) {
    // Kept as TutPages until it is returned, because the next call needs that type.
    const Ref<TutPages> shown = make<TutPages>(std::move(pages));
    // Set here, before the caller can start the pages, so each placement lesson begins with this
    // ending in force.
    shown->endWithPlacement();
    return shown;
}

// Two pages rather than the three of explainPins: it skips the stage where the parts lie apart,
// and its last words also say where the engine belongs.
void TutorSpritesController::createFullPinsTutorial() {
    const auto scene = [this](auto stage) { return make<PinsScene>(*world_.factory, ENGINE, BRASS_COG, stage); };
    start(explainPlacement(
        {{{"Bring the blinking marks together."}, scene(PinsScene::CARRIED)},
         {{"Put it on the outermost cog. It spins even while you're away.", {}, GLAD}, scene(PinsScene::WORKING)}}));
}

/// `cast`: what the scene is made from, but for its stage.
template <class Scene>
static Ref<TutSprite> explainPins(std::string_view outcome, auto&... cast) {
    // Capturing by reference is enough, since all scenes are made before this function returns.
    // The stage goes last, so each Scene needs a constructor that takes the cast and then a stage.
    const auto scene = [&](auto stage) { return make<Scene>(cast..., stage); };
    // The stages are named through PinsScene whatever Scene is, so another scene class must accept
    // those same values.
    return explainPlacement({{{"Blinking marks show where a part fits."}, scene(PinsScene::APART)},
                             {{"Bring the blinking marks together."}, scene(PinsScene::CARRIED)},
                             {{outcome, {}, GLAD}, scene(PinsScene::WORKING)}});
}

void TutorSpritesController::createFullPinsTutorial4Factory() {
    // These need names: explainPins takes its cast by non-const reference, which a temporary could
    // not bind to. The cog borrows its type from PALE_COG but states its teeth again, so a change
    // to one count must be made in both.
    constexpr TutScene::Wheel WIND_UP{.type = classOf<WindupClockworkEngine>(), .teeth = 20, .reach = 70},
        PRODUCERS_COG{
            .type = PALE_COG.type, .teeth = 28, .driven = classOf<ProducerOfCoin>(), .wayToDriven = {115, 120}};
    start(explainPins<PinsScene>("Now the engine turns the cog for you.", *world_.factory, WIND_UP, PRODUCERS_COG));
}

void TutorSpritesController::createFullPinsTutorial4Deepwick() {
    // No engine is passed here: the cast is just the factory and the cog, and the player's own
    // spinning does the work.
    start(explainPins<HammerPinsScene>("Spin the cog, and the hammer hurries.", *world_.factory, PALE_COG));
}

void TutorSpritesController::createFullFingerDragTutorial() {
    // The lesson shows a cog the player knows: the pale one if this world has an object of that
    // type, otherwise the brass one. Both are static, so the reference stays valid.
    const TutScene::Wheel& cog = world_.factory->findObjectOfType(PALE_COG.type) ? PALE_COG : BRASS_COG;
    const auto scene = [&](auto gesture) { return make<FingersScene>(*world_.factory, cog, gesture); };
    const bool hasMouse = LocalParams::hasMouse();
    // Decides both the words and the gesture of the first page, while the mouse changes just the
    // words of the second. With a mouse and one-finger dragging he reads "Drag to look around.",
    // then "The mouse wheel zooms.", the latter still beside the pinching scene.
    const bool needsTwo = !world_.viewSettings.is1FingerDrag;
    start(make<TutPages>(Pages{{{needsTwo ? "Drag with two fingers to look around." : "Drag to look around."},
                                scene(needsTwo ? Cue::DRAG_WITH_TWO : Cue::DRAG)},
                               {{hasMouse ? "The mouse wheel zooms." : "Pinch to zoom."}, scene(Cue::PINCH)},
                               {{"Lost? The house in the menu leads back.", {}, SLY}, nullptr}}));
}
