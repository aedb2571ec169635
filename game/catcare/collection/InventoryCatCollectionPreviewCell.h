#pragma once
// Shows the chosen cat of the collection large, with what it is worth and the way to its profile.

#include "game/catcare/treats/InventoryCatCollectionBonusView.h"
#include "game/ui/store/InventoryShopPanelPreviewCell.h"

namespace game {

class InventoryCatCollectionPreviewCell : public InventoryShopPanelPreviewCell {
public:
    // Without `show`, only the way to the profile. Without a cat, nothing changes.
    void ConfigurePreviewCellForCatCollection(const CatRecord& cat, bool show);
    // There is no cat to show.
    void ClearPreviewCell();
    void OnInfoSelected();

protected:
    engine::Ref<engine::SceneObject> xpImage, questInfo;
    engine::Ref<engine::Label> xpPercentText;
    engine::Ref<RuredButton> infoButton;
    engine::Ref<InventoryCatCollectionBonusView> buffView;
    BOOST_DESCRIBE_CLASS(InventoryCatCollectionPreviewCell, (InventoryShopPanelPreviewCell), (OnInfoSelected),
                         (xpImage, questInfo, xpPercentText, infoButton, buffView), ())

private:
    CatRecord attributes;
};

}  // namespace game
