/*
 * Takes the player to a chosen room and starts placing a piece there, or first asks him for the
 * room. The first is a task spread over several frames, so it looks for the camera and the
 * placement only after its waits.
 */
#include "game/house/placement/FurnitureDelivery.h"

#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

Task FurnitureDelivery::PlaceFurnitureItem(RoomManager* room, ShopFurnitureItem* item) {
    // Tested again after the waits, in which the room may have gone.
    const Ref<RoomManager> chosen = room;
    if (!room || !item) co_return;
    ItemPlacement::Expect();
    // The panel that asked for the room has gone by then.
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (chosen && MasterCamera::Instance()) MasterCamera::Instance()->EnterFurnitureCam(chosen.Get());
    co_await EndOfFrame();
    co_await EndOfFrame();
    ItemPlacement* placement = ItemPlacement::Instance();
    if (!placement) co_return;
    // Drops what an earlier placement left to run at its end, so that it doesn't run for this one.
    placement->SetCompletionDelegate(nullptr);
    placement->PlaceFurnitureItem(item, false);
    PanelManager* panels = PanelManager::Instance();
    for (const char* panel : {"StorePanel", "InventoryPanel"})
        if (panels && panels->GetPanel(panel)) panels->HidePanel(panel);
}

void FurnitureDelivery::SwapFurnitureRoomSelection(const ShopFurnitureItem* item, Action<RoomManager&> onConfirm,
                                                   Action<> onCancel) {
    if (!item) return;
    CVLog::Log("ROOM SELECTION FOR ITEM: " + item->ItemNameAsUniqueID(), "yellow");
    MasterCamera::Instance()->ReturnToPan();
    auto* selector = PanelManager::Instance()->GetPanel<RoomSelectorPanel>();
    // Without a selector nobody can choose, so this counts as cancelled and the caller still gets
    // an answer.
    if (!selector) return onCancel();
    selector->ConfigureWithShop(item);
    selector->SetConfirmDelegate(std::move(onConfirm), std::move(onCancel));
}

}  // namespace game
