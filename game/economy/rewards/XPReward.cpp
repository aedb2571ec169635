/*
 * Gives experience to the player's level and shows it as stars. The doubler is applied when the
 * reward is given, not when it is stored.
 */
#include "game/economy/rewards/XPReward.h"

#include "game/economy/level/PlayerLevel.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

SpriteWrapper XPReward::GetSprite() const {
    return {SpriteManager::GetPreloadedSprite("Star_Shadow", SpriteManager::TransparentSprite()),
            LoadOrigins::Preloaded};
}

int XPReward::AmountForPlayer() const {
    return PlayerLevel::WithDoubler(reward.amount);
}

void XPReward::ApplyReward() {
    BaseReward::ApplyReward();
    PlayerLevel::Instance()->AddXP(AmountForPlayer(), PlayerLevel::XPSources::XPReward);
}

// The XP is added before the storm starts, so the level doesn't depend on the particles arriving.
void XPReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    ApplyReward();
    FlyFrom(originScreenPos, &ParticleStorms::SpawnXPStorm);
}

}  // namespace game
