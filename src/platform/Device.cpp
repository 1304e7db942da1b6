#include "platform/Device.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <exception>
#include <fstream>

namespace {
std::function<void(const std::string&)> report;
std::terminate_handler endProcess = nullptr;

std::string textOfError() {
    if (!std::current_exception()) return "terminated";
    try {
        throw;
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "unknown error";
    }
}

void reportAndEnd() {
    if (const auto reportOnce = std::exchange(report, nullptr)) reportOnce(textOfError());
    endProcess();
}
}  // namespace

std::vector<std::string> Device::languages() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
    std::vector<std::string> codes;
    for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale) {
        const std::string code = locale->language;
        if (code.size() == 2 && std::find(codes.begin(), codes.end(), code) == codes.end()) codes.push_back(code);
    }
    return codes;
}

std::string Device::description() {
    utsname names{};
    uname(&names);
    std::string maker;
    std::getline(std::ifstream("/sys/class/dmi/id/sys_vendor"), maker);
    float dpi = 0;
    SDL_GetDisplayDPI(0, &dpi, nullptr, nullptr);
    return std::string(" OS: ") + names.sysname + " " + names.release +
           " cpuAddressSize: " + std::to_string(8 * sizeof(void*)) + " cpuArchitecture: " + names.machine +
           " manufacturer: " + maker + " screenDPI: " + std::to_string(std::lround(dpi));
}

void Device::onUncaughtError(std::function<void(const std::string&)> handler) {
    report = std::move(handler);
    if (!endProcess) endProcess = std::set_terminate(reportAndEnd);
}
