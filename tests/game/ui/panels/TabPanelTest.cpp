/*
 * Checks a drawer that slides in when one of its tabs is pressed and out again when the tab of the
 * open page is pressed, on the back key or on Hide. A press goes from the page to the drawer,
 * which swaps pages and tabs, enters or leaves the panel stack and so stops or releases the time.
 * Stack and time change at once, the place only over the following frames, so the tests look at
 * them separately.
 */
#include "game/ui/panels/TabPanel.h"

#include "engine/core/Time.h"
#include "engine/interface/Group.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

class TabPanelTest : public InterfaceFixture {
protected:
    // A drawer 300 wide with two pages, of which 100 stay in sight.
    TabPanelTest() {
        // The pages stand beside the parent of the tabs and each end in a comma, as FrontTabParent
        // follows them. The tabs fill a list of their own and get commas only in between.
        std::string pages, tabs;
        for (std::string number : {"1", "2"}) {
            pages += R"("Page)" + number + R"(": { "TabSubPanel": { "mainPanel": "Content)" + number +
                     R"(", "tab": "Tab)" + number + R"(" }, "children": { "Content)" + number +
                     R"(": { "active": false, "TouchArea": {} } } },)";
            tabs += (tabs.empty() ? "" : ",") + std::string(R"("Tab)") + number +
                    R"(": { "TabPanelTab": {}, "children": { "ReadyTab": {}, "ActiveTab": {}, "InactiveTab": {} } })";
        }
        Show(R"("Panels": { "PanelManager": {}, "children": { "Drawer": {
            "TabPanel": { "panelShowType": "EnabledButHidden", "pauseTime": true, "tabPanels": ["Page1", "Page2"],
                          "tabAnimator": "Slider" },
            "children": { "Slider": {
                "Box": { "right": 0, "width": 300 }, "TabPanelAnimator": { "tabOffset": 100 },
                "children": { "BackTabsParent": { "children": {)" +
             tabs + "} }," + pages + R"("FrontTabParent": {} } } } } } })");
    }

    void Press(int tab) {
        Object("Page" + std::to_string(tab)).Get<TabSubPanel>()->TabPressed();
        Frame();
    }
    // 0 when the drawer is in, and 300 - 100 = 200 when only its tabs are in sight.
    static float Place() { return Object("Slider").Get<Box>()->Position().x; }
    static TabPanel& Drawer() { return *Object("Drawer").Get<TabPanel>(); }
    // Which page is seen, and whose tab stands in front of it.
    static std::string Seen() {
        // "2 in front, active" means that Content2 is visible, and Tab2 has moved to
        // FrontTabParent and shows its active look.
        std::string seen;
        for (const char* number : {"1", "2"}) {
            if (Object(std::string("Content") + number).ActiveInHierarchy()) seen += number;
            const SceneObject& tab = Object(std::string("Tab") + number);
            if (tab.Parent()->name == "FrontTabParent") seen += " in front";
            if (tab.Find("ActiveTab")->ActiveSelf() && !tab.Find("InactiveTab")->ActiveSelf()) seen += ", active";
        }
        return seen;
    }
};

TEST_F(TabPanelTest, ATabSlidesItInAndTheSameTabOutAgain) {
    EXPECT_EQ(Place(), 200) << "only its tabs are in sight";
    Press(2);
    EXPECT_EQ(Seen(), "2 in front, active");
    EXPECT_EQ(Time::Scale(), 0);
    Frame(13);
    EXPECT_EQ(Place(), 0) << "it slides while the game stands still";
    // Another tab swaps the page in place; the drawer does not slide.
    Press(1);
    EXPECT_EQ(Seen(), "1 in front, active");
    EXPECT_EQ(Place(), 0);

    // The tab of the open page sends the drawer out. It leaves the stack and the time runs again
    // at once, while its page stays visible but can no longer be touched.
    Press(1);
    EXPECT_EQ(Seen(), "1 in front") << "until the slide has ended";
    EXPECT_FALSE(Object("Content1").Get<Group>()->Touchable());
    EXPECT_TRUE(PanelManager::Instance()->ActivePanels().empty());
    EXPECT_EQ(Time::Scale(), 1);
    // Hiding it again during the slide must not start the slide anew, and neither must the Hide
    // after it has ended.
    Drawer().Hide();
    Frame(19);
    EXPECT_EQ(Seen(), "");
    Drawer().Hide();
    Frame(19);
    EXPECT_EQ(Place(), 200) << "once is enough";
    EXPECT_TRUE(Occupation::HandsAreFree());
}

// Turned round after 3 frames of sliding in, the drawer jumps to 0 and starts its way out from
// there. Pressed again on that way, it comes back, and stands on the stack just once.
TEST_F(TabPanelTest, ATabPressedInTheMiddleOfASlideTurnsItBack) {
    Press(1);
    Frame(3);
    Drawer().OnBackPressed();
    EXPECT_EQ(Place(), 0) << "it begins where it would have arrived";
    Frame(3);
    Press(1);
    EXPECT_EQ(Seen(), "1 in front, active");
    EXPECT_EQ(PanelManager::Instance()->ActivePanels(), std::vector<Ref<Panel>>{&Drawer()});
    Frame(13);
    EXPECT_EQ(Place(), 0);
}

}  // namespace game
