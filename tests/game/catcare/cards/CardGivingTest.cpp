// The player gives cards to cats that like them: who is listed, what a gift brings, and that nothing is lost or given
// twice.

#include <gmock/gmock.h>

#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/events/cards/RuredCardsPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/exploration/trips/TripPictures.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

namespace {

// Puts the giving screen up with three copies of one card. The cats like "Cookies", which is what
// the card "Snack" goes by, and the i-th cat has i points, so their bars differ.
void OpenForThreeSnacks() {
    const std::vector<CatRecord>& cats = MakeTripCats(9, 3);
    Templates::Make("managers/RuredCardManager");
    for (size_t i = 0; i < cats.size(); ++i) {
        cats[i]->favouriteFoods = "Cookies";
        cats[i]->levelXP = static_cast<int>(i);
    }
    RuredCardManager& cards = *RuredCardManager::Instance();
    const RuredCard& card = *RuredCardManager::GetCard("Snack");
    // The same pointer three times means three copies.
    cards.AddCards({&card, &card, &card});
    CardGiving::Open(&card);
}

// Waits a second of real time before giving, so that the panel is up when its card part is asked
// for.
Task GiveAllSoon() {
    co_await RealSeconds(1);
    PanelManager::Instance()->GetPanel<InventoryCatCollectionPanel>()->CardPanel()->OnAssignAll();
}

const PanelPicture givingCards("InventoryCatCollectionPanel, giving cards", OpenForThreeSnacks);
const PanelPicture lastCard(
    "InventoryCatCollectionPanel, last card",
    [] {
        OpenForThreeSnacks();
        // The task runs on after this function has returned; the panel manager carries it.
        PanelManager::Instance()->StartTask(GiveAllSoon());
    },
    4);
const PanelPicture noCardToGive("InventoryCatCollectionPanel, no card", [] {
    MakeTripCats(3, 1);
    Templates::Make("managers/RuredCardManager");
    // No card at all is allowed: the screen then opens without one.
    CardGiving::Open(nullptr);
});

}  // namespace

class CardGivingTest : public HouseFixture {
protected:
    CardGivingTest() {
        EnterHome();
        Wait(0.5);
        // Dive gets a trait that the card "Fun" does not ask for. Otherwise he could turn up in
        // the lists that the tests compare.
        PlayerKitties::Instance()->Dive()->personalities = "Shy";
    }

    static const RuredCard& Card(std::string_view id) { return *RuredCardManager::GetCard(id); }
    static RuredCardManager& Cards() { return *RuredCardManager::Instance(); }
    // Adds so many copies of one card. The tests rely on exact numbers, since what is left plus
    // the points given must come out even.
    static void Add(std::string_view id, size_t copies) {
        Cards().AddCards(RuredCardManager::Cards(copies, &Card(id)));
    }
    static int Left(std::string_view id) { return Cards().GetOwnedCardCount(Card(id)); }
    static InventoryCatCollectionPanel& Collection() { return PanelOf<InventoryCatCollectionPanel>(); }
    // The card part belongs to the collection panel and can still be asked after the screen has
    // closed, as some tests do to see which card is selected.
    static CardGiving& Giving() { return *Collection().CardPanel(); }
    static bool IsOpen() { return PanelManager::Instance()->IsPanelActive<InventoryCatCollectionPanel>(); }
    static SceneObject& Part(const std::string& path) { return PartOf(Collection().Object(), path); }
    static std::string Text(const std::string& path) { return Part(path).Get<Label>()->Text(); }
    // Tells whether the button for a single gift can be pressed. While a gift is being shown it
    // cannot, even if copies are left.
    static bool CanGive() { return Part("Gift/AssignButton").Get<RuredButton>()->Interactable(); }
    // The ids of the cats in the order shown. Cells that are switched off are skipped, because
    // they stay among the children.
    static std::vector<std::string> Listed() {
        std::vector<std::string> cats;
        for (const SceneObject* cell : Part("Cells/Window/Content").Children())
            if (cell->ActiveSelf()) cats.push_back(cell->name);
        return cats;
    }

