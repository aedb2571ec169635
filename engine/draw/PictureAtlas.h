#pragma once
// Puts small pictures side by side into large textures, so that a whole screen is drawn at a stroke.

#include <memory>
#include <vector>

#include "engine/draw/Picture.h"

namespace engine {

class AtlasPage;

class PictureAtlas {
public:
    // Hands the picture to the graphics driver. Its place is free again when the last copy of the result is gone.
    // A large picture gets a texture of its own.
    Picture Add(const Bitmap& bitmap);

    // How many large textures there are.
    size_t PageCount() const { return pages.size(); }

private:
    std::vector<std::shared_ptr<AtlasPage>> pages;
};

}  // namespace engine
