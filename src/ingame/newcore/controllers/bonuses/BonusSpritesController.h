#pragma once

#include "platform/Ref.h"

class BonSensitiveSprite;
class SaveReader;
class SaveWriter;
class World;
struct TouchEvent;

/// Keeps the visitors that appear over a world with a bonus: airship, gremlin, share button and flying box.
class BonusSpritesController {
public:
    explicit BonusSpritesController(World& world);
    ~BonusSpritesController();

    void initDefaultVals(double realMoment);
    void calcStateInMoment(double realMoment);
    void handleTouch(const TouchEvent& event);  ///< a touch that catches one still goes on to the menu and the world
    void resetAll();

    void save2Ar(SaveWriter& to) const;
    void loadFromAr(SaveReader& from);

private:
    const World& world_;
    const std::array<Ref<BonSensitiveSprite>, 5> sprites_;  // in the order of saves
    double timeOfCreation_ = 0;
};
