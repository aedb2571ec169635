#pragma once
// The toys that the player has, and a closer look at one of them. All of them lie in the toy home, where a cat goes to
// play.

#include "game/catcare/toys/ToyCell.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class RuredButton;

class ToyPanel : public Panel {
public:
    void FillItems();
    void ClearItems();
    void Play();

    void OnShow() override { FillItems(); }
    void OnHide() override { ClearItems(); }

protected:
    std::string toyCellPrefab = "widgets/ToyCell";
    engine::Ref<engine::SceneObject> scrollParent, preview, emptyInfo;  // one of the latter two is seen
    engine::Ref<engine::Label> previewName;
    engine::Ref<ManagedImage> previewImage;
    engine::Ref<RuredButton> toyButton;
    BOOST_DESCRIBE_CLASS(ToyPanel, (Panel), (Play),
                         (toyCellPrefab, scrollParent, preview, emptyInfo, previewName, previewImage, toyButton), ())

private:
    void Preview(const ToyItem& toy);

    std::vector<engine::Ref<ToyCell>> cells;
};

}  // namespace game
