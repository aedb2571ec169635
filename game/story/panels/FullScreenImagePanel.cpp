/*
 * Shows one picture, lets it grow slowly and closes by itself. ShowPicture prepares the sprite,
 * the callback and the scale before Show; OnShow then starts the growth, whose end leads through a
 * delayed CloseDialogue to the callback.
 */
#include "game/story/panels/FullScreenImagePanel.h"

#include "engine/animation/ObjectTweens.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FullScreenImagePanel)

void FullScreenImagePanel::ShowPicture(const std::string& pictureToShow, PictureCompleteDelegate whenSeen) {
    pictureImage->SetSprite(GetResourcePathForStoryMomentPicture(pictureToShow));
    pictureComplete = std::move(whenSeen);
    // The showing before left the scale at 1.1, and from there nothing would grow.
    pictureImage->Object().SetLocalScale(Vector3(1));
    Show();
}

void FullScreenImagePanel::OnShow() {
    constexpr float still = 1, seconds = 3, nearer = 1.1f;
    // 1 second still, 3 of growth and 1 more in the task make about 5.
    ScaleTo(pictureImage->Object(), nearer, seconds).After(still).Then({this, [this] {
                                                                            StartTask(CloseDialogueDelayed());
                                                                        }});
}

Task FullScreenImagePanel::CloseDialogueDelayed() {
    co_await GameSeconds(1);
    CloseDialogue();
}

void FullScreenImagePanel::CloseDialogue() {
    Hide();
    pictureComplete.RunOnce();
}

void FullScreenImagePanel::OnHide() {
    pictureImage->SetSpriteAsTransparent();
}

}  // namespace game
