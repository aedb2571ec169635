/*
 * Shows in a panel what the camera of ObjectMomentCamera sees. ShowObjectPopup puts the object on
 * the stage, keeps the callback and opens the panel. OnFrame makes the live picture once, as soon
 * as the view has a size, and OnHide drops it, so the next showing makes a new one.
 */
#include "game/story/panels/ObjectPopupPanel.h"

#include "engine/Engine.h"
#include "engine/interface/Image.h"
#include "game/story/panels/ObjectMomentCamera.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ObjectPopupPanel)

void ObjectPopupPanel::ShowObjectPopup(const std::string& momentId, ObjectPopupCompleteDelegate whenSeen) {
    if (ObjectMomentCamera* camera = ObjectMomentCamera::Instance())
        camera->ShowObject("StoryMomentObjects/" + momentId);
    objectPopupComplete = std::move(whenSeen);
    Show();
}

void ObjectPopupPanel::CloseDialogue() {
    if (!isBeingPresented || !objectPopupComplete) return;  // tapped twice
    Hide();
    objectPopupComplete.RunOnce();
    if (ObjectMomentCamera* camera = ObjectMomentCamera::Instance()) camera->HideObject();
}

// As sharp as the screen.
void ObjectPopupPanel::OnFrame() {
    const ObjectMomentCamera* camera = ObjectMomentCamera::Instance();
    if (picture || !camera || !Engine::Current().theatre) return;
    Box& box = view->OwnBox();
    // The length of the first column is the scale, used for both directions: a box of 300 by 200
    // at scale 2 gives 600 by 400 pixels.
    const Vector2 pixels = box.Size() * glm::length(box.ToScreen()[0]);
    // No picture is made yet, so the next frame tries again.
    if (pixels.x < 1 || pixels.y < 1) return;
    picture =
        std::make_unique<LivePicture>(*camera->ObjectCamera(), static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    view->Show(picture->Shown());
}

void ObjectPopupPanel::OnHide() {
    // The view must let go before the picture it shows is destroyed.
    view->Show(nullptr);
    picture.reset();
}

}  // namespace game
