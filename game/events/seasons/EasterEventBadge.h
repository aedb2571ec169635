#pragma once
// A rabbit on the HUD, whose nose twitches now and then at Easter.

#include "engine/interface/Image.h"
#include "game/events/seasons/SpecialEvent.h"

namespace game {

class EasterEventBadge : public engine::Component {
public:
    void OnFrame() override;

protected:
    engine::Ref<engine::Image> head, ears, nose;
    bool canAnimate = true;
    BOOST_DESCRIBE_CLASS(EasterEventBadge, (), (), (head, ears, nose, canAnimate), ())

private:
    void AnimateNose();

    const SpecialEvent* specialEvent = nullptr;
    float timer = 0;
};

}  // namespace game
