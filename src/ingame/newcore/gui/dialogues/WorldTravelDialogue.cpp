/*
 * Lets the player choose a world at a portal and acts on the choice. The constructor builds the
 * parts and ends in react2Resize(), which places the buttons and calls select(). A tap on a
 * picture leads to select(), which flies it to the middle and writes the title; showOffers() then
 * tells what can be done there, and a timer repeats it. A tap on the whirl leads to
 * startSelectedWorld(), which hands the choice to Messages or opens a link. The last two ask for
 * the world's code anew, so both text and action follow its present state.
 */
#include "ingame/newcore/gui/dialogues/WorldTravelDialogue.h"

#include "globals/Translator.h"
#include "gui/buttons/icons.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/dialogues/PortalSky.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/travel.h"
#include "ingame/newcore/visuals/Whirlpool.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/Assets.h"
#include "managers/EnhanceWrapper.h"
#include "managers/MultiplatformManager.h"
#include "platform/Clock.h"
#include "platform/Stage.h"
#include "screens/NewGameScreen.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/texts.h"

namespace {
// From the middle of the screen
constexpr double TITLE_Y = -420, PORTAL_Y = -275, ROW_STEP = 200;
constexpr int IN_A_ROW = 6, MOVING = 20;  // frames

/// What the portal says about a world, in the order of `WorldOpenCode`.
constexpr struct {
    // A code is used directly as an index here, so a new code needs a row at its own position.
    // `name` goes only into the logged event; the other two are shown to the player.
    const char *name, *startText, *explanation;
} OFFERS[] = {{"anotherApp", "Open!", "This world is in another app. Open it!"},
              {"noNarrRestart", "Restart!", "Start from the very beginning without any boost"},
              {"narrRestart", "Restart!", "Restart this world and receive _0_ narrativium"},
              {"justOpenSaved", "Go!", "Check what's new in this world"},
              {"lockedTillUpd", "Closed...", "World will be unlocked in the next game update"},
              {"hasEnoughNarr2Unlock", "Unlock!", "Opening the world for the first time costs all the narrativium"},
              {"notEnoughNarr2Unlock", "Closed...", "Not enough narrativium to unlock. _0_ is needed"}};

std::string explain(const WorldProps& world, WorldOpenCode code) {
    const bool isTooDear = code == WorldOpenCode::NotEnoughNarr2Unlock;
    // This replaces _0_, which two of the explanations contain: the price of a world that is too
    // dear, or what a restart brings.
    const double amount = isTooDear ? world.narrUnlockCost : Messages::world().narrativium4NextRun;
    std::string text = say(OFFERS[size_t(code)].explanation, {Routines::showNumberInAAFormat(amount)});
    if (code == WorldOpenCode::LockedTillUpd) Routines::addSentence(text, say(world.unlockConditionsName));
    // An id of -1 means that there is no particular world to name.
    if (isTooDear && world.unlockingWorldId != -1)
        text += "; " + say("World: ") + say(ConstLibrary::findWorldNameById(world.unlockingWorldId));
    return text;
}
}  // namespace

/// A world's picture, which leaves its place for the middle while it is chosen.
class WorldTravelButton : public SoundingSprite {
public:
    // The button keeps a reference to the props, so they must outlive it. The dialogue passes
    // elements of ConstLibrary::worldsData, not copies.
    explicit WorldTravelButton(const WorldProps& props) : world(props) {
        Routines::buildMCFromTextures(Assets::ARX_WORLDSICONS, this)->setFrame(world.buttonFrame);
        shadow_ = Routines::buildImageFromTexture(Assets::ART_WBTN_SHADOWFRAME, this);
        shadow_->setScale(2);
        shadow_->setAlpha(.7);
        showWhetherClosed();
        name_ = addText(*this, world.worldName, {.maxWidth = 400, .boxHeight = 44}, {0, -135});
    }

    const WorldProps& world;

    /// Never stored: the world goes on behind the portal, and may make enough narrativium meanwhile.
    WorldOpenCode code() const { return ConstLibrary::getWorldOpenCode(world.idOfWorld, &Messages::world()); }
    // These are the two codes for which startSelectedWorld() does nothing but log.
    bool isClosed() const {
        return code() == WorldOpenCode::LockedTillUpd || code() == WorldOpenCode::NotEnoughNarr2Unlock;
    }

    void showWhetherClosed() { shadow_->setVisible(isClosed()); }

