/*
 * Draws stages with a hidden display into textures, reads the pixels back and judges colours,
 * outlines and shadows. Most places are given in metres in the room and are projected through the
 * same view that drew them. The first tests draw with a renderer of their own, while those of
 * StageTest look many times with one renderer, so that what it keeps from earlier looks is tested
 * as well.
 */
#include <numeric>

#include <gtest/gtest.h>

#include "tests/engine/draw/stage/ShowRoom.h"

namespace engine {

class RoomTest : public testing::Test, protected ShowRoom {};

TEST_F(RoomTest, IsWarmAndSoft) {
    // Made before the texture and the renderer, and so destroyed after them.
    Display display({.width = 1, .height = 1, .hidden = true});
    const TextureTarget target(640, 360);
    Furnish();
    Renderer renderer(looks.HouseLight());
    renderer.Draw(stage, RoomView(), target);
    Bitmap picture = target.ReadPixels();

    struct Case {
        const char* what;
        Vector3 at, color;
    };
    for (const Case& c : std::vector<Case>{{"lawn", {-2.5f, 0, 1}, {213, 227, 188}},
                                           {"boards in the sun", {-0.25f, 0, 1.26f}, {237, 206, 168}},
                                           {"rug in the sun", {-0.45f, 0.02f, 0.2f}, {243, 206, 196}},
                                           {"rug in the shadow of the table", {0.5f, 0.02f, -0.05f}, {184, 155, 160}},
                                           {"seat of the sofa", {0.11f, 0.334f, -1}, {245, 210, 198}},
                                           {"glowing lamp", {-1.304f, 0.95f, -1.131f}, {254, 249, 217}},
                                           {"cat tree", {1.02f, 0.055f, -0.83f}, {201, 171, 228}},
                                           {"cushion of the basket", {0.62f, 0.17f, 1}, {245, 209, 198}},
                                           {"seat of the armchair", {-1.02f, 0.342f, 0.05f}, {208, 220, 231}}}) {
        Vector3 seen = ColorAt(picture, RoomView(), c.at);
        // The distance counts all three channels together: 6 off in each is 10.4 and passes, 7 off
        // in each is 12.1 and fails.
        EXPECT_LT(glm::distance(seen, c.color), 12) << c.what << " is " << seen.r << " " << seen.g << " " << seen.b;
    }
}

TEST_F(RoomTest, DrawsNoLineOfAWallWithoutDepth) {
    Display display({.width = 1, .height = 1, .hidden = true});
    const TextureTarget target(160, 90);
    Put("R05 left wall", "R05", {}, 0, {3, 1, 1});
    // With nothing behind the wall, every byte that isn't zero has been drawn by it.
    stage.background = {0, 0, 0, 0};
    Renderer renderer(looks.HouseLight());
    const auto isSeen = [&](float turn) {
        renderer.Draw(stage, LookAt({0, 0.6f, 0}, 30, turn, 30, 8), target);
        const Bitmap picture = target.ReadPixels();
        return std::ranges::any_of(picture.pixels, [](auto value) { return value > 0; });
    };
    // Shows that the wall can be seen at a slant, so that the empty pictures below mean something.
    EXPECT_TRUE(isSeen(80));
    EXPECT_FALSE(isSeen(89.5f));
    EXPECT_FALSE(isSeen(95)) << "from behind, where only what hangs there has edges";
}

TEST_F(RoomTest, DrawsACatWithALineAroundItOnNothing) {
    constexpr int size = 200;
    Display display({.width = 1, .height = 1, .hidden = true});
    TextureTarget target(size, size);
    PutCat("cat", "grey", "sit", {}, 0);
    stage.background = {0, 0, 0, 0};
    Renderer renderer(looks.HouseLight(), 4);
    renderer.Draw(stage, LookAt({0, 0.28f, 0}, 0, 0, 8, 5), target);
    Bitmap picture = target.ReadPixels();

    std::array<int, size> columns;
    std::iota(columns.begin(), columns.end(), 0);
    // Nearly full opacity, so that the smoothed pixels of the edge don't count as cat.
    auto opaque = [&](int x, int y) { return picture.At(x, y)[3] > 250; };
    auto isEmpty = [&](int y) {
        return std::none_of(columns.begin(), columns.end(), [&](int x) { return opaque(x, y); });
    };
    int top = 0, bottom = size - 1;
    while (isEmpty(top)) top++;
    while (isEmpty(bottom)) bottom--;
    // A little above the middle: with the top at 10 and the bottom at 190 this is row 10 + 180 *
    // 45 / 100 = 91.
    int cheeks = top + (bottom - top) * 45 / 100, left = 0, right = size - 1;
    while (!opaque(left, cheeks)) left++;
    while (!opaque(right, cheeks)) right--;
    // The cat must keep away from the borders, since a cut-off outline would spoil the proportions
    // measured below.
    EXPECT_GT(top, 5);
    EXPECT_LT(bottom, size - 5);
    EXPECT_NEAR(float(right - left) / float(bottom - top), 0.57f, 0.04f) << "a big head on a small body";

    auto brightness = [&](int x) {
        return picture.At(x, cheeks)[0] + picture.At(x, cheeks)[1] + picture.At(x, cheeks)[2];
    };
    // The sum of three channels, at most 765. The outermost opaque pixel must be dark, and five
    // pixels further in must be bright.
    EXPECT_LT(brightness(left), 330) << "the line";
    EXPECT_GT(brightness(left + 5), 450) << "the fur";
}

TEST_F(RoomTest, LightsBothSidesOfAFaceThatIsSeenFromItsHeight) {
    Display display({.width = 1, .height = 1, .hidden = true});
    const TextureTarget target(200, 200);
    PutCat("cat head", "ginger tabby", "stand", {}, 0);
    Renderer renderer(looks.HouseLight());
    View view = LookAt({0, 0.33f, 0}, 0, 0, 8, 5);
    view.farthest = 25;  // just behind it, as for a portrait
    renderer.Draw(stage, view, target);
    const Bitmap picture = target.ReadPixels();
    // Two places mirrored about the middle of the face, so that a shadow on one side alone is
    // noticed.
    for (const float side : {-0.06f, 0.06f}) EXPECT_GT(ColorAt(picture, view, {side, 0.41f, 0.25f}).r, 235) << side;
}

// A little sofa on a floor, and changes to it.
class StageTest : public RoomTest {
protected:
    // The floor is the first figure, so taking the last one away leaves it in place.
    StageTest() { Put("floor", "R05", {}, 0, {4, 1, 4}); }

