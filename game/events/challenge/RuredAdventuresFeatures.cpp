// What the weekly challenge does for those who stand below it.

#include "game/app/analytics/CVAnalytics.h"
#include "game/catcare/treats/TreatAdvert.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

// Initialize calls this before it loads the stored challenge. The lambdas capture nothing and look
// the manager up at each call, so other code can ask about the challenge without holding on to the
// manager.
void RuredAdventuresManager::FillInFeatures() {
    HudFeatures& hud = *hudFeatures;
    hud.challengeEnabled = [] { return !IsRuredAdventuresDisabled(); };
    hud.challengeUnlocked = RuredAdventuresUnlocked;
    hud.challengeReady = [] { return !InstanceIsNull() && Instance()->IsChallengeReadyAndAvailable(); };
    // Who has lost the connection is told so. A place that waits for the next challenge is no reason for that.
    hud.challengeEntered = [] { return !InstanceIsNull() && Instance()->IsChallengeActive(); };
    hud.showChallenge = [] {
        // Without the panel nothing happens. CurrentChallenge may be null here, which the panel
        // takes as nothing to show.
        if (auto* panel = PanelManager::Instance()->GetPanel<RuredAdventuresLeaderboardPanel>())
            panel->ShowWithAdventureEvent(CurrentChallenge());
    };

    // Who sent no score gets what everybody gets.
    *GiftBoxRevealPanel::boxWithoutParticipation = []() -> const RuredAdventuresGiftBox* {
        // Null means there is no such box: either there is no manager, or a first score was sent
        // and the player's rank decides instead.
        if (InstanceIsNull() || Instance()->ChallengeFirstScoreSubmitted()) return nullptr;
        // Points into the manager's own reward tier, so the caller must not delete it.
        return &Instance()->defaultRewardTier.giftBox.front();
    };

    *TreatAdvert::revealTreats = [](int treats, Action<> whenClaimed) {
        RuredAdventuresGiftBox box;
        box.SetTreats(treats);
        if (GiftBoxRevealPanel* panel = GiftBoxRevealPanel::Find())
            panel->ConfigureForAd(&box, GiftBoxRevealPanel::GiftBoxType::Small, std::move(whenClaimed));
    };

    explorationFeatures->givesRibbons = CanGiveChallengeRewards;
    // Cats find nothing that wouldn't count.
    explorationFeatures->challengeIsOn = [] {
        // The order matters: CanGiveChallengeRewards is false without a manager, which keeps the
        // later Instance() calls from being reached.
        return CanGiveChallengeRewards() && Instance()->CurrentChallengeStarted() &&
               !Instance()->CurrentChallengeEnded();
    };

    RewardFeatures& rewards = *rewardFeatures;
    // Returns the new total, not what was added: 5 ribbons on top of 20 give 25.
    rewards.addRibbons = [](int amount) {
        if (InstanceIsNull()) return 0;
        Instance()->ribbonAmount += amount;
        return Instance()->ribbonAmount.Value();
    };
    rewards.awardChallengeItems = [](int amount) {
        if (InstanceIsNull()) return;
        Instance()->AwardChallengeItems(amount);
        // Sent after the award, so the reported amount is the count as it then stands, not the
        // number just added.
        CVAnalytics::ReportRuredEvent("challenge_item_acquired",
                                      {{"type", "ChallengeItem"}, {"amount", Instance()->GetChallengeItemCount()}});
    };
    rewards.challengeItemPicture = [] {
        return InstanceIsNull() ? SpriteWrapper() : Instance()->GetParameterWrapperForChallengeItem({});
    };
    rewards.countWeeklyCat = [] {
        // The caller gets the count before this cat: with 4 stored, 5 is saved and 4 returned.
        const int before = Instance()->CurrentRuredCount();
        Instance()->SetCurrentRuredCount(before + 1);
        return before;
    };
}

}  // namespace game
