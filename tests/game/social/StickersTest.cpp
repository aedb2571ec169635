// The player decorates a photo: stickers come, are moved, turned, grown and thrown away, and end up on a new photo.

#include <gmock/gmock.h>

#include "game/quests/PhotoEvents.h"
#include "game/social/photos/EditPhotoPanel.h"
#include "game/social/photos/PhotoAlbumPanel.h"
#include "game/social/photos/StickerCell.h"
#include "game/social/photos/TexturePainter.h"
#include "tests/game/social/PhotoFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

// Plays the photo editor through simulated fingers, mouse and direct calls, and checks which
// stickers it holds, announces and stores. The constructor stores one plain photo, listens for the
// edited event and opens the editor; a test then adds stickers through a shelf and its first cell,
// moves them, and mostly ends with OnDone. What the event brings lands in `edited`, while finished
// photos are counted or read through PhotoUtils. A derived fixture adds a hidden display, so that
// the painted pixels can be compared too.
class StickersTest : public PhotoFixture {
protected:
    explicit StickersTest(std::optional<Display::Options> display = {}) : PhotoFixture(display) {
        // The photo has to be stored before Open, which asks for the one at index 0. Its size and
        // colour return below as 1920, 960, 720 and `sky`, so they change together.
        PhotoUtils::AddPhoto(Plain(1920, 1440, {90, 160, 220}));
        photoEvents->onPhotoEdited.Add([this](const std::vector<StickerType>& types) { edited = types; });
        Open();
    }

    static EditPhotoPanel& Editor() { return PanelOf<EditPhotoPanel>(); }
    void Open() {
        Editor().Configure(PhotoUtils::StoredPath(0, PhotoUtils::PhotoType::Photo));
        Wait(1);
    }
    void OpenShelf(StickerType type) {
        // The value of the type serves as the index of the tab, so the tabs must stand in the
        // order of the enum.
        Editor().TabSelected(
            *Part("EditPhotoPanel", "Tabs").Children()[static_cast<size_t>(type)]->Get<StoreTabButton>());
        Frame(10);
    }
    // Puts the first sticker of a shelf onto the photo.
    StickerDraggableItem& Add(StickerType type) {
        OpenShelf(type);
        Part("EditPhotoPanel", "Cells").Children()[0]->Get<StickerCell>()->OnCreateSticker();
        Frame(8);
        // Relies on new stickers being appended to the list; the reference is to the item itself,
        // so a test can move it and see the editor's own state change.
        return *Editor().UsedStickers().back();
    }

    static Vector2 MiddleOf(const SceneObject& object) { return Vector2(object.Get<Box>()->Middle()); }
    void DragTo(const StickerDraggableItem& sticker, Vector2 to) { Drag(MiddleOf(sticker.Object()), to); }
    void Drag(Vector2 from, Vector2 to) {
        engine.input.Press(1, from);
        Frame();
        // Halfway, then the goal twice: from x = 100 to 300 the finger is at 200, 300 and 300. The
        // repeated step lets it rest at the goal for two more frames before it is lifted.
        for (const float part : {0.5f, 1.f, 1.f}) {
            engine.input.Move(1, glm::mix(from, to, part));
            Frame(2);
        }
        engine.input.Lift(1, to);
        Frame();
    }
    // Two fingers around a point move from one distance to another, and turn clockwise.
    void Pinch(Vector2 middle, float from, float to, float degrees = 0) {
        constexpr int steps = 20;
        for (int i = 0; i <= steps; ++i) {
            // The cast keeps the division from being one of integers, which would give 0 until the
            // last step. The angle is negative because y points up here, where positive angles run
            // against the clock.
            const float part = static_cast<float>(i) / steps, angle = -glm::radians(degrees) * part;
            // Each finger is half the distance from the middle. Going from 80 to 400, the tenth of
            // the twenty steps has a distance of 240 and thus an arm of 120.
            const Vector2 arm = glm::mix(from, to, part) / 2 * Vector2(std::cos(angle), std::sin(angle));
            // Step 0 presses both fingers before a frame passes, so they arrive together; the
            // steps after it only move them.
            for (const auto& [finger, place] : {std::pair(1, middle - arm), std::pair(2, middle + arm)})
                i ? engine.input.Move(finger, place) : engine.input.Press(finger, place);
            Frame();
        }
        // The same place as in the last step, so lifting the fingers adds no movement of its own.
        const float end = -glm::radians(degrees);
        const Vector2 arm = to / 2 * Vector2(std::cos(end), std::sin(end));
        engine.input.Lift(1, middle - arm);
        engine.input.Lift(2, middle + arm);
        Frame(2);
    }
    static float SizeOf(const StickerDraggableItem& sticker) { return sticker.Object().LocalScale().x; }

