// Where photos are kept, the album, and the viewfinder without a house behind it.

#include <gmock/gmock.h>

#include "engine/interface/FloatingThings.h"
#include "engine/interface/Label.h"
#include "engine/staging/ModelView.h"
#include "game/app/util/StoryQuestions.h"
#include "game/quests/PhotoEvents.h"
#include "game/social/photos/PhotoAlbumPanel.h"
#include "game/social/photos/PhotoPanel.h"
#include "game/social/photos/PhotoViewerPanel.h"
#include "game/social/photos/TakePhotoPanel.h"
#include "game/ui/panels/MessagePanel.h"
#include "tests/game/social/PhotoFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

class PhotosTest : public PhotoFixture {
protected:
    // The empty braces become an empty optional, so the engine runs without a display.
    PhotosTest() : PhotoFixture({}) {}

    static TakePhotoPanel& Mode() { return PanelOf<TakePhotoPanel>(); }
    // Keeps the order in which GetFiles returns the files, so the tests check the sorting as well.
    static std::vector<int> Numbers(PhotoUtils::PhotoType type = PhotoUtils::PhotoType::Photo) {
        std::vector<int> numbers;
        for (const auto& file : PhotoUtils::GetFiles(type)) numbers.push_back(PhotoUtils::FilenameAsInt(file));
        return numbers;
    }
    // In any order, as a player's hand leaves them.
    static void StorePhotos(std::initializer_list<int> numbers) {
        // Writes the files directly and not through AddPhoto, so PhotoUtils has to find them on
        // the disk by itself.
        for (const int number : numbers) {
            std::filesystem::create_directories(
                PhotoUtils::StoredPath(number, PhotoUtils::PhotoType::Photo).parent_path());
            std::filesystem::create_directories(
                PhotoUtils::StoredPath(number, PhotoUtils::PhotoType::Thumbnail).parent_path());
            WritePng(Plain(64, 48, {200, 100, 50}), PhotoUtils::StoredPath(number, PhotoUtils::PhotoType::Photo));
            WritePng(Plain(16, 12, {200, 100, 50}), PhotoUtils::StoredPath(number, PhotoUtils::PhotoType::Thumbnail));
        }
    }
    // A positive way goes to the right and a negative one to the left. With 0 the finger is lifted
    // where it was pressed, which is a tap.
    void Swipe(float way) {
        const Vector2 middle = engine.screen.Size() / 2.f;
        engine.input.Press(1, middle);
        Frame();
        engine.input.Move(1, middle + Vector2(way, 0));
        Frame();
        engine.input.Lift(1, middle + Vector2(way, 0));
        Frame();
    }
};

TEST_F(PhotosTest, TheNextPhotoNeverTakesANumberThatIsTaken) {
    EXPECT_TRUE(PhotoUtils::GetPhotos().empty());
    PhotoUtils::SetPhotoIndex();
    EXPECT_EQ(PhotoUtils::PhotoIndex(), 0);
    StorePhotos({10, 0, 2});
    // None of these is a photo's name: one has a leading zero, one no number, one another ending,
    // and the last number is far beyond the 2147483647 that an int can hold.
    for (const char* name : {"Photos/07.png", "Photos/cat.png", "Photos/99.txt", "Photos/99999999999.png"})
        engine.files->Write(name, "x");
    EXPECT_THAT(Numbers(), ElementsAre(0, 2, 10));
    PhotoUtils::SetPhotoIndex();
    // One more than the highest number, 10. The gaps at 1 and from 3 to 9 are not filled.
    EXPECT_EQ(PhotoUtils::PhotoIndex(), 11);
    EXPECT_TRUE(PhotoUtils::AddPhoto(Plain(64, 48, {1, 2, 3})));
    // AddPhoto has to write the thumbnail too, under the same number as the photo.
    EXPECT_THAT(Numbers(PhotoUtils::PhotoType::Thumbnail), ElementsAre(0, 2, 10, 11));
    EXPECT_EQ(PhotoUtils::PhotoIndex(), 12);
}

