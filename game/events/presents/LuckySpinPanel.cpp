/*
 * Takes a turn of the wheel from payment to prize and back to a fresh wheel. OnSpin pays, Spin
 * counts the turn, starts the wheel and notes the prize at once, and OnStopped only shows what is
 * already settled. OnCollectRewards hands it out and starts GetReady, which lays out new fields
 * or, in the introduction, hides the panel. spinState ties this together: a turn begins only in
 * Ready, and OnCovered acts only while a prize with a screen of its own is being collected.
 */
#include "game/events/presents/LuckySpinPanel.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/device/Notifications.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/CVExtensions.h"
#include "game/app/util/General.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/LuckySpinPrize.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/events/presents/LuckySpinManager.h"
#include "game/events/presents/LuckySpinSegment.h"
#include "game/house/DataController.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(LuckySpinPanel)

namespace {

// Initialised while the program starts, for the sake of the joining itself. Nothing reads the
// value, hence the attribute.
[[maybe_unused]] const bool wheelReminds =
    StepList<ReminderOf>::Join(ReminderOf::LuckySpin, LuckySpinPanel::SetLuckySpinNotification);

std::string_view SoundOfPrize(Kind kind) {
    switch (kind) {
        case Kind::Cat:
            return "WheelWinsCat";
        case Kind::Furniture:
            return "WheelWinsFurniture";
        case Kind::Gems:
            return "WheelWinsGems";
        case Kind::Hardware:
            return "WheelWinsMaterials";
        case Kind::Treat:
            return "WheelWinsTreat";
        default:
            return "WheelWinsCoins";
    }
}

// Besides the state while collecting, this settles who ends the introduction: OnHide does so for
// the other kinds, while for these it is left to the prize's OnCompletion.
bool HasRevealOfItsOwn(const Gift& prize) {
    return prize.kind == Kind::Cat || prize.kind == Kind::Furniture;
}

}  // namespace

// --- The next turn

int LuckySpinPanel::PriceOfTurn() const {
    const LuckySpinManager* manager = LuckySpinManager::Instance();
    // SpinCount holds the turns already made, so the price must be asked before CountSpin is
    // called for the new one.
    return IsForced() || !manager ? 0 : PlayerDataManager::Instance().luckySpin.GetGemCost(manager->SpinCount);
}

int LuckySpinPanel::GemCost() const {
    return adWatchFreeSpin ? 0 : PriceOfTurn();
}

bool LuckySpinPanel::CanOfferAd() const {
    // Exactly one turn made means that the second is next. An advert already watched but not yet
    // used up rules out another.
    return LuckySpinManager::Instance()->SpinCount == 1 && !IsForced() && !adWatchFreeSpin;
}

void LuckySpinPanel::SetSpinState(SpinStates to) {
    spinState = to;
    stage->SetBool("Spinning", to == SpinStates::Spinning);
    CVLog::Log("SPIN STATE SET TO: " + std::string(EnumName(to)), "green");
}

void LuckySpinPanel::OnFrame() {
    LookForAdvert();
    LookForNewDay();
}

void LuckySpinPanel::LookForNewDay() {
    LuckySpinManager& manager = *LuckySpinManager::Instance();
    // Asked in every frame and state, but the display follows only in Ready. A cycle that ends
    // during a turn is noticed afterwards, when turnsShown and SpinCount still differ.
    manager.CheckForFreeSpin();
    if (spinState != SpinStates::Ready || turnsShown == manager.SpinCount) return;
    UpdateSpinDetails();
    ShowAdOffer(CanOfferAd());
    spinButton->SetInteractable(true);
}

void LuckySpinPanel::UpdateSpinDetails() {
    turnsShown = LuckySpinManager::Instance()->SpinCount;
    const int cost = GemCost();
    const std::string spin = Translation::Get("Panels/LuckySpinPanel/Spin");
    // At a cost of 5 the label reads as the translated word, the gem and 5; at 0 the word stands
    // alone, and the tag and the pulsing show that it is free.
    spinLabel->SetText(cost > 0 ? Format("{0} <sprite name=\"Gem\"> {1}", spin, cost) : spin);
    freeTag->SetActive(cost == 0);
    spinButton->SetPulsing(cost == 0);
}

