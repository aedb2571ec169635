/*
 * Keeps the price and the state of two buttons up to date, and calls the next visitor when gems
 * are spent or an advert has been seen. OnFrame reads the remaining time from RuredSpawner;
 * OnHurry and OnWatch meet in ProcessAction, which forces the visit and closes the drawer. Presses
 * on a refused button end in SayWhyNot.
 */
#include "game/cats/visits/RuredVisitContainer.h"

#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/house/DataController.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/widgets/RefusedButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredVisitContainer)

void RuredVisitContainer::OnCreated() {
    onButtonRefused->Add(this, &RuredVisitContainer::SayWhyNot);
}

void RuredVisitContainer::SayWhyNot(const SceneObject& button) {
    const bool isVideo = &button == &watchButton->Object();
    // The event can name other buttons too, which are none of this drawer's business.
    if (!isVideo && &button != &hurryButton->Object()) return;
    if (!storyQuestions->isFreePlayMomentOrCompletedFTU()) return;
    // While gems would be accepted, a visit is possible and only the advert's own conditions fail.
    // With both buttons off, the words are about the stray.
    const bool isOnlyVideoMissing = isVideo && hurryButton->Interactable();
    FloatingTextPopup::SayInPassing(
        Translation::Get(isOnlyVideoMissing ? "Panels/HUDPanel/NoVideo" : "Panels/HUDPanel/NoStray"));
}

void RuredVisitContainer::OnFrame() {
    RuredSpawner* visits = RuredSpawner::Instance();
    const HUDPanel* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    if (!visits || !hud) return;
    shownCost = visits->CurrentSkipCost();
    hurryCost->SetText(std::to_string(shownCost));
    const bool mayCome = (storyQuestions->isFreePlayMomentOrCompletedFTU() || hud->OverrideTutorialLockOnSkipButtons) &&
                         !*handIsTapping && !hud->HidingButtons() && !visits->IsPaused() &&
                         !Utils::General::IsCollectingPassiveRewards() && !Utils::General::IsSelectingRoom();
    // A price of 0 leaves nothing to pay for, so the button goes off even when a visitor may come.
    hurryButton->SetInteractable(mayCome && shownCost > 0);
    // The limit itself is excluded: with 59 minutes left the advert is offered, with exactly 60 it
    // isn't. If nobody answers for adverts, that counts as none ready.
    watchButton->SetInteractable(mayCome && visits->SpawnTimeSpan() < TimeSpan::FromHours(1) &&
                                 Ask(hudFeatures->advertReady, false));
}

void RuredVisitContainer::OnHurry() {
    if (PlayerCurrency::Instance()->SpendGems(shownCost, "", "hurryVisitRured"))
        ProcessAction();
    else
        OnCannotAfford(ShopItemCost::CostTypes::Gem);
}

void RuredVisitContainer::OnWatch() {
    // The house may go meanwhile: another device's takes its place, or the player's other hand has opened the toys.
    const auto whenSeen = [visits = Ref(RuredSpawner::Instance())] {
        // The Ref was taken at the press and tells whether that house still stands. If not, the
        // promise waits for a later spawner in the same run, whose KnocksAgain reads it.
        visits ? ProcessAction() : RuredSpawner::PromiseVisit();
    };
    Do(hudFeatures->showAdvert, Action<>(whenSeen));
}

void RuredVisitContainer::ProcessAction() {
    RuredSpawner::Instance()->ForceCatVisit();
    DataController::Instance()->lastWatchAdHudDate = Time::Now();
    // Nothing is to lie over the visitor.
    if (SlidingDrawer* drawer = SlidingDrawer::OfHouse()) drawer->SetSlideState(SlidingDrawer::SlideState::Close);
}

}  // namespace game
