/*
 * Provides the fixture that the widget tests share: it fills the global managers and pictures, and
 * offers helpers to place widgets, make touches and let time pass. Touches are only built here,
 * and the tests hand them to whatever should react. Time stands still until wait() is called.
 */
#pragma once

#include <gtest/gtest.h>

#include "globals/Translator.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Stage.h"
#include "platform/Timer.h"

/// A screen of 960 x 960 without a window, and one finger on it. Pictures are plain, but as large as the painted ones.
class Fingers : public testing::Test {
protected:
    Fingers() {
        Assets::manager = make<AssetManager>();
        SoundPlayer::player = make<SoundPlayer>();
        Translator::translator = make<Translator>();
        // The 270 here is what tests measure against when they place a finger near a plate's edge.
        Assets::NEX_BITBTNTOPNEW = Assets::NEX_BITBTNFRONTNEW = {4, picture(270, 67)};
        Assets::NEX_BITBTNICONS = {12, picture(50, 50)};
        Assets::NEX_SMALLSCREENNBUTTONS = {120, picture(72, 73)};
        Assets::DPW_SF_BUTTON = picture(300, 46);
    }
    ~Fingers() override {
        // Runs while the manager still exists, so it has to come before the manager is dropped.
        Assets::setVariables();
        Assets::manager = nullptr;
        SoundPlayer::player = nullptr;
        Translator::translator = nullptr;
    }

    // The bitmap is a single pixel. Only the size the texture claims to have is large, and layout
    // goes by that.
    static Ref<Texture> picture(int width, int height) {
        return make<Texture>(make<TexturePage>(Bitmap(1, 1)), Rect{0, 0, 1, 1}, 1, Point(width, height));
    }

    template <class Widget>
    Widget& put(const Ref<Widget>& widget, double x, double y) {
        // The reference returned is good for as long as the screen, or the caller, holds the
        // widget.
        widget->moveTo(x, y);
        screen->add(widget);
        return *widget;
    }

    /// What the screen hears of the finger.
    TouchEvent touch(TouchPhase phase, Point at) {
        // The target is chosen when the finger comes down or hovers. Moves and the end keep it,
        // even when the finger has left the widget.
        if (phase == TouchPhase::Began || phase == TouchPhase::Hover) finger_.target = screen->hitTest(at);
        finger_.phase = phase;
        finger_.previous = std::exchange(finger_.position, at);
        return {{finger_}};
    }

    static void wait(double milliseconds) {
        // Goes in steps of 10 ms and runs the timers after each, so a timer started by another
        // gets its turn within the same wait. Times round up: 15 ms become 20.
        for (; milliseconds > 0; milliseconds -= 10) {
            Clock::advance(10);
            Timer::runDue();
        }
    }

    const Ref<Sprite> screen = make<Sprite>();

private:
    Touch finger_;
};
