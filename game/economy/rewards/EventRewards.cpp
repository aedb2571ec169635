#include "game/economy/rewards/EventRewards.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

namespace {

SpriteWrapper PreloadedPicture(const std::string& name) {
    return {SpriteManager::GetPreloadedSprite(name, SpriteManager::TransparentSprite()), LoadOrigins::Preloaded};
}

void ReportBalance(const std::string& event, const char* type, int balance) {
    CVAnalytics::ReportRuredEvent(event, {{"type", type}, {"amount", balance}});
}

}  // namespace

void LetCandyFly(const SeasonCandy* candy, engine::Vector2 screenPos, int count, engine::Box* target) {
    ParticleStorms* storms = ParticleStorms::Instance();
    if (storms && candy) storms->SpawnCandyStorm(screenPos, count, {candy->icon, LoadOrigins::Preloaded}, target);
}

SpriteWrapper CandyReward::GetSprite() const {
    return look ? SpriteWrapper(look->reward, LoadOrigins::Preloaded) : BaseReward::GetSprite();
}

void CandyReward::ApplyReward() {
    BaseReward::ApplyReward();
    if (rewardFeatures->addCandy && Ask(rewardFeatures->candyOfPurse, nullptr))
        ReportBalance("candy_acquired", "Candy", rewardFeatures->addCandy(amount));
}

void CandyReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    ApplyReward();
    LetCandyFly(look, engine::Vector2(originScreenPos), ParticleStorms::GetParticleCountForRewardSize(reward.amount));
}

SpriteWrapper RibbonReward::GetSprite() const {
    return PreloadedPicture("Ribbon");
}

void RibbonReward::ApplyReward() {
    BaseReward::ApplyReward();
    if (rewardFeatures->addRibbons) ReportBalance("ribbon_acquired", "Ribbon", rewardFeatures->addRibbons(amount));
}

SpriteWrapper ChallengeItemReward::GetSprite() const {
    return rewardFeatures->challengeItemPicture ? rewardFeatures->challengeItemPicture() : BaseReward::GetSprite();
}

void ChallengeItemReward::ApplyReward() {
    BaseReward::ApplyReward();
    Do(rewardFeatures->awardChallengeItems, amount);
}

}  // namespace game
