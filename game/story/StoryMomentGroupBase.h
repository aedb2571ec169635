#pragma once
// Steps of the story that belong together, from a file of content/story. Which of them are done is kept with the
// player's values, under ids that no two steps of any group share.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentGroupBase : public engine::Referable {
public:
    static constexpr auto required = {"groupId", "versionNumber"};
    using Moments = std::vector<std::unique_ptr<StoryMoment>>;

    const std::string& GroupId() const { return groupId; }
    const Moments& StoryMoments() const { return storyMoments; }

    static bool GetMomentComplete(const StoryMoment& moment);
    virtual void MomentComplete(StoryMoment& moment);
    // Counts it as done, and nothing more.
    void MarkMomentComplete(const StoryMoment& moment);

    // Anew each time: what a step remembers ends with the house. Throws ContentError.
    template <class Group>
    static std::unique_ptr<Group> Read(const std::string& name) {
        auto group = Read(name);
        if (!dynamic_cast<Group*>(group.get())) FailAsOther(name);
        return std::unique_ptr<Group>(static_cast<Group*>(group.release()));
    }
    static std::unique_ptr<StoryMomentGroupBase> Read(const std::string& name);

protected:
    // Its name, and the version that the player sees.
    void Report(const std::string& event, const StoryMoment* moment = nullptr) const;
    virtual std::string NameInLog(const StoryMoment& moment) const { return moment.MomentId(); }

    std::string groupId;
    int versionNumber = 0;  // goes up when steps are added or change their places
    // Whoever stopped in the middle of an older version than this begins the whole game anew.
    int forceResetIfBelowVersionNumber = 0;
    Moments storyMoments;
    BOOST_DESCRIBE_CLASS(StoryMomentGroupBase, (), (), (),
                         (groupId, versionNumber, forceResetIfBelowVersionNumber, storyMoments))

private:
    [[noreturn]] static void FailAsOther(const std::string& name);
};

}  // namespace game
