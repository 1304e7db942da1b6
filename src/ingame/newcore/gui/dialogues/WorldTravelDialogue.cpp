#include "ingame/newcore/gui/dialogues/WorldTravelDialogue.h"

#include "Main.h"
#include "globals/Translator.h"
#include "gui/buttons/icons.h"
#include "gui/colors.h"
#include "gui/elements/SilentFilmFrame.h"
#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/dialogues/PortalPassage.h"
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
// From the middle of the screen, when the worlds stand in two rows
constexpr double TITLE_Y = -370, PORTAL_Y = -224, FIRST_ROW_Y = -40, ROW_STEP = 252, NOTE_BELOW = 190;
constexpr double SPARE_ROW = 140;  // by which a single one hangs lower
constexpr double FRAME_MARGIN = 60, WIDEST_FRAME = 1630, SIDE_X = 276;
constexpr double CARD = 196, PICTURE_SCALE = .75, NAME_BELOW = 79;
constexpr double LINE_HEIGHT = 30;
constexpr int MOVING = 20, FRAMING = 8, APPEARING = 15, BETWEEN_WORLDS = 3;  // frames

/// What the portal says about a world, in the order of `WorldOpenCode`.
constexpr struct {
    const char *name, *state, *startText, *explanation;
} OFFERS[] = {
    {"anotherApp", "Another game", "Open!", "This world is in another app. Open it!"},
    {"noNarrRestart", "You are here", "Restart!", "Start from the very beginning without any boost"},
    {"narrRestart", "You are here", "Restart!", "Restart this world and receive _0_ narrativium"},
    {"justOpenSaved", "Unlocked", "Go!", "Check what's new in this world"},
    {"lockedTillUpd", "Coming up soon!", "Closed...", "World will be unlocked in the next game update"},
    {"hasEnoughNarr2Unlock", "_0_ narrativium", "Unlock!", ""},
    {"notEnoughNarr2Unlock", "_0_ narrativium", "Closed...", "Not enough narrativium to unlock. _0_ is needed"}};

std::string explain(const WorldProps& world, WorldOpenCode code) {
    if (code == WorldOpenCode::HasEnoughNarr2Unlock) return Messages::sayWhatFirstVisitCosts();
    const bool isTooDear = code == WorldOpenCode::NotEnoughNarr2Unlock;
    const double amount = isTooDear ? world.narrUnlockCost : Messages::world().narrativium4NextRun;
    std::string text = say(OFFERS[size_t(code)].explanation, {Routines::showNumberInAAFormat(amount)});
    if (code == WorldOpenCode::LockedTillUpd) Routines::addSentence(text, say(world.unlockConditionsName));
    if (isTooDear && world.unlockingWorldId != -1)
        text += "; " + say("World: ") + say(ConstLibrary::findWorldNameById(world.unlockingWorldId));
    return text;
}
}  // namespace

/// A world's picture over its name and state. It leaves them for the portal while it is chosen.
class WorldTravelButton : public SoundingSprite {
public:
    explicit WorldTravelButton(const WorldProps& props) : world(props) {
        Routines::buildMCFromTextures(Assets::ARX_WORLDSICONS, picture_)->setFrame(world.buttonFrame);
        if (isClosed()) {
            const Ref<Image> shadow = Routines::buildImageFromTexture(Assets::ART_WBTN_SHADOWFRAME, picture_);
            shadow->setScale(2);
            shadow->setAlpha(.7);
        }
        picture_->setScale(PICTURE_SCALE);
        add(picture_);
        moving_.setTwnMode(UltimateTweener::MODE_DECELERATE);
        const auto write = [this](std::string_view text, double top, int lines, uint32_t color) {
            const TextStyle style{
                .maxWidth = CARD - 16, .boxHeight = lines * LINE_HEIGHT, .fontScale = .63, .color = color};
            const Ref<MultilangTextField> field = addText(*this, text, style, {0, top});
            field->touchable = true;                    // a finger takes it for a part of the button
            field->setGlow(Glow{Colors::NIGHT, 1, 5});  // on a wide screen it may lie on the ring
            field->setY(top + field->getTextHeight() / 2);
            return top + field->getTextHeight();
        };
        const double belowName = write(world.worldName, NAME_BELOW, 2, 0xFFFFFF);
        write(say(OFFERS[size_t(code())].state, {Routines::showNumberInAAFormat(world.narrUnlockCost)}), belowName, 1,
              isClosed() ? Colors::CHALK : Colors::BRASS);
    }

