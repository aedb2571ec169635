#pragma once
// Stands on the state of an animator that plays once, such as the flight over the house. When that is over, the
// animator stays as it is.

#include "engine/animation/StateHook.h"

namespace game {

class PreviewHouseCompleteBehaviour : public engine::StateHook {
public:
    void OnLeave(engine::Animator& animator) override;

    BOOST_DESCRIBE_CLASS(PreviewHouseCompleteBehaviour, (), (), (), ())
};

}  // namespace game
