/*
 * Closes a lesson: it sets the next visit, clears the pending quests and lifts the lock on buying
 * hardware, then lets Dive speak. Say calls back GiveRewards, which applies the coins and the
 * furniture and completes the step.
 */
#include "game/story/moments/StoryMomentCleanUp.h"

#include "engine/core/Time.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/ItemManager.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/quests/RuredQuestManager.h"
#include "game/story/RewardsManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool cleanUpKnown = StoryMoment::Join<StoryMomentCleanUp>();

void StoryMomentCleanUp::TriggerMoment() {
    // Counted from the moment of the trigger: at 12:00 the visit is set to 12:30.
    constexpr double minutesUntilVisit = 30;
    if (RuredSpawner* visits = RuredSpawner::Instance())
        visits->ForceSpawnTime(Time::Now() + TimeSpan::FromMinutes(minutesUntilVisit));
    if (!RuredQuestManager::InstanceIsNull()) RuredQuestManager::Instance()->ClearPending();
    if (auto* panel = PanelManager::Instance()->GetPanel<RenovatePanel>()) panel->LockHardwarePurchase(false);

    Pages pages;
    // A page without text is left out, so Dive gets two pages, one or none.
    for (const DialogueComponent& page : {dialogueCongratulations, dialogueRewards})
        if (page.HasText()) pages.push_back(page);
    Say(DialogueCharacters::Dive, pages, {this, &StoryMomentCleanUp::GiveRewards});
}

// In the frame in which the step is done, so that nobody gets them twice or not at all.
void StoryMomentCleanUp::GiveRewards() {
    // The default of 0 gives no coins. Likewise, where no furniture reward can be generated, the
    // null result is skipped and the step still completes.
    if (coinReward > 0) CoinReward({PlayerReward::Reward::Coins, coinReward, "FTU_CleanUp"}).ApplyReward();
    if (const auto piece = RewardsManager::GenerateFurnitureReward(ItemManager::GetShopItem(furnitureReward), false))
        piece->ApplyReward();
    Complete();
}

}  // namespace game