    // Unset until the event comes, which differs from an empty list: a photo may be finished
    // without stickers.
    std::optional<std::vector<StickerType>> edited;
};

TEST_F(StickersTest, EachTapAddsOneLikeTheLast) {
    StickerDraggableItem& first = Add(StickerType::Face);
    const int number = std::stoi(first.Object().name);
    // An unusual size, so that the later stickers show whether they took it over or began at 1.
    first.Object().SetLocalScale(Vector3(1.5f, 1.5f, 1));
    auto& cell = *Part("EditPhotoPanel", "Cells").Children()[0]->Get<StickerCell>();
    cell.OnCreateSticker();
    cell.OnCreateSticker();
    const auto stickers = Editor().UsedStickers();
    ASSERT_EQ(stickers.size(), 3u);
    EXPECT_EQ(stickers[2]->Object().name, std::to_string(number + 2));
    EXPECT_EQ(SizeOf(*stickers[2]), 1.5f);
    for (const StickerDraggableItem* sticker : stickers) {
        // Both coordinates are 250 away from the middle, which leaves four places, such as (250,
        // -250). Three stickers must have three different ones, so each position is counted once,
        // by its own sticker.
        EXPECT_EQ(glm::abs(sticker->OwnBox().Position()), Vector2(250));
        EXPECT_EQ(std::ranges::count(stickers, sticker->OwnBox().Position(),
                                     [](const auto* other) { return other->OwnBox().Position(); }),
                  1)
            << "none hides another";
    }

    // Three stickers are there, so the undos leave 2, 1 and 0. The button is checked before each
    // undo, as it has to stay while anything is left to take back.
    for (int left = 2; left >= 0; --left) {
        EXPECT_TRUE(Part("EditPhotoPanel", "UndoButton").ActiveSelf());
        Editor().UndoManager().Undo();
        EXPECT_EQ(Editor().UsedStickers().size(), static_cast<size_t>(left));
    }
    EXPECT_FALSE(Part("EditPhotoPanel", "UndoButton").ActiveSelf());
    // One undo more than there were additions: with an empty past it has to do nothing.
    Editor().UndoManager().Undo();

    // The next photo begins without a past.
    Add(StickerType::Food);
    // Hidden without OnDone, so the sticker just added must be neither stored nor kept for the
    // next opening.
    Editor().Hide();
    Wait(0.5);
    Open();
    EXPECT_TRUE(Editor().UsedStickers().empty());
    EXPECT_FALSE(Part("EditPhotoPanel", "UndoButton").ActiveSelf());
    EXPECT_EQ(PhotoUtils::GetPhotos().size(), 1u) << "nothing was stored";
}

TEST_F(StickersTest, OneCanBeDraggedFromItsShelf) {
    OpenShelf(StickerType::Headware);
    const SceneObject& cell = *Part("EditPhotoPanel", "Cells").Children()[1];
    // About 76 away from the middle, far beyond the tolerance of 2 below, so a sticker that merely
    // appeared in the middle would fail.
    const Vector2 place = MiddleOf(Part("EditPhotoPanel", "Photo")) + Vector2(70, 30);
    Drag(MiddleOf(cell), place);
    Wait(0.3);
    ASSERT_EQ(Editor().UsedStickers().size(), 1u);
    const StickerDraggableItem& hat = *Editor().UsedStickers().front();
    EXPECT_EQ(hat.Sticker(), &cell.Get<StickerCell>()->Sticker());
    EXPECT_LT(glm::distance(MiddleOf(hat.Object()), place), 2);

    // It goes back where it lies beside the photo, and one that never left its cell was tapped.
    Drag(MiddleOf(cell), MiddleOf(Part("EditPhotoPanel", "DoneButton")));
    Wait(0.3);
    EXPECT_EQ(Editor().UsedStickers().size(), 1u);
    EXPECT_FALSE(Part("EditPhotoPanel", "Bin").ActiveSelf());
    // Fifteen to the right is still within the cell, so this counts as a tap and adds a second
    // sticker.
    Drag(MiddleOf(cell), MiddleOf(cell) + Vector2(15, 0));
    EXPECT_EQ(Editor().UsedStickers().size(), 2u);
}

