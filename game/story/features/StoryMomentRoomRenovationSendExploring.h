#pragma once
// A cat goes to look for what the garden needs. One that is there already will do. The map stays open for what comes
// next.

#include "game/story/moments/StoryMomentSendExploringFromHUD.h"

namespace game {

class StoryMomentRoomRenovationSendExploring : public StoryMomentSendExploringFromHUD {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationSendExploring";

    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationSendExploring, (StoryMomentSendExploringFromHUD), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;
    void OnPanelHidden(Panel& panel) override;
    void LeaveMap() override {}
};

}  // namespace game
