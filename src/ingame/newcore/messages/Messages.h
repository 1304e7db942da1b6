// What all messages are made with. Without a game screen there is nobody to talk to, and nothing is shown.
#pragma once

#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"

struct RewardDesc;
class World;

namespace Messages {
void show(FilmMessage message);
void show(Call2Action box);
void notify(const ScreenMessagesController::SmallText& text);
void notify(std::string caption, double height = .7);  ///< a few words, for a moment
void clear();

/// For a button that acts like an answer. If the answer shows a video, the game is saved first, and the effect comes
/// after the video. If there is no video after all, the player is asked for his consent to adverts instead.
void performEffect(const Answer& answer);
bool canSeeVideo();          ///< no video may be offered unless this holds
std::string advertSuffix();  ///< says the same to the analytics

Answer::Effect grant(const RewardDesc& reward);  ///< to the world that is played when the effect comes
void grantAfterVideo(const RewardDesc& reward);

World& world();  ///< the one that is played
}  // namespace Messages
