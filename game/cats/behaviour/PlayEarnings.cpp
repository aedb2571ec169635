/*
 * Turns a finished play on furniture into points and coins for the player. FurnitureInteraction
 * decides whether the play counts: the cat's room has to be in view, and the furniture needs data.
 * Then the base sums grow by the furniture's percentage, by the cat's own and by its level, and
 * the result is shown, added and announced. Once a play counts, the furniture is remembered as
 * last used even if the reward is left out.
 */
#include "game/cats/behaviour/PlayEarnings.h"

#include <cmath>
#include <optional>

#include "engine/core/Time.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Feature.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/CatPopups.h"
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

// All sums are made of floats of 32 bits, in this order: players and tests count on the same results.
namespace {

// Rewards grow by percentages, each step rounded up.
int AdjustedMultiplier(int amount, float multiplier) {
    // Rounding up means that a positive bonus on a positive amount adds at least 1. For example,
    // 10 with 15 percent is 10 + ceil(1.5) = 12.
    return amount + static_cast<int>(std::ceil(multiplier / 100 * static_cast<float>(amount)));
}

// What the cat itself adds, with its treat and its hat.
int WithCatsBonus(int amount, CustomRuredAttributes& cat, float CustomRuredAttributes::*multiplier) {
    cat.IsTreatComplete();  // ends a treat whose time is up
    // The fields are factors, but the sums need percentages: 1.25 becomes 25, and a factor of 1 or
    // less adds nothing. Cats that aren't common add the multiplier of their catalogue entry, and
    // without an entry their amount stays as it is.
    const float raised = cat.*multiplier > 1 ? (cat.*multiplier - 1) * 100 : 0;
    if (cat.rarity == Rarity::Common) return raised > 0 ? AdjustedMultiplier(amount, raised) : amount;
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

void PlayEarnings::FurnitureInteraction() {
    if (Ask(*isFriendsHouse, false)) return;
    std::optional<ByItself> nobodyDidThis;
    // Made in the optional outside, so that it lasts until the whole method is done and not just
    // for this line.
    if (!cat.InteractionCausedByPlayerDrop()) nobodyDidThis.emplace();
    const MasterCamera* camera = MasterCamera::Instance();
    const HouseController* house = HouseController::Instance();
    if (camera && !camera->ShowsHouse()) (*RuredController::onFurnitureInteractionComplete)(cat, cat.CurrentProp());
    const RoomManager* room = cat.Room();
    if (!camera || !house || !room || !cat.Attributes()) return;
    // Out of sight it earns nothing.
    if (camera->CameraNode() != room->RoomCameraNode() && house->CurrentRoom() != room) return;
    FurnitureItem* furniture = cat.CurrentProp();
    if (house->RoomsRenovated().empty() || !furniture || !furniture->Data()) return;
    if (storyQuestions->hasCompletedIntroFTU() || MasterCamera::IsClose()) ApplyFurnitureRewards(*furniture);
    // Used up by a play that counts, even if it earned nothing. The early returns above leave it
    // set for a later play.
    forceLevelUpXPNextInteraction = false;
    RememberUse(*furniture);
}

void PlayEarnings::ApplyFurnitureRewards(FurnitureItem& furniture) {
    PlayerLevel* player = PlayerLevel::Instance();
    if (!player) return;
    const PlayerDataFurniture& base = PlayerDataManager::Instance().furniture;
    const ShopFurnitureItem& item = *furniture.Data();
    CustomRuredAttributes& record = *cat.Attributes();
    int coins = WithFurnituresBonus(base.baseCoins, item.CoinMultiplier());

    if (player->HasReachedMaxLevel()) {
        coins = WithCatsBonus(coins, record, &CustomRuredAttributes::coinMultiplier);
        return InteractionRewards(0, coins + WithLevelsBonus(record.level, coins), false);
    }

    int xp = WithFurnituresBonus(base.baseXP, item.XpMultiplier());
    xp = WithCatsBonus(xp, record, &CustomRuredAttributes::xpMultiplier);
    coins = WithCatsBonus(coins, record, &CustomRuredAttributes::coinMultiplier);
    int left = furniture.AddInteraction(xp);
    // With 0 left after AddInteraction, the coins go too, and 1 point is passed on instead. A
    // forced level replaces the 0 before that test, so its coins stay as long as the next level
    // needs points.
    if (forceLevelUpXPNextInteraction) left = player->PointsForNextLevel();
    if (left == 0) coins = 0;
    InteractionRewards(WithLevelsBonus(record.level, left != 0 ? left : 1),
                       coins + WithLevelsBonus(record.level, coins), forceLevelUpXPNextInteraction);
}

void PlayEarnings::InteractionRewards(int xp, int coins, bool overrideLock) {
    PlayerLevel* level = PlayerLevel::Instance();
    PlayerCurrency* purse = PlayerCurrency::Instance();
    // Doubled before it is shown, so the number over the cat is the one that is added.
    xp = PlayerLevel::WithDoubler(xp);
    cat.Popups().ShowEarned(xp, coins);
    if (xp > 0 && level) level->AddXP(xp, PlayerLevel::XPSources::FurnitureInteraction, overrideLock);
    if (coins > 0 && purse) purse->AddCoins(coins, PlayerCurrency::CurrencyTypes::Soft, "Reward_RuredInteraction");
    if (MasterCamera::IsClose()) (*onEarned)(cat, {xp, coins});
}

void PlayEarnings::RememberUse(const FurnitureItem& furniture) {
    const std::string& itemId = furniture.Data()->ItemId();
    const engine::DateTime now = engine::Time::Now();
    const CatRecord& record = cat.Record();
    record->SetLastUsedItem(itemId, now);
    PlayerKitties* cats = PlayerKitties::Instance();
    // The cat may carry a record that isn't the object PlayerKitties holds; then both have to
    // know.
    const CatRecord owned = cats ? cats->GetRured(record->catId) : nullptr;
    if (owned && owned != record) owned->SetLastUsedItem(itemId, now);
}

}  // namespace game
