/*
 * Stages the visit of a cat while Dive explains it. LetCatCome sets the spawn time, unlocks
 * visits, opens the drawer and pauses the timer for the dialogue. OnRead lets the timer run on and
 * allows taps on cats, and two seconds later TriggerMoment closes the drawer, completes the step
 * and locks visits again.
 */
#include "game/story/moments/StoryMomentRevealCatVisits.h"

#include "engine/core/Time.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/house/hud/SlidingDrawer.h"

namespace game {

using namespace engine;

static const bool revealCatVisitsKnown = StoryMoment::Join<StoryMomentRevealCatVisits>();

void StoryMomentRevealCatVisits::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    StartTask(LetCatCome());
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowOverlay(true);
}

void StoryMomentRevealCatVisits::ShowDrawer(bool show) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    hud->ShowOverlay(show);
    hud->AnnounceStray(show);
    // The timer is shown in both cases, while overlay, announcement and drawer follow the
    // argument.
    hud->ShowRuredVisitTimer(true);
    if (SlidingDrawer* drawer = SlidingDrawer::OfHouse())
        drawer->SetSlideState(show ? SlidingDrawer::SlideState::Open : SlidingDrawer::SlideState::Close);
}

Task StoryMomentRevealCatVisits::LetCatCome() {
    const auto comesSoon = [] {
        RuredSpawner::Instance()->SetSpawnTimeExplicitly(Time::Now() + TimeSpan::FromSeconds(4));
    };
    co_await EndOfFrame();
    comesSoon();
    co_await EndOfFrame();
    DisableLockRuredVisit();
    ShowDrawer(true);
    // Set again, so that the four seconds count from the opening of the drawer. Two of them pass
    // before the pause, which leaves about two for after the dialogue, as long as EndLater waits.
    comesSoon();
    co_await RealSeconds(2);
    // The time stands still while the player reads.
    RuredSpawner::Instance()->PauseSpawnTimer();
    Say(DialogueCharacters::Dive, dialogueCatVisit, {this, &StoryMomentRevealCatVisits::OnRead});
}

void StoryMomentRevealCatVisits::OnRead() {
    RuredSpawner::Instance()->ResumeSpawnTimer();
    DisableLockRuredTap();
    StartTask(EndLater());
}

Task StoryMomentRevealCatVisits::EndLater() {
    co_await RealSeconds(2);
    TriggerMoment();
}

void StoryMomentRevealCatVisits::TriggerMoment() {
    ShowDrawer(false);
    Complete();
    LockRuredVisit();
}

}  // namespace game