void LuckySpinPanel::ShowAdOffer(bool show) {
    // Holds the wish to offer an advert apart from whether one is ready. OnFrame keeps comparing
    // the two, so the button can appear later without another call.
    offersAd = show;
    if (show && !Ask(hudFeatures->advertReady, false)) CVLog::Log("Ad not available for Lucky Spin. Check back later");
    LookForAdvert();
}

// It may become ready later.
void LuckySpinPanel::LookForAdvert() {
    watchVideoButton->Object().SetActive(offersAd && Ask(hudFeatures->advertReady, false));
}

void LuckySpinPanel::OnWatchAdvert() {
    Do(hudFeatures->showAdvert, {this, [this] {
                                     ShowAdOffer(false);
                                     // Must be set before the details are updated, as GemCost
                                     // reads it to show the turn as free.
                                     adWatchFreeSpin = true;
                                     UpdateSpinDetails();
                                 }});
}

// --- Coming and going

void LuckySpinPanel::SetLuckySpinNotification() {
    LuckySpinManager* wheel = LuckySpinManager::Instance();
    if (!Notifications::IsActive() || !wheel) return;
    // The old reminder goes first, so that none is left over when the method returns below without
    // setting a new one.
    Notifications::CancelNotification(NotificationID::LuckySpinReady);
    // Before the first turn, one is free anyway.
    if (!wheel->LastSpinDate.HasBegun()) return;
    Notifications::Remind(NotificationID::LuckySpinReady, wheel->LastSpinDate.Ends().ToLocal());
}

void LuckySpinPanel::ShowWithFtuDelegate(Action<> completion) {
    ftuCompletionDelegate = std::move(completion);
    closeButton->SetInteractable(false);
    if (!isBeingPresented) return Show();
    // The wheel of the turn before is still there.
    comesAgain = true;
    Hide();
}

void LuckySpinPanel::OnCreated() {
    PanelManager::Instance()->onPanelShown.Add(this, [this](Panel&) {
        // Another panel was shown while this one is inactive, so it has been covered.
        if (!Object().ActiveSelf()) OnCovered();
    });
}

void LuckySpinPanel::OnShow() {
    // Whoever opens it may turn once more when the day's turns are used up, at the last price.
    constexpr int mostSpins = 12;
    // Comes before BeginAnew, which takes the price, the offer of an advert and the state of the
    // button from SpinCount.
    LuckySpinManager::Instance()->CheckForFreeSpin();
    DataController::Instance()->luckySpinLastCheckDate.Begin();
    BeginAnew(mostSpins);
}

void LuckySpinPanel::BeginAnew(int mostSpins) {
    collectedReward.reset();
    SetSpinState(SpinStates::Ready);
    ShowRewards(false);
    // With a limit of 12, the button works at a count of 11 and is blocked at 12.
    spinButton->SetInteractable(LuckySpinManager::Instance()->SpinCount < mostSpins);
    UpdateSpinDetails();
    PopulateRewards();
    ShowAdOffer(CanOfferAd());
}

void LuckySpinPanel::OnCovered() {
    if (spinState != SpinStates::CollectingRewardWithPanels) return;
    Afterimages::OpenAgain(*this);
    // That one only comes back to go.
    if (IsForced()) return ShowRewards(false);
    // GetReady waits for the panel to be active again. Left running, it would lay out a second
    // wheel over the one made here. In the introduction it goes on, since it is what hides the
    // panel.
    gettingReady.Stop();
    BeginAnew(PlayerDataManager::Instance().luckySpin.maxSpinCount);
    closeButton->SetInteractable(true);
}

void LuckySpinPanel::OnHide() {
    gettingReady.Stop();
    CVExtensions::ClearChildren(*segments);
    if (std::exchange(comesAgain, false)) return Show();
    ForcedFtuReward = ForcedFtuRewardWin = false;
    closeButton->SetInteractable(true);
    // Without a prize the delegate isn't run, so closing the panel before a turn doesn't count as
    // having seen to it. RunOnce keeps it from running again when the prize reports its completion
    // as well.
    if (collectedReward && !HasRevealOfItsOwn(*collectedReward)) EndFtu();
    SetLuckySpinNotification();
}

