/*
 * Shows a piece of furniture as a thumbnail, and opens an UnlockSpecialPanel for it when it was
 * found or won. Without an item or a reason to reveal it, applying does no more than the base
 * class.
 */
#include "game/economy/rewards/FurnitureReward.h"

#include "game/economy/ItemPictures.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/house/HouseController.h"

namespace game {

SpriteWrapper FurnitureReward::GetSprite() const {
    return shopItem ? GetParameterWrapper(shopItem, asThumbnail) : BaseReward::GetSprite();
}

void FurnitureReward::ApplyReward() {
    BaseReward::ApplyReward();
    const bool isRevealed = shopItem && (FoundExploring || IsLuckySpinPrize());
    UnlockSpecialPanel* reveal = isRevealed ? UnlockSpecialPanel::New(Parent.Get()) : nullptr;
    if (!reveal) return;
    // The lucky spin goes first, also for a found item, because its Completion() resets the forced
    // flags and tells the listeners.
    if (IsLuckySpinPrize()) {
        reveal->ConfigureShopItemForLuckSpin(shopItem, Completion());
    } else {
        const HouseController* house = HouseController::Instance();
        reveal->ConfigureShopItem(
            shopItem, {.daily = IsDailyReward, .forceAddToCollection = house && house->ftuReadyToRenovateFY02});
        if (ForceAddFurnitureToHouse) reveal->ForceAddToHouseNextShow();
    }
    reveal->Show();
}

}  // namespace game
