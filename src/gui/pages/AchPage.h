#pragma once

#include "gui/buttons/BitBtn.h"
#include "gui/elements/AchInformer.h"
#include "gui/elements/NinePartsBgd.h"
#include "gui/pages/InterfacePage.h"
#include "gui/text/MultilangTextField.h"
#include "platform/Image.h"
#include "platform/Timer.h"

/// The cabinet of medals. A tap on one tells what it is for.
class AchPage : public InterfacePage {
public:
    AchPage();

    void show(const Value& params) override;  ///< `params["leaderboard"]` names the one that ranks the player
    void hide() override;
    void alignOnScreen() override;

private:
    void select(const AchInformer* informer);
    void updateView();
    void updateScore();

    const Ref<Sprite> cabinet_ = make<Sprite>();  // its origin is the middle of its upper edge
    const Ref<Sprite> foot_ = make<Sprite>();     // all that stands under the medals
    Ref<Image> shade_;
    Ref<NinePartsBgd> bgd_;
    Ref<MultilangTextField> title_, name_, description_, progress_, score_;
    Ref<BitBtn> closeBtn_, syncBtn_, leaderboardBtn_;
    std::vector<Ref<AchInformer>> informers_;
    const AchInformer* selected_ = nullptr;
    std::string leaderboard_;
    Timer updateTimer_{500, Timer::FOREVER, [this] { updateView(); }};  // the world plays on behind it
};