void LuckySpinPanel::PopulateRewards() {
    CVExtensions::ClearChildren(*segments);
    LuckySpinManager& manager = *LuckySpinManager::Instance();
    manager.GenerateRewardTypes();
    float turn = 0;
    for (const Gift& reward : manager.Rewards()) {
        auto& segment = Templates::Make<LuckySpinSegment>(segmentPrefab, segments.Get());
        // Negative angles go clockwise, in the order in which the manager counts the fields. Eight
        // fields lie at 0, 45, 90 degrees and so on; with seven, each step is 51 and 3 degrees
        // remain after the last.
        segment.Object().SetLocalRotation(FromEuler({0, 0, -turn}));
        segment.Configure(reward);
        turn += static_cast<float>(manager.AnglePerItem());
    }
}

void LuckySpinPanel::ShowRewards(bool show) {
    Group& all = *rewardsPanel->Get<Group>();
    // LetRewardsFade leaves the group transparent and untouchable, perhaps with its fade still
    // under way. All of that is undone here before the group is shown again.
    Tweens::Stop(all);
    all.SetOpacity(1);
    all.SetTouchable(true);
    rewardsPanel->SetActive(show);
    ShowAsWon(show);
}

void LuckySpinPanel::ShowAsWon(bool won) {
    stage->SetBool("Won", won);
    spinButton->Object().SetActive(!won);
}

void LuckySpinPanel::LetRewardsFade() {
    constexpr float seconds = 0.3f;
    ShowAsWon(false);
    Group& all = *rewardsPanel->Get<Group>();
    // Blocks the collect button at once, though the group stays active until the fade is over.
    all.SetTouchable(false);
    FadeTo(all, 0, seconds).InRealTime().Then({this, [this] { rewardsPanel->SetActive(false); }});
    // It wasn't below, as the button for a turn is.
    Group& advert = *watchVideoButton->Object().Get<Group>();
    advert.SetOpacity(0);
    FadeTo(advert, 1, seconds).InRealTime();
}

// --- A turn

void LuckySpinPanel::OnSpin() {
    // The button may be tapped again before it is blocked; the state keeps a second tap from
    // paying for another turn.
    if (spinState != SpinStates::Ready) return;
    const int cost = GemCost();
    // A free one is reported, too, but makes no sound of paying.
    if (cost == 0)
        CVAnalytics::ReportRuredEvent("currency_spent", {{"currency_name", "gems"},
                                                         {"amount_spent", cost},
                                                         {"item_purchased_name", ""},
                                                         {"item_purchased_category", "luckySpin"}});
    else if (!PlayerCurrency::Instance()->SpendGems(cost, "", "luckySpin"))
        return OnCannotAfford(ShopItemCost::CostTypes::Gem);
    ShowAdOffer(false);
    Spin();
}

void LuckySpinPanel::Spin() {
    // What an advert has paid for isn't used up by a turn that is free anyway, as the first one of the next day.
    if (PriceOfTurn() > 0) adWatchFreeSpin = false;
    spinButton->SetPulsing(false);
    spinButton->SetInteractable(false);
    closeButton->SetInteractable(false);
    SetSpinState(SpinStates::Spinning);
    LuckySpinManager& manager = *LuckySpinManager::Instance();
    manager.CountSpin();
    wheel->SpinWheel(GetForcedPosition(), {this, &LuckySpinPanel::OnStopped});
    // The wheel has its result as soon as it starts, so the prize is in the ledger before the
    // player sees it. A position beside the wheel gives no prize, and OnStopped then goes straight
    // on to a new wheel.
    if (const Gift* prize = manager.GetReward(wheel->ItemNumber())) NotePrize(*prize);
}

int LuckySpinPanel::GetForcedPosition() const {
    const LuckySpinManager& manager = *LuckySpinManager::Instance();
    // Stopping beside the cat goes first if both flags are set. The -1 of an ordinary turn is also
    // what the manager returns when it finds no fitting field.
    if (ForcedFtuReward) return manager.GetPositionCloseToReward(Kind::Cat);
    return ForcedFtuRewardWin ? manager.GetPositionForRewardType(Kind::Cat) : -1;
}

