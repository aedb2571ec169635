// A kept picture, of which only changed parts are drawn, must look like one that is drawn wholly.

#include <gtest/gtest.h>

#include "tests/engine/draw/stage/ShowRoom.h"
#include "tests/engine/draw/stage/VisibleDifference.h"

namespace engine {

// Each test starts with a furnished room whose kept picture has settled. The parameter goes to the
// renderer as its number of samples, so all tests run both without and with them.
class KeptPictureTest : public testing::TestWithParam<int>, protected ShowRoom {
protected:
    KeptPictureTest() {
        Furnish();
        // This also fills `shown`, which the tests take as the picture from before their changes.
        for (int looks = 0; looks < 16; ++looks) LookTwice();  // until there is a backdrop
    }

    // Looks once more, and then at the same drawn wholly. Returns what is not the same there.
    std::string LookTwice() {
        renderer.Draw(stage, view, kept);
        // The pixels must be read now, since drawing again writes to the same canvas.
        shown = kept.Canvas().ReadPixels();
        renderer.DrawAgain(kept);
        return VisibleDifference(shown, kept.Canvas().ReadPixels());
    }

    // Members are made in this order and destroyed in reverse, so the display is there before the
    // renderer and the kept picture, and outlives both.
    Display display{{.width = 1, .height = 1, .hidden = true}};
    Renderer renderer{looks.HouseLight(), GetParam()};
    KeptPicture kept{looks.HouseLight(), 480, 270};
    View view = RoomView();
    Bitmap shown;
};

TEST_P(KeptPictureTest, FollowsWhateverChanges) {
    // The cat must be taken first: Put appends the sofa, which would then be the last figure.
    std::shared_ptr<Figure> cat = figures.back(), sofa = Put("sofa", "rose", {0.9f, 0, 0.9f});
    const Matrix moved = glm::translate(Matrix(1), ToWorld({-0.9f, 0, 0.4f}));
    // The steps build on each other, so their order matters. Some rely on the order of the
    // figures, too: the sofa is the last one when it is popped, and 5 and 6 are the two lawns that
    // Build puts after the floor, two walls and two sills.
    const struct {
        const char* what;
        std::function<void()> change;
        // How many looks the change gets before it is compared again. With 1 there is none in
        // between, with 40 there are 39.
        int looksLater = 1;
    } steps[] = {
        {"a new sofa", [] {}},
        {"it moves", [&] { sofa->place = moved; }},
        // Once it has rested for a while, its shadow comes from another map.
        {"it turns a little", [&] { sofa->place = glm::rotate(moved, 0.1f, Vector3(0, 1, 0)); }, 40},
        {"another colour",
         [&] {
             sofa->colors["b"] = {0, 0, 1};
         }},
        {"another model", [&] { sofa->model = looks.FindModel("armchair", "sky"); }},
        {"it pales",
         [&] {
             sofa->pale = {0.5f, Color(1, 1, 1)};
         }},
        {"it has nearly gone", [&] { sofa->pale.part = 0.8f; }},
        {"a haze lies before it", [&] { sofa->pale = {}, sofa->haze = 0.5f; }},
        {"it fades", [&] { sofa->haze = 0, sofa->opacity = 0.4f; }},
        {"only its shadow stays", [&] { sofa->onlyShadow = true, sofa->opacity = 1; }},
        {"it hides", [&] { sofa->shown = false; }},
        {"it is back", [&] { sofa->shown = true, sofa->onlyShadow = false; }},
        {"it is gone", [&] { figures.pop_back(), sofa.reset(); }},
        {"a cat lies down", [&] { cat->joints = cat->model->Joints()->Place(looks.FindPose("sleep curled")); }},
        {"it is lifted",
         [&] {
             // The height above the ground is set apart from the place, so the next step can
             // change it alone.
             cat->place = glm::translate(cat->place, {0, 0.6f, 0}), cat->aboveGround = 0.6f;
         }},
        {"its spot comes nearer", [&] { cat->aboveGround = 0.1f; }},
        {"it hops on the lawn, where no shadows fall",
         [&] {
             // A new matrix, not a change to the old one: the scale and turn that PutCat gave are
             // dropped.
             cat->place = glm::translate(Matrix(1), ToWorld({0, 0.3f, 2}));
         }},
        {"it jumps to the floor",
         [&] {
             cat->place = glm::translate(Matrix(1), ToWorld({0, 0.021f, 0.9f}));
         }},
        {"only its head moves",
         [&] {
             // The joints are plain matrices that were placed by the pose, so one can be moved
             // without the others.
             Matrix& head = cat->joints[static_cast<size_t>(cat->model->Joints()->Find("Head_M"))];
             head = glm::translate(head, {0, 0.3f, 0});
         }},
        {"only the shadow of the cat stays", [&] { cat->onlyShadow = true; }},
        {"that is gone, too", [&] { cat->shown = false; }},
        {"the evening comes", [&] { stage.light = looks.HouseLight(), stage.light->sunStrength /= 2; }},
        {"no lawn", [&] { figures[5]->shown = figures[6]->shown = false; }},
        {"another sky",
         [&] {
             stage.background = {0.2f, 0.2f, 0.4f, 1};
         }},
        {"the camera turns",
         [&] {
             view = LookAt({0.3f, 0.3f, 0}, 35, 40, 16, 10);
         }},
        {"the camera comes near",
         [&] {
             view = LookAt({0.9f, 0.3f, 0.3f}, 25, 20, 8, 6);
         }},
    };
    for (const auto& [what, change, looksLater] : steps) {
        const Bitmap before = shown;
        change();
        EXPECT_EQ(LookTwice(), "") << what;
        // A change that can't be seen would prove nothing, as an outdated picture would look right
        // as well.
        EXPECT_NE(VisibleDifference(shown, before), "") << what;
        for (int looks = 1; looks < looksLater; ++looks) renderer.Draw(stage, view, kept);
        EXPECT_EQ(LookTwice(), "") << "later, when soft shade has followed: " << what;
    }
}

TEST_P(KeptPictureTest, SoftShadeFollowsThoughSomethingNeverRests) {
    const Bitmap before = shown;
    renderer.hurries = true;
    std::shared_ptr<Figure> sofa = Put("sofa", "rose", {0.9f, 0, 0.9f});
    // The twelfth after the floor, counted in the order of Build and Furnish. The new sofa comes
    // at the end and doesn't shift it.
    const std::shared_ptr<Figure> lamp = figures[12];
    const auto look = [&] {
        const Matrix place = lamp->place;
        for (int looks = 0; looks < 300; ++looks) {
            // It rests for a moment, now here and now there.
            lamp->place = glm::translate(place, {looks / 2 % 2 * 0.02f, 0, 0});
            renderer.Draw(stage, view, kept);
        }
        // Back where it was, so that only the sofa can make a difference to the picture from
        // before.
        lamp->place = place;
        for (int looks = 0; looks < 40; ++looks) renderer.Draw(stage, view, kept);
        return kept.Canvas().ReadPixels();
    };
    EXPECT_NE(VisibleDifference(look(), before), "");
    sofa->shown = false;
    EXPECT_EQ(VisibleDifference(look(), before), "") << "a hidden thing throws no shade";
}

TEST_P(KeptPictureTest, BecomesSmoothOnceTheCameraRests) {
    const Bitmap atRest = shown;
    renderer.hurries = true;
    // The camera goes elsewhere and comes back, with a single look at each.
    for (const View& next : {LookAt({0.3f, 0.3f, 0}, 35, 40, 16, 13.8f), view}) {
        view = next;
        renderer.Draw(stage, view, kept);
    }
    // Without samples the picture is complete at once. With 4 it must still differ from the one at
    // rest, or else nothing was put off while hurrying.
    EXPECT_EQ(VisibleDifference(kept.Canvas().ReadPixels(), atRest) == "", GetParam() == 0);
    for (int looks = 0; looks < 8; ++looks) renderer.Draw(stage, view, kept);
    EXPECT_EQ(VisibleDifference(kept.Canvas().ReadPixels(), atRest), "");
}

TEST_P(KeptPictureTest, ComesBitByBitBelowACover) {
    // A renderer and a picture of their own start from nothing, while `shown` stays as the
    // finished picture to compare with.
    Renderer other{looks.HouseLight(), GetParam()};
    KeptPicture covered{looks.HouseLight(), 480, 270};
    other.hurries = other.isCovered = true;
    other.Draw(stage, view, covered);
    EXPECT_NE(VisibleDifference(covered.Canvas().ReadPixels(), shown), "") << "all at once";
    // The limit ends the loop even if there is always more to show; the comparison below would
    // then tell.
    for (int looks = 0; looks < 300 && other.ShowsMoreNextTime(); ++looks) other.Draw(stage, view, covered);
    for (int looks = 0; looks < 40; ++looks) other.Draw(stage, view, covered);
    EXPECT_EQ(VisibleDifference(covered.Canvas().ReadPixels(), shown), "");

    // Whatever strips are still missing, all is there once the cover opens.
    for (const View& next : {LookAt({0.3f, 0.3f, 0}, 35, 40, 16, 13.8f), view}) {
        other.hurries = other.isCovered = true;
        for (int looks = 0; looks < 3; ++looks) other.Draw(stage, next, covered);
        // Makes sure that three looks were too few, as otherwise opening the cover would have
        // nothing left to complete.
        EXPECT_TRUE(other.ShowsMoreNextTime());
        other.hurries = other.isCovered = false;
        // This one look must bring all that is missing.
        other.Draw(stage, next, covered);
        const Bitmap opened = covered.Canvas().ReadPixels();
        other.DrawAgain(covered);
        EXPECT_EQ(VisibleDifference(opened, covered.Canvas().ReadPixels()), "");
    }
}

TEST_P(KeptPictureTest, LooksTheSameInStrips) {
    const TextureTarget whole(480, 270);
    renderer.Draw(stage, view, whole, Renderer::Edges::rough);
    Bitmap strips(480, 270);
    int done = 0;
    renderer.DrawStrips(stage, view, 480, 270, 60, [&](const Bitmap& strip) {
        // 270 rows come as four strips of 60 and one of 30, so the last copy takes only min(60,
        // 270 - 240) rows. A pixel has four bytes.
        std::copy_n(strip.At(0, 0), 480 * std::min(60, 270 - done) * 4, strips.At(0, done));
        done += 60;
    });
    const Bitmap atOnce = whole.ReadPixels();
    int different = 0;
    // This counts bytes, not pixels: of 480 * 270 * 4 = 518400, fewer than 1036 may differ.
    for (size_t i = 0; i < strips.pixels.size(); ++i) different += strips.pixels[i] != atOnce.pixels[i];
    EXPECT_LT(different, std::ssize(strips.pixels) / 500) << "more than some edges";
}

INSTANTIATE_TEST_SUITE_P(Samples, KeptPictureTest, testing::Values(0, 4));

}  // namespace engine
