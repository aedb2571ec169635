/*
 * Turns the wheel along a path that is settled before it moves. SpinWheel picks the field, the end
 * angle and the curve; OnFrame follows them in real time, sets the exact end angle, stops pin and
 * sound, and hands the field to the delegate. The movement has no influence on the result.
 */
#include "game/events/presents/LuckySpin.h"

#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/events/presents/LuckySpinManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LuckySpin)

namespace {
constexpr float secondsOfTurn = 0.75f;
// How long its sounds are.
constexpr float loopSeconds = 0.532f, slowingSeconds = 3.073f;
}  // namespace

void LuckySpin::SpinWheel(int forcedPosition, CompletionDelegate completion) {
    completionDelegate = std::move(completion);
    const LuckySpinManager* wheel = LuckySpinManager::Instance();
    if (spinning || !wheel) return;
    randomTime = Random::Between(3, 5);
    itemNumber = forcedPosition >= 0 ? forcedPosition : wheel->GetRandomWeightedReward();
    // Drops the whole turns of the last spin without a visible jump: 1170 degrees become 90.
    from = std::fmod(angle, 360.f);
    // With 45 degrees to a field, field 3 after 4 turns ends at 135 + 1440 = 1575.
    to = static_cast<float>(wheel->AnglePerItem() * itemNumber + randomTime * 360);
    curve = animationCurves.empty() ? nullptr : &Random::Pick(animationCurves);
    timer = 0;
    slows = false;
    spinning = true;
}

void LuckySpin::OnFrame() {
    if (!spinning) return;
    const float duration = static_cast<float>(randomTime) * secondsOfTurn;
    timer += Time::RealDelta();
    if (timer < duration) {
        const float part = timer / duration, way = curve ? curve->At(part) : part;
        TurnTo(glm::mix(from, to, way));
        return PlaySounds(duration - timer);
    }
    TurnTo(to);
    spinning = false;
    pinAnimator->SetBool("Spinning", false);
    ticks.Stop();
    // spinning is cleared before this, so a SpinWheel called by the delegate isn't turned away.
    completionDelegate.RunOnce(itemNumber);
}

void LuckySpin::OnDisabled() {
    ticks.Stop();
    slows = false;  // it is heard again when it turns on
}

void LuckySpin::TurnTo(float degrees) {
    angle = degrees;
    Object().SetLocalRotation(FromEuler({0, 0, degrees}));
}

void LuckySpin::PlaySounds(float secondsLeft) {
    // A short turn is slower from the start: both end together.
    if (secondsLeft <= slowingSeconds && !std::exchange(slows, true))
        ticks = CVAudioManager::Play("WheelSlows", "Sounds", {.from = slowingSeconds - secondsLeft});
    const LuckySpinManager* wheel = LuckySpinManager::Instance();
    // With 45 degrees to a field the pin rests for the first and the last 22.5 degrees.
    const float half = wheel ? static_cast<float>(wheel->AnglePerItem()) / 2 : 0;
    // The pointer lies still between two knobs, at the start and at the end.
    const bool flicks = angle - from > half && to - angle >= half;
    pinAnimator->SetBool("Spinning", flicks);
    if (!flicks || slows) return;
    // If Play gives nothing, ticks keeps the sound it holds, which can then still be stopped.
    if (SoundSource* next = CVAudioManager::Play("WheelTurns", "Sounds", {.minDoubleUpTime = loopSeconds}))
        ticks = next;
}

}  // namespace game
