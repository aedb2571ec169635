/*
 * Shows the full presents of Christmas one at a time. ShowNext asks GiftBoxProgress which is due,
 * turns its tuning into rewards and gives them to a new panel with a callback. That callback marks
 * the present as given and calls ShowNext again, until none is due.
 */
#include "game/events/gifts/GiftBoxPresents.h"

#include "engine/content/ContentValue.h"
#include "engine/core/PerRun.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/economy/rewards/GemReward.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/gifts/GiftBoxProgress.h"
#include "game/events/gifts/GiftBoxRewardsPanel.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using Kind = PlayerReward::Reward;

namespace {

const engine::ContentValue<std::array<GiftBoxReward, 3>> presentsOfBar("tuning/gift-boxes");

// Keeps a second panel from opening while one is shown.
engine::PerRun<engine::Ref<GiftBoxRewardsPanel>> shownPresent;

// Who plays on may have met Snowy already.
const RuredItem* SnowyIfMissing() {
    const RuredItem* snowy = RuredManager::Find(PlayerKitties::SnowyIdentifier);
    return RuredItem::IsOwned(snowy) ? nullptr : snowy;
}

GiftBoxRewardsPanel::Rewards RewardsIn(const GiftBoxReward& present, const RuredItem* cat) {
    GiftBoxRewardsPanel::Rewards rewards;
    // After Christmas nobody takes its candy any more.
    const bool isOver = !SpecialEventManager::CanShowGiftBoxProgressBar();
    // After the end, candy is changed to coins and joins the present's own in one reward, so 100
    // coins and 10 candy become 100 plus the worth of the 10.
    const int coins = present.coins + (isOver ? CandyManager::ConvertCandyToCoins(present.candyCane) : 0);
    if (present.candyCane > 0 && !isOver) {
        auto candy = std::make_shared<CandyReward>(PlayerReward{Kind::Candy, present.candyCane, ""}, present.candyCane);
        candy->EventCategory = EventCategory::Christmas;
        rewards.push_back(std::move(candy));
    }
    if (coins > 0) rewards.push_back(std::make_shared<CoinReward>(PlayerReward{Kind::Coins, coins, ""}));
    if (present.gems > 0) rewards.push_back(std::make_shared<GemReward>(PlayerReward{Kind::Gems, present.gems, ""}));
    if (cat) rewards.push_back(std::make_shared<CatReward>(PlayerReward{Kind::Cat, 1, ""}, cat));
    return rewards;
}

}  // namespace

const GiftBoxReward& GiftBoxReward::For(GiftBoxData::Gift gift) {
    // The presents lie in the order of Gift. None has no entry, and at() throws for it.
    return presentsOfBar->at(static_cast<size_t>(gift));
}

bool GiftBoxPresents::ShowLeftOver() {
    // Loading also stores the bar. The validation after it returns at once without a stored one,
    // and would then not count the goods.
    GiftBoxProgress::LoadGiftBoxProgress();
    GiftBoxProgress::GiftBoxProgressValidation();
    return ShowNext();
}

bool GiftBoxPresents::ShowNext() {
    const auto gift = *shownPresent ? std::nullopt : GiftBoxProgress::PresentDue();
    GiftBoxRewardsPanel* panel = gift ? GiftBoxRewardsPanel::New() : nullptr;
    // Nothing was marked yet, so the present stays due for the next call.
    if (!panel) return false;
    *shownPresent = panel;
    const GiftBoxReward& present = GiftBoxReward::For(*gift);
    const RuredItem* cat = present.HasKitties() ? SnowyIfMissing() : nullptr;
    panel->Configure(*gift, RewardsIn(present, cat), [hasCat = cat != nullptr] {
        // Must come before ShowNext, or the same present would be due again.
        GiftBoxProgress::MarkAsGiven();
        if (hasCat)
            CVAnalytics::ReportRuredEvent("gift_box_progress_yeti_acquired",
                                          {{"type", "Cat"}, {"cat_name", "Yeti"}, {"source", "GiftBoxProgressBar"}});
        *shownPresent = nullptr;
        // Works only because shownPresent was cleared just before; otherwise it would return
        // without a panel.
        ShowNext();
    });
    PanelManager::Instance()->HidePanel("CandyStorePanel");
    return true;
}

}  // namespace game
