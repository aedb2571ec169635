#include "game/house/HouseDebug.h"

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

using namespace engine;

namespace {

PlayerKitties& Player() {
    return *PlayerKitties::Instance();
}

void AddAllCats() {
    for (const RuredItem* cat : RuredManager::Instance()->Kitties()) Player().AddRuredToCollection(cat, false, "");
}

// They are gone with the next start: their records have no home.
void FillTheHouse() {
    for (RoomManager* room : HouseController::Instance()->AllUnlockedRooms())
        while (room->GetTotalKittiesFromRoom() < room->RoomKitties()->TotalNumberOfCats()) {
            SceneObject* cat = CatModels::LoadRured(Player().CreateRured());
            if (!cat) break;
            HouseCats::AddCat(cat, room, nullptr);
        }
}

void AddCommonCats() {
    for (int i = 0; i < 50; ++i) Player().CreateRured();
}

void TakeCatsOut() {
    for (const CatRecord& cat : Player().CatCollectionInHouse())
        if (HouseCats::FindCatInRooms(cat->catId)) HouseCats::RemoveRured(cat);
}

void AddMaterials() {
    HardwareManager& materials = *HardwareManager::Instance();
    for (const MaterialItem* material : materials.AllHardware()) materials.AddHardware(material, 100);
}

void EndSpecialEvent() {
    CVPlayerPrefs::SetInt("Completed_Moments_IntroduceChristmasEvent", 1);
    CVPlayerPrefs::DeleteKey("Completed_SpecialEvent_Christmas2018");
    CVPlayerPrefs::Save(true);
}

void ForgetStCatrick() {
    CVPlayerPrefs::DeleteKey("RuredIntroduction_LE013");
    CVPlayerPrefs::Save(true);
}

}  // namespace

void AddDebugCats(const std::vector<std::string>& catIds) {
    for (const std::string& id : catIds)
        Player().AddRuredToCollection(RuredManager::Instance()->GetRuredItem(id), false, "");
}

void AddDebugFurniture(const std::vector<std::string>& furnitureIds) {
    ItemManager& items = *ItemManager::Instance();
    for (const std::string& id : furnitureIds) {
        const auto item =
            std::ranges::find(items.ShopItems(), id, [](const ShopItem* entry) { return entry->ItemId(); });
        if (item != items.ShopItems().end()) items.SetItemOwned(*item, 1, false);
    }
}

void ConfigureDebugMenus(const std::string& prefix) {
    const auto add = [&](const std::string& id, const char* label, DebugMenu::DebugFunction function) {
        DebugMenu::SetFunction(prefix + id, label, std::move(function));
    };
    DebugMenu::SetFunction("LevelUpAllCats", "Level Up All Cats", [] {
        for (const CatRecord& cat : Player().CatCollection()) cat->SetLevel(cat->level + 1);
    });
    add("AddHalloweenCatsAndFurniture", "Add Halloween Cats & Furniture", [] {
        AddDebugCats({"P0001", "LE008", "LE009", "LE010"});
        AddDebugFurniture({"00109a", "00110a", "00111a", "00112a"});
    });
    add("AddChristmasCatsAndFurniture", "Add Christmas Cats & Furniture", [] {
        AddDebugCats({"P0002", "P0003", "LE011", "LE012", "UR004"});
        AddDebugFurniture({"00113a", "00114a", "00115a", "00116a", "00117a", "00118a"});
    });
    add("AddAllIapSpecialEventCats", "Add all IAP/Event cats", AddAllCats);
    add("AddStCatrick", "Add St. Catrick", [] { AddDebugCats({"LE013"}); });
    add("AddEasterCat", "Add Cuddles (Easter 2019)", [] { AddDebugCats({"UR005"}); });
    add("AddEasterBasket", "Add Easter Basket (Easter 2019)", [] { AddDebugFurniture({"00119a"}); });
    add("UnlockAllAvailableRooms", "Reno All Available Rooms",
        [] { HouseController::Instance()->RenovateAllUnlockedRooms(); });
    add("FillTheHouseWithCats", "Fill The House With Cats (Not Placed)", FillTheHouse);
    add("Add50CatsToCollection", "Add 50 Cats To Collection", AddCommonCats);
    add("ReturnAllCatsToCollection", "Return All Cats To Collection", TakeCatsOut);
    add("Add100OfEachHardware", "Add 100 Of Each Hardware", AddMaterials);
    add("ShowSpecialEventEndedPanel", "Show Special Event Ended Panel", EndSpecialEvent);
    add("ReturnGiveawayCats", "Return Giveaway Cats", [] { HouseCats::CheckCatsFromGiveawayQuests(true); });
    add("ResetStCatrickIntroduction", "Reset St. Catrick Introduction", ForgetStCatrick);
}

}  // namespace game
