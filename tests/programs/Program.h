#pragma once

#include <sys/types.h>
#include <xcb/xcb.h>

#include <filesystem>

#include "platform/Bitmap.h"
#include "platform/geometry.h"

/// Another process, which does not outlive the test. What it prints is kept.
class Process {
public:
    using Words = std::vector<std::string>;
    Process(Words command, Words environment, const std::filesystem::path& workingFolder);
    ~Process();
    Process(const Process&) = delete;
    Process& operator=(const Process&) = delete;

    std::optional<int> exitCode();  ///< nothing while it runs; 128 and more for a signal
    std::string output() const;
    void freeze();
    void thaw();
    void hangUp();  ///< as if the terminal in which it was started were closed

private:
    int output_;
    pid_t id_;
    std::optional<int> exitCode_;
};

/// A program on a screen of its own, as a player meets it: he sees its window and has a mouse. Points are pixels of
/// that window. Nothing here waits for a fixed time, and a wait in vain throws.
class Program {
public:
    Program(const std::filesystem::path& file, std::string title, Process::Words environment,
            const std::filesystem::path& workingFolder);

    Process& process() { return *process_; }
    void await(const std::string& what, const std::function<bool()>& isThere);
    Rect place();                   ///< of the window, on a screen of 800 by 600
    Bitmap look(const Rect& part);  ///< empty while there is no window

    void resize(int width, int height);
    void takeFocusAway();
    void click(Point at);
    void drag(const std::vector<Point>& way);  ///< a point in each frame
    void awaitFrame();

    int close();  ///< as the window's close button does; returns the exit code

private:
    xcb_atom_t atom(std::string_view name);
    xcb_window_t findWindow();
    void request(std::string_view protocol);
    void moveMouse(Point to);
    void setButton(bool isDown);

    const std::string title_;
    Process server_;
    std::unique_ptr<xcb_connection_t, void (*)(xcb_connection_t*)> screen_{nullptr, xcb_disconnect};
    xcb_window_t root_ = XCB_NONE;
    std::optional<Process> process_;
};
