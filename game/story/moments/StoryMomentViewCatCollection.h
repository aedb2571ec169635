#pragma once
// The player finds the collection of all cats, behind the button for his own things.

#include "game/story/StoryMoment.h"
#include "game/story/hands/PawManager.h"

namespace game {

class Panel;

class StoryMomentViewCatCollection : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentViewCatCollection";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentViewCatCollection, (StoryMoment), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}
    void SetTick() override {}
    void TriggerComplete() override;

private:
    static void Highlight(bool on);
    void OnPanelShown(Panel& panel);

    engine::Ref<TutorialHand> tutorialHand;
};

}  // namespace game
