/*
 * Moves a box sideways between x = 0 and a place where only its tabs are seen. A slide the other
 * way is finished first, so that each starts from a place of rest; a call for the direction
 * already under way is dropped, with its actions.
 */
#include "game/ui/panels/TabPanelAnimator.h"

#include "engine/Engine.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TabPanelAnimator)

void TabPanelAnimator::OnFirstFrame() {
    // In a new scene no box has its size yet.
    Engine& engine = Engine::Current();
    engine.interface.Arrange(engine.screen);
    AnimateOff(true);
}

void TabPanelAnimator::AnimateOn(bool instant) {
    Finish(AnimationState::Out);
    if (tween.Running()) return;
    animState = AnimationState::In;
    tween = Slide(0, instant ? 0 : 0.2f).Ease(Ease::OutQuad);
}

void TabPanelAnimator::AnimateOff(bool instant, const std::vector<Action<>>& actions) {
    Finish(AnimationState::In);
    if (tween.Running()) return;
    animState = AnimationState::Out;
    complete.insert(complete.end(), actions.begin(), actions.end());
    Box& box = *Object().Get<Box>();
    // From x = 0, a width of 300 and an offset of 40 give 260. Measured halfway through a slide
    // in, the target would lie too far out.
    tween = Slide(box.Position().x + box.Size().x - tabOffset, instant ? 0 : 0.3f)
                .Ease(Ease::OutBack)
                .Then({this, &TabPanelAnimator::AnimationComplete});
}

void TabPanelAnimator::Finish(AnimationState state) {
    if (animState == state) tween.Finish();
}

Tween TabPanelAnimator::Slide(float toX, float seconds) {
    Box& box = *Object().Get<Box>();
    return TweenTo(box, &Box::Position, &Box::SetPosition, {toX, box.Position().y}, seconds).InRealTime();
}

void TabPanelAnimator::AnimationComplete() {
    animState = AnimationState::Idle;
    // The list is emptied before the calls, so that an action can start a new slide with actions
    // of its own.
    for (const Action<>& action : std::exchange(complete, {})) action();
}

}  // namespace game
