// What engineers can do with hats.

#include "engine/core/Random.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

using namespace engine;

namespace {

// Reaches only cats that stand in a room, not those waiting in the collection. There must be a
// HouseController when it is called.
template <class Change>
void ForAllCatsOfTheHouse(Change change) {
    for (const RoomManager* room : HouseController::Instance()->AllRooms())
        for (RuredController* cat : room->RoomKitties()->KittiesInRoom()) change(*cat);
}

void UndressAllCats() {
    ForAllCatsOfTheHouse([](RuredController& cat) { cat.RemoveHatFromRured(false); });
    PlayerKitties& player = *PlayerKitties::Instance();
    // The pass above covers only the cats in rooms. This one goes through the whole collection,
    // and SetHat() also works out the multipliers again without the hat.
    for (const CatRecord& cat : player.CatCollection()) cat->SetHat("");
    player.SaveCats();
    DebugMenu::Close();
}

}  // namespace

void HatManager::JoinDebugMenu() {
    DebugMenu::SetFunction("HatController_RandomHatsForAllCats", "Random Hat For All Cats",
                           {this, [this] {
                                ForAllCatsOfTheHouse([this](RuredController& cat) {
                                    // Each cat gets its own draw from all hats, owned or not. This
                                    // doesn't go through PutOn(), so nothing is taken from the
                                    // inventory here. The false leaves out saving for each cat;
                                    // one SaveCats() after the loop covers them all.
                                    cat.AddHatToRured(Random::Pick(hatItems)->ItemId(), false);
                                });
                                PlayerKitties::Instance()->SaveCats();
                                DebugMenu::Close();
                            }});
    DebugMenu::SetFunction("HatController_RemoveAllHats", "Remove All Hats", UndressAllCats);
    DebugMenu::SetFunction("Add3OfEachHat", "Add 3 Of Each Hat", {this, [this] {
                                                                      // Raises the count of each hat by three, on top of
                                                                      // what the player already has.
                                                                      for (const ShopHatItem* hat : hatItems)
                                                                          for (int i = 0; i < 3; ++i)
                                                                              IncreaseHatOwned(hat);
                                                                      DebugMenu::Close();
                                                                  }});
}

}  // namespace game
