#include "ingame/newcore/visuals/effects/SmokeParticle.h"

#include "managers/Assets.h"
#include "service/display.h"

namespace {
struct Moment {
    double share, x, y, scale;
};
constexpr Moment PUFFS[][3]{{{.35, 0, 0, .75}, {.6, 10, -48, 1.2}, {.85, 26, -12, 0}},
                            {{.5, 18, -34, 0}, {.75, 30, -43, 1.2}, {.95, 37, -6, 0}},
                            {{.5, 3, -64, 0}, {.75, 13, -86, 1.3}, {.95, 28, -44, 0}}};
}  // namespace

SmokeParticle::SmokeParticle() {
    touchable = false;
    for (const auto& moments : PUFFS) {
        const Ref<Image> puff = Routines::buildImageFromTexture(Assets::NEW_PRT_SMOKE, this, moments->x, moments->y);
        puff->setScale(0);
        ImageModifier* drift = puffs_.emplace_back(make<ImageModifier>());
        drift->registerDob(puff, STEPS);
        for (const auto& [share, x, y, scale] : moments)
            drift->addAnimNode(share, {.x = x, .y = y, .scaleX = scale, .scaleY = scale});
    }
}

void SmokeParticle::setProperties(Point at, Sprite* container) {
    container->add(this);
    moveTo(at);
    steps_.restart();
}

void SmokeParticle::makeStep() {
    for (const Ref<ImageModifier>& puff : puffs_) puff->setPhiGatheredDirectly(steps_.ticks());
    if (!steps_.isRunning()) back2Pool();
}
