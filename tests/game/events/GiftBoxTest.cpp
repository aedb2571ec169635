// Presents: the player gets what is shown, and all of it once.

#include "game/events/gifts/GiftBoxRevealPanel.h"

#include "engine/content/Templates.h"
#include "engine/data/JsonText.h"
#include "engine/interface/Label.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/HatManager.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/events/gifts/Ads.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;
using GiftBoxType = GiftBoxRevealPanel::GiftBoxType;

namespace {

// Takes a gift box from being shown, through the tap that opens it, to the claim that pays it, and
// compares what lies on the stage with what the player owns afterwards. A box is built from
// numbers or read from JSON, then handed by address to the panel that Find() returns. The tests
// count the panel's cells and labels, then compare pending items, treats, hats and coins with the
// amounts noted before. Tapping and claiming are separate steps, so some tests repeat one or leave
// the tap out. Two pictures show the panel closed and open.
RuredAdventuresGiftBox BoxOf(const char* json) {
    return ReadJson<RuredAdventuresGiftBox>(json, "the box");
}

const PanelPicture closedBox(
    "GiftBoxRevealPanel, closed",
    [] {
        // The middle number is the coins: the advert test below pays 500 from a box built like
        // this.
        const RuredAdventuresGiftBox box(0, 500, 0);
        GiftBoxRevealPanel::Find()->ConfigureWithGiftBoxType(&box, GiftBoxType::Medium);
    },
    1);
const PanelPicture openBox(
    "GiftBoxRevealPanel, open",
    [] {
        // This box holds a hat, so the HatManager is made before the panel is configured. The
        // closed picture, with coins alone, does without it.
        Templates::Make("managers/HatManager");
        const RuredAdventuresGiftBox box =
            BoxOf(R"({"coins": 2500, "gems": 10, "hats": 1, "ribbons": 3, "treats": 12})");
        GiftBoxRevealPanel::Find()->ConfigureWithGiftBoxType(&box, GiftBoxType::Large);
        GiftBoxRevealPanel::Find()->OnGiftTapped();
    },
    4);

}  // namespace

class GiftBoxTest : public HouseFixture {
protected:
    GiftBoxTest() {
        // The hook on the next line belongs to the class, not to one panel. It is emptied for each
        // test, because one of them fills it and would otherwise change what the others are paid.
        EnterHome();
        *GiftBoxRevealPanel::boxWithoutParticipation = {};
    }
    static GiftBoxRevealPanel& Panel() { return *GiftBoxRevealPanel::Find(); }
    // One child stands under Stage/Rewards for each reward on show, so a box opened twice or not
    // cleared shows up as a higher number.
    static size_t Cells() { return PartOf(Panel().Object(), "Stage/Rewards").Children().size(); }
};

TEST_F(GiftBoxTest, ShowsHowManyOfEachTreatThePlayerGets) {
    const std::vector<TreatItem>& kinds = TreatsManager::Treats();
    const int count = static_cast<int>(kinds.size()), before = PlayerTreats::Instance()->AmountOf(kinds[0].TreatId());
    RuredAdventuresGiftBox box;
    // One more than divides evenly. With 4 kinds that is 9 treats and 9 / 4 = 2 of each; the ninth
    // appears on no label and is not added to the first kind.
    box.SetTreats(2 * count + 1);
    Panel().ConfigureForAd(&box, GiftBoxType::Small);
    Wait(0.2);
    Panel().OnGiftTapped();
    // A second tap must neither lay out the rewards again, which would give more labels than
    // kinds, nor add to the pending items.
    Panel().OnGiftTapped();
    Frame(2);
    std::vector<std::string> shown;
    for (const SceneObject* amount : Panel().Object().FindByEnd("GiftAmount"))
        shown.push_back(amount->Get<Label>()->Text());
    EXPECT_EQ(shown, std::vector<std::string>(kinds.size(), "2"));
    EXPECT_EQ(PendingManager::Instance()->PendingItems().size(), kinds.size()) << "they outlast the game";
    Panel().OnGiftClaimed();
    // A second claim finds nothing left to pay. If it paid again, the first kind would stand at
    // before + 4.
    Panel().OnGiftClaimed();
    EXPECT_TRUE(PendingManager::Instance()->PendingItems().empty());
    EXPECT_EQ(PlayerTreats::Instance()->AmountOf(kinds[0].TreatId()), before + 2);
}