    // Each call draws a frame and so counts as a look for the renderer. Calling it once more or
    // once less can change what the next call sees, even if the result isn't used.
    Vector3 Seen(Vector3 at) {
        View view = LookAt({}, 45, 0, 16, 14);
        renderer.Draw(stage, view, target);
        return ColorAt(target.ReadPixels(), view, at);
    }

    // The display comes first, as the texture and the renderer need it while they are made and
    // destroyed.
    Display display{{.width = 1, .height = 1, .hidden = true}};
    const TextureTarget target{480, 360};  // large enough for all details
    Renderer renderer{looks.HouseLight()};
    const Vector3 seat{0.2f, 0.334f, 0}, besideIt{-0.2f, 0, 0.28f}, inItsShadow{0.85f, 0, -0.2f};
};

TEST_F(StageTest, ShowsHidesFadesAndForgetsFigures) {
    Vector3 floor = Seen(seat);
    auto sofa = Put("sofa", "rose", {});
    Vector3 rose = Seen(seat);
    // The two must differ clearly, or the comparisons below couldn't tell the sofa from the floor.
    EXPECT_GT(glm::distance(rose, floor), 20);

    sofa->opacity = 0.3f;  // through the glass that it becomes, its shadow on the floor is seen
    EXPECT_LT(Seen(seat).r, rose.r - 8);
    sofa->opacity = 0.01f;  // the last of it doesn't vanish from one frame to the next
    EXPECT_LT(glm::distance(Seen(seat), floor), 15);
    sofa->opacity = 1;
    sofa->colors["b"] = {0, 0, 1};
    EXPECT_GT(Seen(seat).b, 2 * Seen(seat).r);
    sofa->shown = false;
    EXPECT_LT(glm::distance(Seen(seat), floor), 12);
    sofa->shown = true;
    // The blue was only laid over the colours of the model, which return exactly once it is
    // cleared.
    sofa->colors.clear();
    EXPECT_EQ(Seen(seat), rose);

    // Both pointers that the test holds must go before the figure can be forgotten.
    figures.pop_back();
    sofa.reset();
    // One look to let the soft shade follow; only the next must match the bare floor exactly.
    Seen(seat);
    EXPECT_EQ(Seen(seat), floor);
}

TEST_F(StageTest, ShadeAndShadowFollowWhatMoves) {
    // Both places without a sofa, as the measure for all that follows.
    Vector3 open = Seen(besideIt), sunny = Seen(inItsShadow);
    auto sofa = Put("sofa", "rose", {});
    EXPECT_LT(Seen(besideIt).g, open.g - 5) << "soft shade beside it";
    EXPECT_LT(Seen(inItsShadow).g, sunny.g - 40) << "its shadow";

    sofa->place = glm::translate(Matrix(1), ToWorld({0, 0, -1.5f}));
    const Vector3 onItsWay = Seen(besideIt);  // soft shade waits until the sofa rests
    // Two looks at an unmoved sofa would count as rest. In this mode the second must not, so the
    // shade stays as it was, and follows only with the next look after the mode ends.
    renderer.staysInMoment = true;
    EXPECT_EQ(Seen(besideIt), onItsWay) << "a photo of it is no rest";
    renderer.staysInMoment = false;
    EXPECT_EQ(Seen(besideIt), open);
    EXPECT_EQ(Seen(inItsShadow), sunny);

    // Something else comes to rest while the sofa is only passing.
    const Matrix home = sofa->place;
    // The first sofa returns to the middle for a single look, just when the second one arrives and
    // rests. The shade that is renewed for the second must not keep that of the first.
    sofa->place = Matrix(1);
    Put("sofa", "rose", {1.6f, 0, -1.6f});
    Seen(besideIt);
    sofa->place = home;
    Seen(besideIt);
    EXPECT_EQ(Seen(besideIt), open) << "no stain stays where it was";

    auto cat = PutCat("cat", "grey", "stand", {0.6f, 0, -0.05f}, 0);
    EXPECT_LT(Seen(inItsShadow).g, sunny.g - 40) << "a cat's shadow";
    // The cat goes to the other side, and its shadow must leave no trace, so the colours are
    // compared exactly.
    cat->place = glm::translate(Matrix(1), ToWorld({-0.6f, 0, 0}));
    EXPECT_EQ(Seen(inItsShadow), sunny);
}

}  // namespace engine
