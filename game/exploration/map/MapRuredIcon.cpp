/*
 * Shows one cat's trip and can end it early for gems or an advert. SetIcon stores the cat, and
 * OnFrame then refreshes time, price and advert button from its record while the cat is exploring.
 * Both ways home pass through SendRuredHome, which brings the time of return forward, saves it and
 * has the ExplorationManager collect those who are due. The paid steps run under that manager with
 * their own copy of the cat, so they can outlive the icon. SetIconAsCounter uses the same picture
 * to stand for a group instead.
 */
#include "game/exploration/map/MapRuredIcon.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/trips/ReturningCatsCell.h"
#include "game/house/DataController.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapRuredIcon)

namespace {

void TellThatItIsStillAway(const std::string& error) {
    Log::Error("[MapRuredIcon] OnWatch(): Ad failed: " + error);
    MessagePanel::ShowMessage(MessagePanel::MessageType::Generic,
                              {Translation::Get("Panels/MapPanel/MapRuredIcon/AdWatchIncomplete")});
}

}  // namespace

void MapRuredIcon::SetIcon(const CatRecord& kitty) {
    rured = kitty;
    ruredImage->SetSprite(GetParameterWrapper(kitty, asThumbnail, SpriteManager::TransparentSprite()));
    UpdateExplorationProgress();
    RushGemDisplay();
    CheckAdAvailability();
    CheckForQuest();
}

void MapRuredIcon::SetIconAsCounter(const std::vector<CatRecord>& kitties) {
    const CatRecord first = kitties.empty() ? nullptr : kitties.front();
    if (first && first != rured)
        ruredImage->SetSprite(GetParameterWrapper(first, asThumbnail, SpriteManager::TransparentSprite()));
    if (!first) ruredImage->SetSpriteAsTransparent();
    rured = first;
    Object().SetActive(first != nullptr);
    if (!countText) return;
    countText->SetText(std::to_string(kitties.size()));
    // The number stays hidden for a single cat: three cats show a 3, one shows no number.
    countText->Object().SetActive(kitties.size() > 1);
}

void MapRuredIcon::OnFrame() {
    // On a card that closes, it stays until that has gone, as it was.
    if (!rured || !rured->exploring) return;
    UpdateExplorationProgress();
    if (!rured) return;  // it came home
    RushGemDisplay();
    CheckAdAvailability();
}

TimeSpan MapRuredIcon::TimeLeft() const {
    return rured->Trip().Left();
}

void MapRuredIcon::UpdateExplorationProgress() {
    const Waiting trip = rured->Trip();
    // When the time is up, timer and slider are left alone, since the icon may lose its cat during
    // this call.
    if (trip.IsOver()) return ExplorationManager::Instance()->ReturnExploringKittiesToHouse(false);
    if (timer) timer->SetText(Utils::Date::TimeFormat(trip.Left()));
    // Runs from full to empty: a quarter of the way through the trip it stands at 0.75.
    if (progressSlider) progressSlider->SetValue(1 - trip.Progress());
}

void MapRuredIcon::RushGemDisplay() {
    if (!rushButton) return;
    // Kept for OnRush, so that the price charged is the one last shown.
    rushGemRequirement = ReturningCatsCell::RushCostOf({rured});
    gemCost->SetText(std::to_string(rushGemRequirement));
}

// --- Coming home

// What is paid must be done, whatever happens to this icon. So it belongs to the manager of the explorers.
void MapRuredIcon::OnRush() {
    if (rured) ExplorationManager::Instance()->StartTask(Rush(rured, rushGemRequirement));
}

// Cat and price come by value: the coroutine goes on after OnRush has returned, and perhaps after
// the icon is gone.
Task MapRuredIcon::Rush(CatRecord kitty, int price) {
    co_await EndOfFrame();
    if (!kitty->exploring) co_return;  // it came home by itself
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    // Asked after the wait and before anything is spent, so that a refusal leaves both purse and
    // trip untouched.
    if (!purse.CanSpendGems(price)) {
        OnCannotAfford(ShopItemCost::CostTypes::Gem);
        co_return;
    }
    purse.SpendGems(price, {}, "hurryExploringRured");
    // The start of the trip lies in the past, so SendRuredHome takes the present moment instead.
    SendRuredHome(kitty, kitty->explorationStart);
    if (MapManager* map = MapManager::Instance()) map->CatWasBroughtHome();
}

