// What stands in a room, and how it is kept for the next time.

#include "game/app/persist/JsonHelper.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

namespace {

// Built from the name of the room's object and not from its number R02.
const std::string key = "Furniture_In_Room_Bedroom";

// The stored text may be compressed, so it is unpacked before it is compared.
std::string Stored() {
    return JsonHelper::DecompressIfPossible(CVPlayerPrefs::GetString(key));
}

}  // namespace

class RoomFurnitureTest : public HouseFixture {
protected:
    RoomFurnitureTest() { EnterHouse(); }

    // Saves the room and comes back to it.
    void Reenter() {
        Furniture("R02").SaveItemsForRoom();
        EnterHouse();
    }
};

TEST_F(RoomFurnitureTest, IsKeptInWholeUnitsAndDegrees) {
    FurnitureItem& sofa = Place("R02", "00028a", {3, 0, -2}, 90);
    Furniture("R02").SaveItemsForRoom();
    // The stored y is the z of the room, since height is not kept. This piece stands outside the
    // walls and is saved all the same.
    EXPECT_EQ(Stored(), R"({"Items":[{"itemId":"00028a","x":3,"y":-2,"rotation":90}]})");

    // Halves go to the nearest even number, so 2.5 becomes 2 and 3.5 becomes 4. Degrees are cut
    // off and not rounded, 89.99 to 89, and a negative turn is stored as a positive one, -90 as
    // 270.
    const struct {
        float x, yaw;
        int savedX, savedRotation;
    } cases[] = {{2.5f, 0, 2, 0}, {3.5f, 180, 4, 180}, {-2.5f, 270, -2, 270}, {-4, 89.99f, -4, 89}, {-4, -90, -4, 270}};
    for (const auto& [x, yaw, savedX, savedRotation] : cases) {
        sofa.Object().SetLocalPosition({x, 0, -2});
        sofa.Object().SetRotation(FromEuler({0, yaw, 0}));
        const FurnitureAttributes saved = RoomFurniture::CreateAttributes(sofa);
        EXPECT_EQ(saved.x, savedX) << x;
        EXPECT_EQ(saved.rotation, savedRotation) << yaw;
    }
}

// While the player furnishes, one lies on another for a moment, and he puts a third away.
TEST_F(RoomFurnitureTest, NeverKeepsTwoPiecesInOnePlace) {
    FurnitureItem& sofa = Place("R02", "00028a", {-3, 0, -2});
    FurnitureItem& armchair = Place("R02", "00027a", {-7, 0, -2});
    FurnitureItem& lamp = Place("R02", "00007a", {-7, 0, -6});
    Furniture("R02").SaveItemsForRoom();
    const std::string before = Stored();
    // With two pieces in one place the whole room is left unsaved, and the last good layout stays
    // in store.
    armchair.Object().SetLocalPosition(sofa.Object().LocalPosition());
    Furniture("R02").SaveItemsForRoom();
    EXPECT_EQ(Stored(), before);

    // Another piece may take the place that it has left.
    lamp.Object().SetLocalPosition({-7, 0, -2});
    Furniture("R02").SaveItemsForRoom();
    EXPECT_EQ(Stored(), before);
    armchair.Object().SetLocalPosition({-7, 0, -6});
    Furniture("R02").SaveItemsForRoom();
    EXPECT_NE(Stored(), before) << "all is in order";
}

TEST_F(RoomFurnitureTest, DoesNotTurnFromSaveToSave) {
    // Saving cuts 89.99 down to 89, so a piece could lose a degree with each visit. After four
    // visits it must still stand at a quarter turn.
    Place("R02", "00027a", {-4, 0, -3}, 89.99f);
    Place("R02", "00027a", {-7, 0, -3}, 270);
    for (int visit = 0; visit < 4; ++visit) Reenter();
    const std::vector<FurnitureItem*> items = Room("R02").GetLoadedFurniture();
    ASSERT_EQ(items.size(), 2);
    EXPECT_NEAR(ToEuler(items[0]->Object().Rotation()).y, 90, 0.01);
    EXPECT_NEAR(ToEuler(items[1]->Object().Rotation()).y, -90, 0.01);
    EXPECT_EQ(items[1]->Object().LocalPosition(), Vector3(-7, 0, -3));
}

TEST_F(RoomFurnitureTest, KeepsWhatTheCatalogueDoesNotKnow) {
    // No piece is built for an unknown id, but its entry is carried along and written back behind
    // the known ones, so saving does not lose it.
    const FurnitureAttributes fromTheFuture{"99999z", -3, -4, 180};
    JsonHelper::SaveCVNetJson<FurnitureAttributes>(key, {fromTheFuture, {"00007a", -1, -1, 0}});
    EnterHouse();
    EXPECT_EQ(Room("R02").GetLoadedFurniture().size(), 1);
    Reenter();
    const std::vector<FurnitureAttributes> layout = Furniture("R02").GetFurnitureAttributes();
    ASSERT_EQ(layout.size(), 2);
    EXPECT_EQ(layout.back(), fromTheFuture);
}

