/*
 * Turns the stored id of a face into a cat's record, and the stored name of a colour into the
 * colours of a frame.
 */
#include "game/social/profile/ProfilePicture.h"

#include "engine/Engine.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"

namespace game {

CatRecord ProfilePicture::GetRured() const {
    return IsFacebookPicture() ? nullptr : PlayerKitties::GetCustomRuredAttributes(rured);
}

CatRecord ProfilePicture::FindCat(std::string_view id) {
    // A hero that RuredManager doesn't find is still looked for among the cats at home or lent.
    const RuredItem* hero = PlayerKitties::IsHeroCat(id) ? RuredManager::Find(id) : nullptr;
    return hero ? hero->Attributes() : PlayerKitties::FindHomeOrLent(id);
}

std::string ProfilePicture::LoadPanelMaterial(const std::string& colour) {
    // A stored name may come from another version of the game.
    const bool isKnown = engine::Engine::Current().interface.Look().Basics().palettes.contains(colour);
    // A palette called "blue" gives "blue rim:base"; an unknown one gives "lightGrey rim:base".
    return (isKnown ? colour : "lightGrey") + " rim:base";
}

}  // namespace game
