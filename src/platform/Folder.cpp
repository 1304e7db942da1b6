#include "platform/Folder.h"

#include <SDL.h>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "platform/Later.h"

namespace fs = std::filesystem;

namespace {
std::optional<Folder> installationFolder, ownFolder;

/// Where desktops keep what belongs to a player; without a path if he has no home. A relative one would depend on where
/// the game was started from: it is as good as none. SDL is not asked, as newer ones take an empty XDG_DATA_HOME for "/".
fs::path findPlayersData() {
    const auto named = [](const char* variable) {
        const char* path = std::getenv(variable);
        return fs::path(path ? path : "");
    };
    const fs::path chosen = named("XDG_DATA_HOME"), data = chosen.empty() ? named("HOME") / ".local/share" : chosen;
    return data.is_absolute() ? data : fs::path();
}

/// Where the path leads; an empty path, which names nothing, when that could be outside the folder.
fs::path locate(const Folder& folder, const fs::path& path) {
    const bool staysInside = !folder.path().empty() && !path.has_root_path() &&
                             path.native().find('\\') == std::string::npos &&
                             std::find(path.begin(), path.end(), "..") == path.end();
    return staysInside ? folder.path() / path : fs::path();
}

/// The same for a file that is to be changed: here, a path through a link names nothing, either.
fs::path locateForChange(const Folder& folder, const fs::path& path) {
    std::error_code error;
    fs::path step = folder.path();
    for (const fs::path& name : path)
        if (fs::is_symlink(step /= name, error)) return {};
    return locate(folder, path);
}

template <class Data>
std::optional<Data> readWhole(const fs::path& path, size_t longest) {
    std::error_code error;
    if (!fs::is_regular_file(path, error)) return {};
    const auto size = fs::file_size(path, error);
    if (error || size > longest) return {};
    Data data(size, 0);
    std::ifstream file(path, std::ios::binary);
    if (!file.read(reinterpret_cast<char*>(data.data()), std::streamsize(data.size()))) return {};
    return data;
}

bool put(const fs::path& path, const char* data, size_t size, const char* mode) {
    std::error_code error;
    fs::create_directories(path.parent_path(), error);
    std::FILE* file = std::fopen(path.c_str(), mode);
    const bool isWritten = file && (size == 0 || std::fwrite(data, 1, size, file) == size);
    return file && std::fclose(file) == 0 && isWritten;
}

/// Without this, a dead battery could leave the new name with nothing behind it.
bool sendToDisk(const fs::path& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    const bool isThere = fsync(file) == 0;
    close(file);
    return isThere;
}
}  // namespace

const Folder& Folder::installation() {
    if (!installationFolder) {
        const std::unique_ptr<char, decltype(&SDL_free)> path(SDL_GetBasePath(), SDL_free);
        installationFolder.emplace(path ? path.get() : "");
    }
    return *installationFolder;
}

const Folder& Folder::own() {
    if (!ownFolder) ownFolder.emplace("");
    return *ownFolder;
}

void Folder::nameOwn(const std::string& game) {
    ownFolder.emplace("");
    const fs::path data = findPlayersData();
    if (data.empty()) return;
    const mode_t usual = umask(077);  // for the player's eyes only
    std::error_code error;
    fs::create_directories(data / game, error);
    umask(usual);
    if (fs::is_directory(data / game, error)) ownFolder.emplace(data / game / "");
}

void Folder::place(std::string installation, std::string own) {
    installationFolder.emplace(std::move(installation));
    ownFolder.emplace(std::move(own));
}

bool Folder::exists(std::string_view path) const {
    std::error_code error;
    return fs::exists(locate(*this, path), error);
}

std::vector<std::string> Folder::list(std::string_view path) const {
    std::vector<std::string> names;
    std::error_code error;
    for (fs::directory_iterator entry(locate(*this, path), error), end; entry != end; entry.increment(error))
        names.push_back(entry->path().filename().string());
    std::sort(names.begin(), names.end());
    return names;
}

std::optional<Bytes> Folder::read(std::string_view path, size_t longest) const {
    return readWhole<Bytes>(locate(*this, path), longest);
}

std::optional<std::string> Folder::readText(std::string_view path, size_t longest) const {
    return readWhole<std::string>(locate(*this, path), longest);
}

void Folder::readLater(std::string_view path, std::function<void(std::optional<Bytes>)> answer) const {
    Later::ask([folder = *this, path = std::string(path)] { return folder.read(path); }, std::move(answer));
}

bool Folder::write(std::string_view path, const Bytes& bytes) const {
    const fs::path target = locateForChange(*this, path);
    if (target.empty()) return false;
    const fs::path fresh = target.string() + ".new";
    std::error_code error;
    fs::remove(fresh, error);  // a leftover, or a link through which any file could be overwritten
    if (put(fresh, reinterpret_cast<const char*>(bytes.data()), bytes.size(), "wbx") && sendToDisk(fresh))
        fs::rename(fresh, target, error);
    else
        error = std::make_error_code(std::errc::io_error);
    if (!error) return true;
    std::error_code ignored;
    fs::remove(fresh, ignored);
    return false;
}

bool Folder::append(std::string_view path, std::string_view text) const {
    const fs::path target = locateForChange(*this, path);
    return !target.empty() && put(target, text.data(), text.size(), "ab");
}

bool Folder::remove(std::string_view path) const {
    std::error_code error;
    return fs::remove(locateForChange(*this, path), error);
}

std::string Folder::discreetPath(std::string_view path) const {
    const fs::path whole = fs::path(path_) / path;
    const char* home = std::getenv("HOME");
    const fs::path fromHome = whole.lexically_relative(home ? home : "");
    return (fromHome.empty() || *fromHome.begin() == ".." ? whole : "~" / fromHome).string();
}

FolderLock::FolderLock(const Folder& folder)
    : handle_(open(folder.path().c_str(), O_RDONLY | O_CLOEXEC)),
      isHeldByAnother_(flock(handle_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {}

FolderLock::~FolderLock() {
    if (handle_ >= 0) close(handle_);
}
