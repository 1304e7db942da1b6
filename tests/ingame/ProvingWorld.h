// A world without rules of its own, on a screen that nobody sees, for tests of whatever can stand in a world.
#pragma once

#include "globals/Translator.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "localparams/ConstLibrary.h"
#include "platform/Clock.h"
#include "platform/Stage.h"
#include "platform/Timer.h"

inline int kit(std::string_view code) { return Purchaser::findIdOfStringCode(code); }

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

    /// Returns false if that has not come within so many seconds.
    [[nodiscard]] bool playUntil(const std::function<bool()>& isDone, double seconds = 60, double frame = .1) {
        for (double time = 0; time < seconds && !isDone(); time += frame) play(frame, frame);
        return isDone();
    }

    /// Lets the time pass at once, and waits until the world has caught up.
    void stayAway(double seconds) {
        Clock::advance(seconds * 1000);
        do play(1. / 60);
        while (world->isSpeedingTime());
    }

    /// In radians a second, once it has settled.
    double measureSpeed(const Machine* machine, double seconds = 10) {
        play(5);
        const double before = machine->totalPhiGeneratedByLifetime, start = world->getRealTime();
        play(seconds);
        return (machine->totalPhiGeneratedByLifetime - before) / (world->getRealTime() - start);
    }

    static void tap(BasicGameObject* object) {
        TouchInfo finger(0);
        Touch touch;
        touch.phase = TouchPhase::Began;
        object->react2Touch(touch, finger);
    }

    std::vector<double> save() const {
        std::vector<double> cells;
        world->save2Ar(cells);
        return cells;
    }

    void load(const std::vector<double>& cells) {
        world->load(cells, std::string(ConstLibrary::NGsaveNum));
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

    /// Buys a kit for nothing, and places it whether it may stand there or not.
    template <class T = Machine>
    T* build(std::string_view code, Point at) {
        return as<T>(purchaser->makePurchaseAndFinalize(kit(code), at, {.needsPostMoveFunctions = true}));
    }
    void sell(const Machine* machine) {  ///< with the rest of its kit
        Group sold;
        world->loadObjectsOfPurchaseID2Vec(machine->purchaseCode, sold);
        world->sellDraggedObjects(sold);
    }

    void have(double money) { world->fixMoneyEarnings(money - world->money); }

    template <class T>
    T* the() const {  ///< of several, the first
        return factory->find<T>();
    }
    double earned(Earning source) const { return world->coinsStatsController->getEarningValOfType(source); }
    double wealth() const { return world->money + world->getOnScreenCoinsValues(); }
    const PurchaseParam& row(std::string_view code) const { return *world->shop->getPurchaseParamOfCode(kit(code)); }
    bool isInShop(std::string_view code) const { return !row(code).isUnlockedByTriggerOnly; }

    Ref<VisibleWorld> view = make<VisibleWorld>(Point{960, 1600});
    Ref<MainFactory> factory = make<MainFactory>();
    Ref<Purchaser> purchaser = Purchaser::purchaser = make<Purchaser>();
    Ref<World> world;
    MenuCommandsPerformer commands{*view};
};
