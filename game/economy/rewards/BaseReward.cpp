/*
 * Holds what all rewards share: a unique id, a place for panels, and the way out of the ledger.
 * The constructor makes the id, a reward made again from the ledger gets its old one back through
 * OverrideUniqueIdentifier, and ApplyReward uses it to remove the entry. Derived rewards add what
 * is really given.
 */
#include "game/economy/rewards/BaseReward.h"

#include "engine/core/Random.h"
#include "engine/data/Format.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/pictures/SpriteWrapper.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

namespace {

// A random id in its usual form: 8, 4, 4, 4 and 12 digits.
std::string RandomId() {
    // The bits that mark a version 4 UUID: the third group starts with 4, the fourth with 8, 9, a
    // or b. The other 122 bits are random.
    constexpr uint64_t version = 0x4000, variant = 0x8000;
    const uint64_t high = engine::Random::Bits(), low = engine::Random::Bits();
    // 32 digits, 4 hyphens and the closing zero.
    char text[37];
    std::snprintf(text, sizeof text, "%08x-%04x-%04x-%04x-%012llx", static_cast<unsigned>(high >> 32),
                  static_cast<unsigned>(high >> 16 & 0xffff), static_cast<unsigned>((high & 0xfff) | version),
                  static_cast<unsigned>((low >> 48 & 0x3fff) | variant),
                  static_cast<unsigned long long>(low & 0xffff'ffff'ffff));
    return text;
}

}  // namespace

std::string PlayerReward::ToString() const {
    return engine::Format("[PlayerReward]: type = {0}, amount = {1}, source = {2}", type, amount, source);
}

BaseReward::BaseReward(PlayerReward reward) : reward(std::move(reward)) {
    // Reads the type from the member, which is already filled; the parameter of the same name has
    // been moved from.
    GenerateUniqueIdentifier();
    if (const PanelManager* panels = PanelManager::Instance()) Parent = panels->ScalarParent();
}

SpriteWrapper BaseReward::GetSprite() const {
    return {SpriteManager::TransparentSprite(), LoadOrigins::Preloaded};
}

void BaseReward::ApplyReward() {
    // Removes just this grant, so another reward of the same type keeps its entry.
    if (PendingManager* pending = PendingManager::Instance()) pending->RemovePendingItem(uniqueIdentifier);
}

void BaseReward::FlyFrom(const engine::Vector3& originScreenPos, Storm storm) const {
    const int count = ParticleStorms::GetParticleCountForRewardSize(reward.amount);
    // Without storms nothing flies; the amount itself is given elsewhere.
    if (ParticleStorms* storms = ParticleStorms::Instance())
        (storms->*storm)(engine::Vector2(originScreenPos), count, nullptr);
}

void BaseReward::SetPendingRewardInfo(std::string identifier, int amount) {
    rewardIdentifier = std::move(identifier);
    rewardAmount = amount;
}

const std::string& BaseReward::GenerateUniqueIdentifier() {
    // An existing id stays, so the key in the ledger doesn't change on a second call.
    if (uniqueIdentifier.empty()) uniqueIdentifier = std::string(engine::EnumName(reward.type)) + "_" + RandomId();
    return uniqueIdentifier;
}

}  // namespace game
