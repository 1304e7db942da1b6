#pragma once

#include "ingame/newcore/visuals/effects/SimplePooledEffect.h"

/// A world's own effects, which run on its in-game time. Those that have ended are used again.
class EffectsController {
public:
    ~EffectsController() { clear(); }

    /// The arguments go to `startEffect` of the class.
    template <class T, class... Args>
    void showEffect(Sprite* layer, Point at, Args&&... args) {
        const auto free = std::ranges::find_if(
            all_, [](SimplePooledEffect* one) { return one->isInPool && typeid(*one) == typeid(T); });
        T& effect = static_cast<T&>(free == all_.end() ? *all_.emplace_back(make<T>()) : **free);
        layer->add(&effect);
        effect.isInPool = false;
        effect.setVisible(true);
        effect.moveTo(at);
        effect.startEffect(std::forward<Args>(args)...);
    }

    void doStep(double ingameSeconds);
    void clear();

private:
    std::vector<Ref<SimplePooledEffect>> all_;
};
