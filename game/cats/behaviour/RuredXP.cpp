#include "game/cats/behaviour/RuredXP.h"

#include "engine/animation/WidgetTweens.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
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
    co_await GameSeconds(duration + 1);
    FadeTo(*group, 0, 0.5f);
    co_await GameSeconds(0.5f);
    onHide();
    Object().Destroy();
}

}  // namespace game
