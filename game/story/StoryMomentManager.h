#pragma once
// Tells the story of the house: the introduction, and later whatever each new part of the game needs. It hears what
// happens (StoryCue.h), hands it to the group that is told now, keeps how far the player has come, and answers all
// others who ask for it (StoryQuestions.h).
//
// There are two channels, each with one group at a time. What content lacks counts as told.

#include "engine/interface/Pointers.h"
#include "game/app/modules/Singleton.h"
#include "game/app/persist/ObservablePref.h"
#include "game/story/StoryMomentGroup.h"
#include "game/story/StoryMomentGroupAnyTime.h"

namespace game {

class StoryMomentManager : public Singleton<StoryMomentManager> {
public:
    using Groups = std::vector<std::unique_ptr<StoryMomentGroup>>;

    // --- Groups

    const Groups& StoryMomentGroups(StoryChannel channel) const {
        return channel == StoryChannel::Main ? mainGroups : featureGroups;
    }
    // None without one.
    StoryMomentGroupAnyTime* AnyTimeStoryMomentGroup() const { return anytimeMoments.get(); }
    // The one that is told now; none when nothing is.
    StoryMomentGroup* CurrentGroup(StoryChannel channel) const;
    // The same of its steps. Asking for it ends a group that has no step left.
    StoryMoment* CurrentMoment(StoryChannel channel) const;
    const std::string& CurrentGroupId(StoryChannel channel) const { return CurrentId(channel); }

    // Goes on with the group of a channel. False when there is none.
    bool ContinueCurrentGroup(StoryChannel channel);
    // Begins the first group that waits for this and isn't complete, unless the channel tells another.
    void TriggerGroup(MomentGroupTriggers trigger, StoryChannel channel);
    // After half a second.
    void StartRoomRenovationGroup();
    // A group that introduces a feature can't go on for now. Others may begin; it goes on where it was when it is
    // triggered again.
    void SetAside(std::string_view groupId);

    // --- What happens

    void TriggerMomentOnCurrentGroup(MomentTriggers trigger, StoryChannel channel);
    // Dropped while the introduction needs the player's attention.
    void TriggerMomentOnAnytimeGroup(AnytimeMomentTriggers trigger);

    // --- What steps and groups tell when they are done

    void CompleteMomentOnCurrentGroup(StoryMoment& moment, StoryChannel channel);
    void CompleteMomentOnAnytimeGroup(StoryMoment& moment);
    void GroupComplete(StoryMomentGroup& group);
    engine::Event<> onMomentComplete;  // a step of a group

    // --- How far it is

    static bool IsGroupComplete(const StoryMomentGroup& group);
    bool IsGroupStillActive(const std::string& groupId) const;
    // Whether the current step is one of these.
    bool AreValidMomentIdentifiers(const std::vector<std::string>& ids, StoryChannel channel) const;
    bool IsFreePlayMoment() const;
    bool IsFreePlayMomentOrCompletedFTU() const { return IsFreePlayMoment() || AllTutorialGroupsCompleted(); }
    bool AllTutorialGroupsCompleted() const;  // all of the introduction

    bool HasCompletedIntroFTU() const { return IsTold("IntroFTU", StoryChannel::Main); }
    bool HasCompletedRoomRenovation() const { return IsTold("RoomRenovation", StoryChannel::AnyTime); }
    bool HasCompletedMysteryIsland() const { return IsTold("MysteryIsland", StoryChannel::AnyTime); }
    bool HasCompletedHatsFtu() const { return IsTold("IntroduceHats", StoryChannel::AnyTime); }
    bool HasCompletedRuredAdventures() const { return IsTold("RuredAdventures", StoryChannel::AnyTime); }
    bool HasCompletedLuckySpin() const { return IsTold(AnytimeMomentTriggers::LuckySpin); }

    // Forgets that a group is told which is complete, or that content has no more.
    void ForgetStaleGroups();

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

protected:
    std::vector<std::string> storyMomentGroups;
    std::string anytimeStoryMomentGroup;
    BOOST_DESCRIBE_CLASS(StoryMomentManager, (), (), (storyMomentGroups, anytimeStoryMomentGroup),
                         (CurrentMainMoment, CurrentFeatureMoment))

private:
    void ReadGroups();
    // For all who ask the story.
    void AnswerQuestions();
    static void TakeBackAnswers();
    void OnStoryCue(std::string_view cue);

    const ObservablePrefString& CurrentId(StoryChannel channel) const {
        return channel == StoryChannel::Main ? currentGroupId : currentAnyTimeGroupId;
    }
    ObservablePrefString& CurrentId(StoryChannel channel) {
        return channel == StoryChannel::Main ? currentGroupId : currentAnyTimeGroupId;
    }
    bool IsTold(std::string_view groupId, StoryChannel channel) const;
    bool IsTold(AnytimeMomentTriggers moment) const;
    // Whether content has the one that is named after its trigger.
    bool HasMoment(AnytimeMomentTriggers moment) const;
    engine::Task StartRoomRenovationLater();

    // For journeys: the ids of the steps that wait for something.
    std::string CurrentMainMoment() const { return IdOfMoment(StoryChannel::Main); }
    std::string CurrentFeatureMoment() const { return IdOfMoment(StoryChannel::AnyTime); }
    std::string IdOfMoment(StoryChannel channel) const;

    Groups mainGroups, featureGroups;
    std::unique_ptr<StoryMomentGroupAnyTime> anytimeMoments;
    ObservablePrefString currentGroupId, currentAnyTimeGroupId;
    // The first step that is prepared finds a house that has just been loaded.
    bool firstMomentAfterRestart = true;
    bool hasBegun = false;
    const StoryMomentGroup* completing = nullptr;
    engine::Pointers* fingers = nullptr;  // outlive the house, also when the game ends
};

}  // namespace game
