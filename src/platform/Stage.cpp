/*
 * Opens the window and plays the game frame by frame. In playFrame, SDL's events are read first:
 * keys, wheel, size and focus reach their handlers at once, while fingers and mouse are queued as
 * contacts, which sendTouches then groups into touch events and brings to the objects under them.
 * Timers, answers and the frame handler follow, and the picture comes last, so it shows what all
 * of them did. Input is kept in pixels and turned into game units by fromPixels; draw scales the
 * other way.
 */
#include "platform/Stage.h"

#include <SDL.h>

#include <csignal>

#include "platform/Bitmap.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Timer.h"

namespace {
constexpr int MOUSE = 0, MIRRORED_MOUSE = 1, FIRST_FINGER = 2;
constexpr uint64_t SHORTEST_FRAME = 16;  // milliseconds
constexpr double MOST_OF_DESKTOP = .9, WIDEST = 16. / 9;
constexpr int SMALLEST = 200;  // a window that can still be found

// Letters become capitals, so 'q', 113, turns into 113 - 97 + 65 = 81, 'Q'. Other keys keep SDL's
// code, which makes Escape 27, as in Key::ESCAPE.
int codeOf(const SDL_Keysym& key) {
    if (key.sym == SDLK_AC_BACK) return Key::BACK;
    if (key.sym >= 'a' && key.sym <= 'z') return key.sym - 'a' + 'A';
    const bool isForeignLetter = key.sym > 127 && key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    return isForeignLetter ? key.scancode - SDL_SCANCODE_A + 'A' : key.sym;  // Cyrillic keys bear Latin letters, too
}

/// A place on today's monitors. If none of them shows the wanted one, the window comes to the middle, with room left
/// for its title bar, without which it could be neither moved nor closed.
SDL_Rect placeOnDesktop(const std::optional<Rect>& wanted) {
    // The size given here stands in if SDL can't tell the desktop's bounds. Without a wanted place
    // the rectangle stays empty, and an empty one intersects nothing, so it is centred below.
    SDL_Rect desktop{0, 0, 1280, 720}, place{};
    if (wanted) place = {int(wanted->left), int(wanted->top), int(wanted->width()), int(wanted->height())};
    SDL_GetDisplayUsableBounds(std::max(0, SDL_GetRectDisplayIndex(&place)), &desktop);
    if (!SDL_HasIntersection(&place, &desktop)) {
        // A desktop of 1920 by 1040 gives a height of 936 and a width of 1664, the smaller of 1728
        // and 16:9, placed at 128, 52.
        place.h = int(MOST_OF_DESKTOP * desktop.h);
        place.w = std::min(int(MOST_OF_DESKTOP * desktop.w), int(WIDEST * place.h));
        place.x = desktop.x + (desktop.w - place.w) / 2;
        place.y = desktop.y + (desktop.h - place.h) / 2;
    }
    // Size comes before position: a window wider than the desktop would leave no valid range for
    // x. For the same reason the least size shrinks with a tiny desktop, as clamp needs its lower
    // bound not above the upper.
    place.w = std::clamp(place.w, std::min(SMALLEST, desktop.w), desktop.w);
    place.h = std::clamp(place.h, std::min(SMALLEST, desktop.h), desktop.h);
    place.x = std::clamp(place.x, desktop.x, desktop.x + desktop.w - place.w);
    place.y = std::clamp(place.y, desktop.y, desktop.y + desktop.h - place.h);
    return place;
}

void showIcon(SDL_Window* window, const std::string& file) {
    const std::optional<Bytes> png = Folder::installation().read(file);
    std::optional<Bitmap> icon = png ? Bitmap::fromPng(*png) : std::nullopt;
    // A missing or unreadable picture is no error; the window keeps its usual icon.
    if (!icon) return;
    // The surface only borrows the bitmap's pixels, so the bitmap must live until the surface is
    // freed. SDL makes its own copy for the window.
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormatFrom(
        icon->pixels().data(), icon->width(), icon->height(), 32, 4 * icon->width(), SDL_PIXELFORMAT_ARGB8888);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}
}  // namespace

