/*
 * Shows a picture handed over in memory, while the editor gets the path of the stored file
 * instead.
 */
#include "game/social/photos/PhotoPanel.h"

#include "game/social/photos/EditPhotoPanel.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(PhotoPanel)

void PhotoPanel::Configure(SpriteRef taken) {
    photo->SetSprite(SpriteWrapper(std::move(taken), LoadOrigins::Texture));
    Show();
}

void PhotoPanel::OnEdit() {
    // PhotoIndex() is the number of the next photo, so the one stored last is one below.
    if (auto* editor = PanelManager::Instance()->GetPanel<EditPhotoPanel>())
        editor->Configure(PhotoUtils::StoredPath(PhotoUtils::PhotoIndex() - 1, PhotoUtils::PhotoType::Photo));
    Hide();
}

void PhotoPanel::OnHide() {
    photo->SetSpriteAsTransparent();
}

}  // namespace game
