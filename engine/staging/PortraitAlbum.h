#pragma once
// Keeps portraits on the device from start to start, since taking one takes a while. When anything about the looks
// changes, all are taken anew.

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

#include "engine/paint/Bitmap.h"

namespace engine {

class PortraitAlbum {
public:
    // Without a folder it keeps nothing.
    explicit PortraitAlbum(std::filesystem::path folder) : folder(std::move(folder)) {}

    // The portrait of that name, which says all that decides on its look beside the looks. Taken if nobody has it yet;
    // nothing if it can't be taken.
    using Take = std::function<std::optional<Bitmap>()>;
    std::optional<Bitmap> Get(const std::string& name, const Take& take);

    // Whether it keeps portraits at all, and has that one.
    bool Keeps() const { return !folder.empty(); }
    bool Has(const std::string& name) { return Keeps() && std::filesystem::exists(FileOf(name)); }

private:
    // The page for the looks as they are now.
    const std::filesystem::path& Page();
    std::filesystem::path FileOf(const std::string& name);

    std::filesystem::path folder, page;
};

}  // namespace engine
