/*
 * Leads a given piece from the choice of a room to its placing. Show hooks itself to the room
 * chooser, the chosen room starts a task, and the task enters the room and calls Place; without
 * the house in view or a chooser, Place runs at once. Giving up and finishing both go through
 * Hide, so OnHide is where the lock is lifted and the callback runs.
 */
#include "game/house/placement/ExplorationFurniturePanel.h"

#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ExplorationFurniturePanel)

void ExplorationFurniturePanel::Show(const ShopFurnitureItem& furnitureItem, Action<> onCompleteCallback) {
    Panel::Show();
    // Only the address is kept, so the item must live until Place has read its id.
    item = &furnitureItem;
    onComplete = std::move(onCompleteCallback);

    RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef();
    if (!MasterCamera::ShowsHouse() || !rooms) return Place();
    rooms->Configure(RoomSelectorPanel::For::Furniture);
    rooms->ConfigureWithShop(item);
    rooms->SetConfirmDelegate({this, &ExplorationFurniturePanel::OnRoomChosen}, {this, [this] { Hide(); }});
}

void ExplorationFurniturePanel::OnRoomChosen(RoomManager& room) {
    ItemPlacement::Expect();
    MasterCamera::Instance()->StartTask(EnterAndPlace(this, &room));
}

Task ExplorationFurniturePanel::EnterAndPlace(Ref<ExplorationFurniturePanel> panel, Ref<RoomManager> room) {
    // The chooser goes first, and then the room is there.
    for (int frame = 0; frame < 2; ++frame) co_await EndOfFrame();
    // Frames have passed, in which the panel or the room may have gone; therefore both come as
    // Refs and are tested after the wait.
    if (!panel) co_return;
    if (ItemPlacement* placement = ItemPlacement::Instance()) placement->LockFurnitureAdd = true;
    // Not as a visit to the room: a story may wait for one to another.
    if (room) MasterCamera::Instance()->EnterFurnitureCam(room.Get());
    for (int frame = 0; frame < 2; ++frame) co_await EndOfFrame();
    if (panel) panel->Place();
}

void ExplorationFurniturePanel::Place() {
    ItemPlacement* placement = ItemPlacement::Instance();
    auto* offered = dynamic_cast<ShopFurnitureItem*>(ItemManager::GetShopItem(item->ItemId()));
    // Another edit under way is not disturbed: the panel just closes.
    if (!placement || placement->CurrentEditMode() != ItemPlacement::EditModes::None) return Hide();
    placement->PlaceFurnitureItem(offered, false);
    // Without a new item there is no placing whose completion could close the panel, so it closes
    // here.
    if (!placement->NewItem()) return Hide();
    placement->SetCompletionDelegate({this, [this] {
                                          PanelManager& panels = *PanelManager::Instance();
                                          if (panels.GetPanel("MapPanel")) panels.HidePanel("MapPanel");
                                          Hide();
                                      }});
}

void ExplorationFurniturePanel::OnHide() {
    // Lifted before the callback, so that whatever this starts finds adding allowed again.
    if (ItemPlacement* placement = ItemPlacement::Instance()) placement->LockFurnitureAdd = false;
    onComplete.RunOnce();
    Do(rewardFeatures->endDailyRewards);
}

}  // namespace game