void LuckySpinPanel::NotePrize(const Gift& prize) {
    collectedReward = prize;
    baseCollectedReward = prize.MakeReward("LuckySpin");
    if (!baseCollectedReward) return CVLog::Log("Unable to generate base reward");
    if (PendingManager* ledger = PendingManager::Instance())
        ledger->AddPendingItem(*baseCollectedReward, PendingManager::PendingType::LuckySpin);
    // Only this type carries the flags of the introduction and reports when its own screens are
    // done.
    if (auto* revealed = dynamic_cast<LuckySpinPrize*>(baseCollectedReward.get())) {
        revealed->ForcedLuckySpinFtu = ForcedFtuReward;
        revealed->ForcedLuckySpinFtuWin = ForcedFtuRewardWin;
        revealed->OnCompletion.Add(this, &LuckySpinPanel::EndFtu);
    }
}

void LuckySpinPanel::OnStopped(int) {
    // There is nothing to collect, so the prize isn't shown. The state stays Spinning until
    // GetReady sets it to Ready.
    if (!baseCollectedReward) {
        gettingReady = PanelManager::Instance()->StartTask(GetReady(this));
        return;
    }
    rewardItem->SetSprite(collectedReward->Picture());
    rewardAmount->SetText(LuckySpinSegment::GetItemAmount(*collectedReward));
    CVAudioManager::Play("WheelShows", "Sounds");
    collectRewardButton->SetInteractable(true);
    collectRewardButton->SetPulsing(true);
    ShowRewards(true);
}

void LuckySpinPanel::OnCollectRewards() {
    if (!baseCollectedReward || !collectRewardButton->Interactable()) return;
    collectRewardButton->SetInteractable(false);
    // Set before the prize is applied, because applying it may open a panel, and OnCovered looks
    // at this state.
    SetSpinState(HasRevealOfItsOwn(*collectedReward) ? SpinStates::CollectingRewardWithPanels
                                                     : SpinStates::CollectingRewardSimple);
    CVAudioManager::Play(SoundOfPrize(collectedReward->kind), "Sounds");
    // Those of the house lie behind this.
    SwapPurses();
    // Empties the member before the prize is applied, so that another call finds nothing to
    // collect. The reward itself lives until this statement ends.
    std::exchange(baseCollectedReward, nullptr)->ApplyWithParticles(Vector3(Utils::General::ScreenCenter(), 0));
    SwapPurses();
    gettingReady = PanelManager::Instance()->StartTask(GetReady(this));
}

void LuckySpinPanel::SwapPurses() {
    if (ParticleStorms* storms = ParticleStorms::Instance()) storms->SwapPurses(coinPurse, gemPurse);
}

bool LuckySpinPanel::FillsPurse() const {
    const ParticleStorms* storms = ParticleStorms::Instance();
    return storms && (storms->FlyTo(coinPurse.Get()) || storms->FlyTo(gemPurse.Get()));
}

// Static, with a Ref, because the panel may be destroyed during any wait; it is tested again
// before each further use.
Task LuckySpinPanel::GetReady(Ref<LuckySpinPanel> panel) {
    constexpr float pause = 0.5f;
    co_await RealSeconds(pause);
    // A prize with its own screen may cover the panel for any length of time.
    co_await Until([panel] { return !panel || panel->Object().ActiveInHierarchy(); });
    if (!panel) co_return;
    if (panel->IsForced()) {
        // The purses go with this screen, as what was won does.
        co_await Until([panel] { return !panel || !panel->FillsPurse(); });
        if (!panel) co_return;
        panel->SetSpinState(SpinStates::Ready);
        panel->Hide();
        co_return;
    }
    // Laid out while the prize still stands in front, so that the fade uncovers a finished wheel.
    panel->PopulateRewards();
    panel->ShowAdOffer(panel->CanOfferAd());
    panel->LetRewardsFade();
    panel->closeButton->SetInteractable(true);
    panel->UpdateSpinDetails();
    co_await RealSeconds(pause);
    if (!panel) co_return;
    // Read only after the pause, as a new cycle may have begun meanwhile. Ready comes last, since
    // it is what lets OnSpin through.
    const int spins = LuckySpinManager::Instance()->SpinCount;
    panel->spinButton->SetInteractable(spins < PlayerDataManager::Instance().luckySpin.maxSpinCount);
    panel->SetSpinState(SpinStates::Ready);
}

}  // namespace game
