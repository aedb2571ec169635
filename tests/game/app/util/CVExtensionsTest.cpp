/*
 * Checks small helpers for angles, lists, maps, scene objects and pictures, mostly at their edges:
 * angles beyond a full turn, empty lists, keys that exist twice, names in mixed case and pixels at
 * the border.
 */
#include "game/app/util/CVExtensions.h"

#include <gmock/gmock.h>

namespace game {

using namespace engine;

TEST(CVExtensionsTest, AnAngleIsKeptWithinItsLimitsAndTurnedOnce) {
    // The result is the clamped angle plus one full turn. 10 stays 10 and gives 370; 200 is the
    // same as -160, clamps to -30 and gives 330; -700 is the same as 20 and gives 380.
    EXPECT_FLOAT_EQ(CVExtensions::ClampAngle(10, -30, 30), 370);
    EXPECT_FLOAT_EQ(CVExtensions::ClampAngle(200, -30, 30), 330);
    EXPECT_FLOAT_EQ(CVExtensions::ClampAngle(-700, -30, 30), 380);
    // The limits are measured from the fourth argument: 90 - 30 to 90 + 30 is 60 to 120, so 100
    // stays and gives 460.
    EXPECT_FLOAT_EQ(CVExtensions::ClampAngle(100, -30, 30, 90), 460);
    EXPECT_FLOAT_EQ(CVExtensions::Angle({0, 2}), 90);
}

TEST(CVExtensionsTest, AnEmptyListHasNothingToPick) {
    std::vector<int> list;
    EXPECT_THROW(CVExtensions::RandomItem(list), std::out_of_range);
    EXPECT_THROW(CVExtensions::RemoveRandom(list), std::out_of_range);
    EXPECT_THROW(CVExtensions::RemoveLast(list), std::out_of_range);
    list = {1, 2, 3};
    const int removed = CVExtensions::RemoveRandom(list);
    // Which item goes is random, so it is put back and the list is compared without regard to
    // order.
    list.push_back(removed);
    EXPECT_THAT(list, testing::UnorderedElementsAre(1, 2, 3));
}

TEST(CVExtensionsTest, AddedEntriesReplaceOldOnesOnlyWhenAsked) {
    std::map<std::string, int> to = {{"a", 1}};
    const std::map<std::string, int> from = {{"a", 10}, {"b", 20}};
    CVExtensions::AddCollection(to, from, false);
    EXPECT_EQ(to, (std::map<std::string, int>{{"a", 1}, {"b", 20}}));
    CVExtensions::AddCollection(to, from, true);
    EXPECT_EQ(to, from);
}

TEST(CVExtensionsTest, ChildrenAreSortedByName) {
    World world;
    SceneObject& parent = SceneObject::Create("parent");
    for (const char* name : {"cat", "Ball", "apple"}) SceneObject::Create(name, &parent);
    CVExtensions::SortChildrenAlphabetically(parent);
    std::string names;
    for (const SceneObject* child : parent.Children()) names += child->name + " ";
    // Case does not count here; by plain character codes "Ball" would come before "apple".
    EXPECT_EQ(names, "apple Ball cat ");
}

TEST(CVExtensionsTest, AThumbnailIsTheMeanOfThePixelsAroundEachOfItsOwn) {
    // The upper half is white, the lower half is black.
    Bitmap picture(8, 8);
    for (int y = 0; y < 8; ++y)
        for (int x = 0; x < 8; ++x) std::fill_n(picture.At(x, y), 4, y < 4 ? 255 : 0);
    const Bitmap small = CVExtensions::ResizeTexture(picture, CVExtensions::ImageFilterMode::Average, 0.25f);
    ASSERT_EQ(small.width, 2);
    ASSERT_EQ(small.height, 2);
    EXPECT_EQ(*small.At(0, 1), 0) << "sees the two lowest rows";
    // Half of the rows it sees are white: 255 / 2 = 127.5, rounded up to 128.
    EXPECT_EQ(*small.At(1, 0), 128) << "sees two rows of each half";
    // Doubled, the picture is 16 pixels wide. Column 15 is its last, where a filter could reach
    // past the 8 columns of the source.
    for (auto mode : {CVExtensions::ImageFilterMode::Nearest, CVExtensions::ImageFilterMode::Biliner})
        EXPECT_EQ(*CVExtensions::ResizeTexture(picture, mode, 2).At(15, 0), 255) << "stays within the picture";
    // 0.5 * 255 = 127.5 is cut to 127, which is 7F. Alpha is left out.
    EXPECT_EQ(CVExtensions::ColorToHTML({1, 0.5f, 0, 0.3f}), "#FF7F00");
}

}  // namespace game
