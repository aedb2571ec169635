#include "game/house/choosing/RoomCountPopup.h"

#include "engine/core/Log.h"
#include "engine/interface/Label.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/RewardFeatures.h"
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
    catCount->SetText(
        Format("{0} / {1}", room->GetTotalKittiesFromRoom(), cats.TotalNumberOfCats() + cats.AdditionalNumberOfCats()));
    // Where the story asks for one room, no other one is for sale.
    const RoomSelectionManager* manager = RoomSelectionManager::Instance();
    expandButton->Object().SetActive(IsFull() && CanExpand() && (!manager || manager->CanChoose(*room)));
}

void RoomCountPopup::OnExpand() {
    auto* panel = PanelManager::Instance()->GetPanel<AdditionalCatsPanel>();
    if (panel && CanExpand()) panel->ShowForRoom(*room, {this, &RoomCountPopup::OnPlacesBought});
}

void RoomCountPopup::OnPlacesBought() {
    RoomSelectorPanel* question = RoomSelectionManager::RoomSelectorPanelRef();
    if (question && question->TakesNewPlaces) {
        question->SelectedRoom = room;
        return question->OnConfirm();
    }
    if (question && question->SelectedRured) return AddCatToHouse(question->SelectedRured);
    // The room can be chosen now.
    if (RoomSelectionManager* manager = RoomSelectionManager::Instance()) manager->UpdateRenderers();
}

void RoomCountPopup::AddCatToHouse(const CatRecord& kitty) {
    if (!kitty) return Log::Error("[RoomCountPopup] AddCatToHouse(): kitty == null");
    // What panels show may be a copy.
    const CatRecord cat = PlayerKitties::Instance()->AddToCatCollection(kitty);
    if (RoomSelectorPanel* question = RoomSelectionManager::RoomSelectorPanelRef()) question->CloseWithoutAnswer();
    for (const char* below : {"ProfilePanel", "LuckySpinPanel"})
        if (PanelManager::Instance()->GetPanel(below)) PanelManager::Instance()->HidePanel(below);

    if (!cat->IsInHouse())
        PlayerCurrency::Instance()->SpendCoins(AddCatToHouseCost(), PlayerCurrency::SpendTypes::PlaceCat);
    RuredSpawner* visits = RuredSpawner::Instance();
    if (visits && cat->isVisiting) visits->LiftVisitingRuredUILocks(cat, true);
    // A visitor is there already, maybe in another room.
    if (const SceneObject* there = HouseCats::FindCatInRooms(cat->catId))
        HouseCats::RemoveCat(there->Get<RuredController>(), true);
    const SceneObject* moved = HouseCats::LoadRured(cat, room.Get(), false, true);
    if (moved) moved->Get<RuredController>()->ForceNonSleepingIdle();
    Do(rewardFeatures->newCatMet, cat);
    (*onCatAddedToCollection)(cat);
    GiveQuestCue("MovedCatIntoHouse");
    GiveStoryCue("AddVisitingCatToHouse");
    if (cat->rarity == Rarity::Common) Do(rewardFeatures->nameCat, cat, Action<>());
}

}  // namespace game
