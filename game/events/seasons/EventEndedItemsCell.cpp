/*
 * Shows one reward of an event and lights it up with a sound if it was collected. ConfigureCell
 * comes first, as RevealIfCollected asks about the reward it stored.
 */
#include "game/events/seasons/EventEndedItemsCell.h"

#include "engine/animation/Animator.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/events/seasons/SpecialEventRewards.h"

namespace game {

REGISTER_COMPONENT(EventEndedItemsCell)

bool EventEndedItemsCell::ConfigureCell(const SpecialEventReward* eventReward) {
    reward = eventReward;
    // Also false without a reward; the panel then removes the cell.
    return reward && item->SetSprite(SpecialEventRewards::GetSpecialEventRewardSprite(reward));
}

bool EventEndedItemsCell::RevealIfCollected() {
    if (!SpecialEventRewards::SpecialEventRewardWasCollected(reward)) return false;
    RevealCell();
    return true;
}

void EventEndedItemsCell::RevealCell() {
    // A cell without an animator still plays its sound.
    if (auto* animator = Object().Get<engine::Animator>()) animator->SetTrigger("Activate");
    CVAudioManager::Play("LevelSparkle", Utils::SoundLibraries::Sounds);
}

}  // namespace game
