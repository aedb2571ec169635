/*
 * Shows the picture and name of one cat.
 */
#include "game/exploration/map/MapVisitCatCell.h"

#include "game/cats/CatPictures.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

REGISTER_COMPONENT(MapVisitCatCell)

void MapVisitCatCell::SetCat(CatRecord cat) {
    rured = std::move(cat);
    // The cat is kept even while the cell is hidden; OnEnabled passes it in again and fills the
    // cell.
    if (!rured || !Object().ActiveInHierarchy()) {
        catImage->SetSpriteAsTransparent();
        return;
    }
    catName->SetText(rured->Name());
    catImage->SetSprite(GetParameterWrapper(rured, asThumbnail, SpriteManager::TransparentSprite()));
}

}  // namespace game
