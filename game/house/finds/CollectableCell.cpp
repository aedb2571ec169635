/*
 * Fills one cell from a thing and its place: the picture and the placeholder `found` exclude each
 * other, and name and tile are set just for a thing that is unlocked.
 */
#include "game/house/finds/CollectableCell.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Theme.h"
#include "game/house/finds/CollectableItem.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CollectableCell)

void CollectableCell::Configure(const CollectableItem* item, size_t place, SelectionDelegate selection) {
    // Kept also for null or a thing not found yet, since Select hands on whichever it is.
    collectable = item;
    selectionDelegate = std::move(selection);
    const bool isFound = item && item->Unlocked();
    collectableImage->Object().SetActive(isFound);
    found->SetActive(!isFound);
    if (!isFound) return;
    collectableImage->SetSprite(item->GetSpriteResourcePath(asThumbnail));
    displayName->SetText(item->DisplayName());
    tile->SetState("");
    tile->SetColors(Engine::Current().interface.Look().TileColors(place));
}

}  // namespace game