TEST_F(StickersTest, OnlyWhatStaysOnThePhotoCounts) {
    Add(StickerType::Food);
    Add(StickerType::Food).OwnBox().SetPosition({0, 400});
    Add(StickerType::Face).OwnBox().SetPosition({-600, 0});
    StickerDraggableItem& word = Add(StickerType::Text);
    // Away from the other three, so that the press of the drag meets this one and none of them.
    word.OwnBox().SetPosition({600, -400});
    Frame();
    EXPECT_FALSE(Part("EditPhotoPanel", "Bin").ActiveSelf());
    // Beyond the photo it comes back to the edge; in the bin it goes.
    DragTo(word, MiddleOf(Part("EditPhotoPanel", "CloseButton")));
    // Positions count in pixels of the photo from its middle, so the right edge is at 960; the
    // sticker is held at about 922, a little inside it.
    EXPECT_NEAR(word.OwnBox().Position().x, 922, 1);
    DragTo(word, MiddleOf(Part("EditPhotoPanel", "Bin")));
    Wait(0.3);
    EXPECT_FALSE(Part("EditPhotoPanel", "Bin").ActiveSelf());
    EXPECT_EQ(Editor().UsedStickers().size(), 3u);

    Editor().OnDone();
    // Two pieces of food and a face are left: a type is announced once however often it occurs,
    // and the word in the bin is left out.
    EXPECT_THAT(edited.value(), ElementsAre(StickerType::Food, StickerType::Face));
    Frame(2);
    Editor().OnDone();  // tapped twice, while they are pressed flat
    EXPECT_EQ(PhotoUtils::GetPhotos().size(), 2u);
    Wait(0.5);
    EXPECT_FALSE(Editor().Object().ActiveSelf());
}

TEST_F(StickersTest, AWordAtTheEdgeStaysWhenAnotherGoes) {
    StickerDraggableItem &word = Add(StickerType::Text), &hat = Add(StickerType::Headware);
    // Just inside the limit of 922 that a sticker is brought back to; grown and turned, it reaches
    // out further still. Throwing the hat away mustn't take the word along.
    word.OwnBox().SetPosition({921, -600});
    word.Object().SetLocalScale(Vector3(2, 2, 1));
    word.Object().SetLocalRotation(FromEuler({0, 0, 45}));
    Frame();
    DragTo(hat, MiddleOf(Part("EditPhotoPanel", "Photo")));  // the bin takes its place
    EXPECT_EQ(Editor().UsedStickers().size(), 2u);
    DragTo(hat, MiddleOf(Part("EditPhotoPanel", "Bin")));
    Wait(0.3);
    EXPECT_THAT(Editor().UsedStickers(), ElementsAre(&word));
}

TEST_F(StickersTest, APhotoIsDoneOnceWhateverComesOverIt) {
    Add(StickerType::Food);
    // This listener opens the album in the middle of the editor's own ending. The editor must
    // still close, and mustn't come back once the album is hidden.
    photoEvents->onPhotoEdited.Add([](const std::vector<StickerType>&) { PanelOf<PhotoAlbumPanel>().Show(); });
    Editor().OnDone();
    Wait(1);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<PhotoAlbumPanel>());
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<EditPhotoPanel>());
    PanelOf<PhotoAlbumPanel>().Hide();
    Wait(1);
    EXPECT_FALSE(Editor().Object().ActiveSelf());

    // Two fingers, and nothing to press flat.
    Open();
    Editor().OnDone();
    Editor().OnDone();
    // The first photo, the one finished above and one from here: two calls without a frame between
    // them store a single photo.
    EXPECT_EQ(PhotoUtils::GetPhotos().size(), 3u);
}

