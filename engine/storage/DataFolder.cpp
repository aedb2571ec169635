/*
 * Reads and writes whole files below one folder. Read and Write both send names through PathOf,
 * which refuses those that lead elsewhere. Write fills a file aside, then moves it over the old
 * one, with the disk synced before and after. The constructor makes the folder first, since it
 * then reads or draws the device's id through the same methods.
 */
#include "engine/storage/DataFolder.h"

#include <SDL.h>
#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <fstream>
#include <random>
#include <stdexcept>

#include "engine/core/Log.h"

namespace engine {

namespace {
constexpr const char* deviceIdFile = "device-id";

// Waits until the disk holds a file or a folder's list of names.
bool Sync(const std::filesystem::path& path) {
    // Opened for reading, since a folder can't be opened for writing.
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    bool synced = fsync(file) == 0;
    close(file);
    return synced;
}

bool IsDeviceId(std::string_view text) {
    return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == text.npos;
}

std::string NewDeviceId() {
    std::random_device chance;  // not the game's source of chance: a test's seed must not make two devices one
    std::string id;
    // 32 digits of 4 bits each make 128 bits of chance.
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[chance() % 16];
    return id;
}
}  // namespace

std::filesystem::path DataFolder::Standard(const std::string& app) {
    std::unique_ptr<char, decltype(&SDL_free)> path(SDL_GetPrefPath("", app.c_str()), SDL_free);
    if (!path) throw std::runtime_error(std::string("No folder for the game's data: ") + SDL_GetError());
    return path.get();
}

DataFolder::DataFolder(std::filesystem::path path) : folder(std::move(path)) {
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    // This decides, not `error`, which only explains a failure.
    if (!std::filesystem::is_directory(folder))
        throw std::runtime_error("Cannot make the folder " + folder.string() + ": " + error.message());

    deviceId = Read(deviceIdFile).value_or("");
    // A missing or garbled id is replaced by a new one. If that can't be written, it lasts for
    // this run only.
    if (IsDeviceId(deviceId)) return;
    deviceId = NewDeviceId();
    Write(deviceIdFile, deviceId);
}

std::optional<std::filesystem::path> DataFolder::PathOf(std::string_view name) const {
    std::filesystem::path path(name);
    // An absolute path would replace the folder when joined to it, and a zero byte would end the
    // name early for the system.
    if (path.empty() || path.is_absolute() || name.find('\0') != name.npos) return {};
    // "Photos/" is refused too, since its last part is empty.
    for (const auto& part : path)
        if (part == ".." || part == "." || part.empty()) return {};
    return folder / path;
}

bool DataFolder::Write(std::string_view name, std::string_view bytes) const {
    auto path = PathOf(name);
    if (!path) return false;
    // Beside the folders that the game lists and counts, so that a cut-off write leaves nothing in them.
    const auto unfinished = folder / ".unfinished";
    std::error_code error;
    std::filesystem::create_directories(path->parent_path(), error);
    // All writes share this one file, so no two may run at the same time.
    std::ofstream stream(unfinished, std::ios::binary);
    stream << bytes;
    stream.close();
    // The bytes must be on disk before the rename, or a power cut could leave the name with a file
    // cut short. The second Sync makes the rename itself last; if only that fails, the new file is
    // in place although the answer is false.
    if (stream && Sync(unfinished) && rename(unfinished.c_str(), path->c_str()) == 0 && Sync(path->parent_path()))
        return true;
    Log::Error("Cannot write " + path->string() + ": " + std::strerror(errno));
    std::filesystem::remove(unfinished, error);
    return false;
}

std::optional<std::string> DataFolder::Read(std::string_view name) const {
    auto path = PathOf(name);
    std::error_code error;
    if (!path || !std::filesystem::is_regular_file(*path, error)) return {};
    std::string bytes(std::filesystem::file_size(*path), '\0');
    std::ifstream stream(*path, std::ios::binary);
    // An empty file gives an empty string, not nothing. One that shrank since its size was asked
    // gives nothing.
    if (!stream.read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) return {};
    return bytes;
}

}  // namespace engine
