/*
 * Welcomes the player with a full page that is built once in the constructor and filled by
 * addAbsence, which may be called again and then adds to the sums. Each call rewrites the figures,
 * decides whether the advert is offered, lays out the page anew and starts the film effect.
 * Picking a world in the slider leads to describeSelectedWorld, which fills the two lines about it
 * and shows or hides the button to the other game. The advert's caption and the prize itself both
 * come from prizeMoney, so they agree as long as the caption is rewritten whenever the sum
 * changes.
 */
#include "ingame/newcore/gui/dialogues/AfterLoadEarningsScreen.h"

#include "StarApp.h"
#include "globals/Translator.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "gui/colors.h"
#include "gui/elements/SilentFilmFrame.h"
#include "gui/text/MultilangTextField.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/dialogues/WorldsBtnsSlider.h"
#include "ingame/newcore/messages/Messages.h"
#include "managers/Assets.h"
#include "managers/EnhanceWrapper.h"
#include "managers/MultiplatformManager.h"
#include "managers/SoundPlayer.h"
#include "screens/StartHall.h"
#include "service/display.h"
#include "service/formatting.h"

namespace {
constexpr double BUTTON_X = 200, BUTTON_WIDTH = 340, LINES_WIDTH = 640;
constexpr Point INSIDE_FRAME{52, 22};
constexpr int GLAD = 1, SHAKING = 5;

const char* tellHowToReach(WorldOpenCode code) {
    switch (code) {
        case WorldOpenCode::NarrRestart:
        case WorldOpenCode::NoNarrRestart: return "You are here now";
        case WorldOpenCode::LockedTillUpd: return "Coming up soon!";
        case WorldOpenCode::AnotherApp: return "World in another game";
        default: return "Available from the Portal in this game";
    }
}
}  // namespace

AfterLoadEarningsScreen::AfterLoadEarningsScreen() {
    hall_ = add(make<StartHall>(StarApp::app->startPictures()));
    hall_->landmark->setAlpha(.2);  // it stands behind the lines about a world
    add(page_);
    card_ = page_->add(buildBackdrop());
    card_->setAlpha(.6);
    frame_ = page_->add(make<SilentFilmFrame>());
    title_ = addText(*page_, "Welcome back!", {.maxWidth = 760, .boxHeight = 70, .fontScale = 1.5});
    away_ = addText(*page_, "", {.maxWidth = 760, .boxHeight = 42, .fontScale = .85});
    earned_ = addText(*page_, "", {.maxWidth = 760, .boxHeight = 56, .fontScale = 1.2, .color = Colors::BRASS});
    advertCaption_ =
        addText(*page_, "Earn more after ads", {.maxWidth = BUTTON_WIDTH, .boxHeight = 32, .fontScale = .65});
    // Children added later are drawn above earlier ones: the debris covers the texts so far, but
    // not the slider, the world's lines, the face or the buttons.
    page_->add(film_.debris);
    worlds_ = page_->add(make<WorldsBtnsSlider>());
    worlds_->onNewSelectedButton = [this] { describeSelectedWorld(); };
    world_ = addText(*page_, "", {.maxWidth = LINES_WIDTH, .boxHeight = 66, .fontScale = .8});
    openInfo_ = addText(*page_, "", {.maxWidth = LINES_WIDTH, .boxHeight = 36, .fontScale = .7});
    face_ = Routines::buildMCFromTextures(Assets::TXS_FACES, page_, 0, 0, BOTTOM_CENTER);
    face_->setFrame(GLAD);
    face_->touchable = false;

    const auto addButton = [](Sprite* holder, std::string_view caption, int icon, const char* event, auto onClick) {
        BitBtn* const button = holder->add(make<BitBtn>(caption, icon));
        button->setBaseWidth(BUTTON_WIDTH);
        // Captures by copy, because the function outlives this lambda's arguments. The event name
        // is kept as a bare pointer, so it must be a literal.
        button->upFunction = [=](BasicButton*) {
            EnhanceWrapper::logEventObject(event);
            onClick();
        };
        return button;
    };
    continueButton_ =
        addButton(page_, "Continue", Seal::CHECK, "afterloadearn_answer_play", [this] { removeFromParent(); });
    // React2Resize moves the holder and the pulse scales the button inside it, so that placing and
    // animating do not disturb each other.
    advertButton_ = addButton(page_->add(advertHolder_), "", Seal::VIDEO, "afterloadearn_answer_ads", [this] {
        // The prize is worked out before the screen leaves its parent, which may drop the last
        // reference to it. After that only this local copy is used.
        const RewardDesc prize{REW_MORE_MONEY, prizeMoney()};
        removeFromParent();
        Messages::grantAfterVideo(prize);
    });
    otherGameButton_ = addButton(page_, "Open another game", Seal::CHECK, "afterloadearn_answer_openworld", [this] {
        EnhanceWrapper::openURL(MultiplatformManager::getLink2Game(worlds_->selectedWorld()->idOfGameDefaultWorld));
    });

    pulse_->registerDob(advertButton_, 1);
    pulse_->addAnimNode(.3, {.scaleX = 1.2, .scaleY = 1.2});
    pulse_->startAnimation(ImageModifier::FOREVER);
    // The pulse has no timer of its own here: it advances by 1/24 with each step of the film.
    film_.onStep = [this] { pulse_->doAnimStep(1. / 24); };
}

