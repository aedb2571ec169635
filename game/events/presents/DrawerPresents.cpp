/*
 * Runs the presents in the drawer: the turn of the wheel, the reward for an advert, the shop tab
 * and the social pages. OnFrame blinks the lights, follows the drawer and lets Refresh set locks,
 * buttons and bubble from the story, the wheel and the wait since the last advert. The kind of
 * reward is drawn into isGems before the advert is watched, so that the bubble, the gift box and
 * OnFreeCurrency agree on it. OnEnabled and the advert's callback draw it anew.
 */
#include "game/events/presents/DrawerPresents.h"

#include "engine/content/ContentValue.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/interface/Box.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "game/app/attention/Occupation.h"
#include "game/app/device/OpenAppOrPage.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/gifts/Ads.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/events/presents/LuckySpinManager.h"
#include "game/events/presents/LuckySpinPanel.h"
#include "game/house/DataController.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DrawerPresents)

// A page of the game on a social network.
struct SocialMediaItem {
    std::string appLink, webLink;  // the same page in the network's app, and on the web
};
BOOST_DESCRIBE_STRUCT(SocialMediaItem, (), (appLink, webLink))

namespace {

const ContentValue<std::map<std::string, SocialMediaItem>> socialPages("catalogue/social-pages");

const PlayerDataAds& AdTuning() {
    return PlayerDataManager::Instance().ads;
}

bool IsWheelKnownAtThisLevel() {
    return PlayerLevel::Now() >= PlayerDataManager::Instance().ftu.levelToShowLuckySpinStoryMoment;
}

}  // namespace

void DrawerPresents::OnEnabled() {
    SetWatchAdRewards();
    speechBubble->SetActive(false);
    // A drawer that is already open then counts as newly opened on the next frame, so the bubble
    // comes after the usual short wait.
    drawerIsOpen = false;
    slidesFor = 0;
}

void DrawerPresents::OnFrame() {
    Blink();
    FollowDrawer();
    if (refresh.IsOver(Time::Delta())) Refresh();
}

void DrawerPresents::FollowDrawer() {
    // This component has to sit below a SlidingDrawer in the scene, which is asked on each frame.
    const bool isOpen = Object().GetInParents<SlidingDrawer>()->IsSlideOpen();
    // exchange stores the new state and returns the old one, so a change of the drawer starts the
    // 0.2 seconds, and another change starts them afresh. Until they have run out Refresh leaves
    // the bubble as it is; the Refresh at their end shows or hides it.
    if (std::exchange(drawerIsOpen, isOpen) != isOpen) {
        slidesFor = 0.2f;
    } else if (slidesFor > 0) {
        slidesFor -= Time::RealDelta();
        if (slidesFor <= 0) Refresh();
    }
}

void DrawerPresents::Refresh() {
    // While the drawer is new to the player, the stray alone is enough.
    const bool isSeen = storyQuestions->isFreePlayMomentOrCompletedFTU();
    // Touchable remembers the last answer, so the group is written to just when the answer
    // changes.
    if (auto* all = Object().Get<Group>(); all->Touchable() != isSeen) {
        all->SetOpacity(isSeen ? 1 : 0);
        all->SetTouchable(isSeen);
    }

    const LuckySpinManager* wheel = LuckySpinManager::Instance();
    luckySpinButton->SetInteractable(wheel && wheel->LuckySpinAvailability() && !Occupation::NeedsHouse());
    // The lock asks for less than the button does: with the turns of a cycle used up the lock is
    // gone, and yet the button can't be pressed.
    wheelLock->SetActive(!LuckySpinManager::IsUnlocked());
    advertLock->SetActive(!storyQuestions->allTutorialGroupsCompleted());
    const bool canWatch = CanWatchAdvert();
    // Once the wait is over it stays over, whatever the device's clock says later.
    if (canWatch) DataController::Instance()->lastWatchSlidingDrawerAdDate.Clear();
    watchAdButton->SetInteractable(canWatch);
    watchAdButton->SetPulsing(canWatch);
    if (slidesFor <= 0) speechBubble->SetActive(canWatch && drawerIsOpen);
}

// --- The wheel

void DrawerPresents::Blink() {
    lightTime += Time::RealDelta();
    // With the defaults a round lasts 1.5 seconds, dark for the first 0.5: at 3.2 seconds the
    // phase is 0.2 and the lights are off, at 3.7 it is 0.7 and they are on.
    const float phase = std::fmod(lightTime, lightOffDuration + lightOnDuration);
    lights->SetActive(phase >= lightOffDuration && CanHighlightSlidingDrawer());
}

