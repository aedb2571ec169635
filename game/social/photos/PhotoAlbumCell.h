#pragma once
// A photo in the album: a small print, and its number.

#include <filesystem>

#include "engine/interface/Label.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class PhotoAlbumCell : public engine::Component {
public:
    using PhotoSelectionDelegate = engine::Action<const std::filesystem::path&, int>;

    // What it stands for: a file, and its place in the album.
    void Configure(std::filesystem::path file, int index, SpriteWrapper picture, PhotoSelectionDelegate selected);
    void OnSelection() { photoSelectionDelegate(file, index); }
    const std::filesystem::path& File() const { return file; }

protected:
    engine::Ref<ManagedImage> photo;
    engine::Ref<engine::Label> filename;
    engine::Ref<engine::SceneObject> print, missing;

    BOOST_DESCRIBE_CLASS(PhotoAlbumCell, (), (OnSelection), (photo, filename, print, missing), ())

private:
    std::filesystem::path file;
    int index = 0;
    PhotoSelectionDelegate photoSelectionDelegate;
};

}  // namespace game
