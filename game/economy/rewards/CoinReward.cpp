/*
 * Pays the reward's amount into the player's soft currency, with or without coins flying.
 */
#include "game/economy/rewards/CoinReward.h"

#include "game/economy/PlayerCurrency.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

SpriteWrapper CoinReward::GetSprite() const {
    return {SpriteManager::GetPreloadedSprite("MainCoin", SpriteManager::TransparentSprite()), LoadOrigins::Preloaded};
}

void CoinReward::ApplyReward() {
    BaseReward::ApplyReward();
    // The source is prefixed: "ContentCode" is passed on as "Reward_ContentCode".
    PlayerCurrency::Instance()->AddCoins(reward.amount, PlayerCurrency::CurrencyTypes::Soft, "Reward_" + reward.source);
}

void CoinReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    // The coins are added before the storm, which is only for show.
    ApplyReward();
    FlyFrom(originScreenPos, &ParticleStorms::SpawnCoinStorm);
}

}  // namespace game
