#pragma once
// A card in the inventory. One that the player has found leads to the cats that like it.

#include "game/events/cards/RuredCardCell.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class InventoryCardCell : public InventoryShopPanelCell {
public:
    void Configure(const RuredCard& card, OnCellSelectedDelegate cellSelected);
    bool CanSelectCard() const;
    void OnCellSelected() override;
    void SpriteCleanUp() override;

protected:
    engine::Ref<RuredCardCell> ruredCardCell;
    // How many there are of a card that was never found. The card itself counts all others.
    engine::Ref<engine::SceneObject> count;
    engine::Ref<engine::Label> countText;
    BOOST_DESCRIBE_CLASS(InventoryCardCell, (InventoryShopPanelCell), (), (ruredCardCell, count, countText), ())
};

}  // namespace game
