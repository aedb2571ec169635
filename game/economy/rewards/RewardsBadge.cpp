/*
 * Writes the multiplier as a formatted number into the badge's label.
 */
#include "game/economy/rewards/RewardsBadge.h"

#include "engine/data/NumberText.h"

namespace game {

REGISTER_COMPONENT(RewardsBadge)

void RewardsBadge::SetMultiplier(int multiplier) {
    multiplierText->SetText(engine::FormatNumber(multiplier));
}

}  // namespace game