    void setStandardPos(Point place) {
        // A flight that is still under way would carry the button on to its old target after the
        // move.
        tween_.cancelTweening();
        moveTo(home_ = place);
        setScale(homeScale());
        name_->setVisible(false);
    }
    void highlight2Pos(Point place) { goTo(place, 1); }
    void unHighlight() { goTo(home_, homeScale()); }

private:
    // Worlds of another app stand smaller in the rows. Neither size may become 1, because goTo()
    // takes a scale of 1 as the sign that the button is chosen.
    double homeScale() const { return code() == WorldOpenCode::AnotherApp ? .5 : .75; }
    void goTo(Point place, double scale) {
        tween_.tweenItem2State(this, MOVING, {.x = place.x, .y = place.y, .scale = scale});
        // The name is shown only in the middle, at full size; in the rows the pictures stand
        // without it.
        name_->setVisible(scale == 1);
    }

    Point home_;
    Ref<Image> shadow_;
    Ref<MultilangTextField> name_;
    UltimateTweener tween_;
};

WorldTravelDialogue::WorldTravelDialogue() {
    add(page_);
    sky_ = page_->add(make<PortalSky>());
    for (Ref<Image>& rail : rails_) rail = Routines::buildImageFromTexture(Assets::NEW_SKYRAIL, page_);
    emptyPlace_ = Routines::buildImageFromTexture(Assets::NEW_PORTAL, page_);
    emptyPlace_->setAlpha(.25);
    for (const WorldProps& world : ConstLibrary::worldsData)
        buttons_.push_back(page_->add(make<WorldTravelButton>(world)));
    // Brings the worlds of this game to the front, where react2Resize() gives the first two the
    // places beside the middle. Each match is swapped with the next front place: matches at 2 and
    // 4 go to 0 and 1, and what stood there goes to 2 and 4. The other worlds may thus change
    // their order.
    for (auto next = buttons_.begin(); Ref<WorldTravelButton> & button : buttons_)
        if (button->world.idOfGameDefaultWorld == LocalParams::newDefaultWorld) std::swap(button, *next++);
    highlight_ = Routines::buildImageFromTexture(Assets::ART_WBTN_HIGHTLIGHFRAME, page_);
    highlight_->setScale(2);
    whirl_ = page_->add(make<Whirlpool>(Assets::NEW_PORTAL));
    title_ = addShadowedText(
        *page_, "",
        {.maxWidth = ConstLibrary::fitterWidth() - 260., .boxHeight = 100, .fontScale = 1.1, .color = Colors::BRASS});
    startText_ = addShadowedText(*page_, "", {.maxWidth = 230, .boxHeight = 56, .fontScale = 1.2});
    startText_->setGlow(Glow{Colors::NIGHT, 1, 5});  // it lies on the whirl
    explanation_ = addShadowedText(
        *page_, "", {.maxWidth = ConstLibrary::fitterWidth() / 2. - 20, .boxHeight = 170, .fontScale = .85});
    // Both lie over something that has to receive the tap: the frame over the chosen picture, the
    // text over the whirl.
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{highlight_, startText_}) part->touchable = false;
    cancelButton_ = page_->add(make<InterfaceButton>(Icon::CROSS, "handlerInside"));
    // Needs all the parts above, and through select() also sets the opening state, with no world
    // chosen and the empty portal visible.
    react2Resize();
    whirlTimer_.start();
    offersTimer_.start();
    EnhanceWrapper::logEventObject("WorldSelectionDialogue");
}

WorldTravelDialogue::~WorldTravelDialogue() = default;

// The first two worlds stand beside the chosen one's place, the others in rows below it.
void WorldTravelDialogue::react2Resize() {
    coverScreen();
    sky_->react2Resize();
    page_->setX(ConstLibrary::gameWidth() / 2.);
    const double width = ConstLibrary::fitterWidth();
    title_->moveTo(0, spread(TITLE_Y));
    cancelButton_->setPos(Point{width / 2 - 52, ConstLibrary::topMenuDelta() + 50});
    explanation_->moveTo(20 - width / 4, spread(PORTAL_Y));
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{whirl_, startText_})
        part->moveTo(width / 4, spread(PORTAL_Y));
    const double middle = spread(0);
    for (Image* part : {emptyPlace_.get(), highlight_.get()}) part->moveTo(0, middle);
    for (size_t row = 0; row < rails_.size(); ++row) rails_[row]->setY(middle + ROW_STEP * double(row));
    // The first two buttons are taken without a check, so worldsData must hold at least two
    // worlds.
    buttons_[0]->setStandardPos({-.4 * width, middle});
    buttons_[1]->setStandardPos({.4 * width, middle});
    // The third button opens the first row below the middle. Button 9, for example, has (9 - 2) %
    // 6 = 1 and (9 - 2) / 6 = 1: with a width of 1200 it stands at x = 200 * 1.5 - 600 = -300, and
    // 400 below the middle.
    for (int i = 2; i < int(buttons_.size()); ++i) {
        const int place = (i - 2) % IN_A_ROW, row = (i - 2) / IN_A_ROW;
        buttons_[size_t(i)]->setStandardPos(
            {width / IN_A_ROW * (place + .5) - width / 2, middle + ROW_STEP * (row + 1)});
    }
    // setStandardPos() has just sent every button home, so the chosen one must be picked again to
    // fly to the new middle. selected_ is cleared first, or select() would start by sending that
    // button home. With none chosen this passes null.
    select(std::exchange(selected_, nullptr));
}

