/*
 * Collects what a level opens into the lists, adding to what is there, so that several levels can
 * be put together by calling Add for each.
 */
#include "game/economy/level/LevelUnlocks.h"

#include "game/economy/ItemManager.h"
#include "game/house/HouseController.h"

namespace game {

void LevelUnlocks::Add(const LevelData& level) {
    // Priority items go to the front one by one, which turns their order round: plain A, priority
    // P, plain B, priority Q end as Q, P, A, B.
    if (const ItemManager* manager = ItemManager::Instance())
        for (ShopItem* item : manager->AllItemsForMinimumLevel(level.level, true))
            if (!item->IsFindable() && !item->StoryQuestFindable())
                items.insert(item->PriorityUnlock() ? items.begin() : items.end(), item);

    if (RoomManager* room = HouseController::FindRoom(level.roomUnlock)) rooms.push_back(room);
    if (!level.exploreLocation.empty()) locations.push_back(level.exploreLocation);
    if (!level.toy.empty()) toys.push_back(level.toy);
}

}  // namespace game
