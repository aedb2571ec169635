/*
 * Answers from a table with one row per level, copied from content at creation, so that changing
 * `catLevels` leaves the content alone. Every lookup goes through IsLevelValid, and a level
 * outside the table yields a neutral answer.
 */
#include "game/cats/CatLevelManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/ContentValue.h"
#include "engine/math/Rounding.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"

namespace game {

REGISTER_COMPONENT(CatLevelManager)

static const engine::ContentValue<std::vector<CatLevel>> catLevelTable("cats/levels");

void CatLevelManager::OnCreated() {
    Singleton::OnCreated();
    catLevels = *catLevelTable;
}

const CatLevel* CatLevelManager::GetCatLevel(int level) const {
    // Level 1 lies at index 0. The pointer is good as long as `catLevels` isn't changed.
    return IsLevelValid(level) ? &catLevels[static_cast<size_t>(level) - 1] : nullptr;
}

const UnlockLevel* CatLevelManager::GetUnlocksForLevel(int level) const {
    const CatLevel* found = GetCatLevel(level);
    return found && found->unlockLevels ? &*found->unlockLevels : nullptr;
}

int CatLevelManager::CalculateXPRequiredForLevel(int level, Rarity rarity) const {
    if (!IsLevelValid(level)) return 0;
    if (engine::EnumName(rarity).empty()) return -1;
    const int base = BaseXPLevel(level);
    if (rarity == Rarity::Common) return base;
    // A hero's first level takes 3 points instead of 15 until the story has completed cat levels.
    if (rarity == Rarity::Hero && level <= 1 && !storyQuestions->hasCompletedCatLevels()) return 3;
    const float points = static_cast<float>(base);
    // Half as much again, rounded up: level 2 takes 25 points for a common cat and 37.5, so 38,
    // for others.
    return engine::CeilToInt(points * 0.5f + points);
}

int CatLevelManager::GetAdjustedBonus(int level, int amount) const {
    const CatLevel* found = GetCatLevel(level);
    if (!found) return amount;
    const float base = static_cast<float>(amount);
    // An amount of 100 with a bonus of 0.1 becomes 110.
    return engine::RoundToInt(base * found->xpAndCoinBonus + base);
}

std::vector<CatRecord> CatLevelManager::CatsAtOrAboveLevel(int level) const {
    std::vector<CatRecord> cats;
    for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection())
        if (cat && cat->level >= level) cats.push_back(cat);
    return cats;
}

}  // namespace game
