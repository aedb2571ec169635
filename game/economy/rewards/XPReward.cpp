#include "game/economy/rewards/XPReward.h"

#include "engine/math/SaturatedSum.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

SpriteWrapper XPReward::GetSprite() const {
    return {SpriteManager::GetPreloadedSprite("Star_Shadow", SpriteManager::TransparentSprite()),
            LoadOrigins::Preloaded};
}

void XPReward::ApplyReward() {
    BaseReward::ApplyReward();
    PlayerLevel& level = *PlayerLevel::Instance();
    const int extra = level.HasXPDoubler ? reward.amount : 0;
    level.AddXP(engine::SaturatedSum(reward.amount, extra), PlayerLevel::XPSources::XPReward);
}

void XPReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    ApplyReward();
    FlyFrom(originScreenPos, &ParticleStorms::SpawnXPStorm);
}

}  // namespace game
