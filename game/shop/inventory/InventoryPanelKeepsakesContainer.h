#pragma once
// What the player has found and kept, page by page: keepsakes, pages of the scrapbook, and photos.

#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class CollectableManager;
class InventoryKeepsakeCell;

class InventoryPanelKeepsakesContainer : public InventoryShopPanelCategoryContainer {
public:
    enum class CollectableType { Keepsake, Scrapbook, Photo };
    BOOST_DESCRIBE_NESTED_ENUM(CollectableType, Keepsake, Scrapbook, Photo)

    const Cells& GetCells(Box& cellParent) override;
    SubCategoryButtons GetSubCategoryButtons(Box& buttonParent) override;
    void SubCategorySelected(int index) override;
    void CategorySelected() override;

    BOOST_DESCRIBE_CLASS(InventoryPanelKeepsakesContainer, (InventoryShopPanelCategoryContainer), (), (),
                         (collectableType))

private:
    // None for photos.
    const CollectableManager* Manager() const;
    // Of photos, the files.
    std::vector<std::string> Identifiers() const;
    void FillCell(InventoryKeepsakeCell& cell, const std::vector<std::string>& ids, size_t place) const;

    CollectableType collectableType = CollectableType::Keepsake;
};

}  // namespace game
