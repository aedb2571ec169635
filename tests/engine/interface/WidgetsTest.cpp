// Widgets that answer fingers and keys.

#include <gmock/gmock.h>

#include "engine/Device.h"
#include "engine/interface/Image.h"
#include "engine/interface/InputField.h"
#include "engine/interface/Slider.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace engine {

using WidgetsTest = InterfaceFixture;

// Both widgets have a Slider component, but only the first has a knob. The second just shows a
// value and must ignore the finger.
TEST_F(WidgetsTest, ASliderFollowsTheFingerIfItHasAKnob) {
    Show(R"("Slider": {"use": "widgets/Slider", "Box": {"left": 100, "top": 100}, "Slider": {"from": 10, "to": 20}},
            "Bar": {"use": "widgets/Bar", "Box": {"left": 100, "top": 200}, "Slider": {"value": 0.5}})");
    Slider& slider = *Object("Slider").Get<Slider>();
    EXPECT_EQ(slider.Value(), 10);
    // The slider reaches from x 100 to 400, so 250 is its middle, and the middle of 10 to 20 is
    // 15.
    Press({250, 110});
    EXPECT_NEAR(slider.Value(), 15, 0.01f);
    // Far outside in both directions: the drag goes on, but the value stops at its upper end.
    MoveTo({900, 400});
    EXPECT_EQ(slider.Value(), 20);
    EXPECT_EQ(PlaceOf("Knob").Right(), 400);
    Lift({900, 400});
    Tap({350, 210});
    EXPECT_EQ(Object("Bar").Get<Slider>()->Value(), 0.5f);
    // The filled part lies 3 inside the bar. 137 is half of the 274 that a full one would take.
    EXPECT_EQ(PlaceOf("Bar/Fill"), (Rect{103, 203, 137, 32}));
    // A hundredth of 274 would be less than 3, so the width is held at the height of 32.
    Object("Bar").Get<Slider>()->SetValue(0.01f);
    Frame();
    EXPECT_EQ(PlaceOf("Bar/Fill").width, 32) << "the least that a round end takes";
}

TEST_F(WidgetsTest, FingersGoThroughTransparentPixels) {
    Show(R"("Below": {"Box": {"left": 0, "top": 0, "width": 100, "height": 100}, "TouchArea": {}},
            "Star": {"Box": {"left": 0, "top": 0, "width": 100, "height": 100},
                "Image": {"picture": "Star", "touchedAbove": 0.1}})");
    // Tests count y from the top, but At counts it from the bottom of a screen 720 high. The first
    // one found is the uppermost; something must lie at the point, or front() has nothing to
    // return.
    const auto top = [&](float x, float y) { return engine.interface.At({x, 720 - y}).front()->name; };
    EXPECT_EQ(top(50, 50), "Star");
    EXPECT_EQ(top(5, 5), "Below");
    // The left pixel stays transparent and the right one becomes opaque, as byte 3 is the alpha.
    // Twice as wide as high, the picture fills the box of 100 by 100 only from y 25 to 75, which
    // is why a finger at y 10 misses it.
    Bitmap half(2, 1);
    half.At(1, 0)[3] = 255;
    Object("Star").Get<Image>()->Show(std::make_shared<Sprite>("half", half));
    EXPECT_EQ(top(60, 50), "Star");
    EXPECT_EQ(top(40, 50), "Below");
    EXPECT_EQ(top(60, 10), "Below") << "the picture keeps its shape, and ends here";
}

TEST_F(WidgetsTest, ImagesShareAPictureUntilTheLastLetsGo) {
    Show(R"("A": {"Image": {"picture": "Star"}}, "B": {"Image": {"picture": "Star"}})");
    // A weak pointer watches the picture without keeping it; a shared one would count as a user,
    // and the picture would never expire here.
    std::weak_ptr<const Sprite> star = Object("A").Get<Image>()->Shown();
    EXPECT_EQ(star.lock(), Object("B").Get<Image>()->Shown());
    Object("A").Get<Image>()->Show(nullptr);
    EXPECT_FALSE(star.expired());
    Object("B").Get<Image>()->Show(nullptr);
    EXPECT_TRUE(star.expired());
    EXPECT_EQ(Sprite::Find("no such picture"), nullptr);
}

// A fixture with one field that takes at most twelve characters. Its Press for keys hides the
// Press for fingers that it inherits, so the tests here touch the screen with Tap.
class InputFieldTest : public InterfaceFixture {
protected:
    InputFieldTest() {
        Show(R"("Field": {"use": "widgets/Field", "Box": {"left": 0, "top": 0}, "InputField": {"limit": 12}})");
        field = Object("Field").Get<InputField>();
    }
    // Input waits until a frame is played, so each call plays one and the result can be read at
    // once.
    void Type(const std::string& text) {
        engine.input.Type({.text = text});
        Frame();
    }
    void Press(Key key, bool selecting = false) {
        engine.input.Type({.key = key, .selecting = selecting});
        Frame();
    }
    Ref<InputField> field;
};