const Touch* TouchEvent::find(const DisplayObject* within) const {
    // A touch that began on nothing has no target and is passed over.
    for (const Touch& touch : touches)
        if (touch.target && touch.target->isWithin(within)) return &touch;
    return nullptr;
}

const Touch* TouchEvent::find(const DisplayObject* within, TouchPhase phase) const {
    for (const Touch& touch : touches)
        if (touch.phase == phase && touch.target && touch.target->isWithin(within)) return &touch;
    return nullptr;
}

Stage::Stage(const Settings& settings)
    : pixelWidth_(settings.width), pixelHeight_(settings.height), isHidden_(settings.isHidden) {
    // SDL picks its video driver during SDL_Init, so this hint has to come before it.
    if (settings.isHidden) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    // Otherwise SDL would report one finger as a mouse too, or the mouse as a finger, and a single
    // tap would begin two touches.
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Makes the back button arrive as a key, SDLK_AC_BACK, instead of closing the app.
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    SDL_Init(SDL_INIT_VIDEO);
    // Closing its terminal ends the game with a save, unless it was started to outlive the terminal.
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    const SDL_Rect place =
        settings.isHidden ? SDL_Rect{0, 0, pixelWidth_, pixelHeight_} : placeOnDesktop(settings.place);
    place_ = Rect::at(place.x, place.y, place.w, place.h);
    pixelWidth_ = place.w;
    pixelHeight_ = place.h;
    // One game unit is one pixel until the game calls setSize.
    setSize(pixelWidth_, pixelHeight_);
    const Uint32 look = settings.isHidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    const Uint32 size = settings.isMaximized ? SDL_WINDOW_MAXIMIZED : 0;
    window_ =
        SDL_CreateWindow(settings.title.c_str(), place.x, place.y, place.w, place.h, look | size | SDL_WINDOW_OPENGL);
    if (!settings.icon.empty()) showIcon(window_, settings.icon);
    // The handler is looked up only when an error comes, since nobody can set it before the
    // constructor is done.
    Renderer::open(window_, [this](const std::string& error) {
        if (onGraphicsError) onGraphicsError(error);
    });
}

