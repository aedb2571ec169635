#pragma once
// What both steps share that let the player look closely at a cat: which cat it is, the hint that floats over it, and
// the way back for whoever chose another one. It is the first cat of a room that doesn't come with the house.

#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"
#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialFloatingImageSwap.h"

namespace game {

class CloseUpLesson : public StoryMoment {
public:
    bool IsUIMoment() const override { return false; }
    // The player looks at some cat.
    void TriggerMoment() override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    // Where the cat is near, and where the hint goes.
    virtual void LookAtCat(RuredController& cat) = 0;
    void ShowHintLater(float seconds, float height) { tapRoutine = StartTask(ShowHint(seconds, height)); }

    std::string targetRoomName;
    std::string tutorialPopupTemplate = "hands/TapHint";
    BOOST_DESCRIBE_CLASS(CloseUpLesson, (StoryMoment), (), (targetRoomName, tutorialPopupTemplate), ())

    engine::Ref<RoomManager> targetRoom;
    engine::Ref<RuredController> targetCat;

private:
    engine::Task ShowHint(float seconds, float height);
    engine::Task ReturnToRoom();

    engine::Ref<TutorialFloatingImageSwap> popup;
};

}  // namespace game
