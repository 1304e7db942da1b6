/*
 * Plays five bolts around a finger, each inside a ray of its own that gets a random turn at every
 * use. The timer drives the bolts and hands the effect back to the pool on its last tick. Nothing
 * is shown while the world's picture has no parent.
 */
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/MyPool.h"
#include "service/display.h"

void EnergeticTouchVisual::showAt(const World& world, Point finger) {
    if (Sprite* screen = world.visualization->parent()) MyPool::show<EnergeticTouchVisual>(finger, screen);
}

EnergeticTouchVisual::EnergeticTouchVisual() {
    touchable = false;
    for (Ref<ImageModifier>& bolt : bolts_) {
        // Turning the ray rather than the image lets the same animation nodes serve for any
        // direction.
        Sprite* ray = add(make<Sprite>());
        const Ref<Image> lightning = Routines::buildImageFromTexture(Assets::NEW_EL_LIGHTNING, ray, 0, -80, TOP_LEFT);
        lightning->setRotation(.5);
        lightning->setScale(0);
        lightning->setAlpha(0);
        bolt = make<ImageModifier>();
        bolt->registerDob(lightning, 1);
        bolt->addAnimNode(.4, {.y = -80, .rotation = .5, .scaleX = .4, .scaleY = .4});
        bolt->addAnimNode(1, {.rotation = .5, .scaleX = 0, .scaleY = 0, .alpha = 0});
    }
}

void EnergeticTouchVisual::setProperties(Point at, Sprite* container) {
    for (size_t i = 0; i < bolts_.size(); ++i) {
        // Child `i` is the ray of bolt `i`, so nothing else may be added to this sprite before the
        // rays.
        child(int(i))->setRotation(2 * PI * Chance::next());
        bolts_[i]->startAnimation(1);
    }
    if (parent() != container) container->add(this);
    moveTo(at);
    steps_.restart();
}

void EnergeticTouchVisual::makeStep() {
    // The timer's ten ticks of .1 add up to 1, the length the bolts were registered with.
    for (const Ref<ImageModifier>& bolt : bolts_) bolt->doAnimStep(.1);
    if (!steps_.isRunning()) back2Pool();
}
