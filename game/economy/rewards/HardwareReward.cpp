/*
 * Adds renovation material to the HardwareManager, and can let its picture fly over the screen.
 */
#include "game/economy/rewards/HardwareReward.h"

#include "game/economy/ItemPictures.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

SpriteWrapper HardwareReward::GetSprite() const {
    return GetParameterWrapper(hardware);
}

void HardwareReward::ApplyReward() {
    BaseReward::ApplyReward();
    HardwareManager* materials = HardwareManager::Instance();
    // The constructor without a location sets ignoreLocation, so the material is added regardless.
    // The other one needs an id that isn't empty; with "" nothing is added, though the base class
    // has been applied.
    if (materials && hardware && (ignoreLocation || !location.empty())) materials->AddHardware(hardware, reward.amount);
}

void HardwareReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    ApplyReward();
    if (ParticleStorms* storms = ParticleStorms::Instance())
        storms->SpawnHardwareStorm(engine::Vector2(originScreenPos),
                                   ParticleStorms::GetParticleCountForRewardSize(reward.amount), GetSprite());
}

}  // namespace game
