/*
 * Asks the system about languages, hardware and screen, and arranges what happens when the game
 * dies. An uncaught exception goes through `reportAndEnd` to the handler, a fatal signal through
 * `writeCrash` to the log. The first may lead to the second, since ending the process usually
 * means an abort.
 */
#include "platform/Device.h"

#include <SDL.h>
#include <execinfo.h>
#include <fcntl.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <csignal>
#include <exception>
#include <fstream>

namespace {
std::function<void(const std::string&)> report;
std::terminate_handler endProcess = nullptr;

std::string textOfError() {
    // Without this check the bare `throw` below would itself terminate.
    if (!std::current_exception()) return "terminated";
    try {
        // Thrown again only to learn its type and text.
        throw;
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "unknown error";
    }
}

void reportAndEnd() {
    // Taken out before the call, so a handler that ends in another termination is not run again.
    if (const auto reportOnce = std::exchange(report, nullptr)) reportOnce(textOfError());
    endProcess();
}

// Global because a signal handler is given nothing but the signal's number.
std::string crashLog;

// Calls only what is allowed inside a signal handler.
void writeCrash(int signal) {
    const int log = open(crashLog.c_str(), O_WRONLY | O_APPEND | O_CREAT | O_NOFOLLOW, 0644);
    char line[] = "CRASH, signal 00\n";
    // The digits are put in by hand, as the usual formatting functions are not allowed here:
    // signal 11 fills places 14 and 15 with '1' and '1'.
    line[14] = char('0' + signal / 10);
    line[15] = char('0' + signal % 10);
    void* stack[64];
    // If the log couldn't be opened, the write fails and the stack is skipped.
    if (write(log, line, sizeof line - 1) > 0) backtrace_symbols_fd(stack, backtrace(stack, std::size(stack)), log);
    // SA_RESETHAND has restored the default action, so the same signal now ends the process.
    raise(signal);
}
}  // namespace

std::vector<std::string> Device::languages() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
    std::vector<std::string> codes;
    // The list ends with an entry without a language; if there is no list at all, the result is
    // empty.
    for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale) {
        const std::string code = locale->language;
        // Regional variants share a code: en_US and en_GB give one "en", in the place of the
        // first.
        if (code.size() == 2 && std::find(codes.begin(), codes.end(), code) == codes.end()) codes.push_back(code);
    }
    return codes;
}

std::string Device::description() {
    utsname names{};
    uname(&names);
    std::string maker;
    // Where that file is missing, the maker stays empty.
    std::getline(std::ifstream("/sys/class/dmi/id/sys_vendor"), maker);
    float dpi = 0;
    SDL_GetDisplayDPI(0, &dpi, nullptr, nullptr);
    return std::string(" OS: ") + names.sysname + " " + names.release +
           " cpuAddressSize: " + std::to_string(8 * sizeof(void*)) + " cpuArchitecture: " + names.machine +
           " manufacturer: " + maker + " screenDPI: " + std::to_string(std::lround(dpi));
}

void Device::onUncaughtError(std::function<void(const std::string&)> handler) {
    report = std::move(handler);
    // Installed once. A second time, `endProcess` would become `reportAndEnd` itself, which would
    // then call itself without end.
    if (!endProcess) endProcess = std::set_terminate(reportAndEnd);
}

void Device::writeCrashesTo(const std::string& path) {
    // The path must be set before the handlers are, since a crash may follow at once.
    crashLog = path;
    void* top;
    backtrace(&top, 1);  // the first call loads a library, which a crashed program cannot

    // Static, because the system goes on using this memory after the function returns.
    static char room[1 << 16];  // the usual stack may be what has run out
    const stack_t spare{.ss_sp = room, .ss_flags = 0, .ss_size = sizeof room};
    sigaltstack(&spare, nullptr);
    struct sigaction action {};
    action.sa_handler = writeCrash;
    action.sa_flags = int(SA_ONSTACK | SA_RESETHAND);
    for (int signal : {SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT}) sigaction(signal, &action, nullptr);
}

void Device::trace(const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); }

// SDL stays connected to the screen for the game: some screens reset when their last program disconnects.
bool Device::hasScreen() {
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");  // or a game left open would keep the desktop from locking
    // If this fails there is no current driver, and the null below means no screen.
    if (!SDL_WasInit(SDL_INIT_VIDEO)) SDL_InitSubSystem(SDL_INIT_VIDEO);
    const char* const driver = SDL_GetCurrentVideoDriver();
    return driver && driver != std::string_view("offscreen");
}
