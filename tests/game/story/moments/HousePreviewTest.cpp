// The house from outside, and as it can be one day. The player's own must come back as it was.

#include "engine/interface/Group.h"
#include "engine/staging/ModelView.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/hud/HUDPanel.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/story/panels/PicturePanel.h"
#include "game/ui/panels/FadeToBlackPanel.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

// Watches the game show the house from outside and, for a while, furnished and full of cats, and
// checks that the player's own house returns unharmed. A snapshot of coins, furniture and cats is
// taken beforehand and compared after a restart in the middle, after the end and after one more
// restart. The number of cats tells which house is loaded: two are the player's, more than twenty
// belong to the preview. What is saved or bought meanwhile must neither mix the two nor get lost.
class HousePreviewTest : public LessonFixture {
protected:
    // All that is the player's, also after the end of the game.
    static std::vector<std::string> Mine() {
        const ShopItem* sofa = ItemManager::GetShopItem("00028a");
        std::vector<std::string> mine{"coins: " + std::to_string(PlayerCurrency::Instance()->Coins()),
                                      "sofas: " + std::to_string(ItemManager::Instance()->GetItemPlacedCount(sofa))};
        // Text makes a failed comparison readable. The order counts as well: the same pieces in
        // another order would be reported as a difference.
        for (const FurnitureAttributes& piece : Furniture("R01").GetFurnitureAttributes())
            mine.push_back(piece.itemId + " at " + std::to_string(piece.x) + " " + std::to_string(piece.y));
        for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection())
            mine.push_back(cat->catId + " in " + cat->roomNumber);
        return mine;
    }
    // Counts the cats that belong to rooms, whether they can be seen or not. CatsSeen() counts
    // only those whose model is switched on, so it can be far lower.
    static int CatsInHouse() {
        int count = 0;
        for (const RoomManager* room : House().AllRooms())
            count += static_cast<int>(room->RoomKitties()->KittiesInRoom().size());
        return count;
    }
    static int CatsSeen() {
        int count = 0;
        for (const RoomManager* room : House().AllRooms())
            for (const RuredController* cat : room->RoomKitties()->KittiesInRoom())
                count += cat->Object().GetInChildren<ModelView>(true)->Enabled();
        return count;
    }
};

TEST_F(HousePreviewTest, ThePlayersHouseComesBackAsItWas) {
    EnterHomeFor({"FTUPreview", "FTUEnterHome"});
    PlayerKitties::Instance()->AddHeroCat("S4000", true, "R01");
    // Taken before the preview begins, with the new cat already in it.
    const std::vector<std::string> before = Mine();
    const size_t pieces = Furniture("R01").LoadedItems().size();
    ASSERT_EQ(CatsInHouse(), 2);
    ASSERT_TRUE(WaitFor([] { return CatsInHouse() > 20; }));
    // The player's pieces are unloaded while the preview lasts, but the snapshot shows that his
    // records of them must remain.
    EXPECT_TRUE(Furniture("R01").LoadedItems().empty());
    EXPECT_FALSE(Room("R17").IsRenovated()) << "it only looks like that";
    EXPECT_FALSE(MomentLocks::HUDPanelRef()->Object().ActiveInHierarchy());

    Wait(1);
    EXPECT_LT(CatsSeen(), 5) << "they come when their rooms are furnished";

    // Sent away and back, and whoever wants to save does so.
    Wait(4);
    // Pausing and saving are done while the preview's cats fill the rooms. If those got into the
    // save, the snapshot after the restart would differ.
    engine.SetPaused(true);
    PlayerKitties::Instance()->SaveCats(true);
    engine.SetPaused(false);
    Wait(5);

    // Killed in the middle.
    Restart();
    Wait(1);
    EXPECT_EQ(Mine(), before);
    // An interrupted preview doesn't count as seen, so the same step begins again.
    EXPECT_EQ(Step(), "FTUPreview");
    ASSERT_TRUE(WaitFor([] { return CatsInHouse() > 20; }));
    ASSERT_TRUE(WaitFor([] { return CatsInHouse() == 2; }, 30));
    // Checked right after the count has dropped to two: the exchange must happen while the screen
    // is fully black.
    EXPECT_EQ(PanelOf<FadeToBlackPanel>().Object().Get<Group>()->Opacity(), 1)
        << "the player sees one house become another";
    ASSERT_TRUE(WaitFor([] { return IsDone("FTUPreview"); }, 3));
    EXPECT_EQ(Mine(), before);
    // The snapshot reads the records of the furniture. This makes sure that the pieces themselves
    // were loaded again too.
    EXPECT_EQ(Furniture("R01").LoadedItems().size(), pieces);
    EXPECT_EQ(CatsInHouse(), 2);
    EXPECT_TRUE(MomentLocks::HUDPanelRef()->Object().ActiveInHierarchy());
    EXPECT_EQ(Camera().CurrentCamType(), MasterCamera::CameraNodeTypes::Pan);
    // Shows that the save is right as well, and not only what is in memory.
    Restart();
    Wait(1);
    EXPECT_EQ(Mine(), before);
}

TEST_F(HousePreviewTest, WhatWasBoughtArrivesAfterIt) {
    EnterHomeFor({"FTUPreview", "FTUEnterHome"});
    ASSERT_TRUE(WaitFor([] { return CatsInHouse() > 20; }));
    for (const char* product : {"catZarori", "pileOfGems"})
        World::Current().KeptRoot().GetInChildren<CVIAPManager>()->ProcessPurchase({product, product});
    // Read after the purchase but during the preview. As 50 more are expected at the end, the gems
    // must not arrive before the preview is over.
    const int gems = PlayerCurrency::Instance()->Gems();
    ASSERT_TRUE(WaitFor([] { return IsDone("FTUPreview"); }, 40));
    // The cat and the gems must have been saved, so they are looked for only after a restart.
    Restart();
    EXPECT_TRUE(PlayerKitties::Instance()->Zarori());
    EXPECT_EQ(PlayerCurrency::Instance()->Gems(), gems + 50);
}

TEST_F(HousePreviewTest, TheHouseIsSeenFromOutside) {
    EnterHomeFor({"FTUMansion", "FTUGift", "FTUEnterHome"});
    const HUDPanel& hud = *MomentLocks::HUDPanelRef();
    Wait(2);
    EXPECT_FALSE(hud.Object().ActiveInHierarchy());
    EXPECT_TRUE(House().Roof()->ActiveInHierarchy());
    EXPECT_FALSE(IsDone("FTUMansion"));
    ASSERT_TRUE(WaitFor([] { return IsDone("FTUMansion"); }, 6));
    EXPECT_NEAR(Camera().MainCam()->fieldOfView, 18, 0.1);
    ASSERT_TRUE(WaitFor([&] { return hud.Object().ActiveInHierarchy(); }, 2));

    ASSERT_TRUE(WaitForPanel<PicturePanel>(3));
    PanelOf<PicturePanel>().CloseDialogue();

    // Into the living room, and into no other.
    ASSERT_TRUE(WaitFor([] { return PawManager::Instance()->PointingHand(); }));
    // Entering another room must leave the step open; the paw then has to lead on to R01.
    Camera().EnterRoomCam(&Room("R02"));
    EXPECT_FALSE(IsDone("FTUEnterHome"));
    ASSERT_TRUE(FollowPawUntil([] { return IsDone("FTUEnterHome"); }, 3));
    EXPECT_EQ(House().CurrentRoom(), &Room("R01"));
}

}  // namespace game
