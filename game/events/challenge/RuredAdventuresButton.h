#pragma once
// The HUD's way to the weekly ranking, with the time that is left. The HUD decides when it can be pressed.

#include "engine/core/Interval.h"
#include "engine/interface/Label.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class RuredAdventuresButton : public RuredButton {
public:
    static bool IsChallengeQueued();
    static std::string OfflineText();

    // What a countdown of the challenge says now.
    static std::string RemainingTime();

    void OnFrame() override;

protected:
    engine::Ref<engine::Label> remainingTime;
    BOOST_DESCRIBE_CLASS(RuredAdventuresButton, (RuredButton), (), (remainingTime), ())

private:
    engine::Interval refresh{1, 1};
};

}  // namespace game
