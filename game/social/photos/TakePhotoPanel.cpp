#include "game/social/photos/TakePhotoPanel.h"

#include "engine/Engine.h"
#include "engine/interface/FloatingThings.h"
#include "game/house/camera/MasterCamera.h"
#include "game/quests/PhotoEvents.h"
#include "game/social/photos/HousePhoto.h"
#include "game/social/photos/PhotoPanel.h"
#include "game/social/photos/PhotoUtils.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TakePhotoPanel)

void TakePhotoPanel::LockHouse(bool lock) {
    MasterCamera* camera = MasterCamera::Instance();
    if (!camera) return;
    // Whoever takes a photo chooses what is on it, also where the story had locked the view.
    camera->LockGestures(false);
    if (lock) camera->LockTap();
}

void TakePhotoPanel::OnShow() {
    PhotoUtils::SetPhotoIndex();
    withoutHud.emplace();
    LockHouse(true);
    closeButton->SetInteractable(!lockOnNextShow);
    camButton->SetPulsing(true);
}

void TakePhotoPanel::OnHide() {
    withoutHud.reset();
    LockHouse(false);
    lockOnNextShow = false;
}

// What floats over the house won't be on the photo.
void TakePhotoPanel::OnEnabled() {
    *FloatingThings::hidden = true;
}
void TakePhotoPanel::OnDisabled() {
    *FloatingThings::hidden = false;
}

void TakePhotoPanel::OnTakePhoto() {
    const float height = glm::length(window->ToScreen()[1]) * window->Size().y;
    Bitmap photo = TakeHousePhoto(height / Engine::Current().screen.Size().y);
    if (!PhotoUtils::AddPhoto(photo)) return closeButton->SetInteractable(true);  // or the player would be caught here
    photoEvents->onPhotoTaken();
    if (auto* animator = Object().Get<Animator>()) animator->SetTrigger("Shot");
    Hide();
    if (auto* question = PanelManager::Instance()->GetPanel<PhotoPanel>())
        question->Configure(std::make_shared<Sprite>("photo", std::move(photo)));
}

}  // namespace game
