/*
 * Builds a hall from single pictures and keeps its wheels, coins, bubbles, lamp and dial moving.
 * `react2Resize` empties the hall and lays it out anew, back to front in the order of its calls,
 * while the build methods note the moving pictures. `move` then computes positions and rotations
 * outright from the time, with no step carried over from the frame before. The first
 * `react2Resize` must come before the hall is shown, as it makes the lamp and needle that `move`
 * uses.
 */
#include "screens/StartHall.h"

#include "StarApp.h"
#include "gui/Dialogue.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "localparams/WorldId.h"
#include "managers/AssetManager.h"
#include "platform/Clock.h"
#include "screens/PreStartScreen.h"
#include "service/display.h"

/// A wheel of a gear train, and in which direction it lies from the one before it.
struct StartHall::Gear {
    int teeth;
    double direction = 0;
    bool needsSideField = false;  ///< on a narrow screen it would stand behind the writing
};

namespace {
constexpr double WALL_WIDTH = 1440;
constexpr double FLOOR_ABOVE = 112, RAIL_ABOVE = FLOOR_ABOVE + 84;  // from the screen's lower edge
// Wheels are timed by teeth, not by turns: one with 26 teeth needs 26 / .6, about 43 seconds, for
// a turn.
constexpr double RADIUS_PER_TOOTH = 7.3, TEETH_PER_SECOND = .6;
constexpr double COIN_RADIUS = 29, COIN_STEP = 230, COIN_SPEED = 55;
constexpr double WRITING_ENDS = 265;  // from the middle of the screen; a tall one spreads it
constexpr Point MACHINE_EXTENT{820, 620};
constexpr double FITTING_MIDDLE = 60;  // from a lower corner of its picture
constexpr uint32_t IN_DUSK = 0xB09A94, IN_DARK = 0x8A7478;

bool hasSideFields() { return ConstLibrary::sideField() > 250; }
}  // namespace

StartHall::StartHall(const AssetManager& pictures)
    : pictures_(&pictures), frameTimer_(0, Timer::FOREVER, [this] {
          // Under another root than the app, the hall stays as its last layout placed it.
          if (isWithin(StarApp::app.get())) move();
      }) {
    isOneTarget = true;
    frameTimer_.start();
}

double StartHall::railTop() { return ConstLibrary::gameHeight() - RAIL_ABOVE - 2 * COIN_RADIUS; }

void StartHall::react2Resize(double pageTop) {
    static constexpr Gear LEFT_TRAIN[] = {{26}, {11, -1.05, true}, {20, -2.1, true}}, RIGHT_TRAIN[] = {{20}};
    removeAll();
    wheels_.clear();
    buildWalls();
    const Point size = ConstLibrary::gameSize();
    const int world = LocalParams::newDefaultWorld;
    if (world == WorldId::ASSEMBLY_LINE) light("Sunset");
    if (world == WorldId::DEEPWICK) light("Water");
    buildRail();
    buildLandmark();
    const double axle = std::max(size.y - 206, Dialogue::spread(400));
    buildTrain(this, {70, axle}, -TEETH_PER_SECOND, LEFT_TRAIN);
    // On a wide screen the landmark stands at the right instead.
    if (!hasSideFields()) buildTrain(this, {size.x - 55, axle + 50}, TEETH_PER_SECOND, RIGHT_TRAIN);
    lineUp("Floor", this, size.y - FLOOR_ABOVE);
    if (world == WorldId::DEEPWICK) letBubblesRise();
    buildFittings(pageTop);
    // Coins and bubbles were made without their final places; this sets them before the next tick
    // of the timer.
    move();
}

// "Rail" becomes "w000_startRail4new0000". Callers that need the picture after the layout keep it
// in a `Ref`.
Image* StartHall::put(std::string_view thing, Sprite* where, Point place, Anchor anchor) const {
    Texture* const texture = pictures_->texture("w000_start" + std::string(thing) + "4new0000");
    return Routines::buildImageFromTexture(texture, where, place.x, place.y, anchor).get();
}

void StartHall::lineUp(std::string_view thing, Sprite* where, double y) const {
    // The step is at least 99.5, so the loop ends even if a picture has no width.
    for (double x = -20; x < ConstLibrary::gameWidth();) {
        Image* const piece = put(thing, where, {x, y}, TOP_LEFT);
        piece->setTint(IN_DARK);
        x += std::max(100., piece->width()) - .5;  // they overlap, or the wall would show between rounded edges
    }
}

