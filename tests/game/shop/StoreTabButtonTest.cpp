/*
 * Checks when a tab of the store takes a tap and which handler answers. Selecting a tab or marking
 * it as coming soon blocks it, and ConfigureTab replaces the handler given before.
 */
#include "game/shop/StoreTabButton.h"

#include <gtest/gtest.h>

#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

class StoreTabButtonTest : public InterfaceFixture {
protected:
    StoreTabButton& Make() {
        // The stream is a temporary that closes at the end of this statement, so the template is
        // fully written before Make reads it.
        std::ofstream(content.Path() / "Tab.json")
            << R"({"Canvas": {}, "Skin": {"look": "TopTab"}, "StoreTabButton": {},
            "children": {"TabIcon": {"ManagedImage": {}}, "ComingSoon": {"active": false}}})";
        return Templates::Make<StoreTabButton>("Tab");
    }
};

TEST_F(StoreTabButtonTest, TheOpenOneAndWhatIsToComeTakeNoTap) {
    std::string pressed;
    StoreTabButton& tab = Make();
    tab.ConfigureTab(2, [&] { pressed += "tab "; });
    tab.Select(true);
    EXPECT_FALSE(tab.Interactable());
    tab.Select(false);
    EXPECT_TRUE(tab.Interactable());
    tab.OnClick();
    EXPECT_EQ(pressed, "tab ");

    tab.SetComingSoon(true);
    EXPECT_TRUE(tab.Object().Find("ComingSoon")->ActiveSelf());
    // Deselecting enables a tab otherwise, but the mark must win.
    tab.Select(false);
    EXPECT_FALSE(tab.Interactable());
    tab.OnClick();
    EXPECT_EQ(pressed, "tab ");

    tab.SetComingSoon(false);
    tab.ConfigureTab(
        7, [&](StoreTabButton& sticker) { pressed += std::to_string(sticker.Index()); }, "Treats/Cookie");
    tab.OnClick();
    EXPECT_EQ(pressed, "tab 7") << "one answer for each tap";
}

}  // namespace game
