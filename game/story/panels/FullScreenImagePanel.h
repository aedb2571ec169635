#pragma once
// One picture of the story that fills the screen and comes slowly nearer. It goes by itself, and nobody can hurry it.

#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class FullScreenImagePanel : public Panel {
public:
    using PictureCompleteDelegate = engine::Action<>;

    void ShowPicture(const std::string& pictureToShow, PictureCompleteDelegate whenSeen);

    static std::string GetResourcePathForStoryMomentPicture(const std::string& picture) {
        return "StoryMomentPictures/" + picture;
    }

    void CloseDialogue();
    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<ManagedImage> pictureImage;
    BOOST_DESCRIBE_CLASS(FullScreenImagePanel, (Panel), (CloseDialogue), (pictureImage), ())

private:
    engine::Task CloseDialogueDelayed();

    PictureCompleteDelegate pictureComplete;
};

}  // namespace game