// Photo 0 exists and storing photo 1 fails. Afterwards there must be no event, no new file of
// either kind and no used up number, and the player must see a message where the new photo would
// have been.
TEST_F(PhotosTest, AFullDiskLeavesAllAsItWas) {
    int taken = 0;
    photoEvents->onPhotoTaken.Add([&] { ++taken; });
    StorePhotos({0});
    Mode().Show();
    Frame(2);
    // Nothing can be written where a folder stands.
    const std::filesystem::path next = PhotoUtils::StoredPath(1, PhotoUtils::PhotoType::Photo);
    // The folder has another one inside it, so it is not empty and cannot simply be replaced by a
    // file.
    std::filesystem::create_directories(next / "in the way");
    Mode().OnTakePhoto();
    Frame(2);
    // Cleared away before the counting, so the obstacle itself cannot be taken for a photo.
    std::filesystem::remove_all(next);
    EXPECT_EQ(taken, 0);
    EXPECT_EQ(PhotoUtils::PhotoIndex(), 1);
    EXPECT_THAT(Numbers(), ElementsAre(0));
    // A thumbnail left without its photo would show up here.
    EXPECT_THAT(Numbers(PhotoUtils::PhotoType::Thumbnail), ElementsAre(0));
    EXPECT_TRUE(dynamic_cast<MessagePanel*>(PanelManager::Instance()->GetActivePanel()));
    EXPECT_FALSE(PanelOf<PhotoPanel>().Object().ActiveSelf());
}

TEST_F(PhotosTest, TheShutterStoresAPhotoAndAsksWhatNext) {
    int taken = 0;
    photoEvents->onPhotoTaken.Add([&] { ++taken; });
    // The lock has to be set before Show, as it counts for the next time the mode is shown.
    Mode().SetLockOnNextShow();
    Mode().Show();
    Frame(2);
    EXPECT_TRUE(*FloatingThings::hidden);
    Mode().OnBackPressed();
    // Twenty frames are two thirds of a second, long enough for the mode to close if the lock did
    // not hold.
    Frame(20);
    EXPECT_TRUE(Mode().Object().ActiveSelf()) << "the introduction wants a photo";
    Mode().CameraButton()->OnClick();
    Wait(1);
    EXPECT_EQ(taken, 1);
    // Both have to be false: the mode is closed and the floating things are visible again.
    EXPECT_FALSE(Mode().Object().ActiveSelf() || *FloatingThings::hidden);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<PhotoPanel>());
    const std::optional<Bitmap> photo = ReadPng(PhotoUtils::StoredPath(0, PhotoUtils::PhotoType::Photo)),
                                small = ReadPng(PhotoUtils::StoredPath(0, PhotoUtils::PhotoType::Thumbnail));
    ASSERT_TRUE(photo && small);
    // The thumbnail is a quarter of the photo each way: 1920 / 4 is 480 and 1440 / 4 is 360.
    EXPECT_THAT((std::array{photo->width, photo->height, small->width, small->height}),
                ElementsAre(1920, 1440, 480, 360));

    PanelOf<PhotoPanel>().OnShare();
    Wait(0.5);
    Mode().Show();
    Frame(2);
    Mode().OnBackPressed();
    Wait(0.5);
    EXPECT_FALSE(Mode().Object().ActiveSelf()) << "locked once only";
}

TEST_F(PhotosTest, TheAlbumShowsEachPhotoUnderItsNumber) {
    StorePhotos({10, 0, 2});
    // Photo 0 stays but loses its thumbnail. Its cell must still appear, with the sign for a
    // missing picture.
    std::filesystem::remove(PhotoUtils::StoredPath(0, PhotoUtils::PhotoType::Thumbnail));
    PanelOf<PhotoAlbumPanel>().Show();
    Frame(8);
    std::vector<std::string> names;
    const auto cells = PanelOf<PhotoAlbumPanel>().Object().GetAllInChildren<PhotoAlbumCell>();
    for (const PhotoAlbumCell* cell : cells) names.push_back(TextIn(cell->Object(), "Filename"));
    // Sorted as numbers. As text, 10 would come before 2.
    EXPECT_THAT(names, ElementsAre("0", "2", "10"));
    EXPECT_TRUE(PartOf(cells[0]->Object(), "Missing").ActiveSelf());
    EXPECT_FALSE(PartOf(cells[1]->Object(), "Missing").ActiveSelf());

    // From the first one a swipe leads back to the last, and from there on to the first.
    cells[0]->OnSelection();
    Wait(0.3);
    const auto shown = [] { return Part("PhotoViewerPanel", "Photo").Get<ManagedImage>()->Shown()->Name(); };
    EXPECT_EQ(shown(), "0.png");
    // To the right means the photo before, to the left the one after. With 0, 2 and 10 the viewer
    // goes from 0 to 10, back to 0 and then to 2.
    Swipe(300);
    EXPECT_EQ(shown(), "10.png");
    Swipe(-300);
    EXPECT_EQ(shown(), "0.png");
    Swipe(-300);
    EXPECT_EQ(shown(), "2.png");
    Swipe(0);
    Wait(0.5);
    EXPECT_FALSE(PanelOf<PhotoViewerPanel>().Object().ActiveSelf()) << "a tap closes it";
}

