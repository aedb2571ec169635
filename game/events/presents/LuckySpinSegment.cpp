/*
 * Fills one field of the wheel with its picture and amount, and also formats the amount for the
 * panel's prize display.
 */
#include "game/events/presents/LuckySpinSegment.h"

#include "engine/interface/Label.h"

namespace game {

REGISTER_COMPONENT(LuckySpinSegment)

void LuckySpinSegment::Configure(const Gift& reward) {
    itemImage->SetSprite(reward.Picture());
    const std::string amount = GetItemAmount(reward);
    itemAmount->SetText(amount);
    // An empty text hides the label altogether, as for cats and furniture.
    itemAmount->Object().SetActive(!amount.empty());
}

std::string LuckySpinSegment::GetItemAmount(const Gift& reward) {
    using Kind = PlayerReward::Reward;
    return reward.kind == Kind::Cat || reward.kind == Kind::Furniture ? "" : engine::Format("{0:n0}", reward.amount);
}

}  // namespace game
