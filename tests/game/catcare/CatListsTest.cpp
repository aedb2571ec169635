// The lists of cats, and of what they did.

#include "engine/interface/Label.h"
#include "game/catcare/lists/CatListPanel.h"
#include "game/catcare/lists/CatPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// Some at home, one exploring, and two that wait in the collection.
std::vector<CatRecord> SixCats() {
    std::vector<CatRecord> cats;
    for (const char* name : {"Dive", "Biscuit", "Vivad", "Custard", "Taco", "Merlin the Wise"}) {
        const RuredItem* kind = RuredManager::Instance()->GetRuredItemWithName(name);
        // A name that RuredManager does not know borrows the attributes of the first cat and takes
        // the name as its id. The first name in the list therefore has to be a known one, or there
        // would be no cat to copy.
        const CustomRuredAttributes& original = kind ? *kind->Attributes() : *cats.front();
        cats.push_back(CustomRuredAttributes::FromTemplate(original));
        if (!kind) cats.back()->catId = name;
        cats.back()->owned = true;
        // The size already includes the new cat, so the first three are placed: Dive, Biscuit and
        // Vivad.
        cats.back()->placed = cats.size() <= 3;
    }
    // Index 3 is Custard, who is not placed and so is away rather than at home.
    cats[3]->exploring = true;
    cats[3]->location = "Waverly Park";
    return cats;
}

void MakeCats() {
    // The managers have to exist before the collection is filled: SixCats() looks up its names in
    // RuredManager, and PlayerKitties takes the result.
    for (const char* manager : {"managers/ItemManager", "managers/RuredManager", "managers/PlayerKitties"})
        Templates::Make(manager);
    PlayerKitties::Instance()->SetCatCollection(SixCats());
}

const PanelPicture listPicture("CatListPanel", [] {
    MakeCats();
    PanelManager::Instance()->ShowPanel<CatListPanel>();
});
const PanelPicture activityPicture("CatPanel", [] {
    MakeCats();
    const char* furniture[] = {"00001a", "00009a", "00023a"};
    for (size_t i = 0; i < 3; ++i)
        PlayerKitties::Instance()->CatCollection()[i]->SetLastUsedItem(furniture[i], DateTime(2026, 3, 14, 15, 9));
    PanelManager::Instance()->ShowPanel<CatPanel>();
});
const PanelPicture noActivityPicture("CatPanel, nothing yet", [] {
    MakeCats();
    PanelManager::Instance()->ShowPanel<CatPanel>();
});

}  // namespace

class CatListsTest : public CatsAtHome {
protected:
    CatListsTest() {
        // Notes the place that a panel wants to show on the map, so that a test can compare it.
        rewardFeatures->showMapAt = [this](const std::string& place) { mapAt = place; };
    }
    template <class PanelKind>
    PanelKind& Show() {
        PanelManager::Instance()->ShowPanel<PanelKind>();
        // Lets the game run on before the panel is looked up, so that callers read one that is
        // already on show.
        Frame(3);
        return PanelOf<PanelKind>();
    }
    static std::string Text(const Panel& panel, const std::string& label) { return TextIn(panel.Object(), label); }
    static std::string CatInView() {
        const RuredController* cat = MasterCamera::Instance()->CurrentRuredCamRured();
        // Without a cat in view the id is empty, so a camera that did not move fails a comparison
        // instead of reading through null.
        return cat ? cat->Attributes()->catId : "";
    }

    std::string mapAt;
};

TEST_F(CatListsTest, LeadsToEveryCat) {
    PlayerKitties::Instance()->SetCatCollection(SixCats());
    auto& panel = Show<CatListPanel>();
    // Three cats are placed out of the six that are owned.
    EXPECT_EQ(Text(panel, "Count"), "3/6");
    auto rows = panel.Object().GetAllInChildren<CatListCell>();
    // The three placed cats and the exploring one get a row; the two that wait in the collection
    // get none.
    ASSERT_EQ(rows.size(), 4);
    // The last row is the exploring cat. Finding it leads to its place on the map, and the panel
    // closes by itself within the wait.
    rows[3]->OnFind();
    EXPECT_EQ(mapAt, "Waverly Park");
    Wait(1);
    EXPECT_FALSE(panel.Object().ActiveInHierarchy());

    // The first row is Dive, who is at home, so finding him moves the camera to him instead of
    // opening the map.
    Show<CatListPanel>().Object().GetInChildren<CatListCell>()->OnFind();
    Wait(1);
    EXPECT_EQ(CatInView(), "S0000");
}

TEST_F(CatListsTest, TellsWhatTheyDid) {
    EXPECT_EQ(Text(Show<CatPanel>(), "Count"), "0");
    // Hiding the panel and showing it again makes it read the cats anew; the item used in between
    // has to appear.
    PanelManager::Instance()->HidePanel<CatPanel>();
    Wait(1);

    const CatRecord dive = PlayerKitties::Instance()->Dive();
    // The panel shows this id by the name of the item, Television, and the time 15:09 as 3:09 PM.
    dive->SetLastUsedItem("00009a", DateTime(2026, 3, 14, 15, 9));
    auto& panel = Show<CatPanel>();
    EXPECT_EQ(Text(panel, "Count"), "1");
    EXPECT_EQ(Text(panel, "Description"), dive->Name() + " had fun here: Television");
    EXPECT_EQ(Text(panel, "Date"), "Mar 14, 3:09 PM");
    // Choosing the cat in an activity row brings the camera to it and closes the panel, as the
    // list of cats does.
    panel.Object().GetInChildren<ActivityCell>()->OnCatSelect();
    Wait(1);
    EXPECT_EQ(CatInView(), "S0000");
    EXPECT_FALSE(panel.Object().ActiveInHierarchy());
}

}  // namespace game
