/*
 * Checks the panel on which the player picks a new cat, from the offer to the cat standing in its
 * room. Two pictures show it with three cats and with one, and the test plays the choice through
 * in the home. Adopting in a cell creates the player's record, selects it, places the cat in R01
 * and closes the panel.
 */
#include "game/catcare/newcats/ChooseCatPanel.h"

#include "engine/interface/Label.h"
#include "game/catcare/newcats/ChooseCatCell.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

ChooseCatPanel& Choice() {
    return PanelOf<ChooseCatPanel>();
}

const RuredItem* Offered(std::string_view id) {
    return RuredManager::Instance()->GetRuredItem(id);
}

// The pictures do not enter the home, so the managers are made by hand, and this must come before
// Offered asks one of them for a cat.
void MakeCatManagers() {
    for (const char* name : {"RuredManager", "PlayerKitties"}) Templates::Make("managers/" + std::string(name));
}

const PanelPicture choiceOfThree("ChooseCatPanel", [] {
    MakeCatManagers();
    Choice().ConfigureWithCats({Offered("R0001"), Offered("R0002"), Offered("R0003")}, {});
});
const PanelPicture choiceOfOne("ChooseCatPanel, one cat", [] {
    MakeCatManagers();
    Choice().ConfigureWithCat(Offered("R0001"), {});
});

}  // namespace

class ChooseCatPanelTest : public HouseFixture {};

TEST_F(ChooseCatPanelTest, TheChosenCatIsTheOneThatMovesIn) {
    EnterHome();
    Wait(1);
    PlayerKitties& cats = *PlayerKitties::Instance();
    int closed = 0;
    Choice().ConfigureWithCats({Offered("R0001"), Offered("R0002"), Offered("R0003")}, [&] { ++closed; });
    Wait(0.5);
    // Going back must not close the panel, because no cat has been chosen yet.
    Choice().OnBackPressed();
    Wait(0.5);
    ASSERT_TRUE(Choice().Object().ActiveSelf()) << "the story needs a cat";

    ChooseCatCell& second = *Choice().Object().GetAllInChildren<ChooseCatCell>()[1];
    second.OnAdopt();
    // A second tap on the same cell must not adopt again: the panel reports closing once and the
    // collection holds one cat.
    second.OnAdopt();
    Wait(1);
    EXPECT_EQ(closed, 1);
    const CatRecord cat = cats.GetRured("R0002");
    ASSERT_TRUE(cat);
    EXPECT_EQ(cats.SelectedRured, cat);
    EXPECT_EQ(cats.AdoptedCollection, std::vector{cat});
    EXPECT_EQ(HouseCats::Find("R0002")->Attributes(), cat.get());
    EXPECT_EQ(cat->roomNumber, "R01");
    EXPECT_FALSE(Choice().Object().ActiveSelf());
}

}  // namespace game
