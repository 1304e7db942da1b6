// Little moving pictures for the pages of the tutorials. Their machines are only pictures: they stand in no world.
#pragma once

#include "ingame/newcore/gui/tutsprites/TutHand.h"

class ConnectorPin;
class MainFactory;
class Machine;
class PinVisualization;
struct ObjectClass;

/// Its origin is its middle. What it shows follows from the time alone.
class TutScene : public Sprite {
public:
    static constexpr Point SIZE{800, 300};
    static constexpr double LARGE = 98, SMALL = 49, TEETH = 5;  ///< radii, and how far beyond them wheels meet
    enum Stage { APART, CARRIED, WORKING };                     ///< of two machines that are to be joined

    /// A wheel of some world. A cog has a ring of half the size, and half the teeth, on its large one.
    struct Wheel {
        const ObjectClass* type;
        int teeth;
        bool isEngine = false;
        double reach = 103;                   ///< of its teeth
        const ObjectClass* driven = nullptr;  ///< a machine that stands behind it
        Point wayToDriven = {};
    };

    ~TutScene() override;
    virtual void show(double seconds) = 0;

protected:
    explicit TutScene(MainFactory& factory);
    Machine* build(const Wheel& wheel, Point at);
    void mark(ConnectorPin* pin);
    void markRim(Machine* cog, const Wheel& wheel);
    void holdRim(Point cog, double angle, double seconds);  ///< shows a hand on a large wheel turned by `angle`
    void carry(Machine& guest, Point from, Point to, Stage stage, double seconds);  ///< at `to`, the marks turn green

    const Ref<Sprite> props_ = make<Sprite>();
    const Ref<TutHand> hand_ = make<TutHand>();

private:
    MainFactory& factory_;
    std::vector<Ref<PinVisualization>> marks_;
    double carriedAt_ = 0;
};

/// A hand turns the first of three cogs, and each says how fast it goes.
class CogsScene : public TutScene {
public:
    CogsScene(MainFactory& factory, const Wheel& cog, bool isGeared);  ///< false: rim to rim
    void show(double seconds) override;

protected:
    std::array<Machine*, 3> cogs_;

private:
    const int teeth_, drivenTeeth_;
};

/// A wheel and the cog that it is meant for.
class PinsScene : public TutScene {
public:
    PinsScene(MainFactory& factory, const Wheel& guest, const Wheel& cog, Stage stage);
    void show(double seconds) override;

private:
    const Wheel guestWheel_, cogWheel_;
    const Stage stage_;
    Machine *cog_, *guest_;
    double shownAt_ = 0;
};

/// Fingers move or scale a view of some cogs.
class FingersScene : public TutScene {
public:
    FingersScene(MainFactory& factory, const Wheel& cog, Cue::Gesture gesture);
    void show(double seconds) override;

private:
    const Cue::Gesture gesture_;
};
