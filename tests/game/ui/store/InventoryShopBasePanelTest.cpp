/*
 * Runs a store panel inside a real Engine and checks what a player would see and could press. The
 * fixture makes the panels and one store; a test shows it with a category index, lets frames pass
 * and then reads titles, tabs and cells from the scene by path. Frames are part of most steps,
 * because hiding and locking are complete only after some have passed. Cells are filled anew on
 * the way, so the tests look them up again after a change. The same demos also serve as pictures,
 * registered by the constants in the unnamed namespace.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/interface/ScrollView.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/StoryQuestions.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"
#include "tests/game/ui/store/FurnitureDemo.h"

namespace game {

using namespace engine;

namespace {

// The sprite manager is made only where none exists yet, so one picture after another can call
// this.
void ShowDemo(const std::string& name, int category) {
    if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");
    MakeDemo(name).ShowWithCategory(category);
}

// The index picks the layout: 1 goes without the preview and 2 brings the second button, as
// ArrangesItsButtonsAndItsRoomForEachCategory checks.
const PanelPicture furniture("Store", [] { ShowDemo("FurnitureStore", 0); });
const PanelPicture withoutPreview("Store, no preview", [] { ShowDemo("FurnitureStore", 1); });
const PanelPicture twoButtons("Store, two buttons", [] { ShowDemo("FurnitureStore", 2); });
const PanelPicture album("Store, album", [] { ShowDemo("CatAlbum", 0); });

}  // namespace

class InventoryShopBasePanelTest : public testing::Test {
protected:
    // Members are constructed before this body runs, so the engine is already there when the
    // panels are made.
    InventoryShopBasePanelTest() {
        MakePanels();
        store = &MakeDemo("FurnitureStore");
        Frames(1);
    }
    // Each frame lasts 0.05 s, so Frames(10) is half a second; a count of zero plays none.
    void Frames(int count) {
        while (count-- > 0) engine.Frame(0.05);
    }
    void ShowWithCategory(int index) {
        store->ShowWithCategory(index);
        Frames(2);
    }
    // Half a second passes here, after which the tests expect the cells to be gone and the locks
    // lifted.
    void Hide() {
        store->Hide();
        Frames(10);
    }

    SceneObject& Part(const std::string& path) const { return PartOf(store->Object(), path); }
    // The result of Get() is dereferenced unchecked, so the name must belong to a child of
    // Categories that has this component.
    FurnitureDemoCategory& Category(const std::string& name) const {
        return *Part("Categories/" + name).Get<FurnitureDemoCategory>();
    }
    template <class Button>
    std::vector<Button*> ButtonsIn(const std::string& path) const {
        std::vector<Button*> buttons;
        // Only direct children count, in their order, which gives the indices used in the tests.
        // Inactive ones and those that are Going() are left out though still listed. A child
        // without such a component would enter as null.
        for (const SceneObject* child : Part(path).Children())
            if (child->ActiveSelf() && !child->Going()) buttons.push_back(child->Get<Button>());
        return buttons;
    }
    std::vector<FurnitureDemoCell*> Cells() const { return ButtonsIn<FurnitureDemoCell>("Cells/Window/Content"); }
    // Which of the buttons in a part can be pressed: "+-+".
    std::string Live(const std::string& path) const {
        std::string live;
        for (const RuredButton* button : ButtonsIn<RuredButton>(path)) live += button->Interactable() ? '+' : '-';
        return live;
    }
    std::string Title() const { return Part("Header/Title").Get<Label>()->Text(); }

    Engine engine;
    // Points to the panel that MakeDemo() returned; the fixture never deletes it.
    InventoryShopBasePanel* store = nullptr;
};

TEST_F(InventoryShopBasePanelTest, OpensWithACategoryAndComesBackWithIt) {
    // The indices run from 0 to 2, so 3 is the first one out of range and must leave the panel
    // closed.
    ShowWithCategory(3);
    EXPECT_FALSE(store->Object().ActiveSelf()) << "there are three";
    ShowWithCategory(2);
    EXPECT_EQ(Title(), "Inventory");
    // The log fixes the order of the calls as well as their number: the shelf comes first, the
    // category last, and one call more would change the text.
    EXPECT_EQ(Category("Third").calls, "shelf0 cells filled cells category ");
    EXPECT_TRUE(Part("CategoryButtons/Treats/Selected").ActiveSelf());
    EXPECT_FALSE(Part("CategoryButtons/Furniture/Selected").ActiveSelf());
    EXPECT_EQ(Cells().size(), 10u);

    Hide();
    EXPECT_TRUE(Part("Cells/Window/Content").Children().empty()) << "the cells go with the panel";
    // Show() gets no index, so the panel itself has to remember category 2 and fill its cells
    // again.
    store->Show();
    Frames(2);
    EXPECT_EQ(Title(), "Inventory");
    EXPECT_EQ(Cells().size(), 10u);
}

TEST_F(InventoryShopBasePanelTest, TellsOnceThatItWasShownAndWhatIsChosenUntilItGoes) {
    std::string heard;
    // The other two delegates are set only from in here. No tab is heard between "shown" and
    // "tab2", so the tab that opening itself selects goes unnoticed.
    store->onShowDelegate = [&] {
        heard += "shown ";
        store->SubCategorySelectedDelegate = [&](int tab) { heard += "tab" + std::to_string(tab) + " "; };
        store->ItemSelectedDelegate = [&](InventoryShopPanelCell*) { heard += "cell "; };
    };
    ShowWithCategory(0);
    store->ForceSubCategory(2);
    Cells().at(1)->OnClick();
    EXPECT_EQ(heard, "shown tab2 cell ");
    Hide();
    // A delegate that had outlived Hide() would add to the text now.
    ShowWithCategory(0);
    EXPECT_EQ(heard, "shown tab2 cell ");
}

TEST_F(InventoryShopBasePanelTest, ATabOpensItsShelfAtItsTop) {
    ShowWithCategory(0);
    const std::vector<RuredButton*> tabs = ButtonsIn<RuredButton>("SubCategories");
    auto& list = *Part("Category/Cells").Get<ScrollView>();
    // Position 0 is the lower end of the list and 1 its top, so the tab has to move it.
    list.SetVerticalPosition(0);
    tabs.at(1)->OnClick();
    Frames(1);
    EXPECT_EQ(Cells().at(0)->item->SubCategory(), FurnitureSubCategories::Electrical);
    EXPECT_EQ(list.VerticalPosition(), 1);
    EXPECT_EQ(tabs.at(1)->Object().Get<Skin>()->State(), "selected");
    EXPECT_EQ(tabs.at(0)->Object().Get<Skin>()->State(), "");

    // Pressing the category that is already open leads back to its first shelf. The comparison
    // below is of pointers, so tabs that were made anew would fail it.
    store->CategoryButtonPressed(0);
    Frames(1);
    EXPECT_EQ(ButtonsIn<RuredButton>("SubCategories"), tabs) << "the tabs of the same category stay";
    EXPECT_EQ(Cells().at(0)->item->SubCategory(), FurnitureSubCategories::CatItems);
}

TEST_F(InventoryShopBasePanelTest, ArrangesItsButtonsAndItsRoomForEachCategory) {
    const auto width = [&](const char* path) { return Part(path).Get<Box>()->Size().x; };
    ShowWithCategory(0);
    EXPECT_FALSE(Part("SecondaryButton").ActiveSelf());
    // Both widths are taken while category 0 is shown, as the measure for the other two.
    const float wholeWidth = width("MainButton"), besidePreview = width("Category");
    // No frame passes between this press and the measuring, so the new arrangement has to be there
    // at once.
    store->CategoryButtonPressed(1);
    EXPECT_FALSE(Part("Preview").ActiveSelf());
    EXPECT_GT(width("Category"), besidePreview + 300);
    store->CategoryButtonPressed(2);
    EXPECT_TRUE(Part("SecondaryButton").ActiveSelf());
    EXPECT_LT(width("MainButton"), wholeWidth / 2);
    Part("SecondaryButton").Get<RuredButton>()->OnClick();
    Part("MainButton").Get<RuredButton>()->OnClick();
    // The log also holds the calls from opening the category, so only its end is compared.
    EXPECT_TRUE(Category("Third").calls.ends_with("secondary main "));
}

TEST_F(InventoryShopBasePanelTest, LocksAllButWhatTheIntroductionWants) {
    ShowWithCategory(0);
    store->LockClose();
    store->LockMainButton();
    // The first -99 leaves the category as it is, the 2 leaves only the cell at index 2 live, and
    // the second -99 leaves no tab live. The main button comes back although it was locked before,
    // while the close button stays locked.
    store->LockDown(-99, true, 2, -99, true, true, false);
    EXPECT_EQ(Live("Cells/Window/Content"), "++++++++++") << "at the end of the frame";
    engine.Frame(0.05);
    EXPECT_EQ(Title(), "Furniture");
    EXPECT_EQ(Live("Cells/Window/Content"), "--+-------");
    EXPECT_EQ(Live("CategoryButtons"), "---");
    EXPECT_EQ(Live("SubCategories"), "--------");
    EXPECT_TRUE(store->MainButton()->Interactable());
    EXPECT_FALSE(Part("Close").Get<RuredButton>()->Interactable()) << "as it was";

    // Now the 2 in front switches to the third category and the 1 leaves the tab at index 1 live.
    // The cells must have lost the locks of the first call.
    store->LockDown(2, false, 0, 1, false, true, true);
    Frames(1);
    EXPECT_EQ(Title(), "Inventory");
    EXPECT_TRUE(Part("CategoryButtons/Treats/Selected").ActiveSelf());
    EXPECT_FALSE(Part("CategoryButtons/Furniture/Selected").ActiveSelf());
    EXPECT_EQ(Live("Cells/Window/Content"), "++++++++++") << "a cell that is used again is not locked any more";
    EXPECT_EQ(Live("SubCategories"), "-+------");
    EXPECT_FALSE(store->MainButton()->Interactable());
    // Hiding lifts the locks, or the next visit would begin with dead category buttons.
    Hide();
    EXPECT_EQ(Live("CategoryButtons"), "+++");
}

TEST_F(InventoryShopBasePanelTest, ACellIsAsNewBeforeItIsUsedAgain) {
    ShowWithCategory(0);
    FurnitureDemoCell& cell = *Cells().back();
    const Skin& skin = *cell.Object().Get<Skin>();
    cell.SetInteractable(false);
    cell.SetPulsing(true);
    cell.Select(true);
    // Without this, a cell that had never been coloured would pass the last check, too.
    ASSERT_NE(skin.Colors(), "");
    cell.Reset();
    EXPECT_TRUE(cell.Interactable());
    EXPECT_FALSE(cell.Pulsing());
    EXPECT_EQ(skin.State(), "");
    EXPECT_EQ(skin.Colors(), "") << "neither its tint nor a silhouette is left";
}

TEST_F(InventoryShopBasePanelTest, KeepsItsCellsWhenAPopupAboveItGoes) {
    ShowWithCategory(0);
    MessagePanel& popup = *MessagePanel::ShowMessage(MessagePanel::MessageType::CatAddedToCollection);
    Frames(2);
    // The rest means something only while the popup, and not the store, is the active panel.
    ASSERT_EQ(PanelManager::Instance()->GetActivePanel(), &popup);
    // With the popup on top this call changes nothing: the first shelf, CatItems, stays.
    store->ForceSubCategory(1);
    EXPECT_EQ(Cells().at(0)->item->SubCategory(), FurnitureSubCategories::CatItems) << "the popup lies above the tabs";

    const std::vector<FurnitureDemoCell*> before = Cells();
    store->Refresh();
    EXPECT_EQ(Cells().size(), before.size());
    popup.Hide();
    Frames(10);
    EXPECT_EQ(Cells().size(), before.size());
}

TEST_F(InventoryShopBasePanelTest, ACategorySaysWhatOpensIt) {
    using Button = InventoryShopPanelCategoryButton;
    EXPECT_EQ(Part("CategoryButtons/Hats").Get<Button>()->LockedLevel(), "<sprite name=\"Lock\">\n<sprite name=\"Star\">7");
    storyQuestions->hasCompletedHatsFtu = [] { return false; };
    EXPECT_FALSE(Button::IsHatCategoryAvailable());
    // The story still answers no, so the stored 1 alone must open the hats.
    CVPlayerPrefs::SetInt("Completed_Moments_H1_Introduction", 1);
    EXPECT_TRUE(Button::IsHatCategoryAvailable());
}

TEST_F(InventoryShopBasePanelTest, TheIntroductionsHandTapsOnOnePlace) {
    std::string heard;
    TapHand::maker->show = [&](Box& target, bool) {
        heard += target.Object().name + " ";
        return &SceneObject::Create("Hand", &target.Object());
    };
    TapHand::maker->remove = [&](SceneObject& hand) {
        heard += "gone ";
        hand.Destroy();
    };
    ShowWithCategory(0);
    store->ShowFTUHandOnMainButton();
    // There are eight tabs, 0 to 7, so 8 brings no hand and 7 brings one on the last tab.
    store->ShowFTUHandOnSubCategory(8);
    store->ShowFTUHandOnSubCategory(7);
    store->ShowFTUHandOnFirstCell();
    store->ShowFTUHandOnMainButton();
    // Hiding takes the last hand away, hence the final "gone".
    Hide();
    EXPECT_EQ(heard, "MainButton gone SubCategoryButton gone Cell gone MainButton gone ");
}

}  // namespace game
