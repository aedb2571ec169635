#pragma once
// Slides a drawer out of the screen to the right until only its tabs are seen, and in again.

#include "engine/animation/Tween.h"
#include "engine/interface/Box.h"

namespace game {

class TabPanelAnimator : public engine::Component {
public:
    enum class AnimationState { Idle, In, Out };
    BOOST_DESCRIBE_NESTED_ENUM(AnimationState, Idle, In, Out)

    void AnimateOn(bool instant);
    // Moves it by its width, less what stays in sight, from wherever it is. Then calls the actions.
    void AnimateOff(bool instant, const std::vector<engine::Action<>>& actions = {});
    // Brings a slide to its end at once, if there is one of that kind.
    void Finish(AnimationState state);

    // It begins slid out.
    void OnFirstFrame() override;

protected:
    float tabOffset = 0;  // how much of it stays in sight

    BOOST_DESCRIBE_CLASS(TabPanelAnimator, (), (), (tabOffset), (animState))

private:
    engine::Tween Slide(float toX, float seconds);
    void AnimationComplete();

    std::vector<engine::Action<>> complete;
    engine::Tween tween;
    AnimationState animState = AnimationState::Idle;
};

}  // namespace game
