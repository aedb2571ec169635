/*
 * Shows a closed present, opens it on a tap and hands over its contents when they are claimed. The
 * three Configure methods all lead to Present, which copies the box, draws the hat, packs coins,
 * gems and treats as rewards and shows the panel. FillItems later displays those same rewards, and
 * DetermineGiftBoxRewards applies them, so that what is seen and what is given agree. The panel is
 * used again for the next present, so OnShow and OnHide reset what the last one left.
 */
#include "game/events/gifts/GiftBoxRevealPanel.h"

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/interface/Image.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/CVExtensions.h"
#include "game/catcare/treats/TreatReward.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/HatManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/ChestReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/events/gifts/GiftBoxCell.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(GiftBoxRevealPanel)

GiftBoxRevealPanel* GiftBoxRevealPanel::Find() {
    return PanelManager::Find<GiftBoxRevealPanel>();
}

// --- What is shown

void GiftBoxRevealPanel::ConfigureWithGiftBoxType(const RuredAdventuresGiftBox* box, GiftBoxType type,
                                                  OnGiftClaimedDelegate whenClaimed) {
    // The outer check is for a function that was never set, as calling an empty std::function
    // throws. A box from it replaces the caller's, but the type, and with it the picture, stays
    // the one that was passed.
    const RuredAdventuresGiftBox* consolation = *boxWithoutParticipation ? (*boxWithoutParticipation)() : nullptr;
    Present(consolation ? consolation : box, type, std::move(whenClaimed));
}

void GiftBoxRevealPanel::ConfigureForAd(const RuredAdventuresGiftBox* box, GiftBoxType type,
                                        OnGiftClaimedDelegate whenClaimed) {
    Present(box, type, std::move(whenClaimed));
    // Must follow Present, which fills the packed list. Ribbons, hat and chest aren't in that
    // list, so they don't enter the ledger.
    if (PendingManager* ledger = PendingManager::Instance())
        for (const auto& reward : packed) ledger->AddPendingItem(*reward, PendingManager::PendingType::PassiveReward);
}

void GiftBoxRevealPanel::ConfigureWithFacebookFirstLoginGiftbox(const RuredAdventuresGiftBox* box, GiftBoxType type,
                                                                OnGiftClaimedDelegate whenClaimed) {
    // Stays set until PlayGiftBoxOpen uses it up, so the sparks belong to this one opening.
    doCoinExplosion = true;
    Present(box, type, std::move(whenClaimed));
}

void GiftBoxRevealPanel::Present(const RuredAdventuresGiftBox* box, GiftBoxType type,
                                 OnGiftClaimedDelegate whenClaimed) {
    // A copy, because the caller's box may be gone by the time the player taps. Without a box the
    // panel still appears, but it has nothing to show or give.
    giftBox = box ? std::optional(*box) : std::nullopt;
    giftBoxType = type;
    onGiftClaimed = std::move(whenClaimed);
    const HatManager* hats = HatManager::Instance();
    hat = giftBox && giftBox->HasHats() && hats ? hats->GetRandomHat() : nullptr;
    Pack();
    Show();
}

// Starts from an empty list, or the rewards of the last present would be given again. The order
// here is also the order of the cells.
void GiftBoxRevealPanel::Pack() {
    const std::string source = "GiftBoxReveal";
    packed.clear();
    if (!giftBox) return;
    if (const int coins = giftBox->Coins(); coins > 0)
        Pack(std::make_unique<CoinReward>(PlayerReward{Kind::Coins, coins, source}), "Coins");
    if (const int gems = giftBox->Gems(); gems > 0)
        Pack(std::make_unique<GemReward>(PlayerReward{Kind::Gems, gems, source}), "Gems");
    PackTreats();
}

void GiftBoxRevealPanel::PackTreats() {
    const std::vector<TreatItem>& kinds = TreatsManager::Treats();
    // Each kind gets the same whole number. With 4 kinds, 12 treats make 3 of each; 3 treats make
    // 0, and then none are packed.
    const int each = giftBox->Treats() / static_cast<int>(kinds.size());
    if (each <= 0) return;
    for (const TreatItem& kind : kinds)
        Pack(std::make_unique<TreatReward>(PlayerReward{Kind::Treat, each, ""}, kind.TreatId()), kind.TreatId());
}

// Takes over the reward. The pending info is set here, before ConfigureForAd passes the reward to
// the ledger.
void GiftBoxRevealPanel::Pack(std::unique_ptr<BaseReward> reward, const std::string& identifier) {
    reward->SetPendingRewardInfo(identifier, reward->GetReward().amount);
    packed.push_back(std::move(reward));
}

