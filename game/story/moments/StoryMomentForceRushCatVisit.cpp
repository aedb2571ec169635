/*
 * Puts the next cat's visit off by an hour and teaches the player to hurry it. PrepareMoment makes
 * the hurry button pulse and starts HoldVisitBack, which sets the times and then speaks. Once that
 * is read, OfferToHurry lifts the lock on the skip buttons and shows the reminder. TriggerComplete
 * stops a talk that still waits and takes the HUD's changes back.
 */
#include "game/story/moments/StoryMomentForceRushCatVisit.h"

#include "engine/core/Time.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/cats/visits/VisitingPanel.h"
#include "game/house/DataController.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool forceRushCatVisitKnown = StoryMoment::Join<StoryMomentForceRushCatVisit>();

void StoryMomentForceRushCatVisit::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->ShowOverlay(true);
        hud->PulseHurryButton(true);
    }
    if (auto* panel = PanelManager::Instance()->GetPanel<VisitingPanel>()) panel->PrepareForFTU();
    speaking = StartTask(HoldVisitBack());
}

Task StoryMomentForceRushCatVisit::HoldVisitBack() {
    const TimeSpan hour = TimeSpan::FromMinutes(60);
    DisableLockRuredVisit();
    co_await EndOfFrame();
    // At 12:00 this sets the visit to 13:00, and the line below dates the last ad to 11:00.
    RuredSpawner::Instance()->SetSpawnTimeExplicitly(Time::Now() + hour);
    DataController::Instance()->lastWatchAdHudDate = Time::Now() - hour;
    co_await RealSeconds(2);
    Say(DialogueCharacters::Dive, dialogueRushVisit, {this, &StoryMomentForceRushCatVisit::OfferToHurry});
}

void StoryMomentForceRushCatVisit::OfferToHurry() {
    if (!GoesOn()) return;
    if (HUDPanel* hud = HUDPanelRef()) hud->OverrideTutorialLockOnSkipButtons = true;
    SetReminderText(DefaultReminderText());
}

void StoryMomentForceRushCatVisit::TriggerComplete() {
    speaking.Stop();
    StoryMoment::TriggerComplete();
    SetReminderTick(true);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->ShowOverlay(false);
        hud->PulseHurryButton(false);
        hud->OverrideTutorialLockOnSkipButtons = false;
    }
    LockRuredVisit();
}

}  // namespace game
