#pragma once

#include "platform/Painter.h"
#include "platform/Sprite.h"

class Bitmap;
struct SDL_Window;

enum class TouchPhase { Hover, Began, Moved, Stationary, Ended };

/// One finger, or the mouse. It belongs to the object that it began on, wherever it moves.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::Hover;
    Point position, previous;  ///< on the stage
    Ref<DisplayObject> target;
    Ref<DisplayObject> lastListener = {};  ///< the outermost; it hears the touch to its end, even if the target is gone

    bool isDown() const { return phase != TouchPhase::Hover && phase != TouchPhase::Ended; }
    Point positionIn(const DisplayObject* space) const { return space->fromStage(position); }
};

/// All fingers of one moment. A finger may vanish from one event to the next without having `Ended`.
struct TouchEvent {
    std::vector<Touch> touches;

    /// The first touch that belongs to an object or to something inside it, in any phase or a given one.
    const Touch* find(const DisplayObject* within) const;
    const Touch* find(const DisplayObject* within, TouchPhase phase) const;
};

struct Key {
    static constexpr int BACK = 16777238;  ///< the device's back key, which ends the game when nobody takes it
    static constexpr int ESCAPE = 27;      ///< closes what can be closed, and never ends the game

    int code;  ///< the capital letter or the sign that the key bears
};

/// The screen and everything that comes in through it. One call plays one frame, so that a browser or a phone can own
/// the loop.
class Stage : public Counted {
public:
    struct Settings {
        std::string title = "Gyrelore";
        int width = 540, height = 960;   ///< in pixels, of a stage that is hidden
        bool isHidden = false;           ///< draws only when asked for a picture
        std::optional<Rect> place = {};  ///< of the window; without one it is as large as the desktop sensibly allows
        bool isMaximized = false;        ///< until the player restores it to `place`
        std::string icon = {};           ///< of the window: a PNG of the installation
    };
    explicit Stage(const Settings& settings);
    ~Stage() override;

    Sprite* root() const { return root_.get(); }

    /// Input, timers, answers, the frame handler, then the picture, about 60 times a second. False once the game has
    /// ended.
    bool playFrame();
    void exit() { isOver_ = true; }

    void start() { isRunning_ = true; }
    void stop() { isRunning_ = false; }  ///< no frames and no picture; timers and input go on

    std::function<void()> onFrame;
    std::function<void()> onResize;
    std::function<void()> onActivate, onDeactivate;
    std::function<bool(const Key&)> onKey;  ///< true: the key is taken and has none of its usual effects
    std::function<void(double lines, Point position)> onWheel;
    std::function<void(const std::string&)> onGraphicsError;

    int pixelWidth() const { return pixelWidth_; }
    int pixelHeight() const { return pixelHeight_; }
    Rect safeArea() const;  ///< the pixels that no notch or bar covers
    void setSafeArea(const Rect& pixels) { safeArea_ = pixels; }
    void setSize(double width, double height) { size_ = {width, height}; }  ///< the game units that fill the screen
    Point size() const { return size_; }

    bool isFullScreen() const;
    void setFullScreen(bool isFull);
    bool isMaximized() const { return isMaximized_; }   ///< or will be again after the full screen
    const Rect& windowPlace() const { return place_; }  ///< when neither maximized nor full screen
    void setMaxVertices(size_t count) { painter_.setMaxVertices(count); }

    Bitmap picture();  ///< what the stage shows now, at the screen's size
    FrameCost cost();  ///< of showing it

    // Input as it reaches the stage, in pixels: from the system, or from the hands of a test.
    void touch(int finger, TouchPhase phase, Point pixel);
    void press(int keyCode);
    void turnWheel(double lines, Point pixel);
    void resize(int pixelWidth, int pixelHeight);
    void setActive(bool isActive);

private:
    struct Contact {
        int finger;
        TouchPhase phase;
        Point pixel;
    };
    void keepPace();
    void readInput();
    void rememberPlace();
    void sendTouches();
    void draw();
    Point fromPixels(Point pixel) const { return {pixel.x * size_.x / pixelWidth_, pixel.y * size_.y / pixelHeight_}; }

    SDL_Window* window_ = nullptr;
    Painter painter_;
    Ref<Sprite> root_ = make<Sprite>();
    int pixelWidth_, pixelHeight_;
    Point size_;
    std::optional<Rect> safeArea_;
    Rect place_;
    bool isMaximized_ = false;
    std::vector<Contact> contacts_;  // since the last frame
    std::vector<Touch> touches_;
    uint64_t frameAt_ = 0;  // when the current frame began, in milliseconds
    const bool isHidden_;
    bool isRunning_ = true, isActive_ = true, isOver_ = false;
};
