/*
 * Turns the chest set in content into the type that chest rewards use, and builds the path of the
 * present's picture.
 */
#include "game/events/gifts/RuredAdventuresGiftBox.h"

namespace game {

std::optional<RuredChestType> RuredAdventuresGiftBox::GetChestType() const {
    switch (ruredChest) {
        case RuredChest::Small:
            return RuredChestType::Small;
        case RuredChest::Medium:
            return RuredChestType::Medium;
        case RuredChest::Large:
            return RuredChestType::Large;
        // None ends here as well, and GetRewardsCount then counts no chest.
        default:
            return std::nullopt;
    }
}

std::string RuredAdventuresGiftBox::SpriteResourcePath() const {
    return "RuredAdventures/" + (spriteName.empty() ? "Present_KA_P" : spriteName);
}

}  // namespace game