    // Likes the card "Fun".
    static CatRecord MakeCat(Rarity rarity, int points) {
        const CatRecord cat = PlayerKitties::Instance()->CreateRured();
        cat->owned = true;
        cat->rarity = rarity;
        cat->levelXP = points;
        // "Playful" is the trait that "Fun" goes by. Tests that want a cat to dislike the card
        // overwrite it.
        cat->personalities = "Playful";
        return cat;
    }
    // The second lets the screen come up before its buttons are used.
    void Open(std::string_view card) {
        CardGiving::Open(&Card(card));
        Wait(1);
    }
    // The cat must be in the open tab, since its cell is found by its id.
    static void Tap(const CatRecord& cat) {
        Part("Cells/Window/Content/" + cat->catId).Get<InventoryShopPanelCell>()->OnClick();
    }
};

TEST_F(CardGivingTest, ACardIsAPointForACatThatLikesIt) {
    const CatRecord cat = MakeCat(Rarity::Common, 8);
    MakeCat(Rarity::Common, 0)->personalities = "Grumpy";
    Add("Fun", 2);
    Open("Fun");
    EXPECT_THAT(Listed(), testing::ElementsAre(cat->catId));
    EXPECT_EQ(Text("CardPanel/Trait/Value"), "Playful");
    EXPECT_FALSE(Part("Buttons/MainButton").ActiveSelf());
    ASSERT_TRUE(CanGive());
    Giving().OnAssign();
    EXPECT_EQ(cat->levelXP, 9) << "in the frame of the press";
    EXPECT_EQ(Left("Fun"), 1);
    EXPECT_FALSE(CanGive());
    // Neither button may do anything yet. If either did, the last copy would go and Left() would
    // be 0.
    Giving().OnAssign();
    Giving().OnAssignAll();
    EXPECT_EQ(Left("Fun"), 1) << "the first gift is still being shown";
    Wait(2);
    // The points were booked at the press; the bar catches up while the gift is shown, and the
    // button comes back after that.
    EXPECT_EQ(Text("Level/LevelSlider/Text"), "9 / 10");
    EXPECT_TRUE(CanGive());
}

TEST_F(CardGivingTest, ANewLevelIsCelebratedAndThenMoreCardsAreGiven) {
    // A rare cat needs 15 points for level 2, so a single card from 14 is enough and leaves 0
    // points towards the next level, which needs 38.
    const CatRecord cat = MakeCat(Rarity::Rare, 14);
    Add("Fun", 3);
    Open("Fun");
    Giving().OnAssign();
    EXPECT_EQ(cat->level, 2);
    EXPECT_EQ(cat->levelXP, 0);
    // Goes frame by frame, for at most 60, to catch the moment when the screen has begun to go but
    // is still there. A longer wait would step over it.
    for (int frame = 0; frame < 60 && !Collection().IsGoing(); ++frame) Frame();
    ASSERT_TRUE(Collection().IsGoing());
    EXPECT_FALSE(CanGive()) << "it goes as it is";
    Wait(0.5);
    EXPECT_EQ(Text("Level/LevelSlider/Text"), "0 / 38");
    EXPECT_FALSE(IsOpen());
    Wait(5);
    auto& party = PanelOf<CatLevelUpPanel>();
    ASSERT_TRUE(party.Object().ActiveSelf());
    // Closing the celebration brings the giving screen back with the same card, of which two
    // copies are left.
    party.OnDone();
    Wait(1.5);
    EXPECT_TRUE(IsOpen());
    EXPECT_EQ(Giving().SelectedRuredCard(), &Card("Fun"));
    EXPECT_TRUE(Part("CardPanel").ActiveSelf());
}

