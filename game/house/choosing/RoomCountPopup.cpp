#include "game/house/choosing/RoomCountPopup.h"

#include "engine/interface/Label.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/choosing/AdditionalCatsPanel.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RoomCountPopup)

bool RoomCountPopup::IsFull() const {
    return room && room->IsFullRoom();
}

bool RoomCountPopup::CanExpand() const {
    return room && room->CanExpand();
}

void RoomCountPopup::Configure(RoomManager& to) {
    room = &to;
    const RoomKitties& cats = *room->RoomKitties();
    catCount->SetText(Format("{0} / {1}", room->GetTotalKittiesFromRoom(), cats.Places()));
    // Where the story asks for one room, no other one is for sale.
    const RoomSelectionManager* manager = RoomSelectionManager::Instance();
    const bool canChoose = !manager || manager->CanChoose(*room);
    expandButton->Object().SetActive(IsFull() && CanExpand() && canChoose);
    freeLight->SetActive(!IsFull() && canChoose);
}

void RoomCountPopup::OnExpand() {
    auto* panel = PanelManager::Instance()->GetPanel<AdditionalCatsPanel>();
    if (panel && CanExpand()) panel->ShowForRoom(*room, {this, &RoomCountPopup::OnPlacesBought});
}

// Whoever asked for a room lets the cat move in, at his own price.
void RoomCountPopup::OnPlacesBought() {
    RoomSelectorPanel* question = RoomSelectionManager::RoomSelectorPanelRef();
    if (question && question->SelectedRured) {
        question->SelectedRoom = room;
        return question->OnConfirm();
    }
    // The room can be chosen now.
    if (RoomSelectionManager* manager = RoomSelectionManager::Instance()) manager->UpdateRenderers();
}

}  // namespace game
