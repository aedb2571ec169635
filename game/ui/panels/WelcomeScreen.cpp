/*
 * Answers a press with a sound and a greeting that springs from 0.8 to full size, in real time, so
 * that a halted game clock doesn't stop it.
 */
#include "game/ui/panels/WelcomeScreen.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/content/ComponentTypes.h"
#include "game/app/modules/audio/CVAudioManager.h"

namespace game {

void WelcomeScreen::SayHello() {
    CVAudioManager::Play("Meow", "Sounds");
    greeting->SetActive(true);
    greeting->SetLocalScale({0.8f, 0.8f, 1});
    engine::ScaleTo(*greeting, engine::Vector3(1), 0.28f).Ease(engine::Ease::OutBack).InRealTime();
}

REGISTER_COMPONENT(WelcomeScreen)

}  // namespace game
