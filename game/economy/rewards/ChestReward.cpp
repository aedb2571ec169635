/*
 * Gives a chest its name in the ledger, its picture, and its opening if it was found exploring.
 */
#include "game/economy/rewards/ChestReward.h"

namespace game {

namespace {
// Indexed by the value of RuredChestType in both directions, so the order here must match the
// enum.
constexpr std::string_view namesInLedger[] = {"RuredChest", "RuredChest_Medium", "RuredChest_Large"};
}

std::string ChestReward::PendingIdentifier(RuredChestType type) {
    return std::string(namesInLedger[static_cast<size_t>(type)]);
}

RuredChestType ChestReward::TypeOf(std::string_view pendingIdentifier) {
    const auto found = std::ranges::find(namesInLedger, pendingIdentifier);
    // An unknown name counts as a small chest; "RuredChest_Large" is at index 2 and gives the type
    // with that value.
    return found == std::end(namesInLedger) ? RuredChestType::Small
                                            : static_cast<RuredChestType>(found - std::begin(namesInLedger));
}

SpriteWrapper ChestReward::GetSprite() const {
    return rewardFeatures->closedChestPicture ? rewardFeatures->closedChestPicture(chestType) : BaseReward::GetSprite();
}

void ChestReward::ApplyReward() {
    BaseReward::ApplyReward();
    if (foundExploring) Do(rewardFeatures->revealChest, chestType);
}

}  // namespace game