// What does not fit is cut off at the sides or below.
void StartHall::buildWalls() {
    const Point size = ConstLibrary::gameSize();
    // The second half is the first one mirrored by a negative scale. They overlap by one unit to
    // hide the seam: at a width of 1200, one starts at 599.5 and the other at 600.5.
    for (const double side : {1, -1}) {
        const Ref<Image> half = Routines::buildImageFromTexture(pictures_->texture("w000_preloaderBackground4new0000"),
                                                                this, (size.x - side) / 2, 0, TOP_LEFT);
        const double scale = std::max(std::max(WALL_WIDTH, size.x + 2) / 2 / half->width(), size.y / half->height());
        half->setScale(side * scale, scale);
    }
}

/// In the sister games, the hall has the light of their own world.
void StartHall::light(std::string_view world) {
    put(world, this, {}, TOP_LEFT)->setSize(ConstLibrary::gameWidth() + 1, ConstLibrary::gameHeight() + 1);
}

/// What the game is about, in full colour: below the writing or, on a wide screen, beside it.
void StartHall::buildLandmark() {
    // The landmark is a member that outlives the hall's `removeAll` with its children, so it has
    // to be emptied by itself.
    landmark->removeAll();
    add(landmark);
    Point extent = MACHINE_EXTENT;
    if (const int world = LocalParams::newDefaultWorld; world == WorldId::WORKSHOP) {
        buildMachine();
    } else {
        const Image* const picture = put(world == WorldId::DEEPWICK ? "Reef" : "Mill", landmark, {}, BOTTOM_CENTER);
        extent = {picture->width(), picture->height()};
    }
    const Point size = ConstLibrary::gameSize();
    const double floor = size.y - FLOOR_ABOVE + 4, field = ConstLibrary::sideField();
    const double width = hasSideFields() ? 1.5 * field : size.x;  // the picture's edges are nearly transparent
    const double top = hasSideFields() ? 0 : Dialogue::spread(WRITING_ENDS);
    landmark->moveTo(hasSideFields() ? size.x - .56 * field : size.x / 2, floor);
    // Its origin is the middle of its foot, so it stays on the floor at any scale. For the machine
    // on a screen 900 high with side fields of 300, the floor is at 792 and the scale is min(450 /
    // 820, 792 / 620), about .55.
    landmark->setScale(std::min(width / extent.x, (floor - top) / extent.y));
    landmark->setVisible(landmark->scaleX() > .4);  // smaller, it would look like a toy
}

/// The machine that makes money.
void StartHall::buildMachine() {
    static constexpr Gear TRAIN[] = {{26}, {11, -.35}, {20, 1.65}};
    put("LampLight", landmark, {0, -330})->setSize(640, 640);
    buildTrain(landmark, {-80, -390}, 3 * TEETH_PER_SECOND, TRAIN);
    put("Machine", landmark, {}, BOTTOM_CENTER);
}

void StartHall::buildRail() {
    rail->removeAll();
    coins_.clear();
    add(rail);
    const double top = ConstLibrary::gameHeight() - RAIL_ABOVE;
    lineUp("Rail", rail, top);
    const Textures faces = pictures_->textures("w000_startCoin4new");
    // One coin more than the width needs, so that a coin jumps back only when out of sight. At a
    // width of 1000 there are 6 coins on a way of 1380.
    for (int i = 0; COIN_STEP * (i - 1) < ConstLibrary::gameWidth(); ++i) {
        const Ref<Clip> coin = Routines::buildMCFromTextures(faces, rail, 0, top + 2 - COIN_RADIUS);
        coin->setFrame(i % 3);
        coin->setTint(IN_DUSK);
        coins_.push_back(coin);
    }
}

