/*
 * Decides which controls over the house are seen and which can be touched. Calls such as
 * ShowButtons and HideButtons switch whole groups, while OnFrame and Refresh keep following what
 * the rest of the game answers through HudFeatures. Flags such as hidingButtons, hidePerminently
 * and showsVisitTimer carry a caller's wish over to those later refreshes. Being seen and being
 * touchable are kept apart: SetActive handles the first, Allow the second.
 */
#include "game/house/hud/HUDPanel.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/NumberText.h"
#include "game/app/attention/NeedsLight.h"
#include "game/app/util/Date.h"
#include "game/app/util/Feature.h"
#include "game/app/util/StepList.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/rewards/RewardAmount.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/Adverts.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/HudLevel.h"
#include "game/house/hud/InventoryButton.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ReturnToShelf.h"
#include "game/house/states/State.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(HUDPanel)

namespace {

// A part that isn't set is passed over, so callers needn't test for it.
void SetActive(const Ref<SceneObject>& object, bool to) {
    if (object) object->SetActive(to);
}
template <class T>
void SetActive(const Ref<T>& component, bool to) {
    // Switches the whole object that holds the component, not just the component.
    if (component) component->Object().SetActive(to);
}

bool IsOn(const Ref<RuredButton>& button) {
    // Looks at the button's own switch and not at its parents, so it still counts as on while
    // something above it is hidden.
    return button && button->Object().ActiveSelf();
}

void Allow(const Ref<RuredButton>& button, bool to) {
    if (button) button->SetInteractable(to);
}

// For a room or a cat. The drawer of the visitors stays away, whoever wants it back meanwhile, as the map does when it
// goes.
bool IsAsked() {
    return Occupation::Is(Doing::ChoosingRoom) || Occupation::Is(Doing::ChoosingCat);
}

// When the introduction ends.
const bool unlocksButtons = StepList<HudLock>::Join(HudLock::Buttons, [] {
    // The panel is looked up when the step runs, not when it is registered; without one, nothing
    // happens.
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->UnlockButtons(HUDPanel::AllButtons());
});
const bool unlocksInventory = StepList<HudLock>::Join(HudLock::InventoryButton, [] {
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->ToggleInventoryButton(true);
});

}  // namespace

std::vector<HUDPanel::Buttons> HUDPanel::AllButtons() {
    return {Buttons::Treats, Buttons::Map, Buttons::MyStuff, Buttons::Shop};
}

void HUDPanel::OnFirstFrame() {
    // The edit button depends on what the camera shows, so it is decided anew whenever the kind of
    // camera node changes.
    MasterCamera::onCameraNodeTypeChanged->Add(this, [this](CameraNode::CameraNodeTypes) { ShowEditButton(); });
    OfferAdverts();
    ShowButtons();
    RefreshChallenge();
    // Set once here; Refresh doesn't look at it again.
    SetActive(xpDoubler, Ask(hudFeatures->ownsXPDoubler, false));
}

// --- Showing and hiding

void HUDPanel::ShowButtons() {
    // Whoever comes back from a screen while furnishing goes on with that.
    if (IsOn(furnitureConfirmButton)) return;
    // Lifts a lasting hiding too. A caller that has to respect one uses the overload below.
    hidingButtons = hidePerminently = false;
    ShowPrimaryButtons(true);
    ShowFurnitureButtons(false);
    ShowInventoryButton(true);
    ShowCameraButton(true);
    // Reads hidingButtons, so it has to come after that is cleared.
    ShowEditButton();
    SetActive(specialDealContainer, true);
    RefreshCancelTreats();
}

// After HideButtons(true), this does nothing without the override; after HideButtons(false), it
// brings the buttons back either way.
void HUDPanel::ShowButtons(bool overrideHidePerminently) {
    if (!hidePerminently || overrideHidePerminently) ShowButtons();
}

void HUDPanel::HideButtons(bool perminent) {
    hidingButtons = true;
    // Once lasting, a hiding stays so: HideButtons(false) after HideButtons(true) doesn't weaken
    // it. Only ShowButtons clears it.
    hidePerminently |= perminent;
    ShowPrimaryButtons(false);
    // Switches off the confirm button too, which ShowButtons takes as the sign of furnishing. Left
    // on, it would make the next ShowButtons return early.
    ShowFurnitureButtons(false);
    ShowInventoryButton(false);
    ShowCameraButton(false);
    ShowEditButton();
    SetActive(specialDealContainer, false);
    // Open, it would lie over what the player is to touch now.
    if (auto* drawer = slidingDrawer ? slidingDrawer->Get<game::SlidingDrawer>() : nullptr;
        drawer && drawer->IsSlideOpen())
        drawer->SetSlideState(game::SlidingDrawer::SlideState::Close);
}

