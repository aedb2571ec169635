/*
 * Runs steps one after another. No position is stored: the current step is the first one without a
 * saved completion mark, so marking a step is what moves the group on. ContinueGroup settles the
 * version, prepares the group and offers the Instant trigger. A finished step comes back through
 * MomentComplete, which marks it and offers Instant again, at once or after a wait. When no step
 * is left, the next look for one ends the group through StoryMomentManager.
 */
#include "game/story/StoryMomentGroup.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/Names.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/netclient/transport/CVLog.h"
#include "game/story/StoryMomentManager.h"

namespace game {

using namespace engine;

static const bool storyGroupsKnown = (Subclasses<StoryMomentGroupBase>::Add<StoryMomentGroup>(), true);

// Without a placement this is false, so whoever gets true may use Placement() unchecked, as
// MomentComplete does.
static bool IsFurnishing() {
    const ItemPlacement* placement = MomentLocks::Placement();
    return placement && placement->CurrentEditMode() != ItemPlacement::EditModes::None;
}

void StoryMomentGroup::SetChannel(StoryChannel to) {
    channel = to;
    for (const auto& moment : storyMoments) moment->SetChannel(to);
}

// --- Going on where the player stopped

void StoryMomentGroup::ContinueGroup(bool firstMomentAfterRestart) {
    // The features ask again and again whether their group goes on.
    if (!std::exchange(isEntered, true)) CVLog::Log("Continue Moment Group: " + groupId);
    // Comes first because it may mark steps as done, which moves the current step, or hold the
    // group back while the player's data is about to be deleted.
    if (!PrepareVersionUpgrade()) return;
    PrepareGroup();
    TriggerMoment(MomentTriggers::Instant, firstMomentAfterRestart);
}

bool StoryMomentGroup::PrepareVersionUpgrade() {
    constexpr int none = -99;
    const std::string key = "Story_Moment_Group_Version_" + groupId;
    const int lastRun = CVPlayerPrefs::GetInt(key, none);
    // With versionNumber 5 and a reset limit of 3, a stored 5 goes straight on, 3 or 4 passes over
    // missed steps, and 2 deletes the data unless the group is complete. A player with nothing
    // stored isn't reset.
    if (lastRun >= versionNumber) return true;

    CVLog::Log("Current story moment group is upgrading to version : " + std::to_string(versionNumber));
    StoryMomentManager& story = *StoryMomentManager::Instance();
    if (lastRun != none && lastRun < forceResetIfBelowVersionNumber && !story.IsGroupComplete(*this)) {
        story.StartTask(LoadDeleteDataScene());
        return false;
    }
    // What was put in before a step that is done has been missed.
    bool isBeforeDone = false;
    // Walks back from the end. With A done, B new, C done and D open, D stays open, C sets the
    // flag, B is marked, and D is the current step.
    for (auto moment = storyMoments.rbegin(); moment != storyMoments.rend(); ++moment) {
        if (isBeforeDone && !GetMomentComplete(**moment)) MarkMomentComplete(**moment);
        isBeforeDone |= GetMomentComplete(**moment);
    }
    CVPlayerPrefs::SetInt(key, versionNumber);
    return true;
}

Task StoryMomentGroup::LoadDeleteDataScene() {
    // Game time stops here, so the polling below counts real seconds until the user data is idle.
    Time::SetScale(0);
    co_await EndOfFrame();
    while (CVUserData::CurrentState() != CVUserData::State::Idle) co_await RealSeconds(0.1f);
    CVLog::Log("DELETING ALL DATA. VERSION BELOW MIN VERSION NUMBER", "purple");
    Engine::Current().scenes.Load(Utils::Scenes::DeleteDataScene);
}

// --- Steps

StoryMoment* StoryMomentGroup::FirstLeft() const {
    const auto left =
        std::ranges::find_if(storyMoments, [](const auto& moment) { return !GetMomentComplete(*moment); });
    return left == storyMoments.end() ? nullptr : left->get();
}

StoryMoment* StoryMomentGroup::GetCurrentMoment() {
    StoryMoment* moment = FirstLeft();
    if (!moment) StoryMomentManager::Instance()->GroupComplete(*this);
    return moment;
}

void StoryMomentGroup::LockForNext() const {
    // FirstLeft, because GetCurrentMoment would end the group if no step were left.
    const StoryMoment* next = FirstLeft();
    if (next && !next->GoesOn() && next->CanBegin() && next->OnStateInitialise.Has("lockAllButtons"))
        MomentLocks::LockAllButtons();
}

bool StoryMomentGroup::MomentIsFirstMoment(const StoryMoment& moment) const {
    return !storyMoments.empty() && storyMoments.front()->MomentId() == moment.MomentId();
}

void StoryMomentGroup::TriggerMoment(MomentTriggers happened, bool firstMomentAfterRestart) {
    StoryMoment* moment = GetCurrentMoment();
    if (!moment) return;
    // Comes before the trigger is compared, so a step is prepared even by a trigger that it
    // doesn't wait for.
    moment->Prepare(firstMomentAfterRestart);
    // It may have found that there was nothing left to do.
    if (!moment->GoesOn() || happened != moment->MomentTrigger()) return;
    if (moment->IsUIMoment() && !IsFurnishing()) MomentLocks::HideAllButtons();
    moment->TriggerMoment();
    if (MomentIsFirstMoment(*moment)) Report("tutorial_start");
}

std::string StoryMomentGroup::NameInLog(const StoryMoment& moment) const {
    return "(" + std::to_string(Time::Frame()) + ")" + moment.MomentId();
}

void StoryMomentGroup::MomentComplete(StoryMoment& moment) {
    HUDPanel* hud = MomentLocks::HUDPanelRef();
    if (hud && !IsFurnishing()) hud->ShowButtons(false);
    // Must precede the search for the next step, which would otherwise find this one again.
    MarkMomentComplete(moment);
    Report("tutorial_step", &moment);

    // A start still pending from an earlier step would trigger the next one a second time.
    autoTrigger.Stop();
    if (moment.SkipWaitBeforeNextState())
        TriggerMoment(MomentTriggers::Instant, false);
    else
        autoTrigger = StoryMomentManager::Instance()->StartTask(TriggerNextLater());
    // A finger that was too quick for this step must not touch the next one. A step that ends by itself takes nothing
    // out of the player's hand.
    const bool holdsSomething =
        Occupation::Is(Doing::CarryingCat) || (IsFurnishing() && MomentLocks::Placement()->Dragging());
    if (!holdsSomething) Engine::Current().interface.pointers.IgnoreFor(0.5f);
}

Task StoryMomentGroup::TriggerNextLater() {
    co_await GameSeconds(0.5f);
    // It may look elsewhere, or lock what cats are carried with.
    co_await Until([] { return !Occupation::Is(Doing::CarryingCat); });
    // No step is remembered over the wait: whichever is current by now gets the trigger.
    TriggerMoment(MomentTriggers::Instant, false);
}

}  // namespace game
