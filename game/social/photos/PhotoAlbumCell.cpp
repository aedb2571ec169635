/*
 * Fills a print from what the album hands over, and keeps file and index so that a tap can hand
 * them back.
 */
#include "game/social/photos/PhotoAlbumCell.h"

#include "engine/content/ComponentTypes.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PhotoAlbumCell)

void PhotoAlbumCell::Configure(std::filesystem::path newFile, int newIndex, SpriteWrapper picture,
                               PhotoSelectionDelegate selected) {
    file = std::move(newFile);
    index = newIndex;
    photoSelectionDelegate = std::move(selected);
    // This has to be asked before the next line moves the picture away.
    missing->SetActive(!picture.Sprite());
    photo->SetSprite(std::move(picture));
    filename->SetText(file.stem());
    // Nobody glues photos in quite straight.
    constexpr float turns[] = {1.6f, -1.2f, 0.7f, -1.9f, 1.1f};
    // The turn follows from the index, so a photo keeps it: 7 % 5 = 2 gives 0.7.
    print->SetLocalRotation(FromEuler({0, 0, turns[static_cast<size_t>(index) % std::size(turns)]}));
}

}  // namespace game
