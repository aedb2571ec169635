#pragma once
// A drawer at the side of the screen, of which the player sees the handle until a tap on it opens the rest. A tap
// beside it closes it.

#include "game/ui/widgets/RuredButton.h"

namespace game {

class SlidingDrawer : public engine::Component {
public:
    static constexpr auto needs = {"slideButton", "animator"};

    enum class SlideState { Appear, Close, Open };
    BOOST_DESCRIBE_NESTED_ENUM(SlideState, Appear, Close, Open)

    // That of the house, or null where there is none.
    static SlidingDrawer* OfHouse();

    bool IsSlideOpen() const { return slideState == SlideState::Open; }
    void SetSlideState(SlideState to);
    // Whether it covers more than its handle does: also on its way out and in.
    bool IsOut() const { return animator->State() == "Opened" || animator->State() == "Closing"; }
    void OnSlide() { SetSlideState(IsSlideOpen() ? SlideState::Close : SlideState::Open); }
    RuredButton* SlideButton() const { return slideButton.Get(); }

    void OnFirstFrame() override;
    void OnDisabled() override { slideState = SlideState::Appear; }

protected:
    engine::Ref<RuredButton> slideButton;
    engine::Ref<engine::Animator> animator;
    BOOST_DESCRIBE_CLASS(SlidingDrawer, (), (OnSlide), (slideButton, animator), (slideState))

private:
    SlideState slideState = SlideState::Appear;
};

}  // namespace game
