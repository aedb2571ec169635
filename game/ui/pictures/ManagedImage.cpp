/*
 * Ties an image to a sprite holder, made on first use, that calls back to show or clear a picture.
 */
#include "game/ui/pictures/ManagedImage.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(ManagedImage)

ManagedSprite& ManagedImage::Holder() {
    if (managedSprite) return *managedSprite;
    managedSprite = std::make_unique<ManagedSprite>();
    managedSprite->SetOnClearSpriteDelegate([this](bool onCleanUp) { return ClearComponentSprite(onCleanUp); });
    managedSprite->SetOnSpriteSetDelegate([this](const SpriteRef& sprite) {
        Show(sprite);
        return true;
    });
    return *managedSprite;
}

void ManagedImage::OnCreated() {
    // A holder made before this may have a picture already, which the default must not replace.
    if (managedSprite) return;
    const SpriteRef transparent = Holder().TransparentSprite();
    SetSprite(SpriteWrapper(Shown() ? Shown() : transparent, LoadOrigins::Preloaded, transparent));
}

void ManagedImage::OnDestroyed() {
    if (managedSprite) managedSprite->CleanUp();
}

bool ManagedImage::ClearComponentSprite(bool onCleanUp) {
    // The callback is emptied before it is called, so that it runs once.
    if (onClearSprite) std::exchange(onClearSprite, nullptr)(onCleanUp);
    // A picture that was shown directly isn't the holder's, and stays.
    const bool shown = managedSprite->LoadedSprite() == Shown();
    if (shown && !onCleanUp) Show(nullptr);
    return shown;
}

}  // namespace game
