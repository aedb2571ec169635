#pragma once
// Lets a cat turn to the player during a part of its animation: with its face in view, he sees how it likes what it has
// got. Only its body turns, and back again.

#include "engine/animation/StateHook.h"

namespace game {

class CatFacing : public engine::StateHook {
public:
    void OnUpdate(engine::Animator& animator) override;
    void OnLeave(engine::Animator& animator) override;

    float from = 0, until = 1;  // seconds of the clip
    BOOST_DESCRIBE_CLASS(CatFacing, (), (from, until), (), ())
};

}  // namespace game
