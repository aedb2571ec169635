/*
 * Pauses the furniture's bank of sounds while the time scale is 0 and resumes it afterwards.
 * OnFrame follows the scale from frame to frame, and Hush pauses at once when an advert is shown,
 * without waiting for the next frame.
 */
#include "game/house/furniture/FurnitureAudioHelper.h"

#include "engine/core/Time.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/app/modules/audio/CVAudioManager.h"

namespace game {

using namespace engine;

void FurnitureAudioHelper::OnCreated() {
    CVAudioManager::SetAutoPauseResumeOnFocus(false);
}

void FurnitureAudioHelper::OnFirstFrame() {
    // Behind the panels, which decide first whether time goes on.
    CVAdManager::onShown->Add(this, &FurnitureAudioHelper::Hush);
}

void FurnitureAudioHelper::Hush() {
    if (Time::Scale() == 0) CVAudioManager::PauseSounds(soundBank);
}

void FurnitureAudioHelper::OnFrame() {
    const bool standsStill = Time::Scale() == 0;
    // Stores the new state and goes on only at a change, so nothing is paused or resumed every
    // frame.
    if (standsStill == std::exchange(paused, standsStill)) return;
    standsStill ? CVAudioManager::PauseSounds(soundBank) : CVAudioManager::ResumeSounds(soundBank);
}

REGISTER_COMPONENT(FurnitureAudioHelper)

}  // namespace game
