// All that a player can own can be found again and used, also after the game has ended meanwhile.

#include "engine/interface/Label.h"
#include "game/cats/HatManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/placement/ItemPlacementGuide.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/PlayedGame.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

// Gives the player one of each piece of furniture and of each hat, and compares the names on the
// inventory shelves with the names in the catalogue. The comparison runs twice, each time after a
// restart by EndAndPlayOn. Found reads the shelves through the open panel, and UseAll then takes
// the furniture out and puts it back. So the second round also shows that goods which were placed
// and removed are still there after a restart.
class OwnedGoodsTest : public PlayedGame {
protected:
    ~OwnedGoodsTest() override { game.reset(); }

    // Ends the game and starts it again, in the empty living room.
    void EndAndPlayOn() {
        if (game) Frames(1);  // what changed is kept with the frame
        Start();
        game->engine.scenes.Load("Home");
        Frames(4);
        RoomManager* room = HouseController::Instance()->GetRoom("R01");
        room->RoomFurniture()->ClearRoom(true);
        MasterCamera::Instance()->EnterRoomCam(room, instantly);
        Frames(2);
    }

    // What the player finds on all shelves of a part of the inventory, by leafing through them.
    std::set<std::string> Found(int category) {
        std::set<std::string> names;
        InventoryPanel& inventory = PanelOf<InventoryPanel>();
        // The path is looked up anew at each call, so leaf reads the cells and the title of the
        // shelf that is open at that moment.
        const auto part = [&](const char* path) { return &PartOf(inventory.Object(), path); };
        const auto leaf = [&] {
            for (const SceneObject* cell : part("Cells/Window/Content")->Children()) {
                // A cell that is inactive or on its way out may belong to the shelf before, and
                // its name would be counted here.
                if (!cell->ActiveSelf() || cell->Going()) continue;
                cell->Get<InventoryShopPanelCell>()->OnCellSelected();
                names.insert(part("PreviewTitle")->Get<Label>()->Text());
            }
        };
        inventory.ShowWithCategory(category);
        Frames(15);
        const size_t shelves = part("SubCategories")->Children().size();
        // A part without subcategories has nothing to switch between, and the loop below wouldn't
        // run for it.
        if (shelves == 0) leaf();
        for (size_t shelf = 0; shelf < shelves; ++shelf) {
            inventory.ForceSubCategory(static_cast<int>(shelf));
            Frames(2);
            leaf();
        }
        inventory.Hide();
        Frames(15);
        return names;
    }

    // Takes each piece out, places it, and puts it away again.
    void UseAll() {
        ItemPlacement& placement = *ItemPlacement::Instance();
        const ItemManager& items = *ItemManager::Instance();
        for (ShopFurnitureItem* piece : ShopCatalogue::Furniture()) {
            // The first piece starts the furnishing. The later ones are offered within it, as it
            // goes on until Done.
            placement.IsFurnishing() ? placement.Offer(*piece) : placement.PlaceFurnitureItem(piece, false);
            ASSERT_TRUE(placement.NewItem()) << piece->ItemNameAsUniqueID();
            // The guide is kept from before the placing, because RemoveItem needs the same one
            // afterwards.
            ItemPlacementGuide& guide = *placement.NewItem();
            placement.PlaceNewItem();
            // One of each is owned, so with that one in the room the stock has to be 0.
            EXPECT_EQ(items.GetItemStock(piece), 0) << piece->ItemNameAsUniqueID();
            placement.RemoveItem(&guide);
            Frames(1);
        }
        placement.Done();
        Frames(30);
    }
};

TEST_F(OwnedGoodsTest, LieOnAShelfOfTheInventory) {
    EndAndPlayOn();
    std::set<std::string> furniture, hats;
    for (ShopFurnitureItem* piece : ShopCatalogue::Furniture()) {
        ItemManager::Instance()->SetItemOwned(piece, 1, true);
        furniture.insert(piece->ItemName());
    }
    for (const ShopHatItem* hat : ShopCatalogue::Hats()) {
        HatManager::Instance()->IncreaseHatOwned(hat);
        hats.insert(hat->ItemName());
    }
    for (const char* when : {"bought", "used and put away"}) {
        SCOPED_TRACE(when);
        EndAndPlayOn();
        EXPECT_EQ(Found(InventoryShelf::Furniture), furniture);
        EXPECT_EQ(Found(InventoryShelf::Hats), hats);
        UseAll();
    }
}

}  // namespace game
