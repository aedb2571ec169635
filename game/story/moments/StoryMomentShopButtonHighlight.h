#pragma once
// Leads the player to the store for the first time, where somebody explains it.

#include "game/story/hands/TutorialHand.h"
#include "game/story/moments/StoryMomentDialogue.h"

namespace game {

class Panel;

class StoryMomentShopButtonHighlight : public StoryMomentDialogue {
public:
    static constexpr auto typeName = "StoryMomentShopButtonHighlight";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentShopButtonHighlight, (StoryMomentDialogue), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    void OnPanelShown(Panel& panel);

    engine::Ref<TutorialHand> tutorialHand;
};

}  // namespace game
