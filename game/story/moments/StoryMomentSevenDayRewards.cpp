#include "game/story/moments/StoryMomentSevenDayRewards.h"

#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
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
    BeginWeek();
    PointAtFurnishing(FurnishingButton::Buy);
    const HUDPanel* hud = HUDPanelRef();
    if (FurniturePurchasePopup* popup = hud ? hud->FurniturePurchasePopup() : nullptr)
        popup->placeSingleItemDelegate = {this, &StoryMomentSevenDayRewards::OnItemPlaced};
    ForceRoom(std::string(HouseController::LivingRoomR01Identifier));
    StartTask(ShowCalendar());
}

// The player may still look at what the last level gives, and then at his house. Should he get out of all that follows
// before the piece stands there, the calendar comes again: nothing else would lead on.
Task StoryMomentSevenDayRewards::ShowCalendar() {
    auto* calendar = PanelManager::Instance()->GetPanel<DailyRewardsPanel>();
    constexpr float secondsToLookRound = 2, secondsToGoOn = 8;
    for (float pause = secondsToLookRound; GoesOn() && calendar; pause = secondsToGoOn) {
        for (float free = 0; free < pause; free = Occupation::HandsAreFree() ? free + Time::Delta() : 0)
            co_await NextFrame();
        if (!GoesOn()) co_return;
        BeginWeek();
        calendar->ForceAddToHouseForFurniture();
        calendar->Show();
    }
}

void StoryMomentSevenDayRewards::BeginWeek() const {
    TakeBackReward();
    DataController::Instance()->dailyRewardCurrentDay = 0;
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

void StoryMomentSevenDayRewards::OnItemPlaced() {
    DisableLockFurnitureDone();
    PointAtFurnishing(FurnishingButton::Done);
}

void StoryMomentSevenDayRewards::TriggerComplete() {
    StoryMoment::TriggerComplete();
    PointAtFurnishing(FurnishingButton::None);
    // Whoever was in the room already has not been asked for one.
    EndForcedRoom(std::string(HouseController::LivingRoomR01Identifier));
}

}  // namespace game
