/*
 * Runs a program as a child process on a virtual X server of its own, and plays its user through
 * that server's protocol. A Program starts the server first, learns the display number from its
 * output and then starts the program with it. Input is sent as made-up mouse events, and pictures
 * and sizes are read from the window, which is found by its title. Waiting means polling a
 * condition together with the child's exit code, so a crash ends a wait early with what the child
 * has printed.
 */
#include "Program.h"

#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <xcb/xtest.h>

#include <chrono>
#include <csignal>
#include <cstring>
#include <span>
#include <sstream>
#include <thread>

using namespace std::chrono_literals;

namespace {
constexpr auto PATIENCE = 5min;  // only a test that fails uses it up

std::vector<char*> pointersTo(Process::Words& words) {
    std::vector<char*> pointers;
    for (std::string& word : words) pointers.push_back(word.data());
    pointers.push_back(nullptr);
    return pointers;
}

template <class Reply>
auto owned(Reply* reply) {
    return std::unique_ptr<Reply, void (*)(void*)>(reply, std::free);
}

void awaitFrom(Process& process, const std::string& what, const std::function<bool()>& isThere) {
    for (const auto end = std::chrono::steady_clock::now() + PATIENCE;; std::this_thread::sleep_for(2ms)) {
        // Asked before the condition: what the process did just before it ended then still counts,
        // as the condition is tried once more after its end is known.
        const std::optional<int> code = process.exitCode();
        if (isThere()) return;
        if (code || std::chrono::steady_clock::now() > end)
            throw std::runtime_error("waited in vain for " + what +
                                     (code ? "; it has ended with " + std::to_string(*code) : "") + '\n' +
                                     process.output());
    }
}
}  // namespace

Process::Process(Words command, Words environment, const std::filesystem::path& workingFolder)
    : output_(memfd_create("output", MFD_CLOEXEC)) {
    // Made before the fork, so that the child need not allocate memory, which can hang if another
    // thread held the allocator's lock.
    const std::vector<char*> arguments = pointersTo(command), variables = pointersTo(environment);
    id_ = fork();
    if (id_ < 0) throw std::runtime_error("no process for " + command[0]);
    if (id_ > 0) return;
    // The system kills the child when the thread that started it ends, even if the tests crash and
    // no destructor runs.
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    // The copies do not inherit close-on-exec, so they stay open in the program while output_
    // itself is closed.
    for (int stream : {STDOUT_FILENO, STDERR_FILENO}) dup2(output_, stream);
    if (chdir(workingFolder.c_str()) == 0) execve(arguments[0], arguments.data(), variables.data());
    _exit(127);
}

Process::~Process() {
    // Once exitCode has collected the process, its id may belong to another one and must not be
    // killed.
    if (!exitCode()) {
        kill(id_, SIGKILL);
        waitpid(id_, nullptr, 0);
    }
    ::close(output_);
}

std::optional<int> Process::exitCode() {
    // waitpid gives 0 while the process runs and the id only once, so the code is kept. A process
    // killed by signal 9 gives 128 + 9 = 137.
    if (int status; !exitCode_ && waitpid(id_, &status, WNOHANG) == id_)
        exitCode_ = WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
    return exitCode_;
}

std::string Process::output() const {
    std::string text(1 << 15, 0);
    // The child shares this file's position, and pread leaves it alone; a plain read would move
    // the place where the child writes next. Output beyond 32 KiB is cut off.
    text.resize(size_t(std::max<ssize_t>(0, pread(output_, text.data(), text.size(), 0))));
    return text;
}

void Process::freeze() {
    kill(id_, SIGSTOP);
    siginfo_t news;
    // Returns once the process has really stopped, or has ended. WNOWAIT leaves the news in place,
    // so that exitCode can still collect an end.
    waitid(P_PID, id_t(id_), &news, WSTOPPED | WEXITED | WNOWAIT);
}

void Process::thaw() { kill(id_, SIGCONT); }
void Process::hangUp() { kill(id_, SIGHUP); }

// The server chooses a free display number, and prints it once it listens.
Program::Program(const std::filesystem::path& file, std::string title, Process::Words environment,
                 const std::filesystem::path& workingFolder)
    : title_(std::move(title)),
      server_({XVFB, "-displayfd", "1", "-screen", "0", "800x600x24", "-nolisten", "tcp", "-nolisten", "unix"}, {},
              "/") {
    std::string display;
    awaitFrom(server_, "a screen", [&] {
        std::istringstream lines(server_.output());
        // A line cut off by the end of the output is not taken yet: of "12" only the "1" may have
        // been written.
        while (std::getline(lines, display) && !lines.eof())
            if (!display.empty() && std::ranges::all_of(display, isdigit)) return true;
        return false;
    });
    display.insert(0, ":");
    screen_.reset(xcb_connect(display.c_str(), nullptr));
    if (xcb_connection_has_error(screen_.get())) throw std::runtime_error("the screen does not answer");
    root_ = xcb_setup_roots_iterator(xcb_get_setup(screen_.get())).data->root;
    // Answers to a ping are sent to the root window, and awaitFrame gets them only with this mask.
    const uint32_t news = XCB_EVENT_MASK_SUBSTRUCTURE_NOTIFY;  // as a window manager gets them
    xcb_change_window_attributes(screen_.get(), root_, XCB_CW_EVENT_MASK, &news);

    // The game gets neither the loudspeakers nor the desktop of whoever runs the tests, and one core to paint with. The
    // graphics driver keeps no cache in the player's home, and what it never frees is not the game's fault.
    environment.insert(environment.end(), {"DISPLAY=" + display, "XDG_RUNTIME_DIR=/nowhere",
                                           "DBUS_SESSION_BUS_ADDRESS=disabled:", "SDL_AUDIODRIVER=dummy",
                                           "LP_NUM_THREADS=0", "MESA_SHADER_CACHE_DISABLE=true",
                                           "LSAN_OPTIONS=print_suppressions=0:suppressions='" DRIVER_LEAKS "'"});
    // Declared last, the program is also destroyed first, while its screen is still there.
    process_.emplace(Process::Words{file}, environment, workingFolder);
}

