/*
 * Adds gems to the player's currency, and can let them fly from a place on the screen once they
 * are added.
 */
#include "game/economy/rewards/GemReward.h"

#include "game/economy/PlayerCurrency.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

SpriteWrapper GemReward::GetSprite() const {
    return {SpriteManager::GetPreloadedSprite("MainGem", SpriteManager::TransparentSprite()), LoadOrigins::Preloaded};
}

void GemReward::ApplyReward() {
    BaseReward::ApplyReward();
    // A source of "LevelUp" is passed on as "Reward_LevelUp"; an empty one, as rewards made from
    // the ledger have, as "Reward_".
    PlayerCurrency::Instance()->AddGems(reward.amount, PlayerCurrency::CurrencyTypes::Soft, "Reward_" + reward.source);
}

void GemReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    ApplyReward();
    FlyFrom(originScreenPos, &ParticleStorms::SpawnGemStorm);
}

}  // namespace game