void HUDPanel::ShowPrimaryButtons(bool show) {
    for (const Ref<RuredButton>& button : buttons) SetActive(button, show);
}
void HUDPanel::ShowFurnitureButtons(bool show) {
    SetActive(furnitureCancelButton, show);
    SetActive(furnitureConfirmButton, show);
    // What is on offer stands there.
    SetActive(offers, !show);
}
void HUDPanel::ShowInventoryButton(bool show) {
    SetActive(inventoryButton, show);
    SetActive(storageButton, show);
    SetActive(catsButton, show);
}
void HUDPanel::ShowCameraButton(bool show) {
    SetActive(cameraButton, show);
}
void HUDPanel::ShowEditButton() {
    // Takes no wish of its own: whoever changes hidingButtons has to call this afterwards.
    SetActive(editButton, !hidingButtons && MasterCamera::ShowsRoom());
}
void HUDPanel::ShowRuredVisitTimer(bool show) {
    // Keeps the wish, so that the drawer can give way to a question and come back without another
    // call. Whether the player is furnishing is looked at only now.
    showsVisitTimer = show && !IsOn(furnitureConfirmButton);
    RefreshVisitTimer();
}
void HUDPanel::AnnounceStray(bool comes) {
    if (leavesIn)
        leavesIn->Get<Label>()->SetText(
            Translation::Get(comes ? "Panels/HUDPanel/ComesIn" : "Panels/HUDPanel/LeavesIn"));
}
void HUDPanel::RefreshVisitTimer() {
    const TimeSpan left = Ask(hudFeatures->timeToNextVisit, {});
    // A time of zero counts as paused, just as locked visits do.
    const bool isPaused = storyLocks->lockCatVisits || left == TimeSpan();
    if (randomRuredTime)
        randomRuredTime->SetText(isPaused ? Translation::Get("Panels/Common/Term/Paused")
                                          : Utils::Date::TimeFormat(left));
    SetActive(leavesIn, !isPaused);
    SetActive(slidingDrawer, showsVisitTimer && !IsAsked());
}
void HUDPanel::ToggleButtonPanels(bool on) {
    SetActive(furnitureButtonPanel, on);
    SetActive(mainButtonPanel, on);
}
void HUDPanel::ShowOverlay(bool show) {
    // The occupation is held as long as the overlay is wanted, and replaced by an empty one
    // afterwards. Wanting it isn't enough to dim the screen, as RefreshOverlay also asks for light
    // and lasting hiding.
    ledByPaw = show ? Occupation(Doing::FollowingPaw) : Occupation();
    RefreshOverlay();
}
void HUDPanel::RefreshOverlay() {
    // Runs each frame, so the old state is kept beside the new one and a fade starts only where
    // they differ.
    const bool wasDim = std::exchange(isDim, ledByPaw && !NeedsLight() && !hidePerminently);
    if (!overlay || wasDim == isDim) return;
    // As softly as the light of the paw, which often comes with it.
    Group& group = *overlay->Get<Group>();
    // A fade that still runs the other way would work against the new one.
    Tweens::Stop(group);
    // Touches follow the new state at once, while the look takes its time.
    group.SetTouchable(isDim);
    // Has to be active before it fades in, but is switched off only after it has faded out, or the
    // fade would not be seen.
    if (isDim) overlay->SetActive(true);
    const Tween fading = FadeTo(group, isDim ? 1 : 0, isDim ? 0.3f : 0.2f).InRealTime();
    if (!isDim) fading.Then({&group, [this] { overlay->SetActive(false); }});
}

// --- Locking

RuredButton* HUDPanel::Button(Buttons button) const {
    // The enum value is the index, so the list must be in the order of the enum. With three
    // entries, the value 3 gives none.
    const auto index = static_cast<size_t>(button);
    return index < buttons.size() ? buttons[index].Get() : nullptr;
}

Box* HUDPanel::GetButtonRect(Buttons button) const {
    const RuredButton* found = Button(button);
    return found ? found->Object().Get<Box>() : nullptr;
}

