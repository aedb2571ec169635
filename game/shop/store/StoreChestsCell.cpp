/*
 * Fills a cell with the picture, title and card count of one chest size; RuredChestsManager must
 * exist by then, as its instance is used unchecked.
 */
#include "game/shop/store/StoreChestsCell.h"

#include "game/events/chests/RuredChestsManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(StoreChestsCell)

void StoreChestsCell::Configure(RuredChestType size) {
    SetItemImage(SpriteWrapper(RuredChestsManager::GetSpriteResourcePathForChestType(size, false)));
    SetTile(static_cast<size_t>(size));
    // The size becomes part of the key, so a new size needs a text of its own.
    titleText->SetText(Translation::Get(engine::Format("Panels/StorePanel/Chests/{0}", size)));
    countText->SetText(engine::Format(Translation::Get("Panels/StorePanel/Chests/Cards"),
                                      RuredChestsManager::Instance()->AmountOfCardsForChestType(size)));
}

}  // namespace game
