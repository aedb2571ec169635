#include "game/story/moments/StoryMomentSevenDayRewards.h"

#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/events/presents/DailyRewardsPanel.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool sevenDayRewardsKnown = StoryMoment::Join<StoryMomentSevenDayRewards>();

void StoryMomentSevenDayRewards::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    TakeBackReward();
    DataController::Instance()->dailyRewardCurrentDay = 0;
    ShowHands(true, false);
    const HUDPanel* hud = HUDPanelRef();
    if (FurniturePurchasePopup* popup = hud ? hud->FurniturePurchasePopup() : nullptr)
        popup->placeSingleItemDelegate = {this, &StoryMomentSevenDayRewards::OnItemPlaced};
    ForceRoom(std::string(HouseController::LivingRoomR01Identifier));
    StartTask(ShowCalendar());
}

// The player may still look at what the last level gives, and then at his house.
Task StoryMomentSevenDayRewards::ShowCalendar() {
    do {
        co_await Until(&Occupation::HandsAreFree);
        co_await GameSeconds(2);
    } while (!Occupation::HandsAreFree());
    auto* calendar = PanelManager::Instance()->GetPanel<DailyRewardsPanel>();
    if (!GoesOn() || !calendar) co_return;
    calendar->ForceAddToHouseForFurniture();
    calendar->Show();
}

// The game may have ended in the middle of this. The calendar gives the piece anew, and one is enough.
void StoryMomentSevenDayRewards::TakeBackReward() const {
    ItemManager* items = ItemManager::Instance();
    const ShopItem* reward = ItemManager::GetShopItem(rewardItemId);
    const RoomManager* room = HouseController::Instance()->DefaultRoom();
    if (!items || !reward) return;
    if (FurnitureItem* piece = room ? room->GetFurnitureWithId(rewardItemId) : nullptr) {
        items->SetItemPlaced(reward, false);
        room->RoomFurniture()->RemoveItemFromRoom(piece, false);
        piece->Object().Destroy();
    }
    const bool isGiven = DataController::Instance()->dailyRewardCurrentDay > 0;
    if (isGiven && items->IsFreeItem(reward)) items->RemoveItemOwned(reward, 1);
}

void StoryMomentSevenDayRewards::ShowHands(bool onBuy, bool onDone) {
    ItemPlacement* placement = Placement();
    if (!placement) return;
    placement->ShowHandOnBuy = onBuy;
    placement->ShowHandOnDone = onDone;
}

void StoryMomentSevenDayRewards::OnItemPlaced() {
    DisableLockFurnitureDone();
    ShowHands(false, true);
}

void StoryMomentSevenDayRewards::TriggerComplete() {
    StoryMoment::TriggerComplete();
    ShowHands(false, false);
    // Whoever was in the room already has not been asked for one.
    EndForcedRoom(std::string(HouseController::LivingRoomR01Identifier));
}

}  // namespace game
