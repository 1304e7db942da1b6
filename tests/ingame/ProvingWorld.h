// A world without rules of its own, on a screen that nobody sees, for the tests of all that can stand in one.
#pragma once

#include "globals/Translator.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "platform/Clock.h"
#include "platform/Stage.h"
#include "platform/Timer.h"

struct ProvingWorld {
    explicit ProvingWorld(Ref<World> shown = make<World>(4)) : world(std::move(shown)) {
        if (!Translator::translator) Translator::translator = make<Translator>();
        if (world->maxShownRect.isEmpty()) world->maxShownRect = {0, 0, 960, 1600};
        world->registerVisualization(view);
        world->registerFactory(factory);
        purchaser->registerFactory(factory);
        world->isHibernated = false;
    }

    /// To be called once everything stands where it should.
    void begin() { world->createInitialObjects(); }

    void play(double seconds, double frame = 1. / 60) {
        for (double time = 0; time < seconds - frame / 2; time += frame) {
            Clock::advance(frame * 1000);
            Timer::runDue();
            world->makeAMoveOnFrame();
        }
    }

    static void tap(BasicGameObject* object) {
        TouchInfo finger(0);
        Touch touch;
        touch.phase = TouchPhase::Began;
        object->react2Touch(touch, finger);
    }

    std::vector<double> save() {
        std::vector<double> cells;
        world->save2Ar(cells);
        return cells;
    }

    void load(const std::vector<double>& cells) {
        world->clearEverything();
        world->load(cells, "0.5.8");
        while (world->isLoadingNow()) world->makeAMoveOnFrame();
    }

    template <class T>
    T* put(Arguments from) {
        return factory->create<T>(std::move(from));
    }
    template <class T>
    T* link(const Machine* from, const Machine* to, double coef) {
        return factory->link<T>(from, to, coef);
    }

    Ref<VisibleWorld> view = make<VisibleWorld>(Point{960, 1600});
    Ref<MainFactory> factory = make<MainFactory>();
    Ref<Purchaser> purchaser = Purchaser::purchaser = make<Purchaser>();
    Ref<World> world;
    MenuCommandsPerformer commands{*view};
};