TEST_F(CardGivingTest, OnlyAsManyAreGivenAsHelp) {
    // 7 of 10 points: three of the seven cards fill the level, so four must remain although the
    // player asked to give all.
    const CatRecord almost = MakeCat(Rarity::Common, 7);
    Add("Fun", 7);
    Open("Fun");
    Giving().OnAssignAll();
    EXPECT_EQ(almost->level, 2);
    EXPECT_EQ(almost->levelXP, 0);
    EXPECT_EQ(Left("Fun"), 4);
    Collection().Hide();
    Wait(1);

    // The first cat drops out, and two of the four cards are taken away. The other cat then gets
    // both that remain: 5 + 2 = 7, which is no new level.
    almost->personalities = "Grumpy";
    const CatRecord far = MakeCat(Rarity::Common, 5);
    Cards().RemoveCards({&Card("Fun"), &Card("Fun")});
    Open("Fun");
    Giving().OnAssignAll();
    EXPECT_EQ(far->levelXP, 7);
    EXPECT_EQ(Left("Fun"), 0);
    Wait(2);
    EXPECT_TRUE(Part("CardPanel/LastWords").ActiveInHierarchy()) << "why there is nothing more to do here";
    EXPECT_EQ(Text("Level/LevelSlider/Text"), "7 / 10");
    // Counted from the gift, the screen is still open after 5 seconds and gone after 7, so the
    // last words stay in between.
    Wait(3);
    EXPECT_TRUE(IsOpen()) << "some need 4.9 seconds for them";
    Wait(2);
    EXPECT_FALSE(IsOpen()) << "that was the last card of all";
    EXPECT_EQ(Giving().SelectedRuredCard(), nullptr);
}

TEST_F(CardGivingTest, ALevelFromTheLastCardsIsCelebrated) {
    // Three cards lift 7 to exactly 10 and are the last ones too. The new level must win: the
    // screen may not just close as it does after a last card without one.
    const CatRecord cat = MakeCat(Rarity::Common, 7);
    Add("Fun", 3);
    Open("Fun");
    Giving().OnAssignAll();
    EXPECT_EQ(cat->level, 2);
    Wait(8);
    EXPECT_FALSE(IsOpen());
    EXPECT_TRUE(PanelOf<CatLevelUpPanel>().Object().ActiveSelf());
}

TEST_F(CardGivingTest, ALevelIsCelebratedAfterALookAtAProfile) {
    MakeCat(Rarity::Common, 9);
    Add("Fun", 1);
    Add("Snack", 1);  // which comes next, and nobody here likes
    Open("Fun");
    Giving().OnAssign();
    // The level has been booked by now, 9 + 1 = 10, but its celebration is still to come. The
    // profile is laid over the screen in this gap.
    Wait(0.8);
    auto& profile = PanelOf<ProfilePanel>();
    profile.ConfigureRured(Collection().SelectedRured(), false);
    Wait(2);
    profile.ClosePressed();
    // The celebration was only put off by the profile and has to follow once it is closed.
    Wait(6);
    EXPECT_FALSE(IsOpen());
    EXPECT_TRUE(PanelOf<CatLevelUpPanel>().Object().ActiveSelf());
}

TEST_F(CardGivingTest, AScreenThatClosesTakesNothingBack) {
    const CatRecord cat = MakeCat(Rarity::Common, 0);
    Add("Fun", 9);
    // Each round gives one card and closes the screen a little later into the gift: after 0, 4, 8
    // and so on up to 28 frames. Points and copies must add up to 9 at whatever moment that is.
    // Eight rounds end at 8 points, below the 10 at which a celebration would come between.
    for (int frames = 0; frames < 8; ++frames) {
        Open("Fun");
        ASSERT_TRUE(CanGive()) << frames;
        Giving().OnAssign();
        Frame(frames * 4);
        Collection().Hide();
        Wait(0.6);
        EXPECT_EQ(cat->levelXP + Left("Fun"), 9) << frames;
    }
    EXPECT_EQ(cat->levelXP, 8);
}

