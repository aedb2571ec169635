/*
 * Derives a thing's texts and picture paths from its id, and reads or changes whether it was found
 * in the inventory that its subclass supplies.
 */
#include "game/house/finds/CollectableItem.h"

#include "game/app/persist/Inventory.h"
#include "game/house/finds/CollectableManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

std::string CollectableItem::TranslationTerm() const {
    return "Collectables/" + id;
}

std::string CollectableItem::DisplayName() const {
    return Translation::Get(TranslationTerm() + "/DisplayName");
}

std::vector<std::string> CollectableItem::Text() const {
    return Translation::GetTranslationList(TranslationTerm() + "/Text");
}

std::string CollectableItem::GetSpriteResourcePath(bool thumbnail) const {
    return (thumbnail ? ResourceThumbsLocation() : ResourceLocation()) + id;
}

bool CollectableItem::Unlocked() const {
    // The debug switch wins over the inventory and needs none. SetUnlocked doesn't look at it, so
    // taking an id away meanwhile leaves the thing unlocked here.
    if (Manager() && Manager()->DebugUnlockAll) return true;
    return Found() && Found()->ContainsItem(id);
}

void CollectableItem::SetUnlocked(bool unlocked) const {
    if (!Found()) return;
    unlocked ? Found()->AddItem(id) : Found()->RemoveItem(id);
}

}  // namespace game