void StartHall::buildTrain(Sprite* where, Point place, double teethPerSecond, std::span<const Gear> gears) {
    double rotation = 0;
    int teethBefore = 0;
    for (const auto& [teeth, direction, needsSideField] : gears) {
        // The train ends here, since later wheels are placed from the one left out.
        if (needsSideField && !hasSideFields()) break;
        if (teethBefore > 0) {  // turned so that its gaps meet the teeth of the wheel before it
            place =
                place + Point{std::cos(direction), std::sin(direction)} * (RADIUS_PER_TOOTH * (teethBefore + teeth));
            // At the point of contact the two wheels must be half a tooth apart, and they count
            // their teeth in opposite senses. From a wheel of 26 at rotation 0, one of 11 in
            // direction -1.05 gets -1.05 + PI + (PI - 27.3) / 11, about -.10, with its axle 7.3 *
            // 37 = 270.1 away.
            rotation = direction + PI + (PI + (direction - rotation) * teethBefore) / teeth;
        }
        Image* const wheel = put("Wheel" + std::to_string(teeth) + "Teeth", where, place);
        Image* const cap = put("Axle", where, place);
        cap->setScale(teeth / 24.);
        // Only wheels that belong to the hall itself are dimmed; those of the landmark keep their
        // full colour.
        if (where == this)
            for (Image* part : {wheel, cap}) part->setTint(IN_DUSK);
        // The speed is divided by the teeth and its sign changes from wheel to wheel, so that
        // meshing rims move together.
        wheels_.push_back({wheel, rotation, 2 * PI * teethPerSecond / teeth});
        teethPerSecond = -teethPerSecond;
        teethBefore = teeth;
    }
}

void StartHall::buildFittings(double pageTop) {
    // Without a `pageTop` it is infinite, and on a narrow screen the logo alone sets the limit.
    // With a limit of 180, the lamp moves up from 236 to 180, while the dial stays at 160.
    const double lowest =
        hasSideFields() ? ConstLibrary::gameHeight() : std::min(pageTop - 50, PreStartScreen::logoY() - 135.);
    const Point lamp{125, std::min(236., lowest)}, dial{ConstLibrary::gameSize().x - 135, std::min(160., lowest + 15)};
    lampLight_ = put("LampLight", this, lamp);
    lampLight_->setSize(1100, 1100);
    put("Lamp", this, lamp + Point{FITTING_MIDDLE, FITTING_MIDDLE}, BOTTOM_RIGHT);
    Image* const plate = put("Dial", this, dial + Point{-FITTING_MIDDLE, FITTING_MIDDLE}, BOTTOM_LEFT);
    plate->setTint(IN_DUSK);
    needle_ = put("Needle", this, dial);
}

void StartHall::letBubblesRise() {
    bubbles_.clear();
    // `i * 5 % 6` gives 0, 5, 4, 3, 2, 1 and so on: six sizes from .35 to 1.
    for (int i = 0; i < 14; ++i) bubbles_.emplace_back(put("Bubble", this, {}))->setScale(.35 + .13 * (i * 5 % 6));
}

void StartHall::move() {
    const double time = double(Clock::milliseconds()) / 1000;
    for (const auto& [picture, rotation, speed] : wheels_) picture->setRotation(rotation + speed * time);
    for (size_t i = 0; i < coins_.size(); ++i) {
        const double way = std::fmod(COIN_SPEED * time + COIN_STEP * double(i), COIN_STEP * double(coins_.size()));
        coins_[i]->setX(way - COIN_RADIUS);
        // Way divided by radius is the angle of rolling without slipping: a full turn for about
        // 182 units.
        coins_[i]->setRotation(way / COIN_RADIUS);
    }
    const Point size = ConstLibrary::gameSize();
    for (size_t i = 0; i < bubbles_.size(); ++i) {  // along the walls, the larger the faster
        const double own = double(i), aside = 50 + 11 * own + 14 * std::sin(1.3 * time + own);
        // A bubble rises from 50 below the screen to 50 above it, then starts again. The 677
        // scatters them: at a height of 900 the way is 1000 long, and bubble 1 is at 273 at time
        // 0.
        const double risen = std::fmod(130 * bubbles_[i]->scaleX() * time + 677 * own, size.y + 100);
        bubbles_[i]->moveTo(i % 2 ? aside : size.x - aside, size.y + 50 - risen);
    }
    // The two waves keep the light between .8 and 1.
    lampLight_->setAlpha(.9 + .06 * std::sin(2.3 * time) + .04 * std::sin(7.1 * time));
    needle_->setRotation(-1.1 + .35 * std::sin(.6 * time) + .03 * std::sin(11 * time));
}