// Null clears the choice: the portal's texts, frame and whirl give way to the empty place. The old
// button is sent home first, even if another one takes over.
void WorldTravelDialogue::select(WorldTravelButton* button) {
    if (selected_) selected_->unHighlight();
    selected_ = button;
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{highlight_, whirl_, startText_, explanation_})
        part->setVisible(button);
    emptyPlace_->setVisible(!button);
    if (!button) return title_->showText("Select the world to travel");
    page_->addBelow(button, highlight_);  // it flies over the others
    button->highlight2Pos(highlight_->position());
    title_->showText(say("_0_: _1_", {say(button->world.worldName), say(button->world.worldDescription)}));
    showOffers();
}

// Runs every second as well as after a choice. The shadows are brought up to date even when no
// world is chosen, since a world in the rows may become affordable meanwhile.
void WorldTravelDialogue::showOffers() {
    for (WorldTravelButton* button : buttons_) button->showWhetherClosed();
    if (!selected_) return;
    whirl_->setAlpha(selected_->isClosed() ? .4 : 1);
    startText_->showText(OFFERS[size_t(selected_->code())].startText);
    explanation_->showText(explain(selected_->world, selected_->code()));
}

void WorldTravelDialogue::react2TouchEvent(const TouchEvent& event) {
    if (event.find(cancelButton_, TouchPhase::Ended)) {
        NewGameScreen::screen->getMsgController().handleBack();  // a question that lies over it goes first
        return removeFromParent();
    }
    if (selected_ && event.find(whirl_, TouchPhase::Ended)) return startSelectedWorld();
    // A second tap on the chosen world lets it go again.
    for (WorldTravelButton* button : buttons_)
        if (event.find(button, TouchPhase::Ended)) return select(button == selected_ ? nullptr : button);
}

bool WorldTravelDialogue::handleBack() {
    removeFromParent();
    return true;
}

void WorldTravelDialogue::startSelectedWorld() {
    const WorldProps& world = selected_->world;
    // Read once, so that the logged event names the very offer that was acted on. It may be newer
    // than the text on the screen, which can lag by up to a second.
    const WorldOpenCode code = selected_->code();
    // The dialogue does not close itself here; the calls to Messages ask the player first. Closed
    // worlds fall through to the default and are only logged.
    switch (code) {
        case WorldOpenCode::NoNarrRestart:
        case WorldOpenCode::NarrRestart: Messages::world().ask2Restart(); break;
        case WorldOpenCode::AnotherApp:
            EnhanceWrapper::openURL(MultiplatformManager::getLink2Game(world.idOfGameDefaultWorld));
            break;
        case WorldOpenCode::HasEnoughNarr2Unlock: Messages::ask2UnlockNewWorldFromNarr(world.idOfWorld); break;
        case WorldOpenCode::JustOpenSaved: Messages::ask2SwapWorld(world.idOfWorld); break;
        default: break;
    }
    EnhanceWrapper::logEventObject("startSelectedWorld_" + std::string(OFFERS[size_t(code)].name) + "_W_" +
                                   std::to_string(world.idOfWorld));
}

void WorldTravelDialogue::turnWhirl() {
    emptyPlace_->setRotation(emptyPlace_->rotation() + .02);
    // An animation that has begun is played on even if the choice is dropped meanwhile. A new one
    // starts by chance, and only over an open world: at one tick in ten, with ticks of 33 ms, the
    // pause is about a third of a second on average.
    if (whirl_->isAnimating())
        whirl_->doAnimStep(.02);
    else if (selected_ && !selected_->isClosed() && Chance::next() < .1)
        whirl_->startAnimation();
}
