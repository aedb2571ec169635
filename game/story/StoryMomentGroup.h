#pragma once
// Steps that follow each other. The first one that isn't done yet is the current one: it is prepared at once, and
// begins when what it waits for has happened.

#include "game/story/StoryMomentGroupBase.h"

namespace game {

class StoryMomentGroup : public StoryMomentGroupBase {
public:
    static constexpr auto typeName = "StoryMomentGroup";

    MomentGroupTriggers Trigger() const { return trigger; }
    StoryChannel Channel() const { return channel; }
    void SetChannel(StoryChannel to);

    // Begins, or goes on where the player stopped.
    void ContinueGroup(bool firstMomentAfterRestart);
    // Something has happened. Steps that wait for something else leave it.
    void TriggerMoment(MomentTriggers trigger, bool firstMomentAfterRestart);
    // None when all are done, which ends the group.
    StoryMoment* GetCurrentMoment();

    void MomentComplete(StoryMoment& moment) override;
    // The buttons that the next step locks don't light up until it begins.
    void LockForNext() const;
    virtual void GroupComplete() { Report("tutorial_complete"); }

protected:
    virtual void PrepareGroup() {}
    // With the frame in which it ended.
    std::string NameInLog(const StoryMoment& moment) const override;

    MomentGroupTriggers trigger = MomentGroupTriggers::WelcomeFTU;
    BOOST_DESCRIBE_CLASS(StoryMomentGroup, (StoryMomentGroupBase), (), (), (trigger))

private:
    // The first that isn't done; none when all are.
    StoryMoment* FirstLeft() const;
    // Whether the player can go on in this version.
    bool PrepareVersionUpgrade();
    static engine::Task LoadDeleteDataScene();
    bool MomentIsFirstMoment(const StoryMoment& moment) const;
    engine::Task TriggerNextLater();

    StoryChannel channel = StoryChannel::Main;
    engine::TaskHandle autoTrigger;
    bool isEntered = false;
};

}  // namespace game
