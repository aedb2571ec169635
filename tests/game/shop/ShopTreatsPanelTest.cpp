// Whoever runs out of treats buys new ones and gives them.

#include "game/shop/treats/ShopTreatsPanel.h"

#include "engine/animation/Animator.h"
#include "game/catcare/treats/TreatsPanel.h"
#include "game/shop/treats/ShopTreatCell.h"
#include "tests/game/shop/ShopFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

const PanelPicture treatShop("ShopTreatsPanel", [] {
    Templates::Make("managers/PlayerTreats");
    PlayerTreats::Instance()->LoadTreats();
    PlayerTreats::Instance()->UpdateTreat("Jelly Mice", 12500);
    PlayerCurrency::Instance()->Coins() = 99999999;
    PanelManager::Instance()->ShowPanel<ShopTreatsPanel>();
});

}  // namespace

class ShopTreatsPanelTest : public ShopFixture {
protected:
    static ShopTreatsPanel& TreatShop() { return PanelOf<ShopTreatsPanel>(); }
    static std::vector<ShopTreatCell*> Packs() { return TreatShop().Object().GetAllInChildren<ShopTreatCell>(); }
    // The name is that of the counter's object in the row, not of the treat: "JellyMice" here, but
    // "Jelly Mice" for Item and UpdateTreat.
    static bool Jumps(const char* treat) {
        return PartOf(TreatShop().Object(), std::string("Row/Treats/") + treat).Get<Animator>()->State() == "Jumping";
    }
};

TEST_F(ShopTreatsPanelTest, WhoHasNoneLeftGetsMoreAndGivesThem) {
    Stock().UpdateTreat("Catnip", 0);
    TreatsPanel& list = PanelOf<TreatsPanel>();
    list.Show();
    Wait(0.5);
    // The reference is kept while the treat shop lies above the list and is read again at the end,
    // so the list must keep this cell and only refresh its button.
    TreatsCell& catnip = *list.Cells().at(1);
    EXPECT_EQ(Text(catnip.Object(), "GiveButton"), "Get more");
    catnip.OnSelect();
    Wait(0.5);
    ASSERT_TRUE(IsActive(TreatShop()));
    const SceneObject& pack = Packs()[1]->Object();
    EXPECT_EQ(Text(pack, "Name") + ", " + Text(pack, "XpAmount"), "Catnip, 3x") << "as the cat's badge says";

    Packs()[1]->OnBuy();
    Frame();
    EXPECT_EQ(Stock().AmountOf("Catnip"), 1);
    EXPECT_LT(Coins(), 1000);
    // Catnip was bought, so none of these three counters may move.
    EXPECT_FALSE(Jumps("Cookie") || Jumps("Cupcake") || Jumps("JellyMice"));
    Close(TreatShop());
    Wait(0.5);
    ASSERT_TRUE(IsActive(list));
    EXPECT_EQ(Text(catnip.Object(), "GiveButton"), "Give");
    // The tap that led to the shop at a stock of 0 selects the treat now that there is 1.
    catnip.OnSelect();
    EXPECT_EQ(Stock().SelectedTreat, Item("Catnip"));
}

TEST_F(ShopTreatsPanelTest, WhereOneIsSoldOneIsSeen) {
    for (const char* name : {"Cookie", "Catnip", "Cupcake", "Jelly Mice"}) {
        TreatPack pack(*Item(name));
        ASSERT_EQ(pack.Amount(), 1);
        EXPECT_EQ(pack.PicturePath(), Item(name)->ImageResourcePath());
        pack.StepUp();
        EXPECT_NE(pack.PicturePath(), Item(name)->ImageResourcePath());
    }
}

TEST_F(ShopTreatsPanelTest, WhoGetsCoinsMeanwhileFindsTheSamePack) {
    TreatPack largest(*Item("Cookie"));
    // A step down from the smallest pack wraps round to the largest, as the left arrow does in the
    // panel below.
    largest.StepDown();
    const int before = Stock().AmountOf("Cookie");
    // One coin too few, so the first purchase must fail and leave the balance as it is.
    PlayerCurrency::Instance()->Coins() = largest.Cost() - 1;
    TreatShop().Show();
    Wait(0.5);
    Packs()[0]->OnLeftArrowClick();
    Packs()[0]->OnBuy();
    LeaveCoinShop();
    EXPECT_EQ(Coins(), largest.Cost() - 1);
    PlayerCurrency::Instance()->Coins() = largest.Cost();
    ASSERT_TRUE(IsActive(TreatShop()));
    // No arrow is pressed again: the balance falls to exactly 0 only if the pack is still the
    // largest after the visit to the coin shop.
    Packs()[0]->OnBuy();
    Frame();
    EXPECT_EQ(Coins(), 0);
    EXPECT_EQ(Text(TreatShop().Object(), "Row/Treats/Cookie"), Format("{0}", before + largest.Amount()));
    EXPECT_TRUE(Jumps("Cookie") && !Jumps("Cupcake") && !Jumps("JellyMice"));

    // Showing the panel again must neither add a second set of cells nor remember the chosen size.
    const size_t packs = Packs().size();
    Close(TreatShop());
    TreatShop().Show();
    Wait(0.5);
    ASSERT_EQ(Packs().size(), packs);
    EXPECT_EQ(Text(Packs()[0]->Object(), "PackCount"), "1");
}

}  // namespace game
