/*
 * Checks which badges the cell shows, how it writes their amounts and which gap it leaves, all
 * read back as one text.
 */
#include "game/ui/widgets/MultipliersCell.h"

#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

TEST(MultipliersCellTest, ShowsWhatIsMoreThanUsual) {
    Engine engine;
    SceneObject& object = Templates::Make("widgets/Multipliers");
    auto& cell = *object.Get<MultipliersCell>();
    const auto shown = [&] {
        std::string all;
        for (const char* badge : {"Luck", "Coin", "Xp"}) {
            const SceneObject& parent = *object.Find(badge + std::string("Parent"));
            if (parent.ActiveSelf()) all += parent.Find(badge + std::string("Amount"))->Get<Label>()->Text() + " ";
        }
        return all + std::to_string(static_cast<int>(object.Get<Row>()->Gap()));
    };
    // Three badges take the first gap; with two, or none, it is the second.
    cell.allActive = 10, cell.twoActive = 20;
    cell.ConfigureMultipliers(1, 1, 1);
    EXPECT_EQ(shown(), "20");
    cell.ConfigureMultipliers(1.2f, 1, 2);
    EXPECT_EQ(shown(), "1.2x 2.0x 20");
    // A luck of 1.01 is above 1 and so is shown, though rounding turns it into "1x".
    cell.ConfigureMultipliers(1.01f, 1.5f, 2, true, 30, true);
    EXPECT_EQ(shown(), "1x 2x 2x 10");
    cell.ConfigureMultipliersForExploration(1.25f, 1, 1, true, 30);
    EXPECT_EQ(shown(), "125.0% 30");
    // The 0 given with false leaves the gap at the 30 from the call before.
    cell.ConfigureMultipliersForExploration(1, 1.25f, 1, false, 0, true, true);
    EXPECT_EQ(shown(), "125% 30");
}

}  // namespace game
