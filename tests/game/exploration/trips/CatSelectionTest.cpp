// The player chooses cats: how many, which, and what becomes of the choice.

#include <gmock/gmock.h>

#include "engine/interface/Box.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/exploration/trips/TripFeatures.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/scroll/ScrollViewPagination.h"
#include "tests/game/exploration/trips/TripPictures.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

namespace {

bool IsPlacedCat(const CatRecord& cat) {
    return cat->placed;
}

// Opens the panel over made-up cats, some of whom are at home, and presses cells so that the
// picture shows a choice already begun. No answer is needed, as the picture is taken while the
// panel is open, so onSelect stays empty.
void ChooseFrom(int cats, int placed) {
    MakeTripCats(cats, placed);
    CatSelectionPanel::SelectCats({.title = "Choose", .maxSelect = 3, .isValid = IsPlacedCat, .onSelect = {}});
    Engine::Current().Frame(0.1);
    const auto& panel = PanelOf<CatSelectionPanel>();
    const auto cells = panel.Object().GetAllInChildren<CatSelectCell>();
    for (size_t i = 0; i < cells.size() && i < 2; ++i) cells[i * 2]->OnSelectPressed();
}

const PanelPicture manyToChoose("CatSelectionPanel", [] { ChooseFrom(23, 17); });
const PanelPicture nobodyToChoose("CatSelectionPanel, nobody", [] { ChooseFrom(4, 0); });

}  // namespace

// The tests act on the real panel by calling what its buttons call. Every answer lands in the list
// below in the order given, which lets a test see both what was answered and how often.
class CatSelectionTest : public HouseFixture {
protected:
    CatSelectionTest() {
        EnterHome();
        Wait(0.5);
    }

    static PlayerKitties& Player() { return *PlayerKitties::Instance(); }
    static CatSelectionPanel& Panel() { return PanelOf<CatSelectionPanel>(); }
    static std::string Text(const char* path) { return TextIn(Panel().Object(), path); }
    static RuredButton& Button(const char* path) { return *PartOf(Panel().Object(), path).Get<RuredButton>(); }
    static std::vector<CatSelectCell*> Cells() { return Panel().Object().GetAllInChildren<CatSelectCell>(); }
    // Looks through the cells of the current page, so a test must turn to the right page first. A
    // missing cat throws, which ends the test with the cat's id instead of going on without a
    // cell.
    static CatSelectCell& Cell(const CatRecord& cat) {
        for (CatSelectCell* cell : Cells())
            if (cell->Rured() == cat) return *cell;
        throw std::runtime_error(cat->catId + " isn't on this page");
    }

    // So many cats in all, the first of which are at home.
    void HaveCats(size_t count, size_t home) {
        while (Player().CatCollection().size() < count) Player().CreateRured();
        // The collection is filled up to count but not cut down, and cats beyond count keep their
        // state. After HaveCats(20, 14) the cats 0 to 13 are at home and 14 to 19 aren't.
        for (size_t i = 0; i < count; ++i) Player().CatCollection()[i]->placed = i < home;
    }
    // Offers the cats at home. With all set, the player has to choose exactly as many as most
    // says. An empty optional in answers means that the player went back, and a list holds the
    // chosen cats in order.
    void Choose(int most, bool all = false, std::function<void(CatSelectionPanel::Cells&)> configure = {}) {
        CatSelectionPanel::SelectCats(
            {.title = "Who goes?",
             .maxSelect = most,
             .requireMax = all,
             .isValid = IsPlacedCat,
             .configure = std::move(configure),
             .onSelect = [this](const std::optional<CatSelectionPanel::Cats>& cats) { answers.push_back(cats); }});
        Wait(0.5);
    }

    std::vector<std::optional<CatSelectionPanel::Cats>> answers;
};

