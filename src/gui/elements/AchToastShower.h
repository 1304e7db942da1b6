#pragma once

#include "platform/Sprite.h"
#include "platform/Texture.h"
#include "service/StepClock.h"

class Clip;
class NinePartsBgd;
class ShadowedTextField;

/// What a plate says, in English or by codes.
struct AchToast {
    enum Rank { ANSWER, NEWS, GREETING };  ///< the lower ones go first; a player who is busy does without the last

    std::string name, description = {};
    Ref<Texture> medal = {};
    int symbol = 9;  ///< in place of a medal, that of a small button: a cup
    double seconds = 5;
    Rank rank = NEWS;
};

/// Tells the player what he has not asked for: an achievement, a reward, the chapter that begins. Small plates glide into
/// an upper corner, one after another, and take no touches.
class AchToastShower : public Sprite {
public:
    static constexpr Point SIZE{476, 145};  ///< of a plate with its margins; only a long list makes it higher

    AchToastShower();
    ~AchToastShower() override;

    void enqueueAch2Show(AchToast toast);  ///< one with the name of that which shows takes its place at once
    bool isShowing() const { return age_ < end_; }
    bool isAboutToShow() const { return !isShowing() && !waiting_.empty(); }
    bool isOnTheLeft = false;
    void doFrameStep();         ///< while nobody sees it, no plate begins, but time goes on for one that has
    bool isPlayerBusy = false;  ///< no plate begins then either
    void makeWay();  ///< the plate leaves, to come again if it can't have been read, and none begins for a while

private:
    void show(const AchToast& toast);

    std::vector<AchToast> waiting_;
    AchToast shown_;
    double age_ = 0, end_ = 0;  // of the plate that shows, in seconds
    double rest_ = 0;           // before the next may begin
    StepClock clock_{.1};
    Ref<Sprite> plate_ = make<Sprite>();
    Ref<NinePartsBgd> ground_;
    Ref<Clip> icon_;
    Ref<ShadowedTextField> name_, description_;
};