void Program::await(const std::string& what, const std::function<bool()>& isThere) {
    awaitFrom(*process_, what, isThere);
}

xcb_atom_t Program::atom(std::string_view name) {
    xcb_connection_t* const x = screen_.get();
    return owned(xcb_intern_atom_reply(x, xcb_intern_atom(x, false, uint16_t(name.size()), name.data()), nullptr))
        ->atom;
}

/// Looks for it anew each time, as a program may replace its window while it starts.
xcb_window_t Program::findWindow() {
    xcb_connection_t* const x = screen_.get();
    const auto tree = owned(xcb_query_tree_reply(x, xcb_query_tree(x, root_), nullptr));
    for (xcb_window_t window : std::span(xcb_query_tree_children(tree.get()), tree->children_len)) {
        const auto state = owned(xcb_get_window_attributes_reply(x, xcb_get_window_attributes(x, window), nullptr));
        const auto name = owned(xcb_get_property_reply(
            x, xcb_get_property(x, false, window, XCB_ATOM_WM_NAME, XCB_ATOM_ANY, 0, 100), nullptr));
        // A window can vanish between the questions, and its replies are then null.
        if (state && name && state->map_state == XCB_MAP_STATE_VIEWABLE &&
            title_ == std::string_view(static_cast<char*>(xcb_get_property_value(name.get())), name->value_len))
            return window;
    }
    return XCB_NONE;
}

// A missing window gives XCB_NONE, for which the server answers with an error, so the reply is
// null and the Rect empty.
Rect Program::place() {
    xcb_connection_t* const x = screen_.get();
    const auto window = owned(xcb_get_geometry_reply(x, xcb_get_geometry(x, findWindow()), nullptr));
    return window ? Rect::at(window->x, window->y, window->width, window->height) : Rect{};
}

Bitmap Program::look(const Rect& part) {
    const auto asked = xcb_get_image(screen_.get(), XCB_IMAGE_FORMAT_Z_PIXMAP, findWindow(), int16_t(part.left),
                                     int16_t(part.top), uint16_t(part.width()), uint16_t(part.height()), ~0u);
    const auto image = owned(xcb_get_image_reply(screen_.get(), asked, nullptr));
    if (!image) return {};
    Bitmap seen(int(part.width()), int(part.height()));
    std::memcpy(seen.pixels().data(), xcb_get_image_data(image.get()), 4 * seen.pixels().size());
    return seen;
}

void Program::resize(int width, int height) {
    const int size[] = {width, height};
    // Only queued here; it goes out when a later call waits for a reply or flushes.
    xcb_configure_window(screen_.get(), findWindow(), XCB_CONFIG_WINDOW_WIDTH | XCB_CONFIG_WINDOW_HEIGHT, size);
}

void Program::takeFocusAway() { xcb_set_input_focus(screen_.get(), XCB_INPUT_FOCUS_NONE, XCB_NONE, XCB_CURRENT_TIME); }

void Program::moveMouse(Point to) {
    const Rect window = place();
    xcb_test_fake_input(screen_.get(), XCB_MOTION_NOTIFY, false, XCB_CURRENT_TIME, root_, int16_t(window.left + to.x),
                        int16_t(window.top + to.y), 0);
}

void Program::setButton(bool isDown) {
    xcb_test_fake_input(screen_.get(), isDown ? XCB_BUTTON_PRESS : XCB_BUTTON_RELEASE, XCB_BUTTON_INDEX_1,
                        XCB_CURRENT_TIME, XCB_NONE, 0, 0, 0);
}

void Program::click(Point at) { drag({at}); }

// No frame comes between the press and what follows it: a slow one would make it a long tap.
void Program::drag(const std::vector<Point>& way) {
    moveMouse(way[0]);
    setButton(true);
    for (Point point : std::span(way).subspan(1)) {
        moveMouse(point);
        // A frame for each point, or the program might read several moves at once.
        awaitFrame();
    }
    setButton(false);
    awaitFrame();
}

void Program::request(std::string_view protocol) {
    xcb_window_t window;
    await("a window called " + title_, [&] { return (window = findWindow()) != XCB_NONE; });
    const xcb_client_message_event_t message{
        XCB_CLIENT_MESSAGE, 32, 0, window, atom("WM_PROTOCOLS"), {.data32 = {atom(protocol), 0, window}}};
    xcb_send_event(screen_.get(), false, window, XCB_EVENT_MASK_NO_EVENT, reinterpret_cast<const char*>(&message));
    // No reply is waited for, so nothing else here would send the message off.
    xcb_flush(screen_.get());
}

/// A window that is asked whether it still lives answers when it reads its input, once in a frame.
void Program::awaitFrame() {
    request("_NET_WM_PING");
    await("a frame", [this, ping = atom("_NET_WM_PING")] {
        // Also throws away other events. The mask removes the bit for sent events: such a client
        // message arrives as 161, and 161 & 127 is 33, XCB_CLIENT_MESSAGE.
        while (const auto news = owned(xcb_poll_for_event(screen_.get())))
            if ((news->response_type & 0x7F) == XCB_CLIENT_MESSAGE &&
                reinterpret_cast<xcb_client_message_event_t*>(news.get())->data.data32[0] == ping)
                return true;
        return false;
    });
}

int Program::close() {
    request("WM_DELETE_WINDOW");
    await("its end", [this] { return process_->exitCode().has_value(); });
    return *process_->exitCode();
}
