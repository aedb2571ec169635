// The player's other device has a newer version of the game, and things that this one doesn't know. Whatever he does
// here, they are there again when he goes back.

#include "game/app/persist/JsonHelper.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/exploration/ExplorationManager.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

// Own() gives the cat as the running game has it, Saved() the one read afresh from the stored
// JSON. The tests compare the two: the game may adapt its own copy, while the stored one keeps
// what the other device needs.
class NewerVersionTest : public HouseFixture {
protected:
    static constexpr const char *newRoom = "R99", *newHat = "HAT9999";

    // Comes from the other device and opens the house here.
    void Open(const std::vector<CatRecord>& cats) {
        // The list and its count are stored together and before EnterHome(), so that the house
        // opens with these cats.
        JsonHelper::SaveCVNetJson("PlayerKitties_Collection", cats);
        CVPlayerPrefs::SetInt("PlayerKitties_CollectionCount", static_cast<int>(cats.size()));
        EnterHome();
        WaitUntilIdle();
        Wait(1.5);
    }
    // A cat with an empty room is not placed, which puts it in the album.
    static CatRecord MakeCat(const std::string& id, const std::string& room) {
        auto cat = std::make_shared<CustomRuredAttributes>(id, Gender::Female, "Pip", room);
        cat->owned = true;
        cat->placed = !room.empty();
        cat->SetComponents("cat head", "cat body", "grey");
        return cat;
    }
    static CatRecord Own(const char* id) { return PlayerKitties::Instance()->GetRured(id); }
    // As the other device reads it.
    static CustomRuredAttributes Saved(const std::string& id) {
        // An id that is not stored gives a default record, so a check that expects false does not
        // prove that the cat is there.
        for (const CatRecord& cat : JsonHelper::FromCVNetJson<CatRecord>("PlayerKitties_Collection"))
            if (cat->catId == id) return *cat;
        return {};
    }
    static int SavedHats(const std::string& id) {
        for (const Hat& hat : JsonHelper::FromCVNetJson<Hat>("HatManager_HatItems"))
            if (hat.identifier == id) return hat.ownedCount;
        return 0;
    }
};

TEST_F(NewerVersionTest, CatsOfARoomThatIsNotHereWaitInTheAlbumAndStillLiveThere) {
    const CatRecord explorer = MakeCat("C00002", newRoom);
    // MakeCat() has marked it as placed because it was given a room. While it explores it is not,
    // but its roomNumber stays "R99".
    explorer->placed = false;
    explorer->SetExploring(true, engine::Time::UtcNow() + engine::TimeSpan::FromHours(1), "Waverly Park");
    Open({MakeCat("C00000", newRoom), MakeCat("C00001", newRoom), explorer});
    // Coming home must not lose the unknown room either: the explorer is then expected in the
    // album here and placed in "R99" in the save, like the other two.
    ExplorationManager::Instance()->CompleteCatExploration(Own("C00002"), true);
    for (const char* id : {"C00000", "C00001", "C00002"}) {
        EXPECT_TRUE(Own(id)->IsInCollection()) << id;
        EXPECT_TRUE(Saved(id).placed) << id;
        EXPECT_EQ(Saved(id).roomNumber, newRoom) << id;
    }

    // Once the player moves a cat here, his choice counts and the stored place is given up.
    // C00000, which nobody touches, keeps its own.
    HouseCats::LoadRured(Own("C00001"), &Room("R01"));
    HouseCats::RemoveRured(Own("C00001"));
    EXPECT_FALSE(Saved("C00001").placed) << "the player has moved it here";
    EXPECT_TRUE(Saved("C00000").placed);
}

TEST_F(NewerVersionTest, ACatThatHasGrownFurtherStaysAsTallThere) {
    const CatRecord tall = MakeCat("C00000", "R01");
    // Level 25 is beyond the last one here, 20. The running game shows 20 and allows no further
    // step, yet the save must keep 25 and its 7 points.
    tall->level = 25;
    tall->levelXP = 7;
    Open({tall});
    // Saves on purpose, since a level cut down to 20 would do its harm only when written back.
    PlayerKitties::Instance()->SaveCats();
    EXPECT_FALSE(Own("C00000")->CanLevelUp());
    EXPECT_EQ(Own("C00000")->level, 20) << "the last one here";
    EXPECT_EQ(Saved("C00000").level, 25);
    EXPECT_EQ(Saved("C00000").levelXP, 7);
}

// The cat at home loses the unknown hat, which is then counted once among the player's hats. The
// cat in the album keeps its hat in the save until it is given another.
TEST_F(NewerVersionTest, AHatThatIsNotHereGoesBackAmongThePlayersHats) {
    const CatRecord atHome = MakeCat("C00000", "R01"), inAlbum = MakeCat("C00001", "");
    for (const CatRecord& cat : {atHome, inAlbum}) cat->hatId = newHat;
    Open({atHome, inAlbum});
    EXPECT_FALSE(Own("C00000")->HasHat());
    EXPECT_EQ(SavedHats(newHat), 1);
    EXPECT_EQ(Saved("C00001").hatId, newHat) << "nobody has taken it off";

    HatManager& hats = *HatManager::Instance();
    // The player must own a cowboy hat before one can be given to a cat.
    hats.IncreaseHatOwned(hats.CowboyHat());
    HouseCats::LoadRured(Own("C00001"), &Room("R01"));
    PlayerKitties::Instance()->SelectedRured = Own("C00001");
    hats.AssignHatToCat(hats.CowboyHat());
    EXPECT_EQ(Saved("C00001").hatId, hats.CowboyHat()->ItemId());
    // One hat came back from the cat at home when the house opened, the second from C00001 when
    // its hat was changed.
    EXPECT_EQ(SavedHats(newHat), 2);
}

TEST_F(NewerVersionTest, WhatIsNotSoldHereStaysThePlayers) {
    CVPlayerPrefs::SetString(CVIAPManager::PURCHASED_ITEMS_KEY, "chestSlot1,moonPack");
    Open({MakeCat("S0000", "R01")});
    EXPECT_EQ(CVPlayerPrefs::GetString(CVIAPManager::PURCHASED_ITEMS_KEY), "chestSlot1,moonPack");
    // A new purchase is added behind the stored ones, and "moonPack" keeps its place between the
    // two that are known.
    CVIAPManager::SetItemPurchased("xpDoubler");
    CVIAPManager::SavePurchases();
    EXPECT_EQ(CVPlayerPrefs::GetString(CVIAPManager::PURCHASED_ITEMS_KEY), "chestSlot1,moonPack,xpDoubler");
}

}  // namespace game
