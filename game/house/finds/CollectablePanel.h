#pragma once
// The album of keepsakes, or the scrapbook: all that was found, and how much there still is to find.

#include "game/house/finds/CollectableCell.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class ScrollView;
}

namespace game {

class CollectableManager;

class CollectablePanel : public Panel {
public:
    using Panel::Show;
    void Show(CollectableManager& manager, const std::string& title);

    // --- For the introduction

    // Leaves the player no way but to choose the fourth thing, from the next time on. With fewer it is the last one.
    void ForceSelection();
    void ReturnToNormal();

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::SceneObject> scrollParent;  // the cells stand below it
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<RuredButton> closeButton;
    engine::Ref<engine::Label> count, title;
    std::string cellPrefab = "widgets/CollectableCell";
    BOOST_DESCRIBE_CLASS(CollectablePanel, (Panel), (),
                         (scrollParent, scrollView, closeButton, count, title, cellPrefab), ())

private:
    void Selected(const CollectableItem* item);
    // The one that the introduction points at; none while nothing was found.
    CollectableCell* ForcedCell() const;

    engine::Ref<CollectableManager> collectableManager;
    std::vector<engine::Ref<CollectableCell>> cells;
    bool pulseItemFour = false;
    TapHand tutorialHand;
};

}  // namespace game