TEST_F(InputFieldTest, EditsAText) {
    std::vector<std::string> changes;
    field->onChanged.Add([&](const std::string& text) { changes.push_back(text); });
    // Nobody has touched the field yet, so these words are lost and cause no change.
    Type("nobody listens");
    Tap({100, 40});
    Type("Zoë");
    Type(" 👩‍🚀<b>");
    EXPECT_EQ(changes, (std::vector<std::string>{"Zoë", "Zoë 👩‍🚀<b>"}));
    // Four presses take ">", "b", "<" and the astronaut, who is made of a woman, a joiner and a
    // rocket.
    for (int i = 0; i < 4; ++i) Press(Key::Erase);
    EXPECT_EQ(field->Text(), "Zoë ") << "an emoji of several characters goes at once";
    Press(Key::Home);
    // Selects the "Z", which the next letters replace.
    Press(Key::Right, true);
    Type("Chl");
    EXPECT_EQ(field->Text(), "Chloë ") << "what is selected is replaced";
    Press(Key::End);
    // "Chloë " has six characters, which leaves room for six of these: "the El".
    Type("the Eleventh");
    EXPECT_EQ(field->Text(), "Chloë the El") << "twelve characters at most";
    Press(Key::SelectAll);
    Press(Key::EraseNext);
    EXPECT_EQ(field->Text(), "");
    // Each cat is a pair of UTF-16 units, so six of the seven fill the limit of twelve.
    Type("🐈🐈🐈🐈🐈🐈🐈");
    EXPECT_EQ(field->Text(), "🐈🐈🐈🐈🐈🐈") << "the back end counts two for each";
}

// Each of these letters consists of several code points, and the limit must never cut one in two.
TEST_F(InputFieldTest, TakesNoPartOfALetter) {
    Tap({100, 40});
    for (const std::string letter : {"👨‍👩‍👧", "🇩🇪", "👍🏽", "e\u0301"}) {
        field->SetText("Pretzel-Kin");
        // Eleven characters leave room for one, but the letter needs at least two. The "s" would
        // fit, yet nothing may follow a letter that was left out.
        Type(letter + "s");
        EXPECT_EQ(field->Text(), "Pretzel-Kin");
        field->SetText("Tom");
        Type(letter + "-the-Eleventh");
        // The three bytes of "Tom" come first. The letter must follow whole, and the words after
        // it are cut where the count reaches twelve.
        EXPECT_EQ(field->Text().substr(3, letter.size()), letter);
        EXPECT_EQ(field->CharacterCount(), 12);
    }
}

// Enter, Tab and Tab backwards lead from field to field, past one that is inactive and one that
// lies under something else. The fixture's own field stays and is the first in the order.
TEST_F(InputFieldTest, KeysLeadToTheFieldsThatCanBeTouched) {
    Show(R"("First": {"use": "widgets/Field", "Box": {"left": 0, "top": 100}},
            "Hidden": {"use": "widgets/Field", "active": false},
            "Covered": {"use": "widgets/Field", "Box": {"left": 0, "top": 200}},
            "Cover": {"Box": {"left": 0, "top": 200, "width": 300, "height": 100}, "TouchArea": {}},
            "Letter": {"use": "widgets/LongField", "Box": {"left": 0, "top": 300}})");
    InputField &first = *Object("First").Get<InputField>(), &letter = *Object("Letter").Get<InputField>();
    first.onEntered.Add([&](const std::string&) { letter.Listen(); });
    Tap({100, 140});
    // Somebody types so fast that all of it comes in one frame.
    const auto type = [&](const std::string& text) { engine.input.Type({.text = text}); };
    type("me");
    // Enter calls onEntered, which makes the letter listen at once, so "Dear" must already go
    // there although no frame has passed.
    engine.input.Type({.key = Key::Enter});
    type("Dear");
    engine.input.Type({.key = Key::Tab});  // behind the last comes the first
    type("Tom");
    // With selecting, Tab goes backwards: from the first field round to the letter, and the next
    // time from there to "First", past the covered one.
    engine.input.Type({.key = Key::Tab, .selecting = true});
    type(" Dive");
    engine.input.Type({.key = Key::Tab, .selecting = true});
    type("!");
    Frame();
    EXPECT_EQ(field->Text(), "Tom");
    EXPECT_EQ(first.Text(), "me!");
    EXPECT_EQ(letter.Text(), "Dear Dive");
}

