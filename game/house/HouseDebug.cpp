/*
 * Fills the debug menu with shortcuts that give cats, furniture and materials, open panels or
 * change stored progress. ConfigureDebugMenus registers them under the prefix of its caller, and
 * its small helpers decide whether an entry closes the menu, needs a house or needs a panel. The
 * work itself is done through the shared managers, which are mostly used without a check and so
 * have to exist when an entry is chosen. Three of the shortcuts can also be called from elsewhere.
 */
#include "game/house/HouseDebug.h"

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/appearance/NamesManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

// There is no check for a missing instance, so nothing here may run before the player's cats
// exist.
PlayerKitties& Player() {
    return *PlayerKitties::Instance();
}

void AddAllCats() {
    for (const RuredItem* cat : RuredManager::Instance()->Kitties()) Player().AddRuredToCollection(cat, false, "");
}

// They are gone with the next start: their records have no home.
void FillTheHouse() {
    // Fills each room up to its number of cats: one with 2 of 5 gets 3 more, and a full one gets
    // none.
    for (RoomManager* room : HouseController::Instance()->AllUnlockedRooms())
        while (room->GetTotalKittiesFromRoom() < room->RoomKitties()->TotalNumberOfCats()) {
            SceneObject* cat = CatModels::LoadRured(Player().CreateRured());
            // Without a model nothing is added and the room gets no fuller, so the loop would go
            // on for ever. The next room is still tried.
            if (!cat) break;
            HouseCats::AddCat(cat, room, nullptr);
        }
}

void AddCommonCats() {
    for (int i = 0; i < 50; ++i) Player().CreateRured();
}

void TakeCatsOut() {
    // Other features run their steps for this before any cat is taken out of its room.
    StepList<CallHome>::Run();
    for (const CatRecord& cat : Player().CatCollectionInHouse())
        if (HouseCats::FindCatInRooms(cat->catId)) HouseCats::RemoveRured(cat);
}

void AddMaterials() {
    HardwareManager& materials = *HardwareManager::Instance();
    for (const MaterialItem* material : materials.AllHardware()) materials.AddHardware(material, 100);
}

// The words that nobody could give a cat are listed in a file.
void CheckWordsForNames() {
    std::string lines;
    for (const std::string& word : NamesManager::FromContent().FindProfanity()) lines += word + "\n";
    // One word stands on each line. Without a data folder the list is dropped; without any words
    // an empty file is written, so that no older list remains.
    if (const DataFolder* files = Engine::Current().files.get()) files->Write("NamesWithProfanity.txt", lines);
}

void EndSpecialEvent() {
    // One mark is set and the other removed, and both are saved together, so that a stop right
    // after this cannot leave just one of them changed.
    CVPlayerPrefs::SetInt("Completed_Moments_IntroduceChristmasEvent", 1);
    CVPlayerPrefs::DeleteKey("Completed_SpecialEvent_Christmas");
    CVPlayerPrefs::Save(true);
}

void ForgetStCatrick() {
    CVPlayerPrefs::DeleteKey("RuredIntroduction_LE013");
    // Saved at once, so that the reset holds even if the app is stopped right after it.
    CVPlayerPrefs::Save(true);
}

void ShowDebugAd() {
    // Both outcomes are only logged; nothing is given for having watched.
    CVAdManager::ShowAd(
        Utils::AdPlacementIds::Default, [] { Log::Info("Ad Show Success"); },
        [](const std::string& reason) { Log::Error("Ad failed: " + reason); });
}

}  // namespace

void AddDebugCats(const std::vector<std::string>& catIds) {
    for (const std::string& id : catIds)
        Player().AddRuredToCollection(RuredManager::Instance()->GetRuredItem(id), false, "");
}

// The level is set before the optional treat and hat. The record is handed back, so that a caller
// can go on changing the same cat.
CatRecord AddDebugRuredToCollection(int level, bool addTreat, bool addHat) {
    const CatRecord cat = Player().CreateRured();
    cat->SetLevel(level);
    if (addTreat) cat->SetTreat("Cookie", 0);
    if (addHat) cat->SetHat("HAT0001");
    return cat;
}