    const WorldProps& world;

    /// The world goes on behind the portal, and may have made enough narrativium meanwhile.
    WorldOpenCode code() const { return ConstLibrary::getWorldOpenCode(world.idOfWorld, &Messages::world()); }
    bool isClosed() const {
        return code() == WorldOpenCode::LockedTillUpd || code() == WorldOpenCode::NotEnoughNarr2Unlock;
    }

    void leaveFor(Point place) { fly(place - position(), 1); }
    void comeBack() { fly({}, PICTURE_SCALE); }

    void appear(int framesLater) {
        setAlpha(0);
        appearing_.setDelayBeforeStart(framesLater);
        appearing_.tweenItem2State(this, APPEARING, {.alpha = 1});
    }

private:
    void fly(Point place, double scale) {
        moving_.tweenItem2State(picture_, MOVING, {.x = place.x, .y = place.y, .scale = scale});
    }

    const Ref<Sprite> picture_ = make<Sprite>();
    UltimateTweener moving_, appearing_;
};

WorldTravelDialogue::WorldTravelDialogue() {
    add(page_);
    sky_ = page_->add(make<PortalSky>());
    frame_ = page_->add(make<SilentFilmFrame>());
    emptyPlace_ = Routines::buildImageFromTexture(Assets::NEW_PORTAL, page_);
    emptyPlace_->setAlpha(.7);
    for (const WorldProps& world : ConstLibrary::worldsData)
        buttons_.push_back(page_->add(make<WorldTravelButton>(world)));
    std::stable_partition(buttons_.begin(), buttons_.end(), [](const auto& one) {
        return one->world.idOfGameDefaultWorld == LocalParams::newDefaultWorld;
    });
    highlight_ = Routines::buildImageFromTexture(Assets::ART_WBTN_HIGHTLIGHFRAME, page_);
    highlight_->setScale(2);
    whirl_ = page_->add(make<Whirlpool>(Assets::NEW_PORTAL));
    title_ = addShadowedText(*page_, "", {.boxHeight = 70, .fontScale = 1.1, .color = Colors::BRASS});
    startText_ = addShadowedText(*page_, "", {.maxWidth = 230, .boxHeight = 56, .fontScale = 1.2});
    startText_->setGlow(Glow{Colors::NIGHT, 1, 5});  // it lies on the whirl
    explanation_ = addShadowedText(*page_, "", {.maxWidth = 230, .boxHeight = 200, .fontScale = .8});
    note_ = addShadowedText(*page_, "", {.maxWidth = 690, .boxHeight = 36, .fontScale = .7});
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{highlight_, startText_}) part->touchable = false;
    cancelButton_ = page_->add(make<InterfaceButton>(Icon::CROSS, "handlerInside"));
    react2Resize();
    timer_.start();
    setAlpha(0);
    appearing_.tweenItem2State(this, APPEARING, {.alpha = 1});
    sky_->open();
    for (int i = 0; const Ref<WorldTravelButton>& button : buttons_) button->appear(BETWEEN_WORLDS * ++i);
    EnhanceWrapper::logEventObject("WorldSelectionDialogue");
}

WorldTravelDialogue::~WorldTravelDialogue() = default;

