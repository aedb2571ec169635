/*
 * Adds two entries to the debug menu that raise the level by giving XP in the regular way, so that
 * what follows from a level up happens here too. Both go through GainOneLevel, whose result tells
 * whether the level really rose.
 */
#include "game/economy/level/LevelDebug.h"

#include "engine/core/Log.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

namespace {

// False where there is no further level, or the introduction holds the player at this one.
bool GainOneLevel() {
    PlayerLevel& player = *PlayerLevel::Instance();
    const int before = player.Level();
    // The entries count from zero: at level 4, index 4 holds what level 5 needs.
    const LevelData* next = player.DataForLevel(before);
    if (!next) {
        engine::Log::Info("Not a valid level to level up to");
        return false;
    }
    // XP gained so far would otherwise come on top of the full amount for the level.
    player.XP() = 0;
    player.AddXP(PlayerLevel::WithDoubler(next->pointsNeeded), PlayerLevel::XPSources::Debug);
    return player.Level() > before;
}

void GainAllLevels() {
    const PlayerLevel& player = *PlayerLevel::Instance();
    if (player.HasReachedMaxLevel() || !storyQuestions->allTutorialGroupsCompleted()) return;
    // Stops at the first gain that does not raise the level; without that test a player who is
    // held back would keep this loop running forever.
    while (!player.HasReachedMaxLevel() && GainOneLevel()) {
    }
    // Once for all levels gained, after the last of them.
    if (HouseController* house = HouseController::Instance()) house->ConfigureRoomStatuses();
}

}  // namespace

void AddLevelsToDebugMenu(PlayerLevel& player) {
    DebugMenu::SetFunction("PlayerLevel_LevelUp", "Level Up", {&player, [] {
                                                                   if (GainOneLevel()) DebugMenu::Close();
                                                               }});
    DebugMenu::SetFunction("PlayerLevel_LevelUpToMax", "Level Up To Max", {&player, GainAllLevels});
}

}  // namespace game