bool DrawerPresents::CanHighlightSlidingDrawer() {
    const LuckySpinManager* wheel = LuckySpinManager::Instance();
    // SpinCount counts the turns already taken, so it is also the index of the next one's price.
    return wheel && IsWheelKnownAtThisLevel() &&
           PlayerDataManager::Instance().luckySpin.GetGemCost(wheel->SpinCount) == 0;
}

bool DrawerPresents::CanTriggerLuckySpinFTU() {
    const StoryQuestions& story = *storyQuestions;
    return !story.hasCompletedLuckySpin() && IsWheelKnownAtThisLevel() && story.hasCompletedMysteryIsland() &&
           story.hasCompletedHatsFtu();
}

void DrawerPresents::OnLuckySpin() {
    if (Occupation::NeedsHouse()) return;
    if (CanTriggerLuckySpinFTU())
        GiveStoryCue("LuckySpin");
    else
        PanelManager::Instance()->ShowPanel<LuckySpinPanel>();
    // Runs after the story cue as well as after the panel. A press that was turned away above
    // leaves the delegate waiting for a later one.
    ftuCompletionDelegate.RunOnce();
}

// --- A present for an advert

bool DrawerPresents::CanWatchAdvert() {
    return storyQuestions->allTutorialGroupsCompleted() && Ask(hudFeatures->advertReady, false) &&
           DataController::Instance()->lastWatchSlidingDrawerAdDate.IsOver();
}

void DrawerPresents::SetWatchAdRewards() {
    // coinsChance is in percent: at 70, a draw below 70 gives coins and one from 70 on gives gems.
    isGems = static_cast<float>(Random::Below(100)) >= AdTuning().coinsChance;
    speechText->SetText(Translation::Get("Panels/MainHudPanel/WatchAd/Free{0}/Text", {isGems ? "Gems" : "Coins"}));
    speechAmount->SetText(Format("{0:n0}", isGems ? AdTuning().gemsReward : AdTuning().coinsReward));
    speechIcon->Show(
        SpriteManager::GetPreloadedSprite(isGems ? "MainGem" : "MainCoin", SpriteManager::TransparentSprite()));
}

void DrawerPresents::OnWatchAdvert() {
    // Asked again, because the button shows the answer of the last Refresh, which may have changed
    // since.
    if (!CanWatchAdvert()) return;
    // The order matters: the box reads isGems, which SetWatchAdRewards draws anew for the next
    // advert. Drawn first, the box could hold something other than what the bubble promised.
    Do(hudFeatures->showAdvert, {this, [this] {
                                     ShowGiftBoxReveal();
                                     DataController::Instance()->lastWatchSlidingDrawerAdDate.Begin();
                                     SetWatchAdRewards();
                                 }});
}

void DrawerPresents::ShowGiftBoxReveal() const {
    const RuredAdventuresGiftBox box = Utils::Ads::GetGiftBox(isGems);
    if (GiftBoxRevealPanel* reveal = GiftBoxRevealPanel::Find())
        reveal->ConfigureForAd(&box, GiftBoxRevealPanel::GiftBoxType::Small);
}

// Pays by the isGems of the last draw and draws nothing itself, so it has to run before
// SetWatchAdRewards to match the bubble.
void DrawerPresents::OnFreeCurrency() {
    constexpr auto earned = PlayerCurrency::CurrencyTypes::Soft;
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    if (isGems)
        purse.AddGems(AdTuning().gemsReward, earned, "AdWatchFreeGems");
    else
        purse.AddCoins(AdTuning().coinsReward, earned, "AdWatchFreeCoins");
    ParticleStorms* storms = ParticleStorms::Instance();
    // The purse is filled by now. The storm is just for show, and the payment stands without it.
    if (!storms) return;
    const Vector2 place(watchAdButton->Object().Get<Box>()->Middle());
    isGems ? storms->SpawnGemStorm(place, ParticleStorms::smallCount)
           : storms->SpawnCoinStorm(place, ParticleStorms::smallCount);
}

// --- Ways out of the house

void DrawerPresents::OnSpecials() {
    constexpr int specials = 2;  // a tab of the shop
    Do(hudFeatures->showCurrencyShop, specials);
}

void DrawerPresents::OpenPage(const std::string& network) {
    const auto page = socialPages->find(network);
    // A network that the catalogue doesn't have opens nothing.
    if (page != socialPages->end()) OpenAppOrPage::Open(page->second.appLink, page->second.webLink);
}

}  // namespace game