// The album fills up over several frames. Opening a photo in the middle of that must not stop the
// remaining cells from being made.
TEST_F(PhotosTest, APhotoThatIsOpenedEarlyKeepsNoneOfTheOthersAway) {
    StorePhotos({0, 1, 2, 3, 4, 5, 6, 7});
    auto& album = PanelOf<PhotoAlbumPanel>();
    const auto cells = [&] { return album.Object().GetAllInChildren<PhotoAlbumCell>(true); };
    album.Show();
    Frame(3);
    // The test means something only while cells are still missing, so it ends here if all eight
    // came within three frames.
    ASSERT_LT(cells().size(), 8u);
    cells().at(0)->OnSelection();
    Wait(0.3);
    PanelOf<PhotoViewerPanel>().Hide();
    Wait(0.5);
    EXPECT_EQ(cells().size(), 8u);
}

// With a display, a sofa before the camera, and an interface over both.
class SeenPhotoTest : public PhotoFixture {
protected:
    // The sofa is red so that it can be found again in the photo by its colour alone.
    SeenPhotoTest() : PhotoFixture(Display::Options{.width = 800, .height = 450, .hidden = true}) {
        SceneObject& camera = SceneObject::Create("Camera");
        camera.Add<Camera>();
        camera.SetPosition({0, 2, -9});
        SceneObject& sofa = SceneObject::Create("Sofa");
        sofa.SetPosition({0.6f, 0.8f, 0});
        sofa.Add<ModelView>().Show(ModelView::Look{"sofa", "", {{"a", Color(0.9f, 0.1f, 0.1f)}}});
        PanelOf<TakePhotoPanel>().Show();
        Wait(1);
    }
};

// Compares the stored photo with the same part of the screen, point by point, and checks that the
// sofa is in it.
TEST_F(SeenPhotoTest, ThePhotoIsWhatLiesInTheViewfinder) {
    // Taken before the shutter, while the viewfinder is still on the screen.
    const Bitmap screen = engine.TakePicture();
    PanelOf<TakePhotoPanel>().OnTakePhoto();
    const Bitmap photo = *ReadPng(PhotoUtils::StoredPath(0, PhotoUtils::PhotoType::Photo));
    const auto corners = Part("TakePhotoPanel", "Window").Get<Box>()->Corners();
    // Screen pixels for each pixel of the photo. Were the window 480 wide on the screen, this
    // would be 480 / 1920 = 0.25, and column 400 of the photo would lie 100 pixels to the right of
    // the window's edge.
    const float scale = (corners[2].x - corners[0].x) / static_cast<float>(photo.width);
    int red = 0, different = 0;
    // Without the white corners and the rim.
    for (int y = 300; y < photo.height - 300; y += 20)
        for (int x = 300; x < photo.width - 300; x += 20) {
            const uint8_t* one = photo.At(x, y);
            // The corners count their height from the bottom and the picture its rows from the
            // top, so the upper edge is turned round with the display's height of 450.
            const uint8_t* other = screen.At(static_cast<int>(corners[1].x + static_cast<float>(x) * scale),
                                             static_cast<int>(450 - corners[1].y + static_cast<float>(y) * scale));
            // A point is red if red exceeds both green and blue by more than 60. The comparison
            // adds 1 or 0.
            red += one[0] > one[1] + 60 && one[0] > one[2] + 60;
            different += std::abs(one[0] - other[0]) + std::abs(one[1] - other[1]) > 60;
        }
    EXPECT_GT(red, 200);
    // The columns from 300 to 1600 are 66 and the rows from 300 to 1120 are 42, which gives the
    // 2772 points. A few may differ, for instance along the sofa's edges.
    EXPECT_LT(different, 60) << "of 2772";
    // Where the corners of the viewfinder are seen on the screen, the photo shows what lies behind.
    const Vector2 sign = Vector2(40, 60) / 864.f * 1920.f;
    // The point comes to column 88 and row 133. A white corner in the photo would have full green
    // there.
    EXPECT_NE(photo.At(int(sign.x), int(sign.y))[1], 255);
}

}  // namespace game
