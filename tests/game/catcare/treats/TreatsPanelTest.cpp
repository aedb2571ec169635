/*
 * Drives the panel that lists the treats, from opening it to the treat in the player's hand. The
 * tests press its rows and buttons by calling their handlers, and wait after each step because
 * panels take time to come and go. What lies outside the panel, such as adverts and the state of
 * the introduction, is replaced by small functions.
 */
#include "game/catcare/treats/TreatsPanel.h"

#include <gmock/gmock.h>

#include "engine/interface/Label.h"
#include "game/app/util/StoryQuestions.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/MyStuffPanel.h"
#include "tests/game/catcare/treats/TreatsFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// Sets up the panel for a picture with the cases that are hard to lay out: a treat with none left,
// an amount of four digits and an advert that is ready.
const PanelPicture list("TreatsPanel", [] {
    Templates::Make("managers/PlayerTreats");
    PlayerTreats::Instance()->LoadTreats();
    PlayerTreats::Instance()->UpdateTreat("Catnip", 0);
    PlayerTreats::Instance()->UpdateTreat("Jelly Mice", 1250);
    hudFeatures->advertReady = [] { return true; };
    PanelManager::Instance()->ShowPanel<TreatsPanel>();
});

}  // namespace

class TreatsPanelTest : public TreatsFixture {
protected:
    TreatsPanel& Open() {
        PanelOf<TreatsPanel>().Show();
        Wait(0.5);
        EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<TreatsPanel>());
        return PanelOf<TreatsPanel>();
    }
    // The part may be a path, as in Stock/PackAmount, which leads to a child of a child.
    static std::string Text(const TreatsCell& cell, const char* part) {
        return cell.Object().Find(part)->Get<Label>()->Text();
    }
};

TEST_F(TreatsPanelTest, ListsTreatsAndGivesThem) {
    Stock().UpdateTreat("Catnip", 0);
    const std::vector<TreatsCell*> rows = Open().Cells();
    ASSERT_EQ(rows.size(), Stock().TreatsCollection().size());
    EXPECT_EQ(Text(*rows[0], "Duration"), "2 hours");
    EXPECT_EQ(rows[0]->GetTreatAmount(), "5");
    // This row is the catnip, set to 0 above. Selecting it opens the shop instead of a choice, and
    // the shop has to be closed before the next row is tried.
    rows[1]->OnSelect();
    Wait(0.5);
    EXPECT_FALSE(Treats().GivingTreat()) << "there is none left";
    PanelManager::Instance()->HidePanel("ShopTreatsPanel");
    Wait(0.5);
    rows[0]->OnSelect();
    Wait(0.5);
    EXPECT_EQ(Stock().SelectedTreat, cookie);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<TreatsPanel>());
}

TEST_F(TreatsPanelTest, TheHubLeadsToItAndMakesRoomForTheHouse) {
    PanelManager::Instance()->ShowPanel<MyStuffPanel>();
    Wait(0.5);
    PanelOf<MyStuffPanel>().OnTreatsSelected();
    Wait(1);
    ASSERT_TRUE(PanelManager::Instance()->IsPanelActive<TreatsPanel>());
    // The hub makes way for the panel and comes back when the player leaves without a treat. After
    // a row is chosen it must stay closed, or it would cover the cats.
    PanelOf<TreatsPanel>().OnBackPressed();
    Wait(1);
    EXPECT_TRUE(PanelOf<MyStuffPanel>().Object().ActiveInHierarchy()) << "whoever only looks comes back";
    PanelOf<MyStuffPanel>().OnTreatsSelected();
    Wait(1);
    PanelOf<TreatsPanel>().Cells()[0]->OnSelect();
    Wait(1);
    EXPECT_TRUE(Treats().GivingTreat());
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<MyStuffPanel>());
}

TEST_F(TreatsPanelTest, AnAdvertBringsTheSamePresentAsInTheInventory) {
    Action<> seen;
    hudFeatures->advertReady = [] { return true; };
    // Keeps the callback instead of showing anything. The test calls it later, as if the advert
    // had been watched to its end.
    hudFeatures->showAdvert = [&](Action<> whenSeen) { seen = std::move(whenSeen); };
    TreatsPanel& panel = Open();
    const RuredButton& watch = *PartOf(panel.Object(), "WatchAdButton").Get<RuredButton>();
    EXPECT_TRUE(watch.Interactable());
    panel.OnWatch();
    seen();
    Wait(0.5);
    GiftBoxRevealPanel& box = *GiftBoxRevealPanel::Find();
    ASSERT_TRUE(box.Object().ActiveInHierarchy());
    box.OnGiftTapped();
    box.OnGiftClaimed();
    Wait(1);
    // The present adds 2 of each treat to the 5 of a new player.
    for (const TreatsCell* row : panel.Cells()) EXPECT_EQ(Text(*row, "Stock/PackAmount"), "7");
    EXPECT_FALSE(watch.Interactable()) << "for some hours";
}

TEST_F(TreatsPanelTest, SomeTreatsWaitForTheIntroduction) {
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return false; };
    std::string open;
    for (const TreatsCell* row : Open().Cells()) open += row->Button()->Interactable() ? "+" : "-";
    // One sign for each row, in order: the first and fourth can be chosen during the introduction,
    // the second and third can't. Rows after these are left open.
    EXPECT_THAT(open, testing::StartsWith("+--+"));
}

}  // namespace game