TEST_F(InputFieldTest, ListensUntilEnterOrATouchElsewhere) {
    std::string entered;
    field->onEntered.Add([&](const std::string& text) { entered = text; });
    // A name gets capitals at the start of its words, even if a word comes in a later input or
    // starts with a letter outside ASCII.
    field->SetKind(InputField::Kind::Name);
    Tap({100, 40});
    EXPECT_FALSE(Object("Hint").ActiveSelf() && !field->Text().empty());
    Type("miss ");
    Type("élodie");
    Press(Key::Enter);
    EXPECT_EQ(entered, "Miss Élodie");
    EXPECT_FALSE(field->Listening());
    Tap({100, 40});
    EXPECT_TRUE(field->Listening());
    Tap({700, 400});
    EXPECT_FALSE(field->Listening());
}

TEST_F(InputFieldTest, AFullOneGivesWayToNewWords) {
    // The first text has exactly twelve characters, so the field is full and a tap lets new words
    // replace it. The second has room and is added to.
    for (const auto& [before, after] : {std::pair("Pretzel-Kins", "Bo"), {"Pretzel", "PretzelBo"}}) {
        field->SetText(before);
        Tap({100, 40});
        // The tap may have put the caret between two letters. The full field gets no key here, so
        // that typing follows directly on the tap.
        if (field->Text() == "Pretzel") Press(Key::End);
        Type("Bo");
        EXPECT_EQ(field->Text(), after);
        field->StopListening();
    }
}

// Expect doesn't make the field listen yet. On a desktop the first input starts it and replaces
// the text, even one set after Expect; on Android what is typed goes nowhere until the field is
// touched.
TEST_F(InputFieldTest, WhoIsAskedTypesAtOnceUnlessTheKeyboardWouldCoverTheQuestion) {
    for (const auto& [platform, after] :
         {std::pair(Build::Platform::Desktop, "Bo"), {Build::Platform::Android, "Tom"}}) {
        Device::Current().platform = platform;
        field->SetText("Mia");
        field->Expect();
        field->SetText("Tom");
        EXPECT_FALSE(field->Listening()) << "he hasn't typed yet";
        // Two inputs, because just the first may replace the text. If the second did so too, "o"
        // would be left.
        Type("B");
        Type("o");
        EXPECT_EQ(field->Text(), after);
        field->StopListening();
    }
}

TEST_F(InputFieldTest, LeavesOutWhatIsNoLetter) {
    field->SetKind(InputField::Kind::Name);
    Tap({100, 40});
    // FF never occurs in UTF-8, and E2 82 are the first two bytes of a character of three.
    Type("m\xFFia \xE2\x82");  // what is pasted may end in the middle of one
    // Marks that turn the direction of writing, a tab, a line break and a delete character all go.
    // The "x" that remains follows a space and gets its capital.
    Type("\u202E\tx\n\u2066\x7F");
    EXPECT_EQ(field->Text(), "Mia X");
}

TEST_F(InputFieldTest, FollowsLettersThatRunToTheLeft) {
    Tap({100, 40});
    Type("מיצי");
    Frame();
    // The text begins 26 from the left edge of the field. The last Hebrew letter is the leftmost,
    // so the caret behind it stands there.
    EXPECT_EQ(PlaceOf("Caret").Right(), 26) << "beside the last letter";
    // Right moves by what is seen, not by the order of the text, so here it goes back over the
    // last letter and selects it.
    Press(Key::Right, true);
    Frame();
    EXPECT_EQ(PlaceOf("Selection").x, 26);
    EXPECT_EQ(PlaceOf("Selection").Right(), PlaceOf("Caret").Right());
    Type("ק");
    EXPECT_EQ(field->Text(), "מיצק");
    Press(Key::Home);
    // Home put the caret at the right end. This touches the left end, which is behind the last
    // letter.
    Tap({27, 40});
    Type("ה");
    EXPECT_EQ(field->Text(), "מיצקה") << "the caret goes where the finger came down";
}

TEST_F(InputFieldTest, KeepsTheCaretInSight) {
    // Zero takes away the limit of twelve, so that the text can outgrow the field.
    field->SetLimit(0);
    Tap({100, 40});
    Type("a name much longer than any field");
    Frame();
    // The text has moved to the left to make room: the caret is near the right end of what can be
    // seen, and Home brings it back to 26.
    EXPECT_LE(PlaceOf("Caret").Right(), 248);
    EXPECT_GT(PlaceOf("Caret").x, 200);
    Press(Key::Home);
    Frame();
    EXPECT_EQ(PlaceOf("Caret").x, 26);
    // 34 from where the text begins, which is just behind "a ".
    Tap({60, 40});
    Type("|");
    EXPECT_EQ(field->Text().find('|'), 2u) << "the caret goes where the finger came down";
}

}  // namespace engine