void WorldTravelDialogue::react2Resize() {
    coverScreen();
    sky_->react2Resize();
    page_->setX(ConstLibrary::gameWidth() / 2.);
    const double width = std::clamp<double>(ConstLibrary::gameWidth(), ConstLibrary::fitterWidth(), WIDEST_FRAME);
    frame_->setNewRect({-width / 2, 0, width / 2, double(ConstLibrary::gameHeight())});
    cancelButton_->setPos(Point{width / 2 - 52, ConstLibrary::topMenuDelta() + 50});

    const int number = int(buttons_.size()), fitting = int((width - 2 * FRAME_MARGIN) / CARD);
    const int rows = (number + fitting - 1) / fitting, inARow = (number + rows - 1) / rows;
    const double down = rows == 1 ? SPARE_ROW : 0;
    const double portalY = spread(PORTAL_Y + down / 2), firstRowY = FIRST_ROW_Y + down;
    title_->setMaxTextWidth(width - 260);
    title_->moveTo(0, spread(TITLE_Y));
    explanation_->moveTo(-SIDE_X, portalY);
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{whirl_, startText_}) part->moveTo(SIDE_X, portalY);
    for (Image* part : {emptyPlace_.get(), highlight_.get()}) part->moveTo(0, portalY);
    for (int i = 0; i < number; ++i) {
        const int row = i / inARow, length = std::min(inARow, number - row * inARow);
        buttons_[size_t(i)]->moveTo(CARD * (i % inARow - (length - 1) / 2.), spread(firstRowY + ROW_STEP * row));
    }
    note_->moveTo(0, spread(firstRowY + ROW_STEP * (rows - 1) + NOTE_BELOW));
    select(std::exchange(selected_, nullptr));
}

std::string WorldTravelDialogue::sayWhatWorldsCost() const {
    const bool isAnyForSale = std::ranges::any_of(buttons_, [](const auto& one) {
        return one->code() == WorldOpenCode::HasEnoughNarr2Unlock || one->code() == WorldOpenCode::NotEnoughNarr2Unlock;
    });
    return isAnyForSale ? Messages::sayWhatFirstVisitCosts() : "";
}

static std::string sayWhereNarrativiumComesFrom(WorldOpenCode code) {
    if (code != WorldOpenCode::NotEnoughNarr2Unlock) return "";
    return say("_0_: _1_", {say("Portal"), say("Turns rotation into narrativium for your next run")});
}

void WorldTravelDialogue::select(WorldTravelButton* button) {
    if (selected_) selected_->comeBack();
    selected_ = button;
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{highlight_, whirl_, startText_, explanation_})
        part->setVisible(button);
    emptyPlace_->setVisible(!button);
    note_->showText(button ? sayWhereNarrativiumComesFrom(button->code()) : sayWhatWorldsCost());
    if (!button) return title_->showText("Select the world to travel");
    page_->addBelow(button, highlight_);  // it flies over the others
    button->leaveFor(highlight_->position());
    highlight_->setAlpha(0);  // a picture comes before its frame
    framing_.setDelayBeforeStart(MOVING);
    framing_.tweenItem2State(highlight_, FRAMING, {.alpha = 1});
    title_->showText(say("_0_: _1_", {say(button->world.worldName), say(button->world.worldDescription)}));
    whirl_->setAlpha(button->isClosed() ? .4 : 1);
    startText_->showText(OFFERS[size_t(button->code())].startText);
    explanation_->showText(explain(button->world, button->code()));
}

void WorldTravelDialogue::passThrough() {
    whirl_->setVisible(true);
    Main::self->stage->root()->add(make<PortalPassage>(page_, sky_, whirl_));
    removeFromParent();
}

void WorldTravelDialogue::react2TouchEvent(const TouchEvent& event) {
    if (event.find(cancelButton_, TouchPhase::Ended)) {
        NewGameScreen::screen->getMsgController().handleBack();  // a question that lies over it goes first
        return removeFromParent();
    }
    if (selected_ && event.find(whirl_, TouchPhase::Ended)) return startSelectedWorld();
    for (WorldTravelButton* button : buttons_)
        if (event.find(button, TouchPhase::Ended)) return select(button == selected_ ? nullptr : button);
}

bool WorldTravelDialogue::handleBack() {
    removeFromParent();
    return true;
}

void WorldTravelDialogue::startSelectedWorld() {
    const WorldProps& world = selected_->world;
    const WorldOpenCode code = selected_->code();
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
    if (whirl_->isAnimating())
        whirl_->doAnimStep(.02);
    else if (selected_ && !selected_->isClosed() && Chance::next() < .1)
        whirl_->startAnimation();
}
