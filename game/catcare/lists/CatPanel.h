#pragma once
// What the cats in the house did last, a line for each that has used furniture.

#include "game/catcare/lists/ActivityCell.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class ScrollView;
}

namespace game {

class CatPanel : public Panel {
public:
    void OnShow() override;
    void OnHide() override;

protected:
    std::string activityCellPrefab = "widgets/ActivityCell";
    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<engine::SceneObject> scrollContentParent, emptyInfo;  // the latter is seen while there is no line
    engine::Ref<engine::Label> count;
    BOOST_DESCRIBE_CLASS(CatPanel, (Panel), (), (activityCellPrefab, scrollRect, scrollContentParent, emptyInfo, count),
                         ())

private:
    void FillItems();
    void AddLine(const CatRecord& cat);
    void OnSelected(const CatRecord& cat);

    std::vector<engine::Ref<ActivityCell>> cells;
};

}  // namespace game
