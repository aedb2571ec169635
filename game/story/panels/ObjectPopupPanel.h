#pragma once
// Shows a thing of the story that turns on its little stage, until the player has looked at it.

#include "engine/staging/LivePicture.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class Image;
}

namespace game {

class ObjectPopupPanel : public Panel {
public:
    using ObjectPopupCompleteDelegate = engine::Action<>;

    // The thing that belongs to this step of the story.
    void ShowObjectPopup(const std::string& momentId, ObjectPopupCompleteDelegate whenSeen);

    void CloseDialogue();
    void OnBackPressed() override {}
    void OnHide() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Image> view;
    BOOST_DESCRIBE_CLASS(ObjectPopupPanel, (Panel), (CloseDialogue), (view), ())

private:
    ObjectPopupCompleteDelegate objectPopupComplete;
    std::unique_ptr<engine::LivePicture> picture;
};

}  // namespace game