Stage::~Stage() {
    // The stage lets go of its display objects first, then closes the renderer, and only then the
    // window that the renderer was opened on.
    touches_.clear();
    root_ = nullptr;
    Renderer::close();
    if (window_) SDL_DestroyWindow(window_);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Stage::playFrame() {
    // A handler may drop the last other reference to the stage in the middle of its frame.
    const Ref<Stage> kept = this;
    if (!isHidden_) keepPace();
    readInput();
    sendTouches();
    Timer::runDue();
    Later::runDue();
    if (isRunning_ && onFrame) onFrame();
    // Asked again, because the frame handler may just have called stop.
    if (isRunning_ && !isHidden_) {
        draw();
        Renderer::show();
    }
    return !isOver_;
}

/// Much of the game moves by a little each frame and must not hurry on a quick screen.
void Stage::keepPace() {
    const uint64_t now = SDL_GetTicks64();
    // If the last frame began at 1000 and it is now 1005, this one begins at 1016 after a wait of
    // 11. If it is already 1050, it begins at once, and the lost time isn't made up by a burst of
    // short frames.
    frameAt_ = std::max(frameAt_ + SHORTEST_FRAME, now);
    SDL_Delay(Uint32(frameAt_ - now));
}

void Stage::readInput() {
    bool isPictureSpoilt = false;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // SDL gives a finger's place as a fraction of the window, from 0 to 1.
        const auto fingerAt = [&] { return Point{event.tfinger.x * pixelWidth_, event.tfinger.y * pixelHeight_}; };
        // SDL's finger numbers may be too large for an int; 1004 becomes 4 + 2 = 6, past the two
        // numbers of the mouse.
        const auto finger = [&] { return FIRST_FINGER + int(event.tfinger.fingerId % 1000); };
        const auto mouse = [&](TouchPhase phase, int x, int y) {
            int windowWidth = 1, windowHeight = 1;
            SDL_GetWindowSize(window_, &windowWidth, &windowHeight);
            // The mouse is reported in window units, which on a dense screen are larger than
            // pixels: x = 100 in a window 800 wide with 1600 pixels is pixel 200.
            const Point pixel{double(x) * pixelWidth_ / windowWidth, double(y) * pixelHeight_ / windowHeight};
            // With Ctrl held, a second finger moves opposite the first through the middle: on 540
            // by 960, a mouse at 100, 200 puts it at 440, 760. Its end is sent even without Ctrl;
            // if it had never begun, sendTouches starts no touch from it.
            touch(MOUSE, phase, pixel);
            if (SDL_GetModState() & KMOD_CTRL || phase == TouchPhase::Ended)  // the key may be up by then
                touch(MIRRORED_MOUSE, phase, {pixelWidth_ - pixel.x, pixelHeight_ - pixel.y});
        };
        switch (event.type) {
            case SDL_QUIT: exit(); break;
            case SDL_FINGERDOWN: touch(finger(), TouchPhase::Began, fingerAt()); break;
            case SDL_FINGERMOTION: touch(finger(), TouchPhase::Moved, fingerAt()); break;
            case SDL_FINGERUP: touch(finger(), TouchPhase::Ended, fingerAt()); break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT) mouse(TouchPhase::Began, event.button.x, event.button.y);
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT) mouse(TouchPhase::Ended, event.button.x, event.button.y);
                break;
            case SDL_MOUSEMOTION:
                mouse(event.motion.state & SDL_BUTTON_LMASK ? TouchPhase::Moved : TouchPhase::Hover, event.motion.x,
                      event.motion.y);
                break;
            case SDL_MOUSEWHEEL: {
                int x, y, width, height;
                SDL_GetMouseState(&x, &y);
                SDL_GetWindowSize(window_, &width, &height);
                turnWheel(event.wheel.preciseY, {double(x) * pixelWidth_ / width, double(y) * pixelHeight_ / height});
                break;
            }
            case SDL_KEYDOWN:
                // A key that is held down counts once.
                if (event.key.repeat) break;
                if (event.key.keysym.sym == SDLK_F11 ||
                    (event.key.keysym.sym == SDLK_RETURN && event.key.keysym.mod & KMOD_ALT))
                    setFullScreen(!isFullScreen());
                else
                    press(codeOf(event.key.keysym));
                break;
            // The pictures that were drawn into textures are lost then, so the painter can't go on
            // using them.
            case SDL_RENDER_TARGETS_RESET: painter_.forgetStill(); break;
            case SDL_APP_DIDENTERBACKGROUND: setActive(false); break;
            case SDL_APP_WILLENTERFOREGROUND: setActive(true); break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) setActive(false);
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) setActive(true);
                // Hovers aren't kept from one event to the next, so this end finds no touch, by
                // which sendTouches knows that the mouse has left.
                if (event.window.event == SDL_WINDOWEVENT_LEAVE && SDL_GetMouseState(nullptr, nullptr) == 0)
                    touch(MOUSE, TouchPhase::Ended, {});  // with its button down, it is still followed
                if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
                    int width, height;
                    // The event carries window units, but the stage counts in pixels.
                    SDL_GetWindowSizeInPixels(window_, &width, &height);
                    resize(width, height);
                }
                // Done at each window event, since moving, restoring and maximizing all arrive
                // this way.
                rememberPlace();
                isPictureSpoilt |=
                    event.window.event == SDL_WINDOWEVENT_EXPOSED || event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED;
                break;
            default: break;
        }
    }
    if (isPictureSpoilt && !isRunning_ && !isHidden_) {  // a window that rests is still seen, and no frame will mend it
        draw();
        Renderer::show();
    }
}