void GiftBoxRevealPanel::OnShow() {
    // Without this, a panel that was claimed once would ignore every later claim.
    isClaimed = false;
    const auto type = static_cast<size_t>(giftBoxType);
    // The type is the index: Large 0, Medium 1, Small 2, Participation 3. Both lists need a
    // picture for each, since at() throws beyond the end.
    presentImage->Show(presentSprites.at(type));
    openImage->Show(openSprites.at(type));
}

void GiftBoxRevealPanel::OnGiftTapped() {
    Object().Get<Animator>()->SetTrigger("Open");
    rewardsContainer->SetActive(true);
    FillItems();
}

void GiftBoxRevealPanel::FillItems() {
    // Old cells go first, so a second tap doesn't show everything twice.
    CVExtensions::ClearChildren(*rewardsContainer);
    if (!giftBox) return;
    const auto add = [&](const BaseReward& reward) {
        Templates::Make<GiftBoxCell>(rewardsCellPrefab, rewardsContainer.Get()).Configure(reward);
    };
    const RuredAdventuresGiftBox& box = *giftBox;
    // This reward is only for display; the ribbons themselves are given through rewardFeatures
    // when the player claims. The same holds for the chest and hat cells below, whose rewards are
    // made anew for giving.
    if (box.Ribbons() > 0) add(RibbonReward({Kind::Ribbon, box.Ribbons(), ""}, box.Ribbons()));
    for (const auto& reward : packed) add(*reward);
    if (const auto chest = box.GetChestType()) add(ChestReward({Kind::Chest, 1, ""}, *chest, true));
    if (hat) add(HatReward({Kind::Hat, 1, ""}, hat, true));
}

// --- What it gives

void GiftBoxRevealPanel::OnGiftClaimed() {
    // A second press before the panel is gone does nothing, so the contents are given once.
    if (std::exchange(isClaimed, true)) return;
    DetermineGiftBoxRewards();
    onGiftClaimed.RunOnce();
    // Comes after the rewards, so the call with 0 adds no ribbons and its result is taken when
    // those of this present are already in. Where no ribbon feature is set, 0 is reported.
    CVAnalytics::ReportRuredEvent("leaderboard_giftbox_reward",
                                  {{"giftBoxType", std::string(EnumName(giftBoxType))},
                                   {"ribbonAmount", rewardFeatures->addRibbons ? rewardFeatures->addRibbons(0) : 0}});
    Hide();
}

void GiftBoxRevealPanel::DetermineGiftBoxRewards() {
    if (!giftBox) return;
    if (rewardFeatures->addRibbons) rewardFeatures->addRibbons(giftBox->Ribbons());
    // For coins and gems, naming BaseReward in the call skips any override in the reward's own
    // class; the amounts are then added from the box. Treats go through the normal virtual call
    // and aren't added again.
    const auto isMoney = [](Kind kind) { return kind == Kind::Coins || kind == Kind::Gems; };
    // Money comes right below, since reports name this present. What was noted for a video leaves the ledger here.
    for (const auto& reward : packed)
        isMoney(reward->GetRewardType()) ? reward->BaseReward::ApplyReward() : reward->ApplyReward();
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    const std::string source = "GiftBoxReveal";
    purse.AddCoins(giftBox->Coins(), PlayerCurrency::CurrencyTypes::Soft, source);
    purse.AddGems(giftBox->Gems(), PlayerCurrency::CurrencyTypes::Soft, source);
    // Uses the hat that Present drew. Drawing again here could give another one than the cell
    // showed.
    if (hat) HatReward({Kind::Hat, 1, ""}, hat, true).ApplyReward();
    if (const auto chest = giftBox->GetChestType()) ChestReward({Kind::Chest, 1, ""}, *chest, true).ApplyReward();
}

// Leaves the container empty and hidden, so the next present starts closed.
void GiftBoxRevealPanel::OnHide() {
    CVExtensions::ClearChildren(*rewardsContainer);
    rewardsContainer->SetActive(false);
}

// --- Steps of its animation

void GiftBoxRevealPanel::PlayGiftBoxRattle() {
    CVAudioManager::Play("ChestRattle", "Sounds");
}

void GiftBoxRevealPanel::PlayGiftBoxOpen() {
    constexpr int coins = 60;
    CVAudioManager::Play("ChestOpen", "Sounds");
    // Reading the flag also clears it, so the next present opens without the burst unless it asks
    // for one.
    if (!std::exchange(doCoinExplosion, false)) return;
    coinExplosion->Burst({0, 0}, coins);
    CVAudioManager::Play("Facebook Coinsplosion", "Sounds");
}

void GiftBoxRevealPanel::PlayGiftBoxRewards() {
    CVAudioManager::Play("CardsToStorage", "Sounds");
}

}  // namespace game
