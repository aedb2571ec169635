#include "game/ui/debug/DebugMenu.h"

#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

TEST(DebugMenuTest, AnIdHasOneButton) {
    engine::Engine engine;
    std::string ran;
    DebugMenu::SetFunction("A", "First", [&] { ran += "1"; });
    DebugMenu::SetFunction("B", "Other", [&] { ran += "b"; });
    DebugMenu::SetFunction("A", "Second", [&] { ran += "2"; });
    DebugMenu::SetFunction("A", "None", {});
    ASSERT_EQ(DebugMenu::Buttons().size(), 2u);
    EXPECT_EQ(DebugMenu::Buttons().front().label, "Second");
    EXPECT_TRUE(DebugMenu::Run("A"));
    EXPECT_EQ(ran, "2");
    DebugMenu::RemoveButton("A");
    EXPECT_FALSE(DebugMenu::Run("A"));
}

}  // namespace game