// Only queues the contact; handlers hear of it in sendTouches. A move replaces just the contact
// directly before it, so the order between fingers stays: moves of 2, 3 and again 2 are all kept.
void Stage::touch(int finger, TouchPhase phase, Point pixel) {
    // Of several moves within a frame only the last one counts.
    if (!contacts_.empty() && contacts_.back().finger == finger && contacts_.back().phase == phase &&
        (phase == TouchPhase::Moved || phase == TouchPhase::Hover))
        contacts_.pop_back();
    contacts_.push_back({finger, phase, pixel});
}

void Stage::sendTouches() {
    // Taken out whole, so contacts that a handler adds wait for the next frame.
    const std::vector<Contact> contacts = std::exchange(contacts_, {});
    for (size_t next = 0; next < contacts.size();) {
        // Fingers without news in this round stay in the event as stationary, with no movement
        // since the last one.
        for (Touch& touch : touches_) {
            touch.previous = touch.position;
            if (touch.isDown()) touch.phase = TouchPhase::Stationary;
        }
        // One event holds each finger once: a tap that begins and ends within a frame makes two.
        std::vector<int> fingers;
        bool hasMouseLeft = false;
        // Stops at the second contact of the same finger, which opens the next event: 2 begins, 3
        // moves, 2 ends gives one event with 2 and 3 and another in which 2 ends.
        for (; next < contacts.size() &&
               std::find(fingers.begin(), fingers.end(), contacts[next].finger) == fingers.end();
             ++next) {
            const Contact& contact = contacts[next];
            fingers.push_back(contact.finger);
            auto touch = std::find_if(touches_.begin(), touches_.end(),
                                      [&](const Touch& one) { return one.id == contact.finger; });
            const Point position = fromPixels(contact.pixel);
            if (touch == touches_.end()) {
                hasMouseLeft |= contact.phase == TouchPhase::Ended;
                // A move of an unknown finger is dropped, as after setActive has cleared the
                // touches: without its beginning there is no target to give it.
                if (contact.phase != TouchPhase::Began && contact.phase != TouchPhase::Hover) continue;
                touch = touches_.insert(touch, {contact.finger, contact.phase, position, position, nullptr});
            }
            touch->phase = contact.phase;
            touch->position = position;
            // The target is sought only here; later moves keep it, even when the finger leaves the
            // object.
            if (contact.phase == TouchPhase::Began || contact.phase == TouchPhase::Hover) {
                touch->target = root_->hitTest(position);
                touch->lastListener = nullptr;
                // Going up to the root, the last object found with a handler is the outermost.
                for (DisplayObject* object = touch->target; object; object = object->parent())
                    if (object->onTouch) touch->lastListener = object;
            }
        }

        // The event copies the touches before ended and hovering ones are dropped, so listeners
        // still see them, and a handler that clears the list doesn't disturb it.
        const TouchEvent event{touches_};
        std::erase_if(touches_, [](const Touch& touch) { return !touch.isDown(); });
        // All listeners are gathered and held before the first handler runs, because a handler may
        // remove or drop some of them. One that several fingers concern is told once.
        std::vector<Ref<DisplayObject>> listeners;
        const auto tell = [&listeners](DisplayObject* object) {
            if (object->onTouch && std::find(listeners.begin(), listeners.end(), object) == listeners.end())
                listeners.push_back(object);
        };
        for (const Touch& touch : event.touches) {
            for (DisplayObject* object = touch.target; object; object = object->parent()) tell(object);
            // A target that has left its parent no longer leads up to this listener, which still
            // hears the touch while it is on the stage itself.
            if (touch.lastListener && touch.lastListener->isWithin(root_)) tell(touch.lastListener);
        }
        if (hasMouseLeft)  // the screen, which fills the window, hears that nothing is under it
            for (DisplayObject* object = root_->hitTest({}); object; object = object->parent()) tell(object);
        for (const Ref<DisplayObject>& listener : listeners) {
            const auto handler = listener->onTouch;  // it may replace itself
            // An earlier listener may have taken this handler away.
            if (handler) handler(event);
        }
    }
}

// Without a handler, or when it returns false, the key has its usual effect.
void Stage::press(int keyCode) {
    const bool isTaken = onKey && onKey({keyCode});
    if (keyCode == Key::BACK && !isTaken) exit();
    if (keyCode == Key::ESCAPE && !isTaken) setFullScreen(false);
}

