#pragma once

#include "gui/pages/InterfacePage.h"
#include "platform/Timer.h"

class AchInformer;
class BitBtn;
class Image;
class MultilangTextField;
class NinePartsBgd;

/// The cabinet of medals. A tap on one tells what it is for; a tap beside the cabinet closes it.
class AchPage : public InterfacePage {
public:
    AchPage();

    void show(const Value& params) override;  ///< "leaderboard": where the player's score stands
    void hide() override;
    void alignOnScreen() override;

private:
    void select(const AchInformer* informer);
    void updateView();
    void updateScore();

    const Ref<Sprite> cabinet_ = make<Sprite>();  // from the middle of its upper edge
    const Ref<Sprite> foot_ = make<Sprite>();     // all that stands under the medals
    Image* shade_;
    NinePartsBgd* bgd_;
    MultilangTextField *title_, *name_, *description_, *progress_, *score_;
    BitBtn *closeBtn_, *syncBtn_, *leaderboardBtn_;
    std::vector<AchInformer*> informers_;
    const AchInformer* selected_ = nullptr;
    std::string leaderboard_;
    Timer updateTimer_{500, Timer::FOREVER, [this] { updateView(); }};  // the world plays on behind it
};
