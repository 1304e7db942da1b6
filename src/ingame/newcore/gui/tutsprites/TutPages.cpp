/*
 * Steps through a list of pages on one card. The answer button calls turnTo, which swaps the words
 * and the scene; the step of the base class then calls teach, which ages the page, plays its scene
 * at that age and decides whether the tutorial ends. Both work on page_ and pageAge_, and both end
 * it by clearing isActive.
 */
#include "ingame/newcore/gui/tutsprites/TutPages.h"

#include "gui/buttons/BitBtn.h"
#include "gui/buttons/SmallButton.h"
#include "gui/elements/NinePartsBgd.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/tutsprites/tutScenes.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "managers/SoundPlayer.h"

TutPages::TutPages(std::vector<Page> pages, double patience) : pages_(std::move(pages)), patience_(patience) {
    NinePartsBgd* const frame = stage_->add(make<NinePartsBgd>());
    frame->setInnerDims(TutScene::SIZE.x, TutScene::SIZE.y);
    frame->setY(-TutScene::SIZE.y / 2);
    card_->addAt(stage_, 0);
    card_->answerButton->upFunction = [this](BasicButton*) { turnTo(page_ + 1); };
    turnTo(0);
}

TutPages::~TutPages() = default;

void TutPages::endWithPlacement() { placement_ = game().theOnlyDraggedGroup; }

void TutPages::speakOf(const Machine* machine) { subject_ = machine; }

bool TutPages::mustWait() const { return MenuController::menu->hasBigScreenOpen(); }

// Past the last page it only clears isActive: with three pages, turnTo(3) leaves page_ at 2, so
// teach can still index pages_.
void TutPages::turnTo(size_t page) {
    isActive = page < pages_.size();
    if (!isActive) return;
    if (const auto& left = pages_[page_].scene) left->removeFromParent();
    page_ = page;
    pageAge_ = 0;
    const bool isLast = page + 1 == pages_.size();
    auto [speech, scene] = pages_[page];
    speech.answer = isLast ? "OK" : "Next";
    card_->say(speech);
    card_->closeButton->setVisible(!isLast);
    sceneHeight_ = scene ? TutScene::SIZE.y + 2 * NinePartsBgd::BORDER : 0;
    stage_->setVisible(scene != nullptr);
    if (scene) stage_->add(scene);
}

void TutPages::teach(double seconds) {
    if (page_ == 0 && pageAge_ == 0 && stage_->visible()) SoundPlayer::player->playNewSound("movieProjector");
    pageAge_ += seconds;
    // The age starts anew on each page, so patience is counted from the last turn, and the default
    // of INFINITY is never exceeded. A null placement_ switches off the second test.
    if (pageAge_ > patience_ || (placement_ && placement_ != game().theOnlyDraggedGroup)) isActive = false;
    if (const auto& scene = pages_[page_].scene) scene->show(pageAge_);
    stage_->setY(-card_->getTallness() - NinePartsBgd::BORDER - TutScene::SIZE.y / 2 + 20);
    cue_ = {Cue::TAP, card_->answerButton->boundsIn(nullptr).center()};
}
