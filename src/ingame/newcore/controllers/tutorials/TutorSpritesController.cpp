/*
 * Keeps a stack of tutorial sprites and lets the last one added act. `start` puts a sprite on the
 * game screen and in the list, `doStep` drops the finished ones and decides what is visible, and
 * `findShown` then gives cues, time and touches to the visible one alone. Both the screen and the
 * list hold a sprite, so it has to be taken from both.
 */
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/tutsprites/TutSprite.h"
#include "screens/NewGameScreen.h"

TutorSpritesController::TutorSpritesController(World& world) : world_(world) {}
TutorSpritesController::~TutorSpritesController() { clearAll(); }

// Right above the menu, which it may point at, and below all messages.
void TutorSpritesController::start(Ref<TutSprite> sprite) {
    NewGameScreen* const screen = NewGameScreen::screen;
    if (!screen) return;
    sprite->setVisible(false);  // until its first step
    screen->addAt(sprite, screen->indexOf(MenuController::menu) + 1);
    sprites_.push_back(std::move(sprite));
}

void TutorSpritesController::doStep(double seconds) {
    // Without a game screen `start` adds nothing, so this return also keeps the code below from
    // reaching for one.
    if (sprites_.empty()) return;
    // Finished sprites leave the screen first, while the list still knows them.
    for (TutSprite* sprite : sprites_)
        if (!sprite->isActive) sprite->removeFromParent();
    std::erase_if(sprites_, [](const TutSprite* sprite) { return !sprite->isActive; });

    const bool mustWait = world_.isSpeedingTime() || !MenuController::menu->visible() ||
                          NewGameScreen::screen->getMsgController().isAwaitingAnswer();
    // Visibility is set anew at each step, so when the newest ends, the one before it appears by
    // itself.
    for (TutSprite* sprite : sprites_)
        sprite->setVisible(!mustWait && sprite == sprites_.back() && !sprite->mustWait());
    if (TutSprite* shown = findShown()) shown->doStep(std::min(seconds, .1));  // nobody reads while he is away
}

TutSprite* TutorSpritesController::findShown() const {
    TutSprite* const newest = sprites_.empty() ? nullptr : sprites_.back().get();
    return newest && newest->visible() && newest->isActive ? newest : nullptr;
}

const Cue* TutorSpritesController::getCue() const { return findShown() ? &findShown()->cue() : nullptr; }

void TutorSpritesController::react2Touch(const TouchEvent& event) {
    // The shown sprite is looked up for each touch, as the touch before may have ended it.
    for (const Touch& touch : event.touches)
        if (touch.phase == TouchPhase::Began && findShown()) findShown()->react2TouchAt(touch.position);
}

void TutorSpritesController::clearAll() {
    // The list is emptied before the sprites are detached, so it holds none of them while they go.
    for (TutSprite* sprite : std::exchange(sprites_, {})) sprite->removeFromParent();
}
