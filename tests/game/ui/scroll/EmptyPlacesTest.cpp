/*
 * Checks the empty places drawn behind a list: they fill the window when it holds a few things,
 * and are hidden when it holds none, is full or has to scroll.
 */
#include "engine/interface/Grid.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

class EmptyPlacesTest : public InterfaceFixture {
protected:
    EmptyPlacesTest() {
        Show(R"("Window": {"Box": {"width": 400, "height": 205}, "children": {
            "Content": {"Grid": {"columns": 4, "cell": [100, 100]}}, "Places": {"use": "widgets/EmptyPlaces"}}})");
    }
};

TEST_F(EmptyPlacesTest, FillUpTheShelfBehindTheThings) {
    SceneObject &things = Object("Content"), &places = Object("Places");
    EXPECT_LT(places.SiblingIndex(), things.SiblingIndex());
    const auto shown = [&] {
        Frame(2);
        return std::ranges::count_if(places.Children(), &SceneObject::ActiveSelf);
    };
    EXPECT_EQ(shown(), 0) << "an empty list has words of its own";
    const auto put = [&](size_t count) {
        while (things.Children().size() < count) SceneObject::Create("Thing", &things);
    };
    put(1);
    // Four columns by the two whole rows that fit into 205 make 8. The place behind the one thing
    // is counted, too.
    EXPECT_EQ(shown(), 8);
    EXPECT_EQ(places.Get<Grid>()->Cell(), Vector2(100));
    put(8);
    EXPECT_EQ(shown(), 0) << "all places are taken";
    put(9);
    EXPECT_EQ(shown(), 0) << "the shelf is scrolled";
}

}  // namespace game