TEST_F(CatSelectionTest, ChosenCatsOutliveThePagesAndKeepTheirOrder) {
    HaveCats(20, 14);
    Choose(3);
    const std::vector<CatRecord>& cats = Player().CatCollection();
    EXPECT_EQ(Text("Header/Title"), "Who goes?");
    // The first number is that of the cats on this page and the second that of the whole
    // collection. Of 14 cats at home ten fit here, and the other four are counted on the next
    // page.
    EXPECT_EQ(Text("Pill/Count"), "10 / 20");
    EXPECT_FALSE(Button("SelectButton").Interactable());
    EXPECT_EQ(Text("SelectButton"), "Choose (0)");

    Cell(cats[4]).OnSelectPressed();
    Cell(cats[1]).OnSelectPressed();
    EXPECT_TRUE(Button("SelectButton").Interactable());
    // The choice made so far, cats 4 and then 1, has to survive this change of page, as does its
    // order.
    Panel().Object().GetInChildren<ScrollViewPagination>()->OnNextPage();
    Wait(0.1);
    EXPECT_EQ(Text("Pill/Count"), "4 / 20");
    Cell(cats[12]).OnSelectPressed();
    EXPECT_EQ(Text("SelectButton"), "Choose (3)");
    // With three chosen the maximum is reached: the cats not chosen are locked and dimmed to half,
    // and pressing one changes nothing.
    EXPECT_TRUE(Cell(cats[11]).Locked());
    EXPECT_FLOAT_EQ(Cell(cats[11]).Object().Get<Group>()->Opacity(), 0.5f);
    Cell(cats[11]).OnSelectPressed();
    EXPECT_FALSE(Cell(cats[11]).Selected());

    Panel().Object().GetInChildren<ScrollViewPagination>()->OnPreviousPage();
    Wait(0.1);
    // A chosen cat stays unlocked at the maximum, since otherwise the player couldn't take it
    // back.
    EXPECT_TRUE(Cell(cats[4]).Selected() && !Cell(cats[4]).Locked() && Cell(cats[0]).Locked());
    // Taking back cat 4 frees a place, which unlocks cat 0. Cat 0 then goes to the end rather than
    // to the place of cat 4, so the answer reads 1, 12, 0.
    Cell(cats[4]).OnSelectPressed();
    EXPECT_FALSE(Cell(cats[0]).Locked());
    Cell(cats[0]).OnSelectPressed();
    Panel().OnSelectPressed();
    Wait(0.5);
    ASSERT_EQ(answers.size(), 1u) << "what was answered isn't cancelled by closing";
    EXPECT_THAT(*answers[0], ElementsAre(cats[1], cats[12], cats[0]));
}

TEST_F(CatSelectionTest, BackAnswersOnceThatNobodyGoes) {
    HaveCats(9, 4);
    Choose(1, true);
    EXPECT_EQ(Text("Pill/Count"), "4 / 9");
    // As the maximum is required here, the button names it too: "0/1" where a free choice says
    // "0".
    EXPECT_EQ(Text("SelectButton"), "Choose (0/1)");
    // A cat is chosen before going back, to show that the choice is dropped and not answered. The
    // second press comes before the panel has had a frame to close, and must not answer again.
    Cells()[0]->OnSelectPressed();
    Panel().OnBackPressed();
    Panel().OnBackPressed();
    Wait(0.5);
    EXPECT_THAT(answers, ElementsAre(std::nullopt));
}

TEST_F(CatSelectionTest, TagsLeaveTheFaceFree) {
    HaveCats(1, 1);
    CustomRuredAttributes& cat = *Player().CatCollection()[0];
    // The cat needs bonuses for tags to appear at all.
    cat.luckMultiplier = cat.coinMultiplier = cat.xpMultiplier = 2;
    Choose(1);
    const auto sides = [](const char* part) {
        const auto corners = PartOf(Cells()[0]->Object(), part).Get<Box>()->Corners();
        return std::ranges::minmax(corners | std::views::transform([](const Vector3& corner) { return corner.x; }));
    };
    const auto face = sides("Face/CatImage"), tags = sides("BonusDisplays");
    // Tags without any width would make the next check meaningless. That one allows an overlap of
    // less than 15% of the face: on a face from 0 to 100 the tags must begin to the right of 85.
    EXPECT_GT(tags.max, tags.min);
    EXPECT_LT(face.max - tags.min, 0.15f * (face.max - face.min)) << "an ear may lie behind them, but no eye";
}

