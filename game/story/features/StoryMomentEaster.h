#pragma once
// Easter begins with some eggs, and the player is shown where to spend them.

#include "game/story/features/SeasonStep.h"

namespace game {

class StoryMomentEaster : public SeasonStep {
public:
    static constexpr auto typeName = "StoryMomentEaster";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;
    void OnPanelHidden(Panel& panel) override;
    void OnIntroduced() override;

    Pages shopDialogueComponents;  // about the store
    BOOST_DESCRIBE_CLASS(StoryMomentEaster, (SeasonStep), (), (shopDialogueComponents), ())

private:
    void LeadToStore();
    // The season may end before the player is there.
    engine::Task EndWithSeason();
    void PointAtEvent();
    static void LightMap();
};

}  // namespace game
