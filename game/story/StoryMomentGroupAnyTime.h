#pragma once
// Moments that stand alone, each begun by its own trigger once the player is ready, and the groups that introduce
// features.

#include "game/story/StoryMomentGroupBase.h"

namespace game {

class StoryMomentGroupAnyTime : public StoryMomentGroupBase {
public:
    static constexpr auto typeName = "StoryMomentGroupAnyTime";

    // Names of files.
    const std::vector<std::string>& StoryMomentGroups() const { return storyMomentGroups; }

    // Begins the first moment that waits for this and isn't done.
    void TriggerMoment(AnytimeMomentTriggers trigger);

    BOOST_DESCRIBE_CLASS(StoryMomentGroupAnyTime, (StoryMomentGroupBase), (), (), (storyMomentGroups))

private:
    static engine::Task Begin(StoryMoment& moment);

    std::vector<std::string> storyMomentGroups;
};

}  // namespace game
