#pragma once
// The player goes from the view of the whole house into a certain room. No other one can be entered meanwhile.

#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialHand.h"

namespace game {

class StoryMomentEnterRoom : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentEnterRoom";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;
    bool TakesTime() const override { return completion.Running(); }

    BOOST_DESCRIBE_CLASS(StoryMomentEnterRoom, (StoryMoment), (), (),
                         (roomId, delayComplete, unlockFurnitureDuringDelay))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    engine::Task PointAtRoom();
    engine::Task CompleteLater();

    std::string roomId;
    float delayComplete = 0;                  // seconds of real time in which he looks about there
    bool unlockFurnitureDuringDelay = false;  // and may furnish
    engine::Ref<TutorialHand> tutorialHand;
    engine::TaskHandle completion;
};

}  // namespace game
