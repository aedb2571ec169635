#pragma once
// All that the player owns: furniture and hats in storage, treats, materials and keepsakes.

#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

class ScrollViewPagination;
class ShopFurnitureItem;
class ShopHatItem;

class InventoryPanel : public InventoryShopBasePanel {
public:
    // The player looks for a hat for the selected cat. It ends with the panel.
    bool CanEquipHat = false;

    // At the player's hats or furniture, and there at this one.
    void ShowWithSelectedItem(const ShopHatItem& hat);
    void ShowWithSelectedItem(const ShopFurnitureItem& piece);

    // For categories: what is seen above the grid.
    enum class Extra { None, Treats, Pages };
    void ShowExtra(Extra extra);
    ScrollViewPagination& Pages() const { return *scrollViewPagination; }

    void OnWatch();
    // Why their tab is locked.
    void ExplainHats();

    void OnFrame() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<RuredButton> watchAdButton;
    engine::Ref<engine::SceneObject> speechBubble, kittieCount, emptyMessage, hatsLock;
    engine::Ref<engine::Label> kittieCountText, emptyWords;
    engine::Ref<ScrollViewPagination> scrollViewPagination;
    BOOST_DESCRIBE_CLASS(InventoryPanel, (InventoryShopBasePanel), (OnWatch, ExplainHats),
                         (watchAdButton, speechBubble, kittieCount, emptyMessage, hatsLock, kittieCountText, emptyWords,
                          scrollViewPagination),
                         (CanEquipHat))

private:
    void LockHats();
    void ShowEmptyMessage();
    // When a treat for all cats of a room is chosen: how many there are, and how many could be.
    void ShowKittieCount();

    Extra shownExtra = Extra::None;
};

}  // namespace game
