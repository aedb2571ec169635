// What a cat's play on furniture earns the player. All sums are made of floats of 32 bits, in this order: players and
// tests count on the same results.

#include <optional>

#include "engine/core/Time.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

using View = CameraNode::CameraNodeTypes;

namespace {

// What the cat itself adds, with its treat and its hat.
int WithCatsBonus(int amount, CustomRuredAttributes& cat, float CustomRuredAttributes::*multiplier) {
    cat.IsTreatComplete();  // ends a treat whose time is up
    // Turns a factor into a percentage to add: 1.5 gives 50, while 1 or less gives 0 and so never
    // lowers the amount.
    const float raised = cat.*multiplier > 1 ? (cat.*multiplier - 1) * 100 : 0;
    if (cat.rarity == Rarity::Common) return raised > 0 ? AdjustedMultiplier(amount, raised) : amount;
    // The percentages are added before they are applied, so they don't compound: 50 from the
    // factor and 20 from the entry turn 10 into 17, not into 15 and then 18. Without an entry the
    // amount comes back as it was.
    const RuredItem* entry = RuredManager::Find(cat.catId);
    return entry ? AdjustedMultiplier(amount, raised + static_cast<float>(entry->Multiplier())) : amount;
}

int WithFurnituresBonus(int amount, float percentage) {
    return percentage > 0 ? AdjustedMultiplier(amount, percentage) : amount;
}

int WithLevelsBonus(int level, int amount) {
    const CatLevelManager* levels = CatLevelManager::Instance();
    return levels ? levels->GetAdjustedBonus(level, amount) : amount;
}

}  // namespace

// Adds a percentage of the amount, rounded up, so a small bonus on a small amount still counts: 5
// percent of 10 is 0.5, which makes 11. Since ceil turns the least excess over a whole number into
// one more, another order or precision of the arithmetic can change the result.
int AdjustedMultiplier(int amount, float multiplier) {
    return amount + static_cast<int>(std::ceil(multiplier / 100 * static_cast<float>(amount)));
}

void RuredController::FurnitureInteraction() {
    if (*isFriendsHouse && (*isFriendsHouse)()) return;
    // Declared out here so that it lives until the method returns and also spans the rewards and
    // the record of use below.
    std::optional<ByItself> nobodyDidThis;
    if (!InteractionCausedByPlayerDrop()) nobodyDidThis.emplace();
    const MasterCamera* camera = MasterCamera::Instance();
    const HouseController* house = HouseController::Instance();
    // Listeners hear of the play before the checks below, so also when it earns nothing, and the
    // furniture they get may be null.
    if (camera && camera->CurrentCamType() != View::Pan) (*onFurnitureInteractionComplete)(*this, currentProp.Get());
    if (!camera || !house || !room || !attributes) return;

    // Out of sight it earns nothing.
    if (camera->CameraNode() != room->RoomCameraNode() && house->CurrentRoom() != room) return;
    // ApplyFurnitureRewards and RuredInteraction read the furniture's data unchecked and rely on
    // this line, as they rely on the one above for the attributes.
    if (house->RoomsRenovated().empty() || !currentProp || !currentProp->Data()) return;
    if (CanApplyFurnitureRewards()) ApplyFurnitureRewards();
    // Cleared only after ApplyFurnitureRewards has read it. It is spent even if the rewards were
    // refused, but a play that was turned back earlier leaves it for the next one.
    forceLevelUpXPNextInteraction = false;
    RuredInteraction();
}

// Before the intro is completed, play earns only in the Room and Rured views. A missing camera
// counts as Pan and so earns nothing then.
bool RuredController::CanApplyFurnitureRewards() const {
    const MasterCamera* camera = MasterCamera::Instance();
    const View view = camera ? camera->CurrentCamType() : View::Pan;
    return storyQuestions->hasCompletedIntroFTU() || view == View::Room || view == View::Rured;
}

void RuredController::ApplyFurnitureRewards() {
    PlayerLevel* player = PlayerLevel::Instance();
    if (!player) return;
    const PlayerDataFurniture& furniture = PlayerDataManager::Instance().furniture;
    const ShopFurnitureItem& item = *currentProp->Data();
    const int level = attributes->level;
    int coins = WithFurnituresBonus(furniture.baseCoins, item.CoinMultiplier());

    // At the highest level there is no XP to give, so the furniture isn't told of the play either,
    // and its answer can't take the coins away.
    if (player->HasReachedMaxLevel()) {
        coins = WithCatsBonus(coins, *attributes, &CustomRuredAttributes::coinMultiplier);
        return InteractionRewards(0, coins + WithLevelsBonus(level, coins), 0, false);
    }

    int xp = WithFurnituresBonus(furniture.baseXP, item.XpMultiplier());
    xp = WithCatsBonus(xp, *attributes, &CustomRuredAttributes::xpMultiplier);
    coins = WithCatsBonus(coins, *attributes, &CustomRuredAttributes::coinMultiplier);
    int left = currentProp->AddInteraction(xp);
    // Replaces the furniture's answer, so a forced level-up also keeps its coins when the
    // furniture had nothing left to give.
    if (forceLevelUpXPNextInteraction) left = player->PointsForNextLevel();
    if (left == 0) coins = 0;
    // When nothing is left, the coins are already 0 and 1 XP goes in instead of 0, before the
    // level's bonus.
    InteractionRewards(WithLevelsBonus(level, left != 0 ? left : 1), coins + WithLevelsBonus(level, coins), 0,
                       forceLevelUpXPNextInteraction);
}

void RuredController::InteractionRewards(int xp, int coins, int gems, bool overrideLock) {
    PlayerLevel* level = PlayerLevel::Instance();
    PlayerCurrency* purse = PlayerCurrency::Instance();
    // Doubled before the popup is made, so that the popup, the player's level and the listeners
    // all get the same number.
    if (level && level->HasXPDoubler) xp *= 2;
    ShowRuredXPMenu(xp, coins, 1);
    if (xp > 0 && level) level->AddXP(xp, PlayerLevel::XPSources::FurnitureInteraction, overrideLock);
    constexpr auto earned = PlayerCurrency::CurrencyTypes::Soft;
    if (coins > 0 && purse) purse->AddCoins(coins, earned, "Reward_RuredInteraction");
    if (gems > 0 && purse) purse->AddGems(gems, earned, "Reward_RuredInteraction");

    const MasterCamera* camera = MasterCamera::Instance();
    const View view = camera ? camera->CurrentCamType() : View::Pan;
    // The amounts are credited in every view, but listeners hear of them only in these two.
    if (view == View::Room || view == View::Rured) (*onEarned)(*this, {xp, coins, gems});
}

void RuredController::RuredInteraction() {
    const std::string& itemId = currentProp->Data()->ItemId();
    const engine::DateTime now = engine::Time::Now();
    attributes->SetLastUsedItem(itemId, now);
    PlayerKitties* cats = PlayerKitties::Instance();
    // The player's record of this cat may be another object than the one this controller holds.
    // Both then get the same item and the same moment.
    const CatRecord owned = cats ? cats->GetRured(attributes->catId) : nullptr;
    if (owned && owned != attributes) owned->SetLastUsedItem(itemId, now);
}

}  // namespace game