// Nobody knows any more what stood there, but the player still owns it.
TEST_F(RoomFurnitureTest, ALostLayoutGivesItsPiecesBack) {
    const ShopItem *sofa = ItemManager::GetShopItem("00028a"), *bookshelf = ItemManager::GetShopItem("00031a");
    const auto stock = [](const ShopItem* item) { return ItemManager::Instance()->GetItemStock(item); };
    House().SetRenovatedRoom("R02");
    Place("R02", "00028a", {-3, 0, -2});  // another one stands in the living room
    Place("R02", "00031a", {-6, 0, -2});
    Reenter();
    // Brings the inventory into line with what stands in the rooms; with every sofa and bookshelf
    // placed, none is left in stock.
    ItemManager::Instance()->CompareFurnitureCollectionWithPlacedItems();
    EXPECT_EQ(stock(sofa), 0);
    EXPECT_EQ(stock(bookshelf), 0);

    // Only the first entry is broken, by a word in place of a number. The bookshelf must still be
    // loaded, and just the sofa returns to the stock.
    const std::string damaged =
        R"({"Items":[{"itemId":"00028a","x":"left"},{"itemId":"00031a","x":-6,"y":-2,"rotation":0}]})";
    CVPlayerPrefs::SetString(key, damaged);
    EnterHouse();
    EXPECT_EQ(Room("R02").GetLoadedFurniture().size(), 1);
    EXPECT_EQ(stock(sofa), 1);
    EXPECT_EQ(stock(bookshelf), 0);

    // Cut off in the middle, so no entry can be read at all: the room stays empty and the
    // bookshelf comes back too.
    const std::string unreadable = "{\"Items\":[{\"itemId\":\"000";
    CVPlayerPrefs::SetString(key, unreadable);
    EnterHouse();
    EXPECT_EQ(Room("R02").GetLoadedFurniture().size(), 0);
    EXPECT_EQ(stock(bookshelf), 1);
    // Saving overwrites the layout, so by then the unreadable text must be kept under a key of its
    // own, unchanged.
    Furniture("R02").SaveItemsForRoom();
    EXPECT_EQ(CVPlayerPrefs::GetString(key + "_Unreadable"), unreadable);
}

TEST_F(RoomFurnitureTest, IsClearedForAWhileOrForGood) {
    for (int x : {-2, -5, -8}) Place("R02", "00007a", {x, 0, -4});
    Reenter();
    // With true the pieces go but the layout stays, and can be loaded again; with false, further
    // down, the stored layout is emptied as well.
    Furniture("R02").ClearRoom(true);
    EXPECT_EQ(Furniture("R02").GetFurnitureAttributes().size(), 3);

    Furniture("R02").LoadItemsForRoom();
    EXPECT_EQ(Room("R02").GetLoadedFurniture().size(), 3);
    Furniture("R02").ClearRoom(false);
    EXPECT_EQ(Stored(), R"({"Items":[]})");
}

TEST_F(RoomFurnitureTest, TakesFromFriendsWhatARoomCanHold) {
    // The bedroom is 10 by 9 and its origin is the high corner, so x may run from -10 to 0 and y
    // from -9 to 0. The first four each leave it on another side; the last stands exactly on the
    // far corner and is accepted.
    std::vector<FurnitureAttributes> layout{{"00007a", 1, -2, 0},
                                            {"00007a", -11, -2, 0},
                                            {"00007a", -2, 1, 0},
                                            {"00007a", -2, -10, 0},
                                            {"00007a", -10, -9, 0}};
    Furniture("R02").LoadItemsForFriendsRoom(layout);
    EXPECT_EQ(Room("R02").GetLoadedFurniture().size(), 1);
    // A friend's furniture must not end up as the player's own: the key is either absent or holds
    // an empty list.
    EXPECT_FALSE(CVPlayerPrefs::HasKey(key) && Stored() != R"({"Items":[]})");

    // However long the list, 200 pieces are the limit. Here they all share one spot, which does
    // not keep them out.
    layout.assign(5000, {"00007a", -2, -2, 0});
    Furniture("R02").LoadItemsForFriendsRoom(layout);
    EXPECT_EQ(Room("R02").GetLoadedFurniture().size(), 200);
}

// What the player owns follows what stands in the house.
TEST_F(RoomFurnitureTest, IsToldToTheInventory) {
    Place("R01", "00007a", {-1, 0, -1});
    const ShopItem* lamp = ItemManager::GetShopItem("00007a");
    ItemManager::Instance()->CompareFurnitureCollectionWithPlacedItems();
    const int owned = ItemManager::Instance()->GetItemOwnedCount(lamp);
    EXPECT_EQ(owned, 2);  // a new player has one
    // Taking away all that is owned includes the lamp in the room, which has to be gone one frame
    // later.
    ItemManager::Instance()->RemoveItemOwned(lamp, owned);
    Frame();
    EXPECT_EQ(Room("R01").GetFurnitureWithId("00007a"), nullptr);
}

}  // namespace game
