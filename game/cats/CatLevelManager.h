#pragma once
// What a cat needs to reach each level, and what a level brings.

#include <optional>
#include <string>
#include <vector>

#include "game/app/modules/Singleton.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

// What a level unlocks. Each tier names one thing by its id.
struct UnlockTier {
    std::string rured;  // only for this cat of the catalogue; empty for every cat
    std::string furniture, location, keepsake;
};
BOOST_DESCRIBE_STRUCT(UnlockTier, (), (rured, furniture, location, keepsake))

struct UnlockLevel {
    std::vector<UnlockTier> unlockTiers;
};
BOOST_DESCRIBE_STRUCT(UnlockLevel, (), (unlockTiers))

struct CatLevel {
    int level = 0;
    float xpAndCoinBonus = 0;  // 0.1 is 10 % more experience and coins
    std::optional<UnlockLevel> unlockLevels;

    static constexpr auto required = {"level", "xpAndCoinBonus"};
};
BOOST_DESCRIBE_STRUCT(CatLevel, (), (level, xpAndCoinBonus, unlockLevels))

class CatLevelManager : public Singleton<CatLevelManager> {
public:
    // One for each level, from level 1 on. Read from content/cats/levels.json unless a test sets others.
    std::vector<CatLevel> catLevels;

    int MaxLevel() const { return static_cast<int>(catLevels.size()); }
    bool IsLevelValid(int level) const { return 1 <= level && level <= MaxLevel(); }
    bool HasReachedMaxLevel(int level) const { return level >= MaxLevel(); }
    static int BaseXPLevel(int level) { return 15 * level - 5; }
    // None for a level that there is not.
    const CatLevel* GetCatLevel(int level) const;
    const UnlockLevel* GetUnlocksForLevel(int level) const;

    // The points that a cat must gather within a level; 0 for a level that there is not.
    int CalculateXPRequiredForLevel(int level, Rarity rarity = Rarity::Common) const;

    // The amount with the level's bonus.
    int GetAdjustedBonus(int level, int amount) const;

    // The player's cats that have come this far.
    std::vector<CatRecord> CatsAtOrAboveLevel(int level) const;

    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(CatLevelManager, (), (), (), ())
};

}  // namespace game