void AddDebugFurniture(const std::vector<std::string>& furnitureIds) {
    ItemManager& items = *ItemManager::Instance();
    for (const std::string& id : furnitureIds) {
        // Searches the items of the shop by id. An id that is not among them is passed over
        // without a word, and the others are still given.
        const auto item =
            std::ranges::find(items.ShopItems(), id, [](const ShopItem* entry) { return entry->ItemId(); });
        if (item != items.ShopItems().end()) items.SetItemOwned(*item, 1, false);
    }
}

void ConfigureDebugMenus(const std::string& prefix) {
    // May hold the prefix by reference, since it is used only while this method runs.
    const auto addToStay = [&](const std::string& id, const char* label, DebugMenu::DebugFunction function) {
        DebugMenu::SetFunction(prefix + id, label, std::move(function));
    };
    // Most are about the house, which the menu hides. Friends' houses are none of the player's.
    const auto add = [&](const std::string& id, const char* label, std::function<void()> function) {
        // Chosen long after this method has returned, so the function is held by value. The menu
        // closes in any case, but the function runs only if there is a house at that moment.
        addToStay(id, label, [function] {
            DebugMenu::Close();
            if (HouseController::Instance()) function();
        });
    };
    // Screens of features that may not be there.
    const auto addScreen = [&](const std::string& id, const char* label, std::string panel) {
        const PanelManager* panels = PanelManager::Instance();
        // Whether the panel exists is asked now, not when the entry is chosen. A panel that is
        // added later gets no entry until the menus are configured again.
        if (panels && panels->GetPanel(panel)) add(id, label, [panel] { PanelManager::Instance()->ShowPanel(panel); });
    };
    // Registered without the prefix, so its id is the same for every caller. It neither closes the
    // menu nor asks for a house, and saves once after all levels are raised.
    DebugMenu::SetFunction("LevelUpAllCats", "Level Up All Cats", [] {
        for (const CatRecord& cat : Player().CatCollection()) cat->SetLevel(cat->level + 1);
        Player().SaveCats();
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
    // The menu stays open, so that this can be chosen several times in a row. It adds to the
    // collection alone and needs no house.
    addToStay("Add50CatsToCollection", "Add 50 Cats To Collection", AddCommonCats);
    // Makes three entries, with ids that end in AddCatOfLevel5, AddCatOfLevel10 and
    // AddCatOfLevel20. Each holds its own level by value, as the loop is long over when one is
    // chosen.
    for (const int level : {5, 10, 20})
        addToStay("AddCatOfLevel" + std::to_string(level), ("Add A Cat Of Level " + std::to_string(level)).c_str(),
                  [level] { AddDebugRuredToCollection(level, false, false); });
    add("ReturnAllCatsToCollection", "Return All Cats To Collection", TakeCatsOut);
    add("Add100OfEachHardware", "Add 100 Of Each Hardware", AddMaterials);
    addScreen("GiftBoxReveal", "Gift Box Reveal", "GiftBoxRevealPanel");
    add("ShowSpecialEventEndedPanel", "Show Special Event Ended Panel", EndSpecialEvent);
    add("CreateAcceptedNamesList", "Check The Words For Cat Names", CheckWordsForNames);
    add("ReturnGiveawayCats", "Return Giveaway Cats", [] { HouseCats::CheckCatsFromGiveawayQuests(true); });
    add("ResetStCatrickIntroduction", "Reset St. Catrick Introduction", ForgetStCatrick);
    addScreen("ReturningExplorationCats", "Returning Exploration Cats (NEW)", "ReturningExplorationCatsPanel");
    addScreen("CatExplorationRewards", "Cat Exploration Rewards (NEW)", "CatExplorationRewardsPanel");
    addToStay("AdShowButton", "Show Ad", ShowDebugAd);
}

}  // namespace game
