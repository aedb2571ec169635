/*
 * Puts two things on a cat in several poses and sizes and compares the matrices where they end up.
 * One must follow the turning head, the other only the body.
 */
#include "engine/draw/stage/PutOn.h"

#include "engine/draw/model/Looks.h"

namespace engine {

TEST(PutOnTest, AHatTurnsWithTheHeadAndACollarStaysRoundTheNeck) {
    Looks looks;
    Figure cat{.model = looks.FindModel("cat", "ginger tabby")};
    const Skeleton& joints = *cat.model->Joints();
    const auto place = [&](const char* model, const char* pose, float scale = 1) {
        cat.joints = joints.Place(looks.FindPose(pose));
        Figure worn{.model = looks.FindModel(model)};
        PutOn(worn, cat, "Head_M", Vector3(scale));
        // A thing with joints of its own is moved by them, so its place alone wouldn't tell where
        // it is.
        return worn.joints.empty() ? worn.place : worn.place * worn.joints[size_t(joints.Find("Chest_M"))];
    };
    const char *ahead = "stand", *aside = "stand + head far left", *up = "sit";
    EXPECT_NE(place("HAT0001", ahead), place("HAT0001", aside));
    EXPECT_EQ(place("HAT0004", ahead), place("HAT0004", aside));
    EXPECT_NE(place("HAT0004", ahead), place("HAT0004", up));
    for (const char* grows : {"HAT0001", "HAT0004"}) {
        const Matrix half = place(grows, ahead, 0.5f), all = place(grows, ahead);
        // Column 3 is the position, which must stay while it grows; column 1 is the upward axis,
        // whose length is the scale.
        EXPECT_EQ(half[3], all[3]) << grows;
        EXPECT_EQ(half[1], all[1] / 2.f) << grows;
    }
}

}  // namespace engine
