#pragma once
// The toys that the player has, and a closer look at one of them.

#include "game/catcare/toys/ToyCell.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class ToyPanel : public Panel {
public:
    void FillItems();
    void ClearItems();

    void OnShow() override { FillItems(); }
    void OnHide() override { ClearItems(); }

protected:
    std::string toyCellPrefab = "widgets/ToyCell";
    engine::Ref<engine::SceneObject> scrollParent, preview, emptyInfo;  // one of the latter two is seen
    engine::Ref<engine::Label> previewName;
    engine::Ref<ManagedImage> previewImage;
    BOOST_DESCRIBE_CLASS(ToyPanel, (Panel), (),
                         (toyCellPrefab, scrollParent, preview, emptyInfo, previewName, previewImage), ())

private:
    void Preview(const ToyItem& toy);

    std::vector<engine::Ref<ToyCell>> cells;
};

}  // namespace game