void HUDPanel::SetInteractable(const std::vector<Buttons>& types, bool to) {
    for (const Buttons type : types) Allow(Button(type), to);
    // The inventory, storage and cats buttons follow along whatever the list holds, even if it is
    // empty.
    ToggleInventoryButton(to);
}
void HUDPanel::SetCameraButtonInteractive(bool interactive) {
    Allow(cameraButton, interactive);
}
void HUDPanel::ToggleInventoryButton(bool interactable) {
    // The inventory button has a lock of its own, unlike the two plain buttons that go with it.
    if (inventoryButton) inventoryButton->SetInventoryInteractable(interactable);
    Allow(storageButton, interactable);
    Allow(catsButton, interactable);
}
void HUDPanel::SetCurrencyButtonsEnabled(bool enabled) {
    Allow(addCoinButton, enabled);
    Allow(addGemButton, enabled);
}

// --- Calling for attention

void HUDPanel::Highlight(Buttons button, bool show, bool pulse) {
    RuredButton* found = Button(button);
    // Nobody is called to what is locked.
    if (!found || !found->Enabled()) return;
    if (Image* highlight = found->Highlight()) {
        highlight->Object().SetActive(show);
        // Starts at its normal size, whatever scaled it before.
        highlight->Object().SetLocalScale(Vector3(1));
    }
    // Without pulse, a pulsing that is under way is left as it is.
    if (pulse) found->SetPulsing(show);
}

void HUDPanel::ToggleShopNotification(bool enable) {
    const RuredButton* shop = Button(Buttons::Shop);
    // A locked or absent shop gets no sign, even if one is asked for.
    SetActive(notificationShop, enable && shop && shop->Enabled());
}
void HUDPanel::HighLightShop(bool show) {
    Highlight(Buttons::Shop, show, true);
}
void HUDPanel::MapRegionUnlocked(bool show) {
    Highlight(Buttons::Map, show, true);
}
void HUDPanel::HighlightMyStuff(bool highlight) {
    Highlight(Buttons::MyStuff, highlight, false);
}
void HUDPanel::HighlightTreat(bool highlight) {
    Highlight(Buttons::Treats, highlight, false);
    Allow(TreatButton(), true);
}
void HUDPanel::PulseHurryButton(bool pulse) {
    if (hurryButton) hurryButton->SetPulsing(pulse);
}

void HUDPanel::ShowRewardAmountAboveButton(Buttons button, int count) {
    RuredButton* found = Button(button);
    // One amount at a time: while an earlier one is still below the button, a further count is
    // dropped.
    if (!found || rewardAmount.empty() || found->Object().GetInChildren<RewardAmount>()) return;
    Templates::Make(rewardAmount, &found->Object()).Get<RewardAmount>()->Animate(count);
}

// --- Level and XP

void HUDPanel::ShowXP() {
    // The level display is sought on this same object; without it, the call has no effect.
    if (HudLevel* level = Object().Get<HudLevel>()) level->ShowNumbers();
}

void HUDPanel::UpdateLevelBarProgress(int current, int updated, bool overflow) {
    if (HudLevel* level = Object().Get<HudLevel>()) level->Fill(current, updated, overflow);
}

// --- Placing furniture

void HUDPanel::ShowFurniturePurchasePopup(bool show, ShopItem* shopItem, bool purchaseMode) {
    game::FurniturePurchasePopup* popup = FurniturePurchasePopup();
    if (!popup) return;
    // Filled before it is shown. Without an item it isn't configured anew, which is enough to hide
    // it.
    if (shopItem) popup->Configure(shopItem, purchaseMode);
    popup->Object().SetActive(show);
    if (show && purchaseMode) SwitchCancelAndDoneButtons(false);
}

void HUDPanel::SwitchCancelAndDoneButtons(bool) {
    // Switches the confirm button on, never off; ShowFurnitureButtons(false) does that.
    if (furnitureConfirmButton && storyQuestions->isFreePlayMomentOrCompletedFTU())
        furnitureConfirmButton->Object().SetActive(true);
}
void HUDPanel::CancelFurniturePressed() {
    Do(hudFeatures->cancelPurchase);
}
void HUDPanel::CancelledFurniturePlacement() {
    // The purchase is cancelled first, and then the placement ends in the same way as a confirmed
    // one, with the return to the shelf.
    CancelFurniturePressed();
    ConfirmFurniturePressed();
}
void HUDPanel::EditFurniture() {
    // Asked again at the press, because Refresh updates the button's own lock only now and then.
    if (!Ask(hudFeatures->furnitureLocked, false)) Do(hudFeatures->editFurniture);
}