TEST_F(CardGivingTest, TheNextCatCanHaveCardsWheneverItIsTapped) {
    const CatRecord first = MakeCat(Rarity::Common, 0), next = MakeCat(Rarity::Common, 0);
    Add("Fun", 9);
    Open("Fun");
    // The number of frames between the gift and the tap on the other cat, from none at all to well
    // into the gift. Each round costs one card, so six points go to the first cat and three copies
    // are left.
    for (const int frames : {0, 1, 12, 14, 20, 40}) {
        Tap(first);
        Giving().OnAssign();
        Frame(frames);
        Tap(next);
        Frame(3);
        EXPECT_TRUE(CanGive()) << frames;
        EXPECT_EQ(Collection().SelectedRured(), next) << frames;
        EXPECT_EQ(first->levelXP + Left("Fun"), 9) << frames;
    }
    // Nobody of this kind likes it. There, the player can turn to his next card.
    constexpr int rareCats = 2;
    // This one goes to the next cat, which was tapped last. Two copies remain.
    Giving().OnAssign();
    Frame(5);
    Collection().ForceSubCategory(rareCats);
    Frame(3);
    EXPECT_TRUE(Part("Gift/NextCardButton").Get<RuredButton>()->Interactable());
    EXPECT_EQ(next->levelXP, 1);

    Collection().ForceSubCategory(0);
    Tap(first);
    // The last two copies take the first cat from 6 to 8 points, short of a level, so last words
    // follow and no celebration.
    Giving().OnAssignAll();
    Frame(5);
    Tap(next);
    Wait(1);
    EXPECT_TRUE(Part("CardPanel/LastWords").ActiveInHierarchy());
    // Tapping other cats must neither cut the last words short nor keep the screen open for good.
    Tap(first);
    Wait(1);
    EXPECT_TRUE(IsOpen()) << "they can still be read";
    Wait(4);
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(first->levelXP, 8);
}

TEST_F(CardGivingTest, ALevelIsCelebratedAlsoWhenTheNextCatIsTapped) {
    const CatRecord first = MakeCat(Rarity::Common, 8), next = MakeCat(Rarity::Common, 0);
    Add("Fun", 5);
    Open("Fun");
    Tap(first);
    // Two of the five cards take the first cat from 8 to 10. The other cat is tapped while they
    // are still being shown.
    Giving().OnAssignAll();
    Frame(5);
    Tap(next);
    Wait(6);
    EXPECT_FALSE(IsOpen());
    ASSERT_TRUE(PanelOf<CatLevelUpPanel>().Object().ActiveSelf());
    // The celebration is for the cat that got the cards, not for the one selected by now.
    EXPECT_THAT(TextIn(PanelOf<CatLevelUpPanel>().Object(), "Title"), testing::HasSubstr(first->Name()));
    EXPECT_EQ(first->level, 2);
    EXPECT_EQ(next->levelXP, 0);
    EXPECT_EQ(Left("Fun"), 3);
}

TEST_F(CardGivingTest, AfterALookAtAProfileItGoesOn) {
    const CatRecord cat = MakeCat(Rarity::Common, 0);
    Add("Fun", 3);
    Open("Fun");
    Giving().OnAssign();
    // Five frames in, the gift is still being shown when the profile covers it. On the way back
    // the list and the card must be there and the button free.
    Frame(5);
    auto& profile = PanelOf<ProfilePanel>();
    profile.ConfigureRured(cat, false);
    Wait(1);
    profile.ClosePressed();
    Wait(1);
    EXPECT_THAT(Listed(), testing::ElementsAre(cat->catId));
    EXPECT_TRUE(Part("CardPanel").ActiveSelf());
    EXPECT_TRUE(CanGive()) << "nobody waits for the gift that was covered";

    Giving().OnAssignAll();
    Wait(2);
    ASSERT_TRUE(Part("CardPanel/LastWords").ActiveInHierarchy());
    // The profile now covers the last words. Coming back from it counts as having read them, so
    // the screen closes at once.
    profile.ConfigureRured(cat, false);
    Wait(1);
    profile.ClosePressed();
    Wait(1);
    EXPECT_FALSE(IsOpen()) << "the last words were read";
}

TEST_F(CardGivingTest, TheNextCardFollowsTheLast) {
    // Without interests the cat is no match for "Sports", so the screen opens on an empty list.
    MakeCat(Rarity::Common, 0)->interests.clear();
    for (const char* card : {"Sports", "Fun", "Ocean"}) Add(card, 1);
    Open("Sports");
    EXPECT_THAT(Listed(), testing::IsEmpty()) << "nor cats that could be found";
    EXPECT_EQ(Text("EmptyMessage/Words"), "Nobody here likes this card. Maybe another one?");
    EXPECT_EQ(Text("Header/Title"), "My cats");
    Collection().ForceSubCategory(2);
    EXPECT_EQ(Text("Header/Title"), "My cats: Rare");
    Collection().ForceSubCategory(0);
    EXPECT_EQ(Text("Header/Title"), "My cats");
    // From "Sports" the button steps through the cards that the player has and comes round to the
    // first again.
    for (const char* next : {"Fun", "Ocean", "Sports"}) {
        Giving().OnAssignCard();
        EXPECT_EQ(Giving().SelectedRuredCard(), &Card(next));
    }
    Collection().Hide();
    Wait(1);
    // Without a card.
    hudFeatures->showCardGiving();
    Wait(1);
    EXPECT_TRUE(Listed().empty());
    EXPECT_FALSE(CanGive());
    // Without a card, none of these presses may do anything or fail.
    Giving().OnAssign();
    Giving().OnAssignAll();
    Collection().MainButtonPressed();
    // Of which no copy is left.
    Cards().RemoveCards({&Card("Fun")});
    Open("Fun");
    EXPECT_EQ(Listed().size(), 1u) << "the screen was open already";
    EXPECT_FALSE(CanGive());
}

