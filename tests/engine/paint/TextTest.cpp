/*
 * Checks how texts with tags are read, laid out, cut, navigated with a caret and painted. Parsing
 * gives spans with a look, a layout places them with a style of the theme, and painting turns the
 * layout into a bitmap in which pixels of a colour are counted. Widths are measured from other
 * layouts where possible, so those tests don't depend on a font's exact numbers. Indexes into
 * texts are bytes of UTF-8, not letters.
 */
#include <gtest/gtest.h>

#include "engine/paint/RichText.h"
#include "engine/paint/TextLayout.h"

namespace engine {
namespace {

// Read once, at the first use, and then shared by the tests.
const Theme& TheTheme() {
    static const Theme theme(SOURCE_FOLDER "/content/theme");
    return theme;
}

TextLayout Layout(std::string_view text, const std::string& style, const TextRoom& room = {}) {
    return TextLayout(TheTheme(), TheTheme().Text(style), RichText::Parse(text), room);
}

// How many pixels have about this colour.
int Count(const Bitmap& bitmap, const std::string& hex) {
    const Color color = *Color::FromHex(hex);
    int count = 0;
    for (size_t i = 0; i < bitmap.pixels.size(); i += 4) {
        const uint8_t* pixel = &bitmap.pixels[i];
        // Soft edges are left out, as a pixel must be fully opaque and within 3 steps in each
        // part. For #C98A06, red is 201, so about 199 to 203 counts.
        count += pixel[3] == 255 && std::abs(pixel[0] - color.r * 255) < 3 && std::abs(pixel[1] - color.g * 255) < 3 &&
                 std::abs(pixel[2] - color.b * 255) < 3;
    }
    return count;
}

TEST(RichText, ReadsTagsAndShowsEverythingElse) {
    // Each pair holds a text and what is left to read of it. A picture goes together with a space
    // beside it, so "Skip", a gem and "5" keep one space and not two. A closing tag that closes
    // nothing stays as text, and broken bytes become a replacement sign.
    const std::pair<const char*, const char*> cases[] = {
        {"<sprite name=\"Coin\"> 1,250", "1,250"},
        {"<sprite name=\"Coin\">1,250", "1,250"},
        {"Skip <sprite name=\"Gem\"> 5", "Skip 5"},
        {"<size=+8><sprite name=\"Coin\"></size> 3", "3"},
        {"Rare cats <size=-10>(1/3)</size>", "Rare cats (1/3)"},
        {"<size=100><sprite name=\"Lock\">", ""},
        {"<color=#800000>2</color>/5", "2/5"},
        {"<color=white>2</color><br>5", "2\n5"},
        {"<font=\"TruenoBd SDF\" material=\"TruenoBd SDF Pink Gradient\"><color=\"white\"><b>Eggs</b></color></font>!",
         "Eggs!"},
        // Nothing of these is a tag.
        {"1 < 2 > 1 <3", "1 < 2 > 1 <3"},
        {"<i>a</i> <color=blueish>b <size=big>c <sprite name=\"\"> <b",
         "<i>a</i> <color=blueish>b <size=big>c <sprite name=\"\"> <b"},
        {"a</b> <<b>b</b>>", "a</b> <b>"},
        {"\xC3\x28 \xFF", "\uFFFD( \uFFFD"},
    };
    for (const auto& [text, readable] : cases) EXPECT_EQ(ReadableText(text), readable) << text;

    // Plain text keeps its tags as letters, but its broken bytes are mended just the same.
    EXPECT_EQ(RichText::Plain("<b>Tom\xFF").text, "<b>Tom\uFFFD");
    // What a player typed comes out letter by letter, even between real tags and with something
    // that looks like an escape in it.
    EXPECT_EQ(ReadableText("<b>For " + AsTyped("<b><lt>Tom</b>") + "</b>"), "For <b><lt>Tom</b>");
}

TEST(RichText, LeavesOutWhatIsNoLetterOfAName) {
    // The joiners within these are invisible, yet part of the writing: without them, the family
    // falls apart into three people and the Persian letters connect wrongly.
    const std::string family = "\U0001F468\u200D\U0001F469\u200D\U0001F467", persian = "می\u200Cخواهم";
    // Marks that turn the direction of writing, control characters and line breaks go; the
    // ordinary space between the names stays.
    EXPECT_EQ(AsTyped("\u202ETom\u2066 \u200FBo\a\r\n\u2028\xC2\x85" + family + persian), "Tom Bo" + family + persian);
    // With true, the line break is kept, though the carriage return before it goes. The tab goes
    // without leaving a space: "how" and "are" become one word.
    EXPECT_EQ(OnlyLetters("Dear Dive,\r\n\u202Ehow\tare you?", true), "Dear Dive,\nhoware you?");
}

// Tags may overlap. The size ends although the colour was opened after it, so "a" is large and
// red, "b" is only red and "c" is plain.
TEST(RichText, EndsTheTagThatIsNamed) {
    const RichText text = RichText::Parse("<size=40><color=red>a</size>b</color>c");
    ASSERT_EQ(text.spans.size(), 3u);
    EXPECT_EQ(text.spans[0].look.size, 40);
    EXPECT_FALSE(text.spans[1].look.size);
    EXPECT_EQ(text.spans[1].look.color, Color::FromHex("#FF0000"));
    EXPECT_EQ(text.spans[2].look, TextLook());
}

TEST(TextLayout, ShowsTheTagOfAnUnknownPicture) {
    const TextLayout layout = Layout("<sprite name=\"Dog\"> 3 <sprite name=\"Coin\"> 4", "Body");
    // The unknown picture stays as its written tag, while the known one becomes a single object
    // character that holds its place.
    EXPECT_EQ(layout.Text(), "<sprite name=\"Dog\"> 3 \uFFFC 4");
    EXPECT_GT(Count(layout.Paint(TheTheme().Colors(), 1).bitmap, "#C98A06"), 10);
}

TEST(TextLayout, FitsLabelsByShrinkingThenBreakingThenCutting) {
    // The width of the whole text in one line, by which the cases below are measured.
    const float width = Layout("Give Biscuit a treat", "Body").Size().x;
    const auto fit = [&](const std::string& style, float part) {
        return Layout("Give Biscuit a treat", style, {.width = width * part, .label = true});
    };
    // With all the width, nothing changes. At 0.9 the letters shrink to fit one line, at 0.6 they
    // take two lines, and at 0.2 even that isn't enough and the text is cut.
    EXPECT_EQ(fit("Body", 1).Size().x, width);
    EXPECT_NEAR(fit("Body", 0.9).Size().x, width * 0.9, 0.5);
    EXPECT_EQ(fit("Body", 0.9).LineCount(), 1u);
    EXPECT_EQ(fit("Body", 0.6).LineCount(), 2u);
    EXPECT_FALSE(fit("Body", 0.6).IsCut());
    EXPECT_TRUE(fit("Body", 0.2).IsCut());

    // This style stays in one line, so at half the width it is cut where the other style would
    // break.
    const TextLayout cell = fit("Cell", 0.5);
    EXPECT_EQ(cell.LineCount(), 1u);
    EXPECT_TRUE(cell.IsCut());
    EXPECT_LE(cell.Size().x, width * 0.5 + 0.5);
}

TEST(TextLayout, BreaksTextsAtTheWidth) {
    const TextLayout layout = Layout("Somebody left a whole basket of yarn in the hall.", "Dialogue", {.width = 400});
    EXPECT_EQ(layout.LineCount(), 3u);
    EXPECT_LE(layout.Size().x, 400);
    // Three lines of 47.25 pixels each, 141.75 together.
    EXPECT_NEAR(layout.Size().y, 3 * 35 * 1.35, 0.1);
    EXPECT_TRUE(Layout("Somebody left a whole basket of yarn", "Body", {.width = 200, .lines = 2}).IsCut());
}

TEST(TextLayout, LeavesNoWordAloneInTheLastLineUnlessItIsTyped) {
    const std::string text = "Place something that is made for cats.";
    const size_t last = text.rfind(' ');
    const auto leavesOneAlone = [&](const std::string& style) {
        // Two pixels more than all but the last word needs. Filling the lines one after the other
        // would therefore leave "cats." alone below.
        const float width = Layout(text.substr(0, last), style).Size().x + 2;
        const TextLayout layout = Layout(text, style, {.width = width});
        // Compares the line of the last letter of "for" with the line of the text's end. If the
        // former is higher, the last word stands alone.
        return layout.CaretAt(last - 1).y < layout.CaretAt(text.size()).y;
    };
    EXPECT_FALSE(leavesOneAlone("Question"));
    EXPECT_FALSE(leavesOneAlone("Wish"));
    EXPECT_TRUE(leavesOneAlone("LongField"));
    // Nor does it tear a long word for that.
    const float grandma = Layout("Grandma", "Wish").Size().x + 2;
    // The widest line must still be about as wide as "Grandma", which shows that the word was left
    // whole.
    EXPECT_GT(Layout("Grandma Olga", "Wish", {.width = grandma}).Size().x, grandma - 4);
    // One that says where it may be parted, is parted only there.
    const float terraces = Layout("Terrassen-", "Wish").Size().x + 10;
    const TextLayout garden = Layout("Terrassen\u00ADgarten", "Wish", {.width = terraces});
    // Index 8 is the last letter before the soft hyphen. It stands in the same line as the first,
    // so the word wasn't parted earlier.
    EXPECT_EQ(garden.CaretAt(8).y, garden.CaretAt(0).y);
}

TEST(TextLayout, FindsCaretAndIndex) {
    const TextLayout layout(TheTheme(), TheTheme().Text("Field"), RichText::Plain("Tom 👩‍👧 ä\n<b>"));
    const std::string& text = layout.Text();
    // Lies left of any caret, so the first one, at 0, passes the comparison too.
    float x = -1;
    for (size_t index = 0; index < text.find('\n'); index = layout.NextIndex(index)) {
        const Rect caret = layout.CaretAt(index);
        EXPECT_GT(caret.x, x);
        // Half a pixel right of the caret is still in the left half of the letter, which belongs
        // to this index.
        EXPECT_EQ(layout.IndexAt({caret.x + 0.5, caret.y + 5}), index);
        EXPECT_EQ(layout.PreviousIndex(layout.NextIndex(index)), index);
        x = caret.x;
    }
    // The text begins with three letters and a space, so index 4 is where the family starts. Its
    // several code points must be crossed in one step.
    EXPECT_EQ(layout.NextIndex(4), text.find(" ä")) << "a family is one step";
    EXPECT_GT(layout.CaretAt(text.size()).y, 0);
    EXPECT_EQ(layout.IndexAt({1000, 1000}), text.size());
    EXPECT_EQ(layout.NextIndex(text.size()), text.size());
    EXPECT_EQ(layout.PreviousIndex(0), 0u);
    // An index beyond the end is treated as the end.
    EXPECT_EQ(layout.CaretAt(1000), layout.CaretAt(text.size()));
}

// Names may run from right to left. The sentences around them don't.
TEST(TextLayout, NoNameTurnsItsSentenceRound) {
    for (const std::string name : {"מיצי", "مشمش"}) {
        const std::string text = name + " plays!";
        const TextLayout layout = Layout(text, "Body");
        // The sentence begins at the left edge, although the name's own first letter stands at the
        // name's right.
        EXPECT_EQ(layout.CaretAt(0).x, 0) << text;
        // Behind the name, the caret is as far right as the name is wide: the name fills the left
        // part and " plays!" follows.
        EXPECT_NEAR(layout.CaretAt(name.size()).x, Layout(name, "Body").Size().x, 1) << text;
        EXPECT_NEAR(layout.CaretAt(text.size()).x, layout.Size().x, 0.1) << text;
    }
}

TEST(TextLayout, TheCaretGoesThroughEveryWriting) {
    // Without a width, the text stays in one line, so carets can be compared by x alone.
    const auto type = [](const std::string& text, float width = std::numeric_limits<float>::infinity()) {
        return TextLayout(TheTheme(), TheTheme().Text("LongField"), RichText::Plain(text),
                          {.width = width, .typed = true});
    };
    for (const std::string text : {"Tom", "מיצי", "مشمش", "Tom מיצי", "מיצי Tom", "מיצי 12, Tom",
                                   "Tom 👩‍👧🇩🇪👍🏽 שָׁלוֹם", "מיצי 🇮🇱"}) {
        const TextLayout layout = type(text);
        size_t index = 0, count = 0, places = 0;
        for (size_t at = 0; at < text.size(); at = layout.NextIndex(at)) ++count;
        // Walks left until a step no longer changes the index, which is the left edge whatever the
        // direction of the writing.
        for (size_t left = 0; (left = layout.IndexToLeft(index)) != index;) index = left;
        EXPECT_EQ(layout.CaretAt(index).x, 0) << text;
        for (size_t right = 0; (right = layout.IndexToRight(index)) != index; index = right, ++places) {
            EXPECT_GT(layout.CaretAt(right).x, layout.CaretAt(index).x) << text << right;
            // Places are compared and not indexes, as two indexes may share one place where
            // directions meet.
            EXPECT_EQ(layout.CaretAt(layout.IndexAt({layout.CaretAt(right).x, 5})), layout.CaretAt(right)) << text;
        }
        // Walking by sight takes as many steps as walking through the text, so no letter is
        // skipped or visited twice.
        EXPECT_EQ(places, count) << text;
        EXPECT_NEAR(layout.CaretAt(index).x, layout.Size().x, 0.1) << text;
    }

    // In Hebrew, it stands to the left of what was typed last, also in a letter of several lines.
    const std::string name = "מיצי";
    const TextLayout letter = type("Tom\n" + name, 500);
    EXPECT_EQ(letter.CaretAt(letter.Text().size()).x, 0);
    // Index 4 follows "Tom" and the line break, so it is the start of the Hebrew line, whose caret
    // stands at the right end of the name.
    EXPECT_NEAR(letter.CaretAt(4).x, type(name).Size().x, 0.1);
    // Bytes 4 to 6 are the first Hebrew letter, as each takes two bytes. Its right edge is where
    // the caret stands before it, its left edge where it stands after it.
    const Rect first = letter.PlaceOf(4, 6);
    EXPECT_NEAR(first.Right(), letter.CaretAt(4).x, 0.1);
    EXPECT_NEAR(first.x, letter.CaretAt(6).x, 0.1);
}

TEST(TextLayout, PaintsLettersOutlinesAndPictures) {
    const ThemeColors go = TheTheme().Colors("go"), coins = TheTheme().Colors("coins");
    const Bitmap white = Layout("Play", "Button").Paint(go, 1).bitmap;
    // White letters within an outline in the palette's dark colour.
    EXPECT_GT(Count(white, "#FFFFFF"), 100);
    EXPECT_GT(Count(white, "#187A4D"), 100);

    // Dark letters have no outline; a tag can make them dark, and a material can colour white ones.
    EXPECT_EQ(Count(Layout("Play", "Button").Paint(coins, 1).bitmap, "#C98A06"), 0);
    EXPECT_EQ(Count(Layout("<color=#000000>Play", "Button").Paint(go, 1).bitmap, "#187A4D"), 0);
    // The material is named within the font tag. It colours the letters although the colour tag
    // after it says white.
    const char* material = "<font=\"a\" material=\"TruenoBd SDF Pink Gradient\"><color=white>Eggs";
    const Bitmap pink = Layout(material, "Body").Paint(go, 1).bitmap;
    EXPECT_GT(Count(pink, "#B93C66"), 100);
    EXPECT_EQ(Count(pink, "#FFFFFF"), 0) << "nobody could read them on paper";

    const Bitmap coin = Layout("<sprite name=\"Coin\">", "Button").Paint(go, 1).bitmap;
    EXPECT_GT(Count(coin, "#C98A06"), 20);
    // Signs take the colour of the letters.
    EXPECT_GT(Count(Layout("<sprite name=\"Lock\">", "Cell").Paint(go, 1).bitmap, "#FFFFFF"), 50);
}

TEST(TextLayout, IsSharpAtEveryScale) {
    const TextLayout layout = Layout("Daily Rewards", "Title");
    const ThemeColors palette = TheTheme().Colors("rose");
    const Painting one = layout.Paint(palette, 1), two = layout.Paint(palette, 2);
    // Sizes are whole pixels, so doubling may miss by a few.
    EXPECT_NEAR(two.bitmap.width, one.bitmap.width * 2, 3);
    EXPECT_NEAR(two.corner.x, one.corner.x * 2, 2);
    // Twice as large, the soft edges stay one pixel wide: more of the letters is plain white.
    EXPECT_GT(Count(two.bitmap, "#FFFFFF"), Count(one.bitmap, "#FFFFFF") * 4.5);
}

TEST(TextLayout, TakesAnyTextFromPlayers) {
    // Among these are nothing at all, a character cut off after three bytes, a zero byte in the
    // middle and 5000 letters without a place to break.
    const std::string odd[] = {"",
                               "\xF0\x9F\x98",
                               std::string("a\0b", 3),
                               std::string(5000, 'W'),
                               "שלום 你好 😀️\r\n\n",
                               "<sprite name=\"Coin\">"};
    for (const std::string& text : odd) {
        // Read as plain text, the last one is shown as a written tag and not as a picture.
        const TextLayout layout(TheTheme(), TheTheme().Text("Body"), RichText::Plain(text),
                                {.width = 300, .label = true});
        const Painting painting = layout.Paint(TheTheme().Colors(), 1.5);
        // The colour of the letters must show up exactly when there is text; even broken bytes
        // leave something to see.
        EXPECT_EQ(Count(painting.bitmap, "#3E2C4F") > 0, !text.empty()) << text.substr(0, 20);
        EXPECT_LE(layout.Size().x, 300.5);
    }
}

}  // namespace
}  // namespace engine
