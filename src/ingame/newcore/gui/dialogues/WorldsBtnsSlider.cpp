/*
 * Shows worlds in a ring that has no ends. The x of strip_ is the only state of the scrolling:
 * select() slides it, and layOut() works out from it the place, size and fading of each button, at
 * every frame of the slide. A choice also stores the world and its code, and then calls
 * onNewSelectedButton. showCurrentWorldButton() sets the strip directly and goes through select()
 * for the rest.
 */
#include "ingame/newcore/gui/dialogues/WorldsBtnsSlider.h"

#include "gui/buttons/BasicButton.h"
#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/basics/World.h"
#include "managers/Assets.h"
#include "screens/NewGameScreen.h"
#include "service/display.h"

constexpr double STEP_BETWEEN_BUTTONS = 210;
constexpr double LOCK_Y = 20, CURRENT_MARKER_Y = 135;
constexpr double OUTER_STEP = .68;  // a shorter step past the middle one's neighbours, so that the row fits the frame
constexpr int ROW_SLIDING = 15;     // frames

class WorldButton4Slider : public BasicButton {
public:
    WorldButton4Slider(const WorldProps& props, bool isLocked) : world(props) {
        Routines::buildMCFromTextures(Assets::ARX_WORLDSICONS, this)->setFrame(props.buttonFrame);
        if (isLocked) Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_WORDLOCK"), this, 0, LOCK_Y);
    }

    const WorldProps& world;
};

static Ref<DisplayObject> buildYouAreHere() {
    const Ref<Sprite> marker = make<Sprite>();
    marker->touchable = false;
    Routines::buildImageFromTexture(Assets::NEW_TUTSIDEARROW, marker, 0, CURRENT_MARKER_Y)->setRotation(-PI / 2);
    addShadowedText(*marker, "You are here",
                    {.maxWidth = STEP_BETWEEN_BUTTONS, .fontScale = .7, .followsLanguage = true},
                    {0, CURRENT_MARKER_Y + 45});
    return marker;
}

WorldsBtnsSlider::WorldsBtnsSlider(bool isPreStart)
    : isPreStart_(isPreStart), selectedMarker_(make<Image>(Assets::ART_WBTN_HIGHTLIGHFRAME)) {
    add(strip_);
    const auto isOpen = [](int worldId) {
        return ConstLibrary::getWorldOpenCode4PrestartPage(worldId) == WorldOpenCode::JustOpenSaved;
    };
    const std::vector<int> ownWorlds = ConstLibrary::getIdsOfExistingWorldsInCurrentGame();
    for (const WorldProps& world : ConstLibrary::worldsData) {
        // Before the start, worlds outside this game are left out altogether; its own worlds stay
        // in the row, with a lock on those that cannot simply be opened.
        if (isPreStart && std::ranges::find(ownWorlds, world.idOfWorld) == ownWorlds.end()) continue;
        const Ref<WorldButton4Slider> button = make<WorldButton4Slider>(world, isPreStart && !isOpen(world.idOfWorld));
        button->upFunction = [this](BasicButton* clicked) { select(static_cast<WorldButton4Slider&>(*clicked)); };
        strip_->add(button);
        buttons_.push_back(button);
    }
    selectedMarker_->setPivot(CENTER);
    selectedMarker_->setScale(2);
    selectedMarker_->touchable = false;
    if (!isPreStart) youAreHere_ = buildYouAreHere();
    // Moving the strip alone would shift all buttons evenly; their wrapping, scale and alpha have
    // to be worked out afresh for each position.
    slide_.registerFrameCallBack([this] { layOut(); });
    slide_.onComplete = [this] { layOut(); };
    layOut();
}

WorldsBtnsSlider::~WorldsBtnsSlider() = default;

void WorldsBtnsSlider::showCurrentWorldButton(int worldId) {
    const auto found = std::ranges::find(buttons_, worldId, [](const auto& button) { return button->world.idOfWorld; });
    if (found == buttons_.end()) return;
    if (youAreHere_) (*found)->add(youAreHere_);
    // The strip and the layout have to be in place before select(), which measures from the
    // button's present x. It then finds the button in the middle already, and the slide has no
    // distance to cover.
    strip_->setX(-STEP_BETWEEN_BUTTONS * double(found - buttons_.begin()));
    layOut();
    select(**found);
}

void WorldsBtnsSlider::select(WorldButton4Slider& chosen) {
    const double length = STEP_BETWEEN_BUTTONS * double(buttons_.size());
    const double inRow = STEP_BETWEEN_BUTTONS *
                         double(std::ranges::find(buttons_, &chosen, &Ref<WorldButton4Slider>::get) - buttons_.begin());
    // Takes the shorter way round by counting how many whole rings the button stands from its own
    // slot. With 5 buttons and the strip at 0, the last one is shown at -210 while its slot is
    // 840: (-210 - 840) / 1050 = -1, so the strip goes to -840 + 1050 = 210, one step instead of
    // four. Rounding absorbs the shorter outer steps.
    slide_.tweenItem2State(strip_, ROW_SLIDING, {.x = -inRow - length * std::round((chosen.x() - inRow) / length)});
    chosen.add(selectedMarker_);
    selectedWorld_ = &chosen.world;
    selectedButtonCode_ =
        isPreStart_ ? ConstLibrary::getWorldOpenCode4PrestartPage(chosen.world.idOfWorld)
                    : ConstLibrary::getWorldOpenCode(chosen.world.idOfWorld, NewGameScreen::screen->currentWorld);
    // Comes last, so that the listener can already read the new world and code.
    if (const auto call = onNewSelectedButton) call();
}

/// What leaves the row on one side comes back on the other; by then it has faded away.
void WorldsBtnsSlider::layOut() {
    // Places are counted in steps from the middle. Five buttons fill the range from -2.5 to 2.5,
    // six the range from -3.5 to 2.5.
    const double number = double(buttons_.size()), leftEnd = -std::floor(number / 2) - .5;
    for (size_t i = 0; i < buttons_.size(); ++i) {
        double place = strip_->x() / STEP_BETWEEN_BUTTONS + double(i);
        // Brings the place into that range by whole rings: with five buttons, place 4 becomes -1.
        place -= number * std::floor((place - leftEnd) / number);
        const double steps = std::abs(place), near = std::min(steps, 1.);
        // The distance to the nearest limit: an end of the ring, or 2.5 steps from the middle if
        // that is closer. Alpha falls over the last half step, so place 2 is still opaque and
        // place 2.4 has .2.
        const double toEnd = std::min({place - leftEnd, leftEnd + number - place, 2.5 - steps});
        WorldButton4Slider& button = *buttons_[i];
        // The strip's own x is taken off because the button is its child. Place 2 thus stands 1.68
        // * 210 = 352.8 from the middle, at a scale of .5.
        button.setX(std::copysign(near + (steps - near) * OUTER_STEP, place) * STEP_BETWEEN_BUTTONS - strip_->x());
        button.setScale(1 - .2 * near - .3 * (steps - near));
        button.setAlpha(std::clamp(2 * toEnd, 0., 1.));
        button.setVisible(button.alpha() > 0);
    }
}
