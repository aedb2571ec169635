/*
 * Routes story cues to groups of steps and keeps how far the player has come. For each of the two
 * channels a saved id names the current group, and the group itself finds its current step. A cue
 * goes to a stand-alone moment or to the current group of a channel; finished steps come back
 * through the CompleteMoment methods. Once a group has no step left, GroupComplete saves that and
 * empties the id, which frees the channel for TriggerGroup.
 */
#include "game/story/StoryMomentManager.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Contains.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryCue.h"
#include "game/house/HouseController.h"
#include "game/netclient/transport/CVLog.h"
#include "game/story/DeadEnd.h"
#include "game/story/VainRuns.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StoryMomentManager)

namespace {

constexpr StoryChannel bothChannels[] = {StoryChannel::Main, StoryChannel::AnyTime};

std::string KeyOfGroup(std::string_view id) {
    return "Completed_Moment_Groups_" + std::string(id);
}

}  // namespace

// --- Coming and going

void StoryMomentManager::OnCreated() {
    Singleton::OnCreated();
    fingers = &Engine::Current().interface.pointers;
    // The order matters: ForgetStaleGroups needs both the groups and the saved ids, because an id
    // without a group counts as told and is cleared. Questions and cues come last, when that is
    // settled.
    ReadGroups();
    currentGroupId.Initialize("Story_Moment_Current_Group", "");
    currentAnyTimeGroupId.Initialize("Story_Moment_Current_AnyTime_Group", "");
    ForgetStaleGroups();
    AnswerQuestions();
    onStoryCue->Add(this, &StoryMomentManager::OnStoryCue);
}

void StoryMomentManager::ReadGroups() {
    const auto read = [](const std::vector<std::string>& names, StoryChannel channel) {
        Groups groups;
        for (const std::string& name : names) {
            groups.push_back(StoryMomentGroupBase::Read<StoryMomentGroup>(name));
            groups.back()->SetChannel(channel);
        }
        return groups;
    };
    mainGroups = read(storyMomentGroups, StoryChannel::Main);
    // Without this file anytimeMoments stays null and there are no feature groups, so users of the
    // pointer have to check it.
    if (anytimeStoryMomentGroup.empty()) return;
    anytimeMoments = StoryMomentGroupBase::Read<StoryMomentGroupAnyTime>(anytimeStoryMomentGroup);
    // No channel marks a step as standing alone, outside the groups.
    for (const auto& moment : anytimeMoments->StoryMoments()) moment->SetChannel(std::nullopt);
    featureGroups = read(anytimeMoments->StoryMomentGroups(), StoryChannel::AnyTime);
}

void StoryMomentManager::OnFirstFrame() {
    // Set before any group goes on, so that cues raised by the steps below are heard.
    hasBegun = true;
    PassOverVainSteps();
    if (HouseController* house = HouseController::Instance()) {
        house->StartTask(WatchForDeadEnds());
        house->StartTask(WatchForVainRuns());
    }
    // The welcome is tried only if the main channel has no group to continue. Feature groups
    // aren't continued here.
    if (!ContinueCurrentGroup(StoryChannel::Main) && !HasCompletedIntroFTU())
        TriggerGroup(MomentGroupTriggers::WelcomeFTU, StoryChannel::Main);
}

void StoryMomentManager::OnDestroyed() {
    // An instance that isn't in charge must not take back the answers of the one that is.
    if (Instance() == this) {
        TakeBackAnswers();
        MomentLocks::EndWithHouse();
        // The pointers outlive the house, so a pause begun by its last step must not reach into
        // the next one.
        fingers->IgnoreFor(0);
    }
    Singleton::OnDestroyed();
}

// A channel would tell nothing else for good.
void StoryMomentManager::ForgetStaleGroups() {
    for (const StoryChannel channel : bothChannels)
        if (const std::string& id = CurrentId(channel); !id.empty() && IsTold(id, channel)) CurrentId(channel) = "";
}

// --- Groups

StoryMomentGroup* StoryMomentManager::CurrentGroup(StoryChannel channel) const {
    const std::string& id = CurrentId(channel);
    if (id.empty()) return nullptr;
    const Groups& groups = StoryMomentGroups(channel);
    const auto found = std::ranges::find(groups, id, [](const auto& group) { return group->GroupId(); });
    // A saved id that no group bears gives none, just like an empty id.
    return found == groups.end() ? nullptr : found->get();
}

