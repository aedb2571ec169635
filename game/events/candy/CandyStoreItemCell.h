#pragma once
// Something that belongs to an event, with its price in candy.

#include "engine/interface/Label.h"
#include "game/events/seasons/ThemeUIGroup.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class CandyStoreItemCell : public InventoryShopPanelCell {
public:
    // The format has a place for the price: "<sprite name=\"Candy\"> {0}".
    void Configure(const SpecialEventReward& theirs, OnCellSelectedDelegate cellSelected,
                   const std::string& priceFormat);
    const SpecialEventReward* Reward() const { return reward; }
    // The player has as much of it as there is. Hats and cats never run out.
    static bool IsSoldOut(const SpecialEventReward& good);

    void OnCellSelected() override { cellSelectedDelegate(); }

protected:
    engine::Ref<engine::Label> priceText;
    engine::Ref<engine::SceneObject> candyImage, easterCandyImage;  // the player has it, say Christmas and Easter
    engine::Ref<engine::SceneObject> giftBoxCollection;             // it comes in a present only
    std::vector<ThemeUIGroup> themes;
    BOOST_DESCRIBE_CLASS(CandyStoreItemCell, (InventoryShopPanelCell), (),
                         (priceText, candyImage, easterCandyImage, giftBoxCollection, themes), ())

private:
    void ShowSpecialEventCandyImages(bool show);

    const SpecialEventReward* reward = nullptr;
};

}  // namespace game
