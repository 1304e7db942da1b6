// What comes between frames: other threads find things out, and the game hears of them here, on its own
// thread.
#pragma once

namespace Later {
/// Calls it before the next frame, in the order of posting. Any thread may post.
void post(std::function<void()> call);

/// Does the work on another thread, then calls the answer between frames. The work must leave the game alone;
/// the answer may hold anything, as only the game's own thread ever touches it. What has not begun when the program
/// ends is left undone.
void inBackground(std::function<void()> work, std::function<void()> answer = nullptr);

/// The same for work that returns something: the answer gets it.
template <class Work, class Answer>
void ask(Work work, Answer answer) {
    auto result = std::make_shared<std::invoke_result_t<Work>>();
    inBackground([work = std::move(work), result]() mutable { *result = work(); },
                 [answer = std::move(answer), result]() mutable { answer(std::move(*result)); });
}

bool isEnding();  ///< work that can take long looks here now and then, and gives up when the game ends

void runDue();         ///< for whoever owns the frame loop
void finish();         ///< waits for all that is under way and hands out the answers
void forgetAnswers();  ///< for a game that has ended: what is under way still gets done, but nobody hears of it
}  // namespace Later