// Being const doesn't make this free of effects: through GetCurrentMoment, even a question such as
// IsFreePlayMoment can complete a group.
StoryMoment* StoryMomentManager::CurrentMoment(StoryChannel channel) const {
    StoryMomentGroup* group = CurrentGroup(channel);
    return group ? group->GetCurrentMoment() : nullptr;
}

std::string StoryMomentManager::IdOfMoment(StoryChannel channel) const {
    const StoryMoment* moment = CurrentMoment(channel);
    return moment ? moment->MomentId() : "";
}

bool StoryMomentManager::ContinueCurrentGroup(StoryChannel channel) {
    StoryMomentGroup* group = CurrentGroup(channel);
    // Whoever triggers first after loading uses up the flag. Without a group it is kept for the
    // next one.
    if (group) group->ContinueGroup(std::exchange(firstMomentAfterRestart, false));
    return group;
}

void StoryMomentManager::TriggerGroup(MomentGroupTriggers trigger, StoryChannel channel) {
    if (!CurrentId(channel).Value().empty()) return;
    for (const auto& group : StoryMomentGroups(channel)) {
        if (group->Trigger() != trigger || IsGroupComplete(*group)) continue;
        // Must be set before the group goes on: a step that ends at once is looked up by this id,
        // and a group that ends at once clears it again.
        CurrentId(channel) = group->GroupId();
        return group->ContinueGroup(std::exchange(firstMomentAfterRestart, false));
    }
}

void StoryMomentManager::StartRoomRenovationGroup() {
    StartTask(StartRoomRenovationLater());
}

Task StoryMomentManager::StartRoomRenovationLater() {
    co_await RealSeconds(0.5f);
    // The chain asks for it at each tick until it has begun. Whoever began to furnish meanwhile does that first.
    if (CurrentGroup(StoryChannel::AnyTime) || Utils::General::IsProcessingAction()) co_return;
    TriggerGroup(MomentGroupTriggers::RoomRenovation, StoryChannel::AnyTime);
    // Beginning the group offers just Instant, so a first step that waits for the introduction
    // needs this trigger as well.
    TriggerMomentOnCurrentGroup(MomentTriggers::RR1_Introduction, StoryChannel::AnyTime);
}

void StoryMomentManager::SetAside(std::string_view groupId) {
    // The comparison keeps a late call from dropping another group that has begun since.
    // Completion marks stay untouched.
    if (currentAnyTimeGroupId.Value() == groupId) currentAnyTimeGroupId = "";
}

// --- What happens

void StoryMomentManager::OnStoryCue(std::string_view cue) {
    // Before the first frame cats and furniture are still on their way.
    if (!hasBegun) return;
    // Its introduction would come by itself in a while. Who wants to know about it now hears it now.
    if (cue == "TerracedGardenTapped" && IsFreePlayMomentOrCompletedFTU() && !HasCompletedRoomRenovation())
        return StartRoomRenovationGroup();
    // Stand-alone triggers are looked up first, so a name found there never reaches a current
    // group.
    if (const auto alone = EnumByName<AnytimeMomentTriggers>(cue)) return TriggerMomentOnAnytimeGroup(*alone);
    const std::optional<MomentTriggers> trigger = EnumByName<MomentTriggers>(cue);
    if (!trigger) return;
    // "MI2_LureIntro" and its like belong to the groups that introduce features.
    const size_t letters = cue.find_first_of("0123456789");
    // In "MI2_LureIntro" the first digit is at 2, which leaves "MI" and picks the AnyTime channel.
    // A cue without digits gives an empty prefix and goes to Main, except Storage, which is
    // compared by itself.
    const std::string_view feature = cue.substr(0, letters == cue.npos ? 0 : letters);
    const bool isFeature =
        feature == "MI" || feature == "H" || feature == "KA" || feature == "RR" || *trigger == MomentTriggers::Storage;
    TriggerMomentOnCurrentGroup(*trigger, isFeature ? StoryChannel::AnyTime : StoryChannel::Main);
}

void StoryMomentManager::TriggerMomentOnCurrentGroup(MomentTriggers trigger, StoryChannel channel) {
    if (StoryMomentGroup* group = CurrentGroup(channel))
        group->TriggerMoment(trigger, std::exchange(firstMomentAfterRestart, false));
}

void StoryMomentManager::TriggerMomentOnAnytimeGroup(AnytimeMomentTriggers trigger) {
    if (!anytimeMoments || !IsFreePlayMomentOrCompletedFTU()) return;
    anytimeMoments->TriggerMoment(trigger);
    // Stand-alone moments are prepared with false, and the flag is spent here even if none of them
    // waited for this trigger.
    firstMomentAfterRestart = false;
}