TEST_F(GiftBoxTest, TheOpenBoxGoesWithItsScreen) {
    const RuredAdventuresGiftBox box(0, 500, 0);
    Panel().ConfigureWithGiftBoxType(&box, GiftBoxType::Small);
    Wait(1);
    Panel().OnGiftTapped();
    Wait(2);
    Panel().OnGiftClaimed();
    // A few frames after the claim the panel is still there, and its opened box and button must
    // not vanish ahead of it. The ASSERT makes sure that the panel itself is still active, or the
    // parts would prove nothing.
    Frame(4);
    ASSERT_TRUE(Panel().Object().ActiveInHierarchy());
    for (const char* part : {"Opened", "Claim"}) EXPECT_TRUE(PartOf(Panel().Object(), part).ActiveSelf()) << part;
}

TEST_F(GiftBoxTest, ItsWordsOpenItAndAreGone) {
    const RuredAdventuresGiftBox box(0, 500, 0);
    const SceneObject& words = PartOf(Panel().Object(), "Hint");
    // The same panel serves both rounds, so the second must show its hint again and hold 1 cell,
    // not 2.
    for (int presents = 0; presents < 2; ++presents) {
        Panel().ConfigureWithGiftBoxType(&box, GiftBoxType::Small);
        Wait(1);
        // The place is read after the wait, where the hint then stands. Press and lift get a frame
        // each, so that the input sees both.
        const Vector2 place(words.Get<Box>()->Middle());
        engine.input.Press(1, place);
        Frame();
        engine.input.Lift(1, place);
        Frame();
        EXPECT_EQ(Cells(), 1u);
        Wait(0.2);
        EXPECT_FALSE(words.ActiveSelf());
        Panel().OnGiftClaimed();
        Wait(1);
    }
}

TEST_F(GiftBoxTest, OfAllHatsOneIsGivenTheOneThatIsShown) {
    const RuredAdventuresGiftBox box = BoxOf(R"({"hats": 5, "ribbons": 3, "ruredChest": "Medium", "treats": 1})");
    EXPECT_EQ(box.GetRewardsCount(), 6);
    EXPECT_EQ(box.GetChestType(), RuredChestType::Medium);
    const RuredAdventuresGiftBox hats = BoxOf(R"({"hats": 5})");
    HatManager& manager = *HatManager::Instance();
    // Which hat comes out is not known here, so the copies of all hats are added up. That also
    // counts a second copy of a hat the player already has.
    const auto owned = [&] {
        int sum = 0;
        for (const Hat& hat : manager.Hats()) sum += hat.ownedCount;
        return sum;
    };
    const int before = owned();
    int claimed = 0;
    Panel().ConfigureWithGiftBoxType(&hats, GiftBoxType::Large, [&] { ++claimed; });
    Wait(0.2);
    Panel().OnGiftTapped();
    EXPECT_EQ(Cells(), 1u);
    Panel().OnGiftClaimed();
    // Five hats in the box still make one cell and one hat: before + 1, not before + 5.
    EXPECT_EQ(owned(), before + 1);
    EXPECT_EQ(claimed, 1);
}

TEST_F(GiftBoxTest, AnAdvertIsPaidAlsoIfTheBoxStaysClosed) {
    const int coins = PlayerCurrency::Instance()->Coins();
    const RuredAdventuresGiftBox box(0, 500, 0);
    Panel().ConfigureForAd(&box, GiftBoxType::Small);
    // The 500 coins are pending as soon as the advert's box is configured, before any tap.
    ASSERT_EQ(PendingManager::Instance()->PendingItems().size(), 1u);
    EXPECT_EQ(PendingManager::Instance()->PendingItems()[0].amount, 500);
    Panel().OnGiftTapped();
    Panel().OnGiftClaimed();
    EXPECT_TRUE(PendingManager::Instance()->PendingItems().empty());
    // The reward was noted as pending and then claimed, yet it is paid once: 500 more, not 1000.
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 500);
}

TEST_F(GiftBoxTest, WhoTookNoPartGetsTheConsolation) {
    // Static because the hook hands out its address, which must stay valid after this test has
    // returned.
    static const RuredAdventuresGiftBox consolation(0, 100, 0);
    *GiftBoxRevealPanel::boxWithoutParticipation = [] { return &consolation; };
    const RuredAdventuresGiftBox prize(0, 5000, 0);
    const int coins = PlayerCurrency::Instance()->Coins();
    Panel().ConfigureWithGiftBoxType(&prize, GiftBoxType::Large);
    // Claimed without a tap. The hook's box replaces the one passed in, so 100 coins arrive and
    // not 5000.
    Panel().OnGiftClaimed();
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 100);
    EXPECT_GT(Utils::Ads::GetGiftBox(true).Gems(), 0);
    EXPECT_EQ(Utils::Ads::GetGiftBox(true).Coins(), 0);
}

}  // namespace game
