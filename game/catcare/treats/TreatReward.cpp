/*
 * Books won treats into the player's stock under their id and, if asked, lets their picture fly
 * across the screen. The catalogue is needed only for the picture: an unknown id gets the base
 * reward's sprite and no storm.
 */
#include "game/catcare/treats/TreatReward.h"

#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

const TreatItem* TreatReward::GetTreatItem(const TreatReward& reward) {
    return TreatsManager::GetTreatWithName(reward.treat);
}

SpriteWrapper TreatReward::GetSprite() const {
    const TreatItem* item = GetTreatItem(*this);
    return item ? SpriteWrapper(item->ImageResourcePath()) : BaseReward::GetSprite();
}

void TreatReward::ApplyReward() {
    BaseReward::ApplyReward();
    if (!PlayerTreats::InstanceIsNull()) PlayerTreats::Instance()->Add(treat, reward.amount);
}

void TreatReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    // Paid before any effect, so a missing ParticleStorms costs the player nothing.
    ApplyReward();
    ParticleStorms* storms = ParticleStorms::Instance();
    if (storms && GetTreatItem(*this))
        storms->SpawnTreatsStorm(engine::Vector2(originScreenPos),
                                 ParticleStorms::GetParticleCountForRewardSize(reward.amount), GetSprite());
}

}  // namespace game
