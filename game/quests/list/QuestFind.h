#pragma once
// Something that a quest is about, and the way there: a piece of furniture, a cat, a place of the map or a material.

#include <optional>

#include "game/cats/CustomRuredAttributes.h"
#include "game/quests/RuredQuest.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class LocationItem;
class MaterialItem;
class ShopItem;

class QuestFind {
public:
    // By its id; nothing where nothing has it.
    static std::optional<QuestFind> Of(const std::string& id);

    SpriteWrapper Picture() const;
    bool IsCat() const { return cat != nullptr; }
    // Whether a quest that goes on in this way does so there. Material is found everywhere.
    bool LeadsOn(RuredQuest::Ways way) const;
    // Shows it to the player: in its room, in the store, on the map or in the storage.
    void Show() const;
    // The same for a piece of furniture that the player needs anew: it may stand in a room already.
    void ShowWhereToGet() const;
    // Or for one that the player has: in its room, else where it can be placed again.
    void ShowOwned() const;

private:
    const ShopItem* item = nullptr;
    CatRecord cat;
    const LocationItem* place = nullptr;
    const MaterialItem* material = nullptr;
};

}  // namespace game
