#include "game/social/profile/ProfilePicture.h"

#include "engine/Engine.h"
#include "game/cats/PlayerKitties.h"

namespace game {

CatRecord ProfilePicture::GetRured() const {
    return IsFacebookPicture() ? nullptr : PlayerKitties::GetCustomRuredAttributes(rured);
}

std::string ProfilePicture::LoadPanelMaterial(const std::string& colour) {
    // A stored name may come from another version of the game.
    const bool isKnown = engine::Engine::Current().interface.Look().Basics().palettes.contains(colour);
    return isKnown ? colour + " rim:base" : "lilac";
}

}  // namespace game
