#pragma once
// The folder in which the game keeps its files on this device.

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class DataFolder {
public:
    // Where the system keeps the data of an app with this name.
    static std::filesystem::path Standard(const std::string& app);

    // Makes the folder when it is missing. Throws std::runtime_error when it can't be made.
    explicit DataFolder(std::filesystem::path folder);

    const std::filesystem::path& Path() const { return folder; }
    // The path of a file in the folder, also for names from outside such as "Photos/3.png".
    // Nothing for a name that would lead out of the folder.
    std::optional<std::filesystem::path> PathOf(std::string_view name) const;

    // Writes a file whole or not at all, with the folders on the way to it. When it returns true, the disk holds it.
    bool Write(std::string_view name, std::string_view bytes) const;
    // Nothing when there is no such file.
    std::optional<std::string> Read(std::string_view name) const;

    // Tells this device from others: drawn by chance once for each data folder and kept there.
    const std::string& DeviceId() const { return deviceId; }

private:
    std::filesystem::path folder;
    std::string deviceId;
};

}  // namespace engine