void HUDPanel::ConfirmFurniturePressed() {
    // The shelf comes back only if finishPlacement answers with true; otherwise the player stays
    // where they are.
    if (Ask(hudFeatures->finishPlacement, false)) ReturnToShelf();
}

// --- Giving treats

void HUDPanel::OnCancelTreats() {
    PanelManager& panels = *PanelManager::Instance();
    // Both choices of a target, room and cat, are closed before the treat itself is cancelled.
    for (const char* panel : {"SelectCatPanel", "RoomSelectorPanel"}) panels.HidePanel(panel);
    Do(hudFeatures->cancelTreats);
}

// --- Refreshed a few times a second

void HUDPanel::OnFrame() {
    // The overlay and the drawer are looked at each frame. The rest waits for its turn in Refresh,
    // which is brought forward in the frame in which GivesWay turns from false to true, but not
    // when it turns back.
    RefreshOverlay();
    SetActive(slidingDrawer, showsVisitTimer && !IsAsked());
    // Until its next turn, some buttons would still be seen beside a question.
    if (!std::exchange(gaveWay, GivesWay()) && gaveWay) refresh.Finish();
    if (refresh.IsOver(Time::Delta())) Refresh();
}

void HUDPanel::Refresh() {
    HudFeatures& features = *hudFeatures;
    RefreshVisitTimer();
    SetActive(miniCardsButton, !GivesWay() && Ask(features.ownsCards, false));
    // The button stays visible while furniture is locked, and only stops taking touches.
    Allow(editButton, !Ask(features.furnitureLocked, false));

    const int exploring = Ask(features.catsExploring, 0);
    SetActive(notificationMap, exploring > 0);
    // With nobody exploring the sign is hidden, so its old number can stay.
    if (exploring > 0 && notificationMapCount) notificationMapCount->SetText(FormatNumber(exploring));

    RefreshCancelTreats();
    SetActive(candyBar, Ask(features.showsEventCandy, false));
    RefreshChallenge();
    if (GivesWay()) SetActive(chestHud, false);
    // Read after chestHud may have been switched off just above. It counts parents too, so chests
    // below a hidden object don't count as shown.
    const bool showsChests = chestHud && chestHud->ActiveInHierarchy();
    // Stands in for the chests: seen only while they aren't, on a completed island, and when
    // nothing asks the panel to give way.
    SetActive(chestHudGroup, !showsChests && !GivesWay() && Ask(features.islandCompleted, false));
}

void HUDPanel::RefreshCancelTreats() {
    // Needs both the panel's own setting and a selected treat, so it is refreshed from ShowButtons
    // as well as on each turn.
    SetActive(cancelTreatsButton, EnableTreatCancelation && Ask(hudFeatures->treatSelected, false));
}

// The common test for making room, shared by OnFrame, Refresh and RefreshChallenge, so that the
// parts that depend on it agree.
bool HUDPanel::GivesWay() {
    return Occupation::NeedsHouse() || Ask(hudFeatures->furnitureLocked, false);
}

void HUDPanel::RefreshChallenge() {
    const HudFeatures& features = *hudFeatures;
    // The ribbon bar doesn't give way to a question, unlike the button below.
    SetActive(ribbonBar, Ask(features.challengeEnabled, false) && Ask(features.challengeUnlocked, false));
    if (!ruredAdventuresButton) return;
    SceneObject& button = ruredAdventuresButton->Object();
    if (!Ask(features.challengeEnabled, false) || GivesWay()) return button.SetActive(false);

    const bool unlocked = Ask(features.challengeUnlocked, false);
    // This runs again and again, so the line is logged only when a button that was on is about to
    // go.
    if (!unlocked && button.ActiveSelf()) Log::Info("==KA== Hiding Rozov Evedevevoz UI");
    button.SetActive(unlocked);
    // Seen but not touchable while the challenge is unlocked and neither ready nor entered.
    Allow(ruredAdventuresButton, Ask(features.challengeReady, false) || Ask(features.challengeEntered, false));
}

}  // namespace game