TEST_F(CardGivingTest, AfterTheLastCopyTheOpenTabStaysIfSomebodyThereLikesTheNextCard) {
    constexpr int commonCats = 1;  // behind all cats
    const CatRecord common = MakeCat(Rarity::Common, 0), rare = MakeCat(Rarity::Rare, 0);
    rare->favouriteFoods = "Cookies";
    // In the first round the common cat likes the next card too, and the tab stays on it. In the
    // second its food is empty, so the screen has to turn to the rare cat.
    for (const char* food : {"Cookies", ""}) {
        common->favouriteFoods = food;
        // One copy per round, so that the gift uses up the card and the screen moves on to
        // "Snack".
        Add("Fun", 1);
        Open("Fun");
        Collection().ForceSubCategory(commonCats);
        ASSERT_THAT(Listed(), testing::ElementsAre(common->catId));
        Add("Snack", 1);
        Giving().OnAssign();
        Wait(2);
        EXPECT_EQ(Giving().SelectedRuredCard(), &Card("Snack"));
        // An empty food begins with the closing zero of the string, so *food is false and the rare
        // cat is expected.
        EXPECT_THAT(Listed(), testing::ElementsAre((*food ? common : rare)->catId));
    }
}

TEST_F(CardGivingTest, TheIntroductionIsAboutDive) {
    MakeCat(Rarity::Common, 0);
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    Add("CatThings", 3);
    EXPECT_EQ(CatLevelManager::Instance()->CalculateXPRequiredForLevel(1, Rarity::Hero), 15);
    // Set before the screen opens. From here on Dive alone is listed, and three points are enough
    // for his next level instead of the 15 checked above.
    Collection().ConfigureForFtu();
    Open("CatThings");
    EXPECT_THAT(Listed(), testing::ElementsAre(dive->catId));
    EXPECT_EQ(Text("Level/LevelSlider/Text"), "0 / 3");
    for (const RuredButton* tab : Part("SubCategories").GetAllInChildren<RuredButton>())
        EXPECT_FALSE(tab->Interactable());
    EXPECT_FALSE(Part("Screen/Close").Get<RuredButton>()->Interactable());
    // Going back has no effect during the introduction: the screen must still be open half a
    // second later.
    Collection().OnBackPressed();
    Wait(0.5);
    ASSERT_TRUE(IsOpen());
    Giving().OnAssignAll();
    EXPECT_EQ(dive->level, 2);
    Collection().ReturnToNormal();
    // The lower number must not outlast the introduction.
    EXPECT_EQ(CatLevelManager::Instance()->CalculateXPRequiredForLevel(1, Rarity::Hero), 15);
}

TEST_F(CardGivingTest, ACardOfTheListLeadsToItsCats) {
    const CatRecord cat = MakeCat(Rarity::Common, 0);
    Add("Fun", 1);
    PanelManager::Instance()->ShowPanel<RuredCardsPanel>();
    Wait(0.5);
    const SceneObject& list = PanelManager::Instance()->GetPanel<RuredCardsPanel>()->Object();
    // One kind of card was added, so the first cell found is the one for "Fun".
    PartOf(list, "Cells/Window/Content").GetInChildren<RuredCardCell>()->OnSelect();
    Wait(1.5);
    EXPECT_TRUE(IsOpen());
    EXPECT_THAT(Listed(), testing::ElementsAre(cat->catId));
}

}  // namespace game
