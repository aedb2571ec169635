/*
 * Shows a hat as a thumbnail, and reveals it in an UnlockSpecialPanel when it was found.
 */
#include "game/economy/rewards/HatReward.h"

#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"

namespace game {

SpriteWrapper HatReward::GetSprite() const {
    return hatItem ? GetParameterWrapper(hatItem, asThumbnail) : BaseReward::GetSprite();
}

void HatReward::ApplyReward() {
    BaseReward::ApplyReward();
    UnlockSpecialPanel* reveal = FoundExploring && hatItem ? UnlockSpecialPanel::New(Parent.Get()) : nullptr;
    if (!reveal) return;
    // Outside FtuMode the panel gets an empty text, even if FtuText is set.
    reveal->ConfigureHatItem(hatItem, FtuMode ? FtuText : "");
    reveal->Show();
}

}  // namespace game