// --- What steps and groups tell when they are done

void StoryMomentManager::CompleteMomentOnCurrentGroup(StoryMoment& moment, StoryChannel channel) {
    StoryMomentGroup* group = CurrentGroup(channel);
    if (!group) return;
    // Hands go first, because MomentComplete may begin the next step at once, and that step's own
    // hands must stay.
    MomentHands::RemoveHands();
    group->MomentComplete(moment);
    Arrivals::NewsCame();
    // Told last, when the step is marked and the next one may already have begun.
    onMomentComplete();
}

void StoryMomentManager::CompleteMomentOnAnytimeGroup(StoryMoment& moment) {
    if (!anytimeMoments) return;
    // A feature that is being introduced keeps its paw: nothing else tells the player where to go on.
    if (currentAnyTimeGroupId.Value().empty()) MomentHands::RemoveHands();
    // This is the base version, which marks and reports but starts nothing. onMomentComplete isn't
    // raised for these moments.
    anytimeMoments->MomentComplete(moment);
    Arrivals::NewsCame();
}

void StoryMomentManager::GroupComplete(StoryMomentGroup& group) {
    // Others ask how far the story is while this goes on, which ends the group, too.
    if (IsGroupComplete(group) || completing == &group) return;
    // IsGroupComplete stays false until the key is written below, so this is what stops a nested
    // call for the same group.
    completing = &group;
    // What a step has hidden for good comes back. A panel may have hidden the drawer for itself.
    if (HUDPanel* hud = MomentLocks::HUDPanelRef())
        hud->HidingButtons() ? MomentLocks::ShowAllButtons() : hud->ShowButtons();
    StoryMoment::SetReminderText("");  // nothing is left to wait for
    group.GroupComplete();
    CVLog::Log("Moment Group Complete: " + group.GroupId());
    CVLog::Log("Completed Moment Group: " + group.GroupId());
    // Saved before the id is cleared: with the channel free and the group not yet complete,
    // TriggerGroup could begin it once more.
    CVPlayerPrefs::SetBool(KeyOfGroup(group.GroupId()), true);
    CurrentId(group.Channel()) = "";
    completing = nullptr;
}

// --- How far it is

bool StoryMomentManager::IsGroupComplete(const StoryMomentGroup& group) {
    return CVPlayerPrefs::GetBool(KeyOfGroup(group.GroupId()));
}

bool StoryMomentManager::IsGroupStillActive(const std::string& groupId) const {
    // Without the first check an empty id would match a channel that tells nothing.
    return !groupId.empty() && groupId == CurrentGroupId(StoryChannel::AnyTime);
}

bool StoryMomentManager::AreValidMomentIdentifiers(const std::vector<std::string>& ids, StoryChannel channel) const {
    // An empty list is answered without asking for the current step, which could end the group.
    const StoryMoment* moment = ids.empty() ? nullptr : CurrentMoment(channel);
    return moment && Contains(ids, moment->MomentId());
}

bool StoryMomentManager::IsFreePlayMoment() const {
    const StoryMoment* moment = CurrentMoment(StoryChannel::Main);
    return moment && moment->IsFreePlay();
}

bool StoryMomentManager::AllTutorialGroupsCompleted() const {
    // Also true when there are no main groups at all.
    return std::ranges::all_of(mainGroups, [](const auto& group) { return IsGroupComplete(*group); });
}

bool StoryMomentManager::IsTold(std::string_view groupId, StoryChannel channel) const {
    const bool exists =
        std::ranges::any_of(StoryMomentGroups(channel), [&](const auto& group) { return group->GroupId() == groupId; });
    // The presence of the key is enough here, whereas IsGroupComplete reads its value.
    // GroupComplete writes nothing but true.
    return !exists || CVPlayerPrefs::HasKey(KeyOfGroup(groupId));
}

bool StoryMomentManager::IsTold(AnytimeMomentTriggers moment) const {
    // Builds the key from the trigger's name, so it holds for a moment that is kept under that
    // name. The prefix must match KeyOfMoment in StoryMomentGroupBase.cpp.
    return !HasMoment(moment) || CVPlayerPrefs::HasKey("Completed_Moments_" + std::string(EnumName(moment)));
}

bool StoryMomentManager::HasMoment(AnytimeMomentTriggers moment) const {
    // Compares the step's id with the trigger's name, not the trigger it waits for.
    return anytimeMoments && std::ranges::any_of(anytimeMoments->StoryMoments(),
                                                 [&](const auto& one) { return one->MomentId() == EnumName(moment); });
}

}  // namespace game
