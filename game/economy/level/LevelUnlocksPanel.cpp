/*
 * Fills the panel from the data of the level after the player's, using the same LevelUnlocks as
 * the present for a level reached. The rewards made here are temporary and serve to fill the rows;
 * nothing is applied or unlocked. Both rows are emptied when it shows and when it hides.
 */
#include "game/economy/level/LevelUnlocksPanel.h"

#include "engine/data/NumberText.h"
#include "engine/interface/Label.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/level/LevelBar.h"
#include "game/economy/level/LevelUnlocks.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/LocationReward.h"
#include "game/economy/rewards/ResultRow.h"
#include "game/economy/rewards/RoomReward.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(LevelUnlocksPanel)

void LevelUnlocksPanel::OnShow() {
    PlayerLevel& player = *PlayerLevel::Instance();
    // At the last level there is no next one, so the panel shows that level itself: with 50
    // levels, a player at 50 sees 50, not 51.
    const int next = std::min(player.Level() + 1, player.MaxLevel());
    // Entries count from zero, so level 7 stands at index 6.
    const LevelData* level = player.DataForLevel(next - 1);
    description->SetText(Format(Translation::Get("Panels/LevelUnlocksPanel/Description"), next));
    nextLevelStar->SetText(FormatNumber(next));
    if (!player.HasReachedMaxLevel()) levelProgress->Animate(0, player.XP(), false);
    // Comes before the return below, so that no cards of an earlier showing stay when there is no
    // data.
    Clear();
    if (!level) return;
    levelProgressAmount->SetText(player.ProgressText());

    const std::string source = "NextLevelUp";
    currencyContent->Add(CoinReward({Kind::Coins, level->coinReward, source}), 0);
    currencyContent->Add(GemReward({Kind::Gems, level->gemReward, source}), 0);
    LevelUnlocks unlocks;
    unlocks.Add(*level);
    for (ShopItem* item : unlocks.items) {
        // Marks the thing as new already now, a level before it can be bought by level alone.
        item->SetIsNew(true);
        categoryContent->Add(FurnitureReward({Kind::Furniture, 1, source}, item, false), 0);
    }
    for (RoomManager* room : unlocks.rooms) categoryContent->Add(RoomReward({Kind::Room, 1, source}, room), 0);
    for (const std::string& location : unlocks.locations)
        categoryContent->Add(LocationReward({Kind::Location, 1, source}, location), 0);
    // Many levels open nothing.
    const bool opensSome = !unlocks.items.empty() || !unlocks.rooms.empty() || !unlocks.locations.empty();
    // Toys are not asked for, because they get no card here: a level that opens just a toy hides
    // the description and the cards. Coins and gems have their own row and stay.
    for (SceneObject* part : {&description->Object(), cards.Get()}) part->SetActive(opensSome);
}

void LevelUnlocksPanel::OnHide() {
    Clear();
}

void LevelUnlocksPanel::Clear() {
    currencyContent->Clear();
    categoryContent->Clear();
}

}  // namespace game
