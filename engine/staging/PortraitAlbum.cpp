/*
 * Keeps pictures as PNG files in a subfolder, the page, that is named after a hash of the
 * content's state. Get reads a picture from there, or takes and writes it. The page is worked out
 * at the first need and then holds for the album's life, so later changes to the content show only
 * in a new album.
 */
#include "engine/staging/PortraitAlbum.h"

#include <algorithm>
#include <stdexcept>

#include "engine/content/Templates.h"
#include "engine/paint/Png.h"

namespace engine {

std::optional<Bitmap> PortraitAlbum::Get(const std::string& name, const Take& take) {
    if (folder.empty()) return take();
    const std::filesystem::path file = FileOf(name);
    if (std::optional<Bitmap> kept = ReadPng(file)) return kept;
    std::optional<Bitmap> portrait = take();
    try {
        if (portrait) WritePng(*portrait, file);
    } catch (const std::runtime_error&) {
        // On a full disk it is taken again the next time.
    }
    return portrait;
}

std::filesystem::path PortraitAlbum::FileOf(const std::string& name) {
    std::string fileName = name + ".png";
    // A slash in a name would otherwise lead into a subfolder.
    std::replace(fileName.begin(), fileName.end(), '/', ' ');
    return Page() / fileName;
}

const std::filesystem::path& PortraitAlbum::Page() {
    if (!page.empty()) return page;
    // Whoever takes a picture finds there what it shows, from where, and in which light.
    constexpr const char* folders[] = {"cats", "catalogue", "looks", "map", "pictures", "shaders", "theme"};
    const std::filesystem::path content = Templates::ContentFolder();
    size_t looks = 0;
    for (const char* decides : folders)
        for (const auto& file : std::filesystem::recursive_directory_iterator(content / decides)) {
            if (!file.is_regular_file()) continue;
            const std::string state = file.path().lexically_relative(content).string() + " " +
                                      std::to_string(file.file_size()) + " " +
                                      std::to_string(file.last_write_time().time_since_epoch().count());
            // Folders are listed in no fixed order, and XOR gives the same result in any.
            looks ^= std::hash<std::string>()(state);
        }
    page = folder / std::to_string(looks);
    std::error_code failed;
    // A new state clears the whole folder, so nothing else may be kept in it.
    if (!std::filesystem::exists(page, failed))
        for (const auto& old : std::filesystem::directory_iterator(folder, failed))
            std::filesystem::remove_all(old, failed);
    std::filesystem::create_directories(page, failed);
    return page;
}

}  // namespace engine
