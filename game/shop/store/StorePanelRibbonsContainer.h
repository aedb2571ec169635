#pragma once
// The shelf of the weekly challenge: cats and hats that only its ribbons buy. Each may be bought again and again.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class RuredItem;
class ShopItem;
class StorePreviewCell;
struct RuredAdventuresReward;

class StorePanelRibbonsContainer : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    std::string GetMainButtonTitle() const override;
    void CategorySelected() override;
    void MainButtonPressed() override;

    // Cats first.
    static std::vector<const RuredAdventuresReward*> GetAdventureRewards();

    BOOST_DESCRIBE_CLASS(StorePanelRibbonsContainer, (InventoryShopPanelCategoryContainer), (), (), ())

private:
    StorePreviewCell& Preview() const;
    void OnRibbonItemSelected(const RuredAdventuresReward& reward);
    void ConfigurePreviewCell() const;
    // Each gives the thing to the player, and shows it.
    static void ProcessRuredItem(const RuredItem& cat);
    static void ProcessShopItem(const ShopItem& thing);
    static void ReportAnalyticsEvent(const std::string& type, const std::string& identifier, const std::string& name);

    const RuredAdventuresReward* selectedReward = nullptr;
};

}  // namespace game
