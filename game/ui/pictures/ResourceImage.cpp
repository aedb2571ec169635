/*
 * Sets the picture of its path when enabled and the transparent one when disabled.
 */
#include "game/ui/pictures/ResourceImage.h"

namespace game {

REGISTER_COMPONENT(ResourceImage)

void ResourceImage::OnEnabled() {
    ManagedImage::OnEnabled();
    SetSprite(path);
}

void ResourceImage::OnDisabled() {
    SetSpriteAsTransparent();
    ManagedImage::OnDisabled();
}

}  // namespace game