AfterLoadEarningsScreen::~AfterLoadEarningsScreen() = default;

// Sums up absences, and a negative gain counts as 0. Two calls with 60 s and $30, then 120 s and
// $40, show 180 s and $70; the prize goes from the least one, 100, to 2 * 70 = 140.
void AfterLoadEarningsScreen::addAbsence(double seconds, double earned) {
    timeAway_ += seconds;
    earningsAway_ += std::max(earned, 0.);
    away_->showText(say("You were away for ") + Routines::convertSeconds2TimeString(timeAway_));
    earned_->showText(say("You earned $") + Routines::showNumberInAAFormat(earningsAway_));
    advertButton_->setCaption("+$" + Routines::showNumberInAAFormat(prizeMoney()));
    // Must be settled before react2Resize, which places the Continue button according to whether
    // the advert is visible.
    advertButton_->setVisible(Messages::canSeeVideo());
    advertCaption_->setVisible(advertButton_->visible());
    react2Resize();
    film_.start(0, SHAKING);
    SoundPlayer::player->playNewSound("movieProjector");
    EnhanceWrapper::logEventObject("showBigSilentFilmScreen",
                                   {{"analyticsCode", "offlineEarningsNew" + Messages::advertSuffix()}});
}

void AfterLoadEarningsScreen::react2Resize() {
    coverScreen();
    page_->setX(ConstLibrary::gameWidth() / 2.);
    const double half = ConstLibrary::fitterWidth() / 2.;
    const Rect block{-half, spread(-480), half, spread(-40)};
    hall_->react2Resize(block.top);
    frame_->setNewRect(block);
    card_->moveTo(block.left + INSIDE_FRAME.x, block.top + INSIDE_FRAME.y);
    card_->setSize(block.width() - 2 * INSIDE_FRAME.x, block.height() - 2 * INSIDE_FRAME.y);
    film_.debris->setNewRect(block);

    const auto place = [](DisplayObject* object, double x, double y) { object->moveTo(x, spread(y)); };
    place(title_, 0, -370);
    place(away_, 0, -305);
    place(earned_, 0, -250);
    place(advertHolder_, -BUTTON_X, -150);
    advertCaption_->moveTo(-BUTTON_X, advertHolder_->y() - 58);
    // Alone, the button takes the middle. Beside the advert they stand at 200 and -200, which
    // leaves 60 between two widths of 340.
    place(continueButton_, advertButton_->visible() ? BUTTON_X : 0, -150);
    place(worlds_, 0, 75);
    // The face stands on the screen's lower edge, at whichever x is smaller: 60 inside the
    // fitter's half width, or 140 from the screen's right edge.
    face_->moveTo(std::min(half - 60, page_->x() - 140), ConstLibrary::gameHeight());
    // The centre of lines that end where the face begins. With the face at x 300 and 200 wide it
    // is 300 - (200 + 640) / 2 = -120, so the lines run from -440 to 200.
    const double linesY = worlds_->y() + 250, besideFace = face_->x() - (face_->width() + LINES_WIDTH) / 2;
    // The lines give way only if the face's top reaches up to them, and then only to the left;
    // otherwise they stay centred.
    const double linesX = face_->y() - face_->height() < linesY + 65 ? std::min(0., besideFace) : 0;
    world_->moveTo(linesX, linesY);
    openInfo_->moveTo(linesX, linesY + 50);
    otherGameButton_->moveTo(linesX, linesY + 110);
    // The rail goes away when the button at linesY + 110, with 40 more below it, would reach down
    // to it.
    hall_->rail->setVisible(linesY + 150 < StartHall::railTop());
    worlds_->showCurrentWorldButton(Messages::world().worldTypeId);
}

void AfterLoadEarningsScreen::describeSelectedWorld() {
    const WorldProps& world = *worlds_->selectedWorld();
    // The pattern goes through say too, so a translation can set its own order of name and
    // description.
    world_->showText(say("_0_: _1_", {say(world.worldName), say(world.worldDescription)}));
    openInfo_->showText(tellHowToReach(worlds_->selectedButtonCode()));
    // The button looks up the selected world when it is pressed, so it must show only while that
    // world belongs to another game.
    otherGameButton_->setVisible(worlds_->selectedButtonCode() == WorldOpenCode::AnotherApp);
}
