#pragma once
// A cat in the grid of the collection: its face, name and nature, its level, where it is and what it brings. One
// that the player hasn't met is a silhouette.

#include "game/catcare/treats/TreatWatch.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class MultipliersCell;

class InventoryCatCollectionCell : public InventoryShopPanelCell {
public:
    // The action runs when the cat is chosen. The portrait comes with the first look at the cell.
    void Configure(const CatRecord& cat, int index, OnCellSelectedDelegate whenChosen);
    void OnCellSelected() override { cellSelectedDelegate(); }

    // Shows the portrait at once, if the cell can be seen.
    void CheckSprite();

    void OnCreated() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> nameText, titleText, level, xpMultiplier, giveawayTimeRemaining;
    engine::Ref<engine::SceneObject> houseImage, exploreImage, levelImage, lockImage, xpImage, giveawayContainer;
    engine::Ref<MultipliersCell> multipliers;
    BOOST_DESCRIBE_CLASS(InventoryCatCollectionCell, (InventoryShopPanelCell), (),
                         (nameText, titleText, level, xpMultiplier, giveawayTimeRemaining, houseImage, exploreImage,
                          levelImage, lockImage, xpImage, giveawayContainer, multipliers),
                         ())

private:
    void ShowTreat();
    void ShowGiveawayTime();

    CatRecord rured;
    TreatWatch treatWatch;
};

}  // namespace game