void Stage::turnWheel(double lines, Point pixel) {
    if (onWheel) onWheel(lines, fromPixels(pixel));
}

void Stage::resize(int pixelWidth, int pixelHeight) {
    // The handler isn't bothered with a size that stays the same. The game units aren't touched
    // here, so the picture is stretched to the new shape until somebody calls setSize.
    if (pixelWidth == pixelWidth_ && pixelHeight == pixelHeight_) return;
    pixelWidth_ = pixelWidth;
    pixelHeight_ = pixelHeight;
    if (isHidden_) SDL_SetWindowSize(window_, pixelWidth, pixelHeight);  // no hand can drag its edges
    if (onResize) onResize();
}

void Stage::setActive(bool isActive) {
    // Focus and background events may both report the same change; handlers hear of it once.
    if (isActive == isActive_) return;
    isActive_ = isActive;
    touches_.clear();  // no event tells of fingers lifted while the game is away
    // Contacts that wait are dropped on leaving, but kept on return, where the press that woke the
    // game may already be among them.
    if (!isActive) contacts_.clear();
    const auto& handler = isActive ? onActivate : onDeactivate;
    if (handler) handler();
}

Rect Stage::safeArea() const { return safeArea_.value_or(Rect{0, 0, double(pixelWidth_), double(pixelHeight_)}); }

bool Stage::isFullScreen() const { return SDL_GetWindowFlags(window_) & SDL_WINDOW_FULLSCREEN; }

void Stage::setFullScreen(bool isFull) {
    // Makes Escape harmless in a window.
    if (isFull == isFullScreen()) return;
    SDL_SetWindowFullscreen(window_, isFull ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    // In full screen rememberPlace leaves isMaximized_ alone, so it still tells how the window was
    // before.
    if (!isFull && isMaximized_) SDL_MaximizeWindow(window_);
}

void Stage::rememberPlace() {
    const Uint32 state = SDL_GetWindowFlags(window_);
    // In these states the position and size aren't those of the plain window, so the last
    // remembered ones stay.
    if (state & (SDL_WINDOW_FULLSCREEN | SDL_WINDOW_MINIMIZED)) return;
    int x, y, width, height, above = 0, before = 0;
    SDL_GetWindowPosition(window_, &x, &y);
    SDL_GetWindowSize(window_, &width, &height);
    SDL_GetWindowBordersSize(window_, &above, &before, nullptr, nullptr);  // a new window is placed by its frame
    // One unit larger than the window, so if SDL can't tell the bounds, the window doesn't pass
    // for maximized.
    SDL_Rect desktop{0, 0, width + 1, height + 1};
    SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window_), &desktop);
    // Under some window managers SDL forgets that a window is maximized once it has been minimized.
    isMaximized_ = state & SDL_WINDOW_MAXIMIZED || (width >= desktop.w && height + above >= desktop.h);
    // An inner area at 105, 130 with a border of 5 at the left and 30 above is remembered at 100,
    // 100; the size stays that of the inner area.
    if (!isMaximized_) place_ = Rect::at(x - before, y - above, width, height);
}

void Stage::draw() {
    Renderer::clear();
    painter_.begin({0, 0, double(pixelWidth_), double(pixelHeight_)});
    // Scales game units to pixels in each direction by itself: 1080 pixels for 540 units gives 2.
    root_->draw(painter_, {pixelWidth_ / size_.x, 0, 0, pixelHeight_ / size_.y, 0, 0}, 1);
    painter_.flush();
}

Bitmap Stage::picture() {
    // Drawn anew, so it works for a hidden or stopped stage too, and the window isn't made to show
    // it.
    draw();
    return Renderer::picture();
}

FrameCost Stage::cost() {
    FrameCost cost;
    painter_.addCostTo(&cost);
    draw();
    // The painter was given the address of a local, which must not stay with it after the return.
    painter_.addCostTo(nullptr);
    return cost;
}