TEST_F(StickersTest, TwoFingersGrowAndTurnTheStickerBetweenThem) {
    engine.screen.density = 160;
    // The second one is added later and so lies on top. Both are put in the same place, so the
    // fingers are over both and the editor has to choose.
    StickerDraggableItem &below = Add(StickerType::Other), &above = Add(StickerType::Emojis);
    for (StickerDraggableItem* sticker : {&below, &above}) sticker->OwnBox().SetPosition({0, 0});
    Frame();
    const Vector2 middle = MiddleOf(above.Object());
    Pinch(middle + Vector2(0, 200), 80, 300);
    EXPECT_EQ(SizeOf(above), 1) << "it began beside the sticker";
    Pinch(middle, 80, 150);
    EXPECT_GT(SizeOf(above), 1.1f);
    // Five times the distance would grow it far beyond 2, where growth ends. The next pinch
    // shrinks to a tenth, which from 2 would be 0.2, but it stops at 0.5.
    Pinch(middle, 80, 400);
    EXPECT_EQ(SizeOf(above), 2);
    Pinch(middle, 400, 40);
    EXPECT_EQ(SizeOf(above), 0.5f);
    EXPECT_EQ(SizeOf(below), 1) << "only the topmost one";
    EXPECT_EQ(above.Object().LocalRotation(), Quaternion(1, 0, 0, 0));

    Pinch(middle, 120, 120, 90);
    // Accepts -90 to -78, so up to twelve degrees of the turn may be lost on the way.
    EXPECT_NEAR(ToEuler(above.Object().LocalRotation()).z, -84, 6);

    engine.input.Move(Input::mouse, middle);
    engine.input.TurnWheel({0, 1});
    Frame(2);
    // One notch adds 0.125: from 0.5 to 0.625 here, and from 1 to 1.125 below. A factor of 1.25
    // would fit the first but not the second.
    EXPECT_NEAR(SizeOf(above), 0.625f, 1e-4);
    // The next notch may come at once, over another one.
    below.OwnBox().SetPosition({400, 0});
    Frame();
    engine.input.Move(Input::mouse, MiddleOf(below.Object()));
    engine.input.TurnWheel({0, 1});
    Frame(2);
    EXPECT_NEAR(SizeOf(above), 0.625f, 1e-4);
    EXPECT_NEAR(SizeOf(below), 1.125f, 1e-4);
}

// With a display, so that there is something to see.
class PaintedStickersTest : public StickersTest {
protected:
    PaintedStickersTest() : StickersTest(Display::Options{.width = 1280, .height = 720, .hidden = true}) {}

