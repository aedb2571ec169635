/*
 * Hands out one entry of a reward list by its type. XP goes straight to the player's level.
 * Furniture and hats are revealed on a panel, while coins, gems, materials and treats become
 * reward objects that apply themselves, with or without particles.
 */
#include "game/economy/rewards/Reward.h"

#include "engine/core/Random.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/PendingReward.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;
using Types = Reward::CurrencyTypes;

namespace {

// What is counted; none for anything else, and for what nobody knows.
std::unique_ptr<BaseReward> MakeCounted(const Reward::QuestReward& entry) {
    const std::string source = "Quest";
    switch (entry.type) {
        case Types::Coin:
            // The amount goes in as it stands: only XP passes through the doubler.
            return std::make_unique<CoinReward>(PlayerReward{Kind::Coins, entry.amount, source});
        case Types::Gem:
            return std::make_unique<GemReward>(PlayerReward{Kind::Gems, entry.amount, source});
        case Types::Hardware:
            return MakePendingReward(
                {.identifier = entry.itemId, .amount = entry.amount, .rewardType = Kind::Hardware});
        case Types::Treats:
            return MakePendingReward({.identifier = entry.itemId, .amount = entry.amount, .rewardType = Kind::Treat});
        default:
            return nullptr;
    }
}

// The level gets the amount after the doubler, but the size of the storm follows the plain one.
void GiveXP(const Reward::QuestReward& entry, Vector2 place, bool showParticles) {
    PlayerLevel::Instance()->AddXP(entry.AmountForPlayer(), PlayerLevel::XPSources::QuestReward);
    ParticleStorms* storms = showParticles ? ParticleStorms::Instance() : nullptr;
    if (storms) storms->SpawnXPStorm(place, ParticleStorms::GetParticleCountForRewardSize(entry.amount));
}

// Furniture or a hat.
void RevealThing(const std::string& itemId, Types type) {
    // A cast of null gives null, so an unknown id ends like one whose item is of another class
    // than the type says: no panel is made.
    const ShopItem* item = ShopCatalogue::Find(itemId);
    const auto* furniture = type == Types::Furniture ? dynamic_cast<const ShopFurnitureItem*>(item) : nullptr;
    const auto* hat = type == Types::Hat ? dynamic_cast<const ShopHatItem*>(item) : nullptr;
    UnlockSpecialPanel* reveal = furniture || hat ? UnlockSpecialPanel::New() : nullptr;
    if (!reveal) return;
    if (furniture) reveal->ConfigureShopItem(furniture, {.questReward = true});
    if (hat) reveal->ConfigureHatItem(hat);
    reveal->Show();
}

}  // namespace

int Reward::QuestReward::AmountForPlayer() const {
    return type == Types::XP ? PlayerLevel::WithDoubler(amount) : amount;
}

// The pick is dereferenced at once, so there must be at least one normal material.
std::string Reward::QuestReward::GetRandomHardwareItem() {
    const auto normal = HardwareManager::Instance()->GetHardwareWithCategory(MaterialItem::MaterialCategories::Normal);
    return Random::Pick(normal)->MaterialKey();
}

void Reward::Claim(size_t index, Vector2 stormLocation, bool showParticles) const {
    // An index past the end throws std::out_of_range before anything is given.
    const QuestReward& entry = rewards.at(index);
    if (entry.type == Types::XP) return GiveXP(entry, stormLocation, showParticles);
    // Does nothing for types other than furniture and hats. Those two in turn have no counted
    // reward and end at the null check below, whatever showParticles says.
    RevealThing(entry.itemId, entry.type);
    const std::unique_ptr<BaseReward> counted = MakeCounted(entry);
    if (!counted) return;
    // Without particles the number above the treats button is left out too.
    if (!showParticles) return counted->ApplyReward();
    counted->ApplyWithParticles(Vector3(stormLocation, 0));
    auto* hud = PanelManager::Find<HUDPanel>();
    if (hud && entry.type == Types::Treats) hud->ShowRewardAmountAboveButton(HUDPanel::Buttons::Treats, entry.amount);
}

}  // namespace game
