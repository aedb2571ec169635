// Paints the common widgets in their states on one sheet. The sheet is left in the folder for temporary files, to be
// looked at; the test compares telling pixels with the design.

#include <gtest/gtest.h>

#include "engine/paint/Png.h"
#include "tests/engine/paint/Sheet.h"

namespace engine {
namespace {

void AddButtons(Sheet& sheet, const Theme& theme) {
    // One row for each button: its place, its state and palette, the text on it and the caption
    // below it.
    const struct {
        Rect place;
        std::string state, colors, text, caption;
    } buttons[] = {
        {{30, 28, 132, 74}, "", "go", "Play", "Normal"},
        {{186, 28, 132, 74}, "pressed", "go", "Play", "Pressed"},
        {{342, 28, 132, 74}, "disabled", "go", "Play", "Disabled"},
        {{496, 26, 137, 77}, "", "go", "Play", "Pulsing"},
        {{26, 138, 140, 74}, "", "coins", "<sprite name=\"Coin\"> 450", "Coins"},
        {{182, 138, 140, 74}, "", "gems", "<sprite name=\"Gem\"> 5", "Gems"},
        {{338, 138, 140, 74}, "", "quiet", "Later", "Quiet"},
        {{494, 138, 140, 74}, "", "remove", "Leave", "Removing"},
        {{1090, 606, 158, 84}, "disabled", "go", "<sprite name=\"Lock\"> 14", ""},
    };
    // Drawn before the buttons, so the ring of the fourth one lies beneath it and shows only
    // around its edge.
    sheet.Skin(buttons[3].place, "PulseRing");
    for (const auto& [place, state, colors, text, caption] : buttons) {
        sheet.Skin(place, "Button", state, colors);
        // A state can lower the face and change its colours; the text has to follow both, or it
        // would stay behind when the button is pressed.
        const DrawingState change = theme.Skin("Button").InState(state);
        const Vector2 middle = place.Center();
        // The text stands three pixels above the middle, since the button's lip takes up the lower
        // edge. The first button's middle is at 96, 65, so its text is at 96, 62.
        sheet.Text(middle + Vector2(0, change.sink - 3), text, "Button", colors + " " + change.colors);
        // For the first button, which ends at 102, the caption's middle is at 120.
        sheet.Caption({middle.x, place.Bottom() + 18}, caption);
    }
}

void AddHud(Sheet& sheet) {
    // The picture is half as wide as its button and sits a little above the middle. The 88 pixels
    // wide button at 682, 28 gets one of 44 pixels around 726, 68.5.
    const auto addButton = [&](const Rect& place, const char* picture, const char* colors, const char* skin) {
        sheet.Skin(place, skin, "", colors);
        sheet.Picture(place.Center() - Vector2(0, 3.5), place.width / 2, picture, colors);
    };
    addButton({682, 28, 88, 88}, "Close", "remove", "RoundButton");
    addButton({792, 40, 66, 66}, "Add", "go", "RoundButton");
    addButton({880, 36, 72, 72}, "Info", "quiet", "RoundButton");
    addButton({974, 28, 84, 84}, "Right", "sky", "Tool");
    sheet.Skin({1082, 24, 116, 116}, "Tile", "", "leaf");
    sheet.Picture({1140, 70}, 76, "Map");
    sheet.Text({1140, 114}, "Map", "Tile", "leaf");
    // The coin and the button come after the purse because both overlap it: the purse ends at 908,
    // the button goes from 860 to 920.
    sheet.Skin({688, 168, 220, 52}, "Purse");
    sheet.Picture({712, 193}, 58, "Coin");
    sheet.Text({804, 193}, "12,480", "Purse");
    addButton({860, 163, 60, 60}, "Add", "go", "RoundButton");
    // The first mark sits on the upper right corner of the tile, which therefore has to be drawn
    // already. A dot without a text is a mark of its own.
    const struct {
        Rect place;
        std::string skin, colors, text;
    } marks[] = {{{1168, 16, 38, 38}, "Dot", "new", "3"},    {{958, 164, 30, 30}, "Dot", "new", ""},
                 {{1002, 159, 40, 40}, "Dot", "new", "3"},   {{1056, 159, 50, 40}, "Dot", "new", "12"},
                 {{1118, 170, 72, 36}, "Tag", "new", "New"}, {{1198, 170, 62, 34}, "Tag", "bonus", "+5%"}};
    for (const auto& [place, skin, colors, text] : marks) {
        sheet.Skin(place, skin, "", colors);
        sheet.Text(place.Center(), text, "Tag", colors);
    }
    // Placed by hand, as the widgets above them differ in height and some share a caption.
    const std::pair<Vector2, const char*> captions[] = {
        {{726, 132}, "Close"},           {{825, 132}, "Add"},          {{916, 132}, "Info"},
        {{1016, 132}, "Page"},           {{1140, 154}, "Screen tile"}, {{797, 231}, "Purse"},
        {{1027, 218}, "Dot and counts"}, {{1188, 224}, "Tags"}};
    for (const auto& [middle, text] : captions) sheet.Caption(middle, text);
}

// Their pictures are drawn ones: nobody takes photos of models here.
void AddCells(Sheet& sheet) {
    // The cells differ only in these values; they stand 154 pixels apart.
    const struct {
        float x;
        const char *state, *tint, *picture, *tag, *text, *caption;
    } cells[] = {{34, "", "peachTile", "CatHead", "price", "<sprite name=\"Coin\"> 120", "Normal"},
                 {188, "selected", "skyTile", "Gem", "price", "<sprite name=\"Coin\"> 450", "Selected"},
                 {342, "locked", "locked", "CatHead", "level", "<sprite name=\"Lock\"> Lv 16", "Locked"},
                 {496, "", "lilacTile", "Paw", "soldOut", "Sold out", "Sold out"}};
    for (const auto& [x, state, tint, picture, tag, text, caption] : cells) {
        // Two palettes are joined: one for the cell and the item's tint, which is also used for
        // the picture.
        sheet.Skin({x, 276, 136, 142}, "Cell", state, std::string("apricot ") + tint);
        sheet.Picture({x + 68, 325}, 78, picture, tint);
        // The tag leaves 12 pixels on either side of the cell's 136, and its middle, 390, is where
        // the text goes.
        sheet.Skin({x + 12, 372, 112, 36}, "Tag", "", tag);
        sheet.Text({x + 68, 390}, text, "Cell", tag);
        sheet.Caption({x + 68, 440}, caption);
    }
}

void AddTabs(Sheet& sheet) {
    // A narrower well on top of the panel, for the side tabs. It ends at 806, where the tabs end
    // as well.
    sheet.Skin({664, 256, 142, 206}, "Well", "", "apricot well:base");
    sheet.Skin({682, 264, 124, 92}, "SideTab", "selected");
    // The selected tab shows its picture larger and a little further right than the other one.
    sheet.Picture({747, 309}, 68, "Shop");
    sheet.Skin({682, 362, 124, 92}, "SideTab");
    sheet.Picture({743, 408}, 58, "Inventory");
    // Drawn last here, so the dot lies over the corner of the tab.
    sheet.Skin({775, 359, 30, 30}, "Dot");
    float x = 830;
    for (const char* picture : {"CatItems", "Electrical", "Greenery"}) {
        // Only the first tab is selected. The comparison is exact, as whole numbers of this size
        // have no rounding as floats.
        sheet.Skin({x, 280, 80, 78}, "TopTab", x == 830 ? "selected" : "");
        sheet.Picture({x + 40, 318}, 50, std::string("InventorySubCategoryIcons/Icon_") + picture);
        x += 90;
    }
    sheet.Caption({870, 374}, "Selected");
    sheet.Caption({960, 374}, "Normal");
    sheet.Caption({957, 416}, "Side tabs and top tabs");
    sheet.Skin({1170, 276, 12, 150}, "ScrollBar");
    // The thumb has the track's place and width and covers 68 of its 150 pixels.
    sheet.Skin({1170, 291, 12, 68}, "ScrollThumb");
    sheet.Caption({1176, 444}, "Scroll bar");
}

void AddBars(Sheet& sheet) {
    sheet.Skin({34, 494, 112, 60}, "Toggle", "on");
    // On, the knob ends 4 pixels before the right edge of the switch; off, it begins 4 pixels
    // after the left one.
    sheet.Skin({90, 496, 52, 56}, "Knob");
    sheet.Picture({116, 522}, 30, "Tick", "leaf sign:deep");
    sheet.Caption({90, 572}, "On");
    sheet.Skin({164, 494, 112, 60}, "Toggle", "off");
    sheet.Skin({168, 496, 52, 56}, "Knob", "", "deep:inkFaint");
    sheet.Picture({194, 522}, 28, "Close", "sign:inkFaint");
    sheet.Caption({220, 572}, "Off");
    sheet.Skin({320, 510, 300, 28}, "Bar");
    // Three pixels inside the bar on all sides. The fill ends at 509, hidden beneath the knob,
    // whose middle is at 506.
    sheet.Skin({323, 513, 186, 22}, "SliderFill");
    sheet.Skin({476, 492, 60, 65}, "SliderKnob");
    sheet.Picture({506, 522}, 30, "Paw", "sky sign:base");
    sheet.Caption({470, 572}, "Slider");
    sheet.Skin({72, 612, 222, 38}, "Bar");
    // Inside its edges the bar is 216 wide, and 135 of that is about 62 of 100, as the text says.
    sheet.Skin({75, 615, 135, 32}, "BarFill", "", "rose");
    sheet.Text({189, 631}, "62 / 100", "Bar");
    // Covers the left end of the bar, so it must come after the bar and its fill.
    sheet.Picture({72, 631}, 80, "Star");
    sheet.Text({72, 631}, "7", "Level", "rose");
    sheet.Caption({164, 688}, "Level bar");
    sheet.Skin({340, 612, 280, 38}, "Bar");
    // 164 of the 274 pixels inside, which is 60 percent.
    sheet.Skin({343, 615, 164, 32}, "BarFill");
    sheet.Text({480, 631}, "60%", "Bar");
    sheet.Caption({480, 688}, "Progress");
}

void AddFields(Sheet& sheet) {
    sheet.Skin({684, 492, 270, 76}, "Field");
    sheet.Text({753, 530}, "Name", "Field", "text:inkFaint");
    sheet.Caption({819, 584}, "Empty");
    sheet.Skin({978, 492, 270, 76}, "Field", "typing");
    sheet.Text({1050, 530}, "Biscuit", "Field");
    // Stands by hand just behind the last letter of the name; it has to move if the text or its
    // style changes.
    sheet.Skin({1102, 514, 4, 34}, "Caret");
    sheet.Caption({1113, 584}, "Typing");
    sheet.Skin({684, 606, 270, 58}, "Tooltip");
    // Overlaps the tooltip's lower edge at 664 by 6 pixels, so that the two look like one shape.
    sheet.Picture({819, 674}, 32, "Pointer");
    sheet.Text({819, 635}, "Opens at level 16", "Tooltip");
    sheet.Caption({734, 692}, "Tooltip");
    // Belongs to the disabled button with the lock, which is drawn together with the other
    // buttons.
    sheet.Caption({1022, 638}, "Locked");
}

// A place on the finished sheet, the colour it should have and, for the message of a failure, what
// is seen there.
struct Pixel {
    int x, y;
    const char *color, *what;
};

// The places follow from the numbers in the functions above: 96 is the middle of the first button,
// which goes from 28 to 102, so 30 is its face, 98 its lip and 106 its shadow. Whoever moves a
// widget has to move its pixels too. For the pressed button, the panel's colour at 30 shows that
// the face has sunk.
const Pixel pixels[] = {
    {96, 30, "#5DD498", "a button's face, light at the top"},
    {96, 90, "#30B679", "and darker at the bottom"},
    {96, 98, "#187A4D", "its lip"},
    {96, 106, "#E9E3E3", "its shadow"},
    {252, 38, "#56C58D", "a pressed face is darker"},
    {252, 30, "#FFFBF6", "and lower"},
    {252, 104, "#FFFBF6", "and throws no shadow"},
    {408, 32, "#E9E2EB", "a disabled button"},
    {490, 60, "#BCE0CD", "the ring of a pulsing button"},
    {60, 170, "#FFD458", "a coin in a text"},
    {560, 205, "#B0304A", "the lip of a removing button"},
    {711, 193, "#C98A06", "the paw on a coin"},
    {973, 166, "#FFFFFF", "the rim of a dot"},
    {973, 178, "#E23F60", "the dot"},
    {50, 300, "#FFE9CC", "an item's tint"},
    {100, 420, "#EBE5E5", "the soft lip of a cell"},
    {250, 273, "#FF9F3F", "the rim of the selected cell"},
    {250, 268, "#FFFFFF", "the white around it"},
    {410, 340, "#A793B9", "the silhouette of a locked item"},
    {360, 390, "#7F6C90", "the tag of a locked item"},
    {700, 300, "#FFFBF6", "the selected side tab"},
    {870, 285, "#FFC070", "the selected top tab"},
    {940, 290, "#F4ECF3", "another top tab"},
    {116, 550, "#1F7D4B", "the lip of a switch's knob"},
    {340, 524, "#6BBCEC", "a slider"},
    {560, 614, "#BFB1C9", "the inner shadow of a bar"},
    {360, 640, "#56BF83", "a bar's fill"},
    {1200, 495, "#4FAAE3", "the border of a field in which the player types"},
    {819, 675, "#3E2C4F", "a tooltip's pointer"},
};

TEST(WidgetSheet, LooksAsDesigned) {
    const Theme theme(SOURCE_FOLDER "/content/theme");
    Sheet sheet(theme, {1280, 720}, *Color::FromHex("#E6DBEA"));
    // The panels come first, since everything else is drawn on top of them.
    for (const Rect& panel : {Rect{12, 12, 640, 232}, Rect{12, 256, 640, 206}, Rect{664, 256, 604, 206},
                              Rect{12, 474, 640, 234}, Rect{664, 474, 604, 234}})
        sheet.Skin(panel, "Well", "", "well:paper");
    sheet.Skin({664, 12, 604, 232}, "Well", "", "well:#C6DDD5");
    AddButtons(sheet, theme);
    AddHud(sheet);
    AddCells(sheet);
    AddTabs(sheet);
    AddBars(sheet);
    AddFields(sheet);
    const Bitmap bitmap = sheet.ToBitmap();
    // Written before the comparisons, so the sheet can be looked at when one of them fails.
    WritePng(bitmap, std::filesystem::path(testing::TempDir()) / "WidgetSheet.png");

    for (const auto& [x, y, text, what] : pixels) {
        const uint8_t* found = bitmap.At(x, y);
        const Color color = *Color::FromHex(text);
        // Compares red, green and blue but not alpha. Each may be 4 steps off: for #5DD498, red is
        // 93, so 89 to 97 passes.
        for (const auto& [part, wanted] : {std::pair(found[0], color.r), {found[1], color.g}, {found[2], color.b}})
            EXPECT_NEAR(part, wanted * 255, 4) << what << " at " << x << ", " << y;
    }
}

}  // namespace
}  // namespace engine
