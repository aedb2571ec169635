// Shows the common widgets in their states on one screen. Its pictures are left in the folder for temporary files, to
// be looked at; the test compares telling pixels.

#include "engine/interface/Image.h"
#include "engine/interface/InputField.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Png.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace engine {

// Runs the interface with a hidden display, so that real pixels can be read without a window in
// sight.
class WidgetsOnScreen : public InterfaceFixture {
protected:
    // Static, because it is called for the base class's argument, before the fixture itself
    // exists.
    static Engine::Options Seen() {
        Engine::Options options;
        options.display = Display::Options{.hidden = true};
        return options;
    }
    WidgetsOnScreen() : InterfaceFixture(Seen()) {}

    // What is seen after the next frame.
    Bitmap See(const std::string& name) {
        Frame();
        // Draws again for as long as Draw returns true, so that the pixels are read from the
        // finished picture.
        while (engine.interface.Draw(engine.display->Screen())) {
        }
        Bitmap seen = engine.display->ReadPixels();
        WritePng(seen, std::filesystem::path(testing::TempDir()) / (name + ".png"));
        return seen;
    }
    // Compares red, green and blue, but not the alpha. A part may be off by 4 of 255: for
    // "#187A4D", red is 24, and 20 to 28 will do. The wanted text must be one that Color::FromHex
    // can read, as the result is used unchecked.
    static void ExpectPixel(const Bitmap& seen, int x, int y, const char* wanted, const char* what) {
        const uint8_t* found = seen.At(x, y);
        const Color color = *Color::FromHex(wanted);
        for (const auto& [part, meant] : {std::pair(found[0], color.r), {found[1], color.g}, {found[2], color.b}})
            EXPECT_NEAR(part, meant * 255, 4) << what << " at " << x << ", " << y;
    }
};

TEST_F(WidgetsOnScreen, LookAsDesigned) {
    // The sheet has to be in the content folder before Make asks for it by name. By default, copy
    // throws if the file is already there.
    std::filesystem::copy(SOURCE_FOLDER "/tests/engine/interface/WidgetSheet.json", content.Path() / "Sheet.json");
    Templates::Make("Sheet");
    // Without this, no field would show the caret and the border that the last two pixels look
    // for.
    Object("Typing").Get<InputField>()->Listen();
    const Bitmap seen = See("Widgets");
    // Places are pixels of the whole screen, so whoever moves a widget in the sheet must move its
    // pixels here. Some come in pairs that fix where something ends: the bar is filled at x 360
    // and no longer at 560, which a single pixel couldn't tell.
    const struct {
        int x, y;
        const char *color, *what;
    } pixels[] = {
        {3, 3, "#E6DBEA", "the ground"},
        {96, 98, "#187A4D", "a button's lip"},
        {252, 30, "#FFFBF6", "a pressed button is lower"},
        {490, 60, "#BCE0CD", "the ring of a pulsing button"},
        {410, 340, "#A793B9", "in a locked cell any picture is a silhouette"},
        {377, 394, "#FFFFFF", "but not the lock on its tag"},
        {1190, 14, "#FFFFFF", "a count lies over its button"},
        {935, 452, "#FFFBF6", "a list cuts off what it has no room for"},
        {1176, 385, "#A697B2", "and shows a thumb where it stands"},
        {1176, 440, "#E5D8E6", "on the rest of its bar"},
        {360, 640, "#56BF83", "a bar is filled"},
        {560, 632, "#D3C5DC", "up to its value"},
        {1100, 530, "#4FAAE3", "the caret of the field that listens"},
        {1200, 495, "#4FAAE3", "whose border shows it, too"},
    };
    for (const auto& [x, y, color, what] : pixels) ExpectPixel(seen, x, y, color, what);
}

TEST_F(WidgetsOnScreen, APhotoOnALockedTileIsASilhouetteToo) {
    Show(R"("Tile": {"Skin": {"look": "Cell", "colors": "locked"}, "children": {"Photo": {"Image": {}}}})");
    Bitmap photo(2, 1);
    // Makes the left pixel opaque white. The right one is left as the bitmap was made.
    std::fill_n(photo.At(0, 0), 4, 255);
    Object("Photo").Get<Image>()->Show(std::make_shared<Sprite>("photo", photo));
    const Bitmap seen = See("Silhouette");
    // The white of the photo is lost and its alpha alone gives the shape: this is the same color
    // that the locked cell on the sheet shows.
    ExpectPixel(seen, 320, 360, "#A793B9", "a white pixel");
    ExpectPixel(seen, 960, 360, "#E9E1EC", "a transparent one");
}

}  // namespace engine
