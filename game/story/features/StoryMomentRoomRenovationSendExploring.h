#pragma once
// A cat goes to look for what the garden needs. One that is there already will do. Where nobody is left to go, the
// player does as he likes until somebody is home. The map stays open for what comes next.

#include "game/story/moments/StoryMomentSendExploringFromHUD.h"

namespace game {

class StoryMomentRoomRenovationSendExploring : public StoryMomentSendExploringFromHUD {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationSendExploring";

    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationSendExploring, (StoryMomentSendExploringFromHUD), (), (), ())

protected:
    bool CanBegin() const override;
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;
    void OnPanelHidden(Panel& panel) override;
    void LeaveMap() override {}

private:
    static bool IsSomebodyThere();
};

}  // namespace game
