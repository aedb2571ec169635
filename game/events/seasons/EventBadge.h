#pragma once
// A pumpkin on the HUD, in which a light goes on and off at Halloween.

#include "engine/interface/Image.h"
#include "game/events/seasons/SpecialEvent.h"

namespace game {

class EventBadge : public engine::Component {
public:
    void OnCreated() override { glowDisplayTime = glowOffTime; }
    void OnFrame() override;

protected:
    engine::Ref<engine::Image> badgeBack, glow, badgeFront;
    bool canAnimate = true;
    float glowOnTime = 5, glowOffTime = 2.5f;  // seconds
    BOOST_DESCRIBE_CLASS(EventBadge, (), (), (badgeBack, glow, badgeFront, canAnimate, glowOnTime, glowOffTime), ())

private:
    void ToggleGlow();

    float glowDisplayTime = 0, glowTime = 0;
    const SpecialEvent* specialEvent = nullptr;
};

}  // namespace game
