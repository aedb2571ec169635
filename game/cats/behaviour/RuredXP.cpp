/*
 * Shows the XP and coins just earned, then fades out, destroys itself and tells the listeners of
 * onHide. Animate starts Show, which runs on game time. Meanwhile OnAfterFrame corrects the height
 * in each frame.
 */
#include "game/cats/behaviour/RuredXP.h"

#include "engine/Engine.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredXP)

void RuredXP::SetAmounts(int xp, int coins) {
    xpGain->SetText(std::to_string(xp));
    coinGain->SetText(std::to_string(coins));
    star->SetActive(xp > 0);
    coin->SetActive(coins > 0);
}

void RuredXP::HasTreatBonus(bool hasBonus) {
    if (fireworks) fireworks->SetActive(hasBonus);
    if (bonus) bonus->SetActive(hasBonus);
    if (hasBonus) CVAudioManager::Play("CardsToStorage", Utils::SoundLibraries::Sounds);
}

void RuredXP::Animate(float duration) {
    StartTask(Show(duration));
}

Task RuredXP::Show(float duration) {
    group->SetOpacity(0);
    FadeTo(*group, 1, duration);
    // Covers the fade-in and one more second in full view: a duration of 1 makes 2 seconds here
    // and 2.5 with the fade-out.
    co_await GameSeconds(duration + 1);
    FadeTo(*group, 0, 0.5f);
    co_await GameSeconds(0.5f);
    Object().Destroy();  // whoever hears of it looks for what still floats there
    onHide();
}

// Close up, its place may lie behind the purses. It then floats right below them.
void RuredXP::OnAfterFrame() {
    constexpr float highest = 0.81f;  // in parts of the screen
    const Camera* camera = Camera::Main();
    if (!camera) return;
    if (!place) place = Object().LocalPosition();
    // Back to its own place first, or the shifts of earlier frames would add up.
    Object().SetLocalPosition(*place);
    const Vector3 at = Object().Position(), up = camera->Object().Rotation() * Vector3(0, 1, 0);
    const float height = PointOnScreen(*camera, at).y;
    const float beyond = height - highest * static_cast<float>(Engine::Current().screen.height);
    // One unit upwards is measured in pixels to turn the excess into a distance. With the limit at
    // 810, a height of 860 and 960 one unit higher, it moves down by 50 / 100, half a unit.
    if (beyond > 0) Object().SetPosition(at - up * (beyond / (PointOnScreen(*camera, at + up).y - height)));
}

}  // namespace game
