/*
 * Gives candy, ribbons and challenge items through the hooks in rewardFeatures, which a feature
 * may or may not have set. Each ApplyReward runs the base class first and then hands the reward's
 * own amount to its hook. Candy and ribbons are skipped while their hook is unset; otherwise the
 * number that the hook returns is reported.
 */
#include "game/economy/rewards/EventRewards.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

namespace {

SpriteWrapper PreloadedPicture(const std::string& name) {
    return {SpriteManager::GetPreloadedSprite(name, SpriteManager::TransparentSprite()), LoadOrigins::Preloaded};
}

using PicturesOfSeasons = std::function<SpriteRef(EventCategory)>;

// Null when the hook is unset. CandyReward::GetSprite therefore passes a transparent sprite along
// as a fallback.
SpriteRef PictureFor(EventCategory season, const PicturesOfSeasons& pictures) {
    return pictures ? pictures(season) : nullptr;
}

void ReportBalance(const std::string& event, const char* type, int balance) {
    CVAnalytics::ReportRuredEvent(event, {{"type", type}, {"amount", balance}});
}

}  // namespace

void LetCandyFly(EventCategory season, engine::Vector2 screenPos, int count, engine::Box* target) {
    ParticleStorms* storms = ParticleStorms::Instance();
    if (storms)
        storms->SpawnCandyStorm(screenPos, count, target, nullptr, PictureFor(season, rewardFeatures->candyPicture));
}

SpriteWrapper CandyReward::GetSprite() const {
    return {PictureFor(EventCategory, rewardFeatures->candyRewardPicture), LoadOrigins::Preloaded,
            SpriteManager::TransparentSprite()};
}

void CandyReward::ApplyReward() {
    BaseReward::ApplyReward();
    // An empty answer means that there is no purse, and then the candy is neither added nor
    // reported.
    if (rewardFeatures->addCandy && Ask(rewardFeatures->eventOfPurse, {}))
        ReportBalance("candy_acquired", "Candy", rewardFeatures->addCandy(amount));
}

void CandyReward::ApplyWithParticles(const engine::Vector3& originScreenPos) {
    ApplyReward();
    // ApplyReward has to be called here, as the storm is only a picture and adds nothing to the
    // purse.
    LetCandyFly(EventCategory, engine::Vector2(originScreenPos),
                ParticleStorms::GetParticleCountForRewardSize(reward.amount));
}

SpriteWrapper RibbonReward::GetSprite() const {
    return PreloadedPicture("Ribbon");
}

void RibbonReward::ApplyReward() {
    BaseReward::ApplyReward();
    if (rewardFeatures->addRibbons) ReportBalance("ribbon_acquired", "Ribbon", rewardFeatures->addRibbons(amount));
}

SpriteWrapper ChallengeItemReward::GetSprite() const {
    // The picture comes from the challenge's own hook, and from the base class as long as that is
    // unset.
    return rewardFeatures->challengeItemPicture ? rewardFeatures->challengeItemPicture() : BaseReward::GetSprite();
}

void ChallengeItemReward::ApplyReward() {
    BaseReward::ApplyReward();
    Do(rewardFeatures->awardChallengeItems, amount);
}

}  // namespace game
