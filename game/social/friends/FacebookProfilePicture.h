#pragma once
// The picture that somebody has in the social network, from when it has come until the player logs out. Any number of
// images can show it.

#include "game/app/device/SocialNetwork.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class FacebookProfilePicture : public engine::Referable {
public:
    // Loads what the network has at this path. The one before stays until then.
    void Load(const std::string& path);

    bool HasTexture() const { return picture != nullptr; }
    // The fallback, or nothing to see, while there is none.
    SpriteWrapper GetParameterWrapper(const SpriteRef& fallbackSprite = {}) const;
    // Whether the image shows anything now.
    bool ConfigureForProfilePicture(ManagedImage* image, const SpriteRef& fallbackSprite = {}) const;
    void ClearTexture() { picture = nullptr; }

private:
    SpriteRef picture;
};

}  // namespace game