TEST_F(CatSelectionTest, ALookAtAProfileLeadsBackToTheChoice) {
    HaveCats(4, 4);
    Choose(2);
    // One cat is chosen and the profile of another opened, so the last check shows that neither
    // the look nor the way back touches the choice.
    Cells()[1]->OnSelectPressed();
    Cells()[0]->OnInfoPressed();
    Wait(0.5);
    auto& profile = PanelOf<ProfilePanel>();
    ASSERT_TRUE(profile.Object().ActiveInHierarchy());
    profile.ClosePressed();
    Wait(0.5);
    EXPECT_FALSE(profile.Object().ActiveInHierarchy());
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), &Panel());
    EXPECT_TRUE(Cells()[1]->Selected());
}

TEST_F(CatSelectionTest, ANewPlayerMustChooseUnlessNobodyIsHome) {
    // With this cat in the collection, going back closes the panel, as the test of the single
    // answer shows. Without it the panel stays open as long as somebody is at home to be chosen.
    Player().RemoveCatFromCollection(PlayerKitties::DevErezuzuRizadizIdentifier);
    HaveCats(3, 2);
    Choose(1);
    Panel().OnBackPressed();
    Wait(0.5);
    EXPECT_TRUE(Panel().Object().ActiveInHierarchy());
    EXPECT_FALSE(Button("SelectButton").Interactable());
    // Pressing the same cell again takes the choice back, so the button turns on, off and on. The
    // odd number of presses leaves the cat chosen for the confirmation below.
    for (const bool isChosen : {true, false, true}) {
        Cells()[0]->OnSelectPressed();
        EXPECT_EQ(Button("SelectButton").Interactable(), isChosen);
    }
    Panel().OnSelectPressed();
    Wait(0.5);
    EXPECT_THAT(answers, ElementsAre(CatSelectionPanel::Cats{Player().CatCollection()[0]}));

    // With nobody at home there is nothing to confirm: the button is hidden, and going back works
    // again, or the player would be stuck.
    HaveCats(3, 0);
    Choose(1);
    EXPECT_FALSE(Button("SelectButton").Object().ActiveSelf());
    Panel().OnBackPressed();
    Wait(0.5);
    EXPECT_THAT(answers.back(), std::nullopt);
}

TEST_F(CatSelectionTest, WhomAQuestAsksForComesFirst) {
    HaveCats(6, 6);
    const std::vector<CatRecord>& cats = Player().CatCollection();
    // New cats bring traits of their own, which might match the errand by chance. They are
    // levelled first, so that cat 3 matches by personality alone and cat 5 by interest alone;
    // either is enough for a badge.
    for (const CatRecord& cat : cats) cat->personalities = cat->interests = "Other";
    cats[3]->personalities = "Shy";
    cats[5]->interests = "Yarn";
    const LocationItem& park = *LocationManager::Instance()->GetLocationWithName("Waverly Park");
    const LocationItem& town = *LocationManager::Instance()->GetLocationWithName("Downtown");
    tripFeatures->errand = [] {
        return Errand{CharacterManager::Instance()->Characters().front(), "Waverly Park", "Shy", "Yarn"};
    };
    // Opens the choice for a place, collects the cats with a badge in the order shown, and closes
    // it again before place goes out of use. The first cell must hold the first of them, or cat 0
    // when nobody is marked and the order stays as it was.
    const auto marked = [&](const LocationItem& place) {
        Choose(1, false, [&](auto& cells) { CatSelectionPanel::CatSelectionConfigure(cells, place); });
        std::vector<CatRecord> badges;
        for (const CatSelectCell* cell : Cells())
            if (cell->ShowingQuest()) badges.push_back(cell->Rured());
        EXPECT_EQ(Cells()[0]->Rured(), badges.empty() ? cats[0] : badges[0]);
        Panel().OnBackPressed();
        Wait(0.5);
        return badges;
    };
    EXPECT_THAT(marked(park), ElementsAre(cats[3], cats[5]));
    // The errand leads to the park, so the same cats get no badge for another place.
    EXPECT_THAT(marked(town), testing::IsEmpty());
}

}  // namespace game
