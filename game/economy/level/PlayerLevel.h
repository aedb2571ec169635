#pragma once
// The player's level, which opens most of the game, and the XP earned within it. Every grant of XP ends in AddXP.

#include <optional>

#include "game/app/modules/BetterSingleton.h"
#include "game/app/persist/ObservablePref.h"
#include "game/economy/level/LevelData.h"

namespace game {

class PlayerLevel : public BetterSingleton<PlayerLevel> {
public:
    // Where XP came from; for reports.
    enum class XPSources { PassiveReward, QuestReward, Debug, XPReward, FurnitureInteraction, TutorialForceLevelUp };
    BOOST_DESCRIBE_NESTED_ENUM(XPSources, PassiveReward, QuestReward, Debug, XPReward, FurnitureInteraction,
                               TutorialForceLevelUp)

    Observable<int32_t>& Level() { return level; }  // from 1
    Observable<int32_t>& XP() { return xp; }
    // The level for those who only ask: 1 as long as there is no PlayerLevel.
    static int Now();

    // Adds XP as it is: who gives it has asked what the player gets. One call raises the level by one at most, and
    // carries the rest over. Without `overrideLock` the introduction can hold the player at a level.
    void AddXP(int xpToAdd, XPSources source, bool overrideLock = false);
    bool HasXPDoubler = false;
    // What the player gets where so many XP are given: twice as many with the doubler. Who shows them asks, too.
    static int WithDoubler(int xp);

    // --- The table of levels. The row of level L stands at L - 1.

    std::vector<LevelData>& AllLevelData() { return levelData; }  // tests may bring their own
    int MaxLevel() const { return static_cast<int>(levelData.size()); }
    bool HasReachedMaxLevel() const { return level >= MaxLevel(); }
    const LevelData* DataForLevel(int row) const;  // none outside the table
    int PointsForLevel(int row) const;             // -1 outside the table
    int PointsForNextLevel() const { return PointsForLevel(level); }
    int PointsForCurrentLevel() const { return PointsForLevel(level - 1); }
    // "12 / 40", as it stands in a bar. Once the story keeps the next level back, a number that never moves on would
    // look broken: then it says that the level is near.
    std::string ProgressText() const;

    // --- What the level just reached gives and opens; empty for nothing

    int CoinsReward() const { return CurrentRow().coinReward; }
    int GemsReward() const { return CurrentRow().gemReward; }
    const std::string& GetUnlockedRoom() const { return CurrentRow().roomUnlock; }
    const std::string& GetUnlockedLocation() const { return CurrentRow().exploreLocation; }
    const std::string& GetUnlockedToy() const { return CurrentRow().toy; }
    const std::string& GetUnlockedKeepsake() const { return CurrentRow().keepsake; }
    // All lures up to this level.
    std::vector<std::string> GetUnlockedLures() const;
    // The level that opens a place on the map; -1 when none does.
    int GetLevelForLocation(std::string_view location) const;

    // --- New levels. What they give waits for their panel, which shows as soon as nothing else goes on in the house,
    // also after the game has ended in between.

    // The lowest first; empty when the player has got all.
    std::vector<const LevelData*> NewLevels();
    // The player got what all levels up to this one give.
    void HandedOut(int upToLevel);
    // A new level waits to be celebrated; and it is, once the stars that brought it have filled the bar. Nobody else
    // comes meanwhile. Should the player go on to something else, it waits again.
    static bool HasSomethingToShow();
    void Present();
    // False from a new level until its panel has gone.
    bool LevelUpPanelShown = true;

    // XP came in: what there was before, what there is now, and whether a level was reached. The level bar shows it.
    engine::Event<int, int, bool> onLevelBarProgress;

    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(PlayerLevel, (), (), (), (HasXPDoubler, LevelUpPanelShown, shouldLevel))

protected:
    void Initialize() override;

private:
    const LevelData& CurrentRow() const;
    void CheckLevelProgress(int previousXP);
    void LevelReached();
    void RoomOpened(const std::string& room);
    engine::Task PresentAfter(engine::Wait landing);
    void ShowPresent();

    ObservablePrefInt level, xp;
    ObservablePrefInt firstNewLevel;  // that is still to be handed out; 0 for none
    std::vector<LevelData> levelData;
    bool shouldLevel = false;  // a new level waits to be presented
    engine::TaskHandle presenting;
};

}  // namespace game
