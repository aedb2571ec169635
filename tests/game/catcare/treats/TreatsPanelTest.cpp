#include "game/catcare/treats/TreatsPanel.h"

#include "engine/interface/Label.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/TreatRewardsContainer.h"
#include "game/economy/rewards/ResultCell.h"
#include "game/house/hud/HudFeatures.h"
#include "tests/game/catcare/treats/TreatsFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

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
        Shown<TreatsPanel>().Show();
        Wait(0.5);
        EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<TreatsPanel>());
        return Shown<TreatsPanel>();
    }
    static std::string Text(const TreatsCell& cell, const char* part) {
        return cell.Object().Find(part)->Get<Label>()->Text();
    }
};

TEST_F(TreatsPanelTest, ListsTreatsAndGivesThem) {
    Stock().UpdateTreat("Catnip", 0);
    const std::vector<TreatsCell*> rows = Open().Cells();
    ASSERT_EQ(rows.size(), 4u);
    EXPECT_EQ(Text(*rows[0], "Duration"), "2 hours");
    EXPECT_EQ(rows[0]->GetTreatAmount(), "5");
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

TEST_F(TreatsPanelTest, GivesTreatsToAllOnlyWhenAskedTo) {
    MoveIn("Mochi");
    Treats().GivingAllTreats = true;
    Open().Hide();
    Wait(0.5);
    EXPECT_FALSE(Treats().GivingAllTreats) << "the player thought better of it";

    Treats().GivingAllTreats = true;
    Open().Cells()[0]->OnSelect();
    EXPECT_EQ(Stock().AmountOf("Cookie"), 3);
    EXPECT_FALSE(Treats().GivingAllTreats);
}

TEST_F(TreatsPanelTest, AnAdvertBringsMore) {
    Action<> seen;
    hudFeatures->advertReady = [] { return true; };
    hudFeatures->showAdvert = [&](Action<> whenSeen) { seen = std::move(whenSeen); };
    TreatsPanel& panel = Open();
    const RuredButton& watch = *panel.Object().FindByEnd("WatchAdButton")[0]->Get<RuredButton>();
    EXPECT_TRUE(watch.Interactable());
    const auto all = [&] {
        int sum = 0;
        for (const Treat& treat : Stock().TreatsCollection()) sum += treat.amount;
        return sum;
    };
    panel.OnWatch();
    EXPECT_EQ(all(), 20);
    seen();
    EXPECT_GT(all(), 20);
    Frame();
    EXPECT_FALSE(watch.Interactable()) << "for some hours";
}

TEST_F(TreatsPanelTest, TheIntroductionLetsOnlyTheFirstBeGiven) {
    TreatsPanel& panel = Shown<TreatsPanel>();
    storyQuestions->isFreePlayMomentOrCompletedFTU = [] { return false; };
    std::string open;
    Open();
    for (const TreatsCell* row : panel.Cells()) open += row->Button()->Interactable() ? "+" : "-";
    EXPECT_EQ(open, "+--+");
    panel.Hide();
    Wait(0.5);

    panel.ConfigureForFTU("S0000", true);
    Open();
    EXPECT_TRUE(panel.Cells()[0]->Button()->Interactable());
    EXPECT_TRUE(panel.Cells()[0]->Button()->Pulsing());
    EXPECT_FALSE(panel.Cells()[2]->Button()->Interactable());
    panel.OnBackPressed();
    Wait(0.5);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<TreatsPanel>());
    panel.Hide();
    EXPECT_FALSE(Treats().TutorialMode());
}

TEST_F(TreatsPanelTest, RewardsStandInARow) {
    std::ofstream(content.Path() / "Rewards.json")
        << R"({"Canvas": {}, "TreatRewardsContainer": {}, "children": {"LayoutGroup": {}}})";
    TreatRewardsContainer& row = Templates::Make<TreatRewardsContainer>("Rewards");
    const auto cells = [&] {
        Frame();
        return row.Object().GetAllInChildren<ResultCell>().size();
    };
    row.Configure(5, 7);
    EXPECT_EQ(cells(), 2u);
    row.Configure(5, 0);
    EXPECT_EQ(cells(), 1u);
    row.Configure(0, 0);
    EXPECT_EQ(cells(), 0u);
}

}  // namespace game
