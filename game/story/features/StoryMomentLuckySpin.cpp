/*
 * Leads the player through two turns of the lucky wheel with forced results, the first a near miss
 * and the second a win. Each turn is saved in the preferences as it happens, through the observer
 * on SpinCount, so a restart goes on after the last one. After the win the wheel is closed, and
 * the drawer is opened to show the pulsing button where it can be found. The step completes two
 * seconds later.
 */
#include "game/story/features/StoryMomentLuckySpin.h"

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/events/presents/DrawerPresents.h"
#include "game/events/presents/LuckySpinManager.h"
#include "game/events/presents/LuckySpinPanel.h"
#include "game/house/hud/SlidingDrawer.h"

namespace game {

using namespace engine;

static const bool wheelKnown = StoryMoment::Join<StoryMomentLuckySpin>();

// Gives none if the house has no drawer or the drawer no presents, so callers check before they
// use it.
static RuredButton* ButtonOfWheel() {
    const SlidingDrawer* drawer = SlidingDrawer::OfHouse();
    const DrawerPresents* presents = drawer ? drawer->Object().GetInChildren<DrawerPresents>(true) : nullptr;
    return presents ? presents->LuckySpinButton() : nullptr;
}

void StoryMomentLuckySpin::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ForceRoom("");
    LuckySpinManager::Instance()->SpinCount.AddObserver(this, &StoryMomentLuckySpin::OnTurned);
    // With neither value saved, the lesson starts with the first turn. With just the first, it
    // goes on at the second turn, and with both only the closing words are left.
    if (!CVPlayerPrefs::GetBool(PREFS_KEY_SO_CLOSE_TRY_AGAIN)) return Introduce();
    CVPlayerPrefs::GetBool(PREFS_KEY_HURRAY_YOU_WON) ? Won() : NearlyWon();
}

void StoryMomentLuckySpin::Introduce() {
    Say(DialogueCharacters::Dive, {dialogueComponents.at(0)},
        {this, [this] {
             auto& wheel = *PanelOf<LuckySpinPanel>();
             // The flag has to be set before the wheel is shown. OnTurned reads it, too, to know
             // which turn has been made.
             wheel.ForcedFtuReward = true;
             wheel.ShowWithFtuDelegate({this, &StoryMomentLuckySpin::NearlyWon});
         }});
}

void StoryMomentLuckySpin::NearlyWon() {
    Say(DialogueCharacters::Dive, {dialogueComponents.at(1)},
        {this, [this] {
             auto& wheel = *PanelOf<LuckySpinPanel>();
             // The first result is switched off here, also after a restart, so that the second
             // turn is forced to win and not to miss again.
             wheel.ForcedFtuReward = false;
             wheel.ForcedFtuRewardWin = true;
             wheel.ShowWithFtuDelegate({this, &StoryMomentLuckySpin::Won});
         }});
}

// From now on the prize is his, also if the game ends before the wheel stops. A new day sets the count back.
void StoryMomentLuckySpin::OnTurned() {
    const auto& wheel = *PanelOf<LuckySpinPanel>();
    // A change from 0 to 1 passes and is saved as a turn, while the change back to 0 ends here.
    if (LuckySpinManager::Instance()->SpinCount == 0) return;
    if (wheel.ForcedFtuReward) CVPlayerPrefs::SetBool(PREFS_KEY_SO_CLOSE_TRY_AGAIN, true);
    if (wheel.ForcedFtuRewardWin) CVPlayerPrefs::SetBool(PREFS_KEY_HURRAY_YOU_WON, true);
}

void StoryMomentLuckySpin::Won() {
    Say(DialogueCharacters::Dive, {dialogueComponents.at(2), dialogueComponents.at(3)},
        {this, &StoryMomentLuckySpin::LeaveWheel});
}

void StoryMomentLuckySpin::LeaveWheel() {
    // The wheel must be hidden first, since the task below waits until no panel is active.
    PanelOf<LuckySpinPanel>()->Hide();
    StartTask(ShowWhereItLives());
}

Task StoryMomentLuckySpin::ShowWhereItLives() {
    // The tap that has read the words would close the drawer again, and a message about a cat that moves in later,
    // which follows them, would lie over it.
    co_await RealSeconds(0.5f);
    co_await Until([] { return !PanelManager::Instance()->GetActivePanel(); });
    // The wait has no limit, so the step may be over by the time it ends.
    if (!GoesOn()) co_return;
    if (SlidingDrawer* drawer = SlidingDrawer::OfHouse()) drawer->SetSlideState(SlidingDrawer::SlideState::Open);
    if (RuredButton* wheel = ButtonOfWheel()) wheel->SetPulsing(true);
    Later(2, WhenDone());
}

void StoryMomentLuckySpin::TriggerComplete() {
    LuckySpinManager::Instance()->SpinCount.RemoveObserver(this, &StoryMomentLuckySpin::OnTurned);
    // The pulsing stops here, not in the task, so it also ends if the step completes in another
    // way.
    if (RuredButton* wheel = ButtonOfWheel()) wheel->SetPulsing(false);
    FeatureStep::TriggerComplete();
}

}  // namespace game