void MapRuredIcon::SendRuredHome(const CatRecord& kitty, DateTime returns) {
    kitty->explorationReturn = std::max(returns, Time::UtcNow());  // the trip ends now, and didn't long ago
    PlayerKitties::Instance()->SaveCats();
    ExplorationManager::Instance()->ReturnExploringKittiesToHouse(false);
}

// --- Adverts

void MapRuredIcon::CheckAdAvailability() {
    // Compared with the time left, not with the whole trip: one of three hours offers the advert
    // in its last half hour.
    constexpr double longestTrip = 30;  // minutes
    if (!watchButton) return;
    const MapManager* map = MapManager::Instance();
    const bool isTime = DataController::Instance()->lastWatchAdMapDate.IsOver();
    const bool shows = hudFeatures->showAdvert && storyQuestions->allTutorialGroupsCompleted() &&
                       !(map && map->LockWatchAd) && isTime && TimeLeft().TotalMinutes() <= longestTrip;
    watchButton->Object().SetActive(shows);
    if (shows) watchButton->SetInteractable(Ask(hudFeatures->advertReady, false));
}

void MapRuredIcon::OnWatch() {
    constexpr int minutesSaved = 30;
    if (!rured) return;
    const Action<> bringHome(ExplorationManager::Instance(), [kitty = rured] {
        // The pause until the next advert begins here, so a failed one, which goes to
        // TellThatItIsStillAway, doesn't start it.
        DataController::Instance()->lastWatchAdMapDate.Begin();
        // With 12 minutes left this gives 18 minutes ago, which SendRuredHome raises to now. With
        // 45 left, 15 would remain.
        SendRuredHome(kitty, DateTime(kitty->explorationReturn) - TimeSpan::FromMinutes(minutesSaved));
    });
    CVAdManager::ShowAd(Utils::AdPlacementIds::Default, bringHome, TellThatItIsStillAway);
}

// --- Quests

void MapRuredIcon::CheckForQuest() {
    questCharacter = mapFeatures->whoSent ? mapFeatures->whoSent(*rured) : nullptr;
    // The sender is noted even for an icon without story marks, since OnQuestPressed needs nothing
    // else.
    if (!storyIcon) return;
    for (SceneObject* mark : {storyIcon.Get(), storyFrame.Get()}) mark->SetActive(questCharacter != nullptr);
    if (questCharacter) storyCharacter->SetSprite(questCharacter->GetSpriteResourcePath(asThumbnail));
}

void MapRuredIcon::OnQuestPressed() {
    if (questCharacter) TellWhoSent(*rured, *questCharacter);
}

void MapRuredIcon::TellWhoSent(const CustomRuredAttributes& cat, const CharacterItem& who) {
    const std::string term = "Panels/MapPanel/MapRuredIcon/CharacterOnAQuest/";
    CharacterMessagePanel::ShowMessage(SpriteWrapper(who.GetSpriteResourcePath(inFull)),
                                       Translation::Get(term + "Title"),
                                       Format(Translation::Get(term + "Description"), cat.Name(), who.Name()),
                                       Translation::Get("Panels/Common/Term/Okay"));
}

// --- The hand of the introduction

void MapRuredIcon::PulseRush(bool pulse) {
    if (!rushButton) return;
    rushButton->SetPulsing(pulse);
    if (!pulse) return;
    showHandTarget = rushButton->Object().Get<Box>();
    ShowHand();
}

void MapRuredIcon::ShowHand() {
    // An icon that isn't visible yet keeps its target, and OnEnabled tries again. Once the hand is
    // shown the target is cleared, so that later enabling doesn't bring it back.
    if (!showHandTarget || !Object().ActiveInHierarchy()) return;
    tutorialHand.TapOn(*showHandTarget);
    showHandTarget = nullptr;
}

}  // namespace game
