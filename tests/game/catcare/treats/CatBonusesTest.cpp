/*
 * Checks the row of small badges that tells which bonuses a cat enjoys from treats and hats. The
 * row is filled for one cat, given a frame, and then written down as a line of text, so that most
 * expectations are a single comparison. Time is moved by hand to let a treat run out, and a hook
 * takes the place of the hat chooser.
 */
#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/InventoryCatCollectionBonusView.h"
#include "game/cats/HatManager.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/MultipliersCell.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/catcare/treats/TreatsFixture.h"

namespace game {

using namespace engine;

class CatBonusesTest : public TreatsFixture {
protected:
    // The badges, each with what it says.
    std::string Badges(bool summary, bool hideEquipHat) {
        row->LoadBonuses(Dive().Record(), summary, hideEquipHat);
        Frame();
        return Shown();
    }
    // Each badge becomes a pair of brackets around its labels that are not empty, such as [ 108%
    // ]. A row without badges gives an empty string.
    std::string Shown() const {
        std::string all;
        for (const auto& badge : row->BonusCells()) {
            all += "[";
            for (const Label* label : badge->Object().GetAllInChildren<Label>())
                if (!label->Text().empty()) all += " " + label->Text();
            all += " ]";
        }
        return all;
    }

    // Has to stay above row, whose initialiser already uses it.
    SceneObject& canvas = SceneObject::Create("Screen");
    InventoryCatCollectionBonusView* row = [this] {
        canvas.Add<Canvas>();
        return &SceneObject::Create("Bonuses", &canvas).Add<InventoryCatCollectionBonusView>();
    }();
};

TEST_F(CatBonusesTest, TellWhatACatEnjoys) {
    const std::string offer = "[ A hat? ]";
    EXPECT_EQ(Badges(true, false), offer);
    EXPECT_EQ(Badges(true, true), "");
    EXPECT_FALSE(row->Object().ActiveSelf());
    storyQuestions->hasCompletedHatsFtu = [] { return false; };
    EXPECT_EQ(Badges(true, false), "");

    Dive().Attributes()->SetTreat("Cookie", 0);
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(30));
    EXPECT_EQ(Badges(false, false), "[ 1h 29m 2x 3x ]");
    Dive().Attributes()->SetHat(HatManager::Instance()->CowboyHat()->ItemId());
    EXPECT_EQ(Badges(true, false), "[ 1h 29m 2x 3x ][ 108% ][ 2x 3x ]");

    // It ends while the player looks at it, and out there nobody tells the cat.
    row->LoadBonuses(Dive().Record(), false, true);
    Dive().Attributes()->SetExploring(true, Time::UtcNow() + TimeSpan::FromHours(8), "Downtown");
    // The treat had 1h 29m left, so three more hours end it, while the trip of eight hours goes
    // on. The row must drop the badge by itself, without another LoadBonuses().
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(3));
    Frame(2);
    EXPECT_EQ(Shown(), "[ 108% ]");
    row->LoadBonuses(nullptr, true, false);
    EXPECT_FALSE(row->HasBonusCells());
}

TEST_F(CatBonusesTest, AHatIsOfferedWhereThereIsOne) {
    Badges(false, false);
    const auto button = [&] { return row->BonusCells()[0]->Object().Get<RuredButton>(); };
    EXPECT_TRUE(button()->Interactable());
    // The same badge leads two ways: with no hat owned it opens the store, and with one owned it
    // hands the cat to chooseHat.
    row->BonusCells()[0]->OnEquipHat();
    Wait(0.5);
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), PanelManager::Instance()->GetPanel("StorePanel"))
        << "there is no hat yet";
    CatRecord dressed;
    *InventoryCatCollectionBonusCell::chooseHat = [&](const CatRecord& cat) { dressed = cat; };
    HatManager::Instance()->IncreaseHatOwned(HatManager::Instance()->CowboyHat());
    Badges(false, false);
    EXPECT_TRUE(button()->Interactable());
    row->BonusCells()[0]->OnEquipHat();
    EXPECT_EQ(dressed, Dive().Record());
}

}  // namespace game
