#pragma once
// Stands on the state of an animator that closes a panel, and tells the panel once that animation has ended.

#include "engine/animation/StateHook.h"

namespace game {

class PanelHideListener : public engine::StateHook {
public:
    void OnUpdate(engine::Animator& animator) override;

    BOOST_DESCRIBE_CLASS(PanelHideListener, (), (), (), ())
};

}  // namespace game
