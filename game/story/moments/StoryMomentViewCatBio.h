#pragma once
// A visitor's profile is open: somebody explains it, and the player lets the cat stay. The step ends when it has a
// name.

#include "game/cats/CustomRuredAttributes.h"
#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialHand.h"

namespace game {

class Panel;

class StoryMomentViewCatBio : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentViewCatBio";
    // The one thing that the player can do with the visitor.
    enum class ProfilePanelForceActions { AddToHome, AddToCollection };
    BOOST_DESCRIBE_NESTED_ENUM(ProfilePanelForceActions, AddToHome, AddToCollection)

    bool IsUIMoment() const override { return false; }
    // The cat stays.
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentViewCatBio, (StoryMoment), (), (),
                         (dialogue, roomId, completeDelayTime, forceRoomSelectionRoom, profilePanelAction,
                          forceRandomName))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    void BeginAgain();
    CatRecord FriendWithoutName() const;

    engine::Task PointAtVisitor();
    void OnProfileOpened();
    engine::Task Explain();
    void ForceAction();
    engine::Task PointAtRoom();
    void OnPanelHidden(Panel& panel);
    engine::Task CompleteLater();

    Pages dialogue;  // Dive's
    std::string roomId = "R01";
    float completeDelayTime = 0.5f;      // seconds of real time after the name was given
    std::string forceRoomSelectionRoom;  // the only one where the cat may live; without one the player chooses
    ProfilePanelForceActions profilePanelAction = ProfilePanelForceActions::AddToHome;
    bool forceRandomName = false;  // the dice give the name

    engine::TaskHandle explaining, completing;
    engine::Ref<TutorialHand> hand;
};

}  // namespace game
