#pragma once

#include "platform/Sprite.h"

class Bitmap;

enum class TouchPhase { Hover, Began, Moved, Stationary, Ended };

/// One finger, or the mouse. It stays with the object that it began on, wherever it moves.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::Hover;
    Point position, previous;  ///< on the stage
    Ref<DisplayObject> target;

    bool isDown() const { return phase != TouchPhase::Hover && phase != TouchPhase::Ended; }
    Point positionIn(const DisplayObject* space) const;
};

/// All fingers of one moment. A finger may vanish from one event to the next without an `Ended`.
struct TouchEvent {
    std::vector<Touch> touches;
    double seconds = 0;  ///< since the start

    /// The first touch within an object, in a given phase or in any.
    const Touch* find(const DisplayObject* within) const;
    const Touch* find(const DisplayObject* within, TouchPhase phase) const;
};

struct Key {
    int code;  ///< of the key's letter in capitals or sign; Key::BACK for the device's back key and Escape
    static constexpr int BACK = 16777238;
};

/// The screen and everything that comes in through it. One call plays one frame, so that a browser or a phone
/// can own the loop.
class Stage : public Counted {
public:
    struct Settings {
        std::string title = "Gyrelore";
        int width = 540, height = 960;
        bool isHidden = false;  ///< draws into memory only
    };
    explicit Stage(const Settings& settings);
    ~Stage() override;

    Sprite* root() const { return root_.get(); }

    /// Input, timers, answers, the frame handler, then the picture. False once the game has ended.
    bool playFrame();
    void exit() { isOver_ = true; }

    std::function<void()> onFrame;
    std::function<void()> onResize;
    std::function<void()> onActivate, onDeactivate;
    std::function<bool(const Key&)> onKey;  ///< true: handled, the key's default action is left out
    std::function<void(double lines, Point at)> onWheel;
    std::function<void(const std::string&)> onGraphicsError;

    /// Frames and drawing; timers and input go on.
    void start() { isDrawing_ = true; }
    void stop() { isDrawing_ = false; }

    int pixelWidth() const;
    int pixelHeight() const;
    Rect visibleBounds() const;                        ///< of the device's screen, in pixels
    Rect safeArea() const;                             ///< without notches and bars
    void setSafeArea(const Rect& pixels);              ///< on devices that tell the game by other means
    void setLogicalSize(double width, double height);  ///< how many game units the whole screen spans
    Point logicalSize() const { return logicalSize_; }

    bool isFullScreen() const;
    void setFullScreen(bool isFull);

    Bitmap picture();  ///< what the stage shows now

    /// Input as the device sends it, in pixels; the puppet stage's hands.
    void touch(int id, TouchPhase phase, Point pixel);
    void pressKey(int code);
    void turnWheel(double lines, Point pixel);
    void resize(int pixelWidth, int pixelHeight);
    void setActive(bool isActive);

private:
    struct Window;
    void readInput();
    void sendTouches();
    void drawFrame();

    Ref<Sprite> root_;
    std::unique_ptr<Window> window_;
    Point logicalSize_;
    bool isDrawing_ = true, isOver_ = false;
};
