#pragma once
// Turns the wheel: some whole turns, and on to the field where it stops. A panel that covers it only holds it up.

#include "engine/animation/AnimationCurve.h"
#include "engine/animation/Animator.h"
#include "engine/core/Action.h"
#include "game/app/modules/audio/OwnSound.h"

namespace game {

class LuckySpin : public engine::Component {
public:
    static constexpr auto needs = {"pinAnimator"};
    using CompletionDelegate = engine::Action<int>;

    // Starts a spin to a field; -1 is one by chance. While it turns, only the delegate is replaced, which hears where
    // it stops.
    void SpinWheel(int forcedPosition, CompletionDelegate completion);
    bool Spinning() const { return spinning; }
    int ItemNumber() const { return itemNumber; }  // where it stops
    float Angle() const { return angle; }          // in degrees, with all turns of this spin

    void OnFrame() override;
    void OnDisabled() override;

protected:
    // Which part of the way is done at which part of the time. One is drawn for each spin.
    std::vector<engine::AnimationCurve<float>> animationCurves;
    engine::Ref<engine::Animator> pinAnimator;
    BOOST_DESCRIBE_CLASS(LuckySpin, (), (), (animationCurves, pinAnimator), (spinning, itemNumber))

private:
    void TurnTo(float degrees);
    void PlaySounds(float secondsLeft);

    bool spinning = false, slows = false;
    int randomTime = 0;  // whole turns
    int itemNumber = 0;
    float angle = 0, from = 0, to = 0, timer = 0;
    const engine::AnimationCurve<float>* curve = nullptr;
    CompletionDelegate completionDelegate;
    OwnSound ticks;
};

}  // namespace game
