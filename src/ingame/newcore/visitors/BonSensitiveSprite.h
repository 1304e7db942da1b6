#pragma once

#include "platform/Sprite.h"

class SaveReader;
class SaveWriter;
class World;
struct Touch;

/// A visitor: shows up now and then while the player plays on, and has something for him if he taps it before it is gone.
/// Its moments are those of the calendar, so it keeps its time while the game is closed.
class BonSensitiveSprite : public Sprite {
public:
    struct Delays {
        double tillFirstShowUp;  ///< from the world's creation
        double betweenShowUps;   ///< from one beginning to the next
    };
    BonSensitiveSprite(World& world, Delays delays);

    void initDefaultVals(double moment) { timeOfLastCalling_ = currentPhaseStartTime_ = moment; }
    void calcStateInMoment(double moment, double timeOfCreation);
    bool handleTouch(const TouchEvent& event);  ///< true: it was caught
    void hide();

    virtual void save2Ar(SaveWriter& to) const;
    virtual void loadFromAr(SaveReader& from);  ///< it stays away, even if it was there

protected:
    virtual void showUp() {}  ///< it is on the screen, above the world, unless it goes elsewhere now
    virtual void makeAnimMove([[maybe_unused]] double age) {}
    virtual bool isUnder(const Touch& touch) const;
    virtual void giveBonus() {}

    void putOnScreen();
    Point screenSize() const;

    World& world_;

private:
    const Delays delays_;
    double timeOfLastCalling_ = 0, currentPhaseStartTime_ = 0;
    bool isShown_ = false;
};
