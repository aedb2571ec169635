#pragma once
// The player's cats that live in the house or are out exploring, each with a button that leads to it.

#include "game/catcare/lists/CatListCell.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class ScrollView;
}

namespace game {

class CatListPanel : public Panel {
public:
    void FillItems();
    void ClearItems();
    // How many of all cats have a place in the house: "3/6".
    static std::string PlacedCount();

    void OnShow() override;
    void OnHide() override;

protected:
    std::string catListCellPrefab = "widgets/CatListCell";
    engine::Ref<engine::SceneObject> catListScrollParent;
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::Label> count;
    BOOST_DESCRIBE_CLASS(CatListPanel, (Panel), (), (catListCellPrefab, catListScrollParent, scrollView, count), ())

private:
    std::vector<engine::Ref<CatListCell>> cells;
};

}  // namespace game