    // The upright rectangle of what isn't in the background's colour.
    static Rect Found(const Bitmap& in, const std::array<uint8_t, 3>& background) {
        // Begins inside out, with the left edge at the width and the right one at 0. If no pixel
        // differs it stays so, and an empty rectangle is returned.
        int left = in.width, top = in.height, right = 0, bottom = 0;
        for (int y = 0; y < in.height; ++y)
            for (int x = 0; x < in.width; ++x) {
                const uint8_t* pixel = in.At(x, y);
                int away = 0;
                for (size_t part = 0; part < 3; ++part) away = std::max(away, std::abs(pixel[part] - background[part]));
                // A difference of one in a channel passes as rounding: {91, 160, 220} still counts
                // as {90, 160, 220}.
                if (away <= 1) continue;
                // The right and lower edges lie one past the last pixel: columns 40 to 79 give 40
                // and 80, a width of 40.
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
        if (left >= right) return {};
        return {static_cast<float>(left), static_cast<float>(top), static_cast<float>(right - left),
                static_cast<float>(bottom - top)};
    }
    Bitmap Edited() {
        Editor().OnDone();
        return *ReadPng(PhotoUtils::GetPhotos().back());
    }
    static constexpr std::array<uint8_t, 3> sky{90, 160, 220};
};

TEST_F(PaintedStickersTest, ThePainterKeepsShapesAndTurnsWithTheClock) {
    TexturePainter painter({300, 200}, {0, 0, 0});
    const Picture strip{std::make_shared<Texture>(Plain(100, 50, {255, 255, 255}))};
    // 40 is the width, and the 2:1 shape makes the height 20. The middle is 150 above the lower
    // edge of 200, so from the top it spans 40 to 60, and from the left 40 to 80.
    painter.PaintTexture(strip, {60, 150}, Color(), 40, 0);
    EXPECT_EQ(Found(*painter.BakeToTexture2D()->Pixels(), {}), (Rect{40, 40, 40, 20})) << "from the lower left corner";
    painter.ClearTexture({0, 0, 0});
    painter.PaintTexture(strip, {150, 100}, Color(), 40, 90);
    EXPECT_EQ(Found(*painter.BakeToTexture2D()->Pixels(), {}), (Rect{140, 80, 20, 40}));
    EXPECT_EQ(painter.BakeToTexture2D()->Name(), "TexturePainter_Texture_Tex2D");

    // Half of it white and half red, two by one: white, red, white, red.
    Bitmap half = Plain(2, 1, {255, 255, 255});
    half.At(1, 0)[1] = half.At(1, 0)[2] = 0;
    painter.FillTiling({std::make_shared<Texture>(half)}, {2, 1}, Color(), 0);
    const Bitmap tiled = *painter.BakeToTexture2D()->Pixels();
    // Each tile is 150 wide and each half 75, so the colours change at 75, 150 and 225. Green
    // tells them apart: 255 in white, 0 in red.
    for (const auto& [x, green] : {std::pair(10, 255), std::pair(140, 0), std::pair(160, 255), std::pair(290, 0)})
        EXPECT_NEAR(tiled.At(x, 100)[1], green, 1) << x;

    painter.Destroy();
    painter.ClearTexture({1, 1, 1});
    EXPECT_THROW(TexturePainter({0, 10}, Color()), std::invalid_argument);
}

TEST_F(PaintedStickersTest, WithoutStickersTheNewPhotoIsTheOldOne) {
    // Has to come first: Edited finishes the photo, and only that fills the list read in the next
    // line.
    EXPECT_TRUE(Found(Edited(), sky).Empty());
    EXPECT_TRUE(edited->empty());
}

TEST_F(PaintedStickersTest, StickersStandOnTheFileAsOnTheScreen) {
    // A fish looks to the right; turned by thirty degrees it looks down.
    StickerDraggableItem& fish = Add(StickerType::Food);
    fish.OwnBox().SetPosition({300, 200});
    Frame(10);
    Pinch(MiddleOf(fish.Object()), 150, 150, 40);
    const float turned = -ToEuler(fish.Object().LocalRotation()).z;
    ASSERT_GT(turned, 20);
    const Box& photo = *fish.Object().Parent()->Get<Box>();
    const Vector2 place = fish.OwnBox().Position();
    // Taken before Edited, since finishing presses the stickers flat and closes the editor.
    const Bitmap screen = engine.TakePicture();
    const Bitmap file = Edited();
    const auto corners = photo.Corners();
    // Screen pixels for each pixel of the file: a photo shown 960 wide would give 0.5.
    const float scale = (corners[2].x - corners[0].x) / 1920;
    // Pixel for pixel the same, but for the finer ones of the file.
    int different = 0;
    for (int y = -140; y < 140; y += 7)
        for (int x = -140; x < 140; x += 7) {
            // The file counts y from the top and the sticker's position counts it upwards, hence
            // the minus. At (300, 200) the middle of the fish is at (1260, 520) in the file.
            const Vector2 inFile(960 + place.x + x, 720 - place.y + y);
            const Vector2 onScreen(corners[1].x + inFile.x * scale,
                                   static_cast<float>(screen.height) - corners[1].y + inFile.y * scale);
            const uint8_t *one = file.At(int(inFile.x), int(inFile.y)),
                          *other = screen.At(int(onScreen.x), int(onScreen.y));
            // Adds one for each sample whose red and green together differ by more than 90. The
            // grid has 40 by 40 samples, of which fewer than 100 may differ, as edges fall
            // differently at two sizes.
            different += std::abs(one[0] - other[0]) + std::abs(one[1] - other[1]) > 90;
        }
    EXPECT_LT(different, 100) << "of 1600";
}

}  // namespace game
