/*
 * Plays fingers and time against buttons, toggles and lists that are built from short JSON scenes,
 * and checks clicks, looks, sounds and scrolling. Touches go in through Press, MoveTo, Lift and
 * Tap; handlers added by the tests count or name the clicks, and the look is read back from the
 * Skin and the Animator. Time is input just as touches are: whether a second tap or a second sound
 * counts depends on the seconds since the one before. The pauses and frame counts are therefore
 * part of what is tested.
 */
#include <gmock/gmock.h>

#include "engine/interface/ScrollView.h"
#include "engine/interface/Skin.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/TooEarly.h"
#include "game/ui/widgets/PlaySound.h"
#include "game/ui/widgets/PushButton.h"
#include "game/ui/widgets/RuredTextButton.h"
#include "game/ui/widgets/RuredToggleButton.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

class ButtonsTest : public InterfaceFixture {
protected:
    // Clicks look for a sound, and two tests call PlaySound() directly, so audio is set up for the
    // whole fixture.
    ButtonsTest() { CVAudioManager::Init(); }

    // A button from (0, 0) to (264, 96), or something added to it.
    RuredButton& ShowButton(const std::string& fields = "") {
        // The fields are pasted between the braces of RuredButton, so they must be JSON members,
        // such as "undoesItself": true, with commas between several. An empty text leaves the
        // widget's own values.
        Show(R"("Play": {"use": "widgets/Button", "Box": {"left": 0, "top": 0}, "RuredButton": {)" + fields + "}}");
        RuredButton& button = *Object("Play").Get<RuredButton>();
        button.onClickHandler.Add([this] { ++clicks; });
        return button;
    }
    // Look() and Is() work for any scene whose button is called Play, also one that ShowButton()
    // did not make.
    static std::string Look() { return Object("Play").Get<Skin>()->State(); }
    static bool Is(const char* parameter) { return Object("Play").Get<Animator>()->Parameter(parameter) != 0; }

    // Runs on through a test and is not set back, so each expected number includes the clicks
    // before it.
    int clicks = 0;
};

TEST_F(ButtonsTest, ClicksWhenTheFingerIsLiftedWithoutHavingLeftIt) {
    RuredButton& button = ShowButton();
    Press({50, 50});
    EXPECT_EQ(Look(), "pressed");
    Lift({55, 50});
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(Look(), "");

    Press({50, 50});
    MoveTo({50, 80});
    Lift({50, 80});
    EXPECT_EQ(clicks, 2) << "a drag that stays on it is a click, too";

    // These frames let the button come to rest before the press at x = 1, right at its edge. Five
    // more let it shrink away from under the finger, and the lift must count all the same.
    Frame(20);
    Press({1, 50});
    Frame(5);
    Lift({1, 50});
    EXPECT_EQ(clicks, 3) << "it shrinks under the finger";

    Press({50, 50});
    // At y = 150 the finger is below the button, which ends at 96. Leaving ends the press for
    // good: coming back before the lift neither lights the button up nor clicks it.
    MoveTo({50, 150});
    EXPECT_EQ(Look(), "");
    MoveTo({50, 50});
    Lift({50, 50});
    EXPECT_EQ(clicks, 3);

    button.SetInteractable(false);
    Tap({50, 50});
    EXPECT_EQ(clicks, 3);
    EXPECT_EQ(Look(), "disabled");
    button.SetInteractable(true);
    // The silent way refuses taps as well but keeps the ordinary look, where
    // SetInteractable(false) shows "disabled".
    button.SetInteractableSilently(false);
    Tap({50, 50});
    EXPECT_EQ(clicks, 3);
    EXPECT_EQ(Look(), "");
}

TEST_F(ButtonsTest, OneThatIsDisabledUnderTheFingerComesUpAgain) {
    RuredButton& button = ShowButton();
    Press({50, 50});
    // The lift now meets a disabled button. It must still end the press, or the button would look
    // pressed once it is enabled again.
    button.SetInteractable(false);
    Lift({50, 50});
    button.SetInteractable(true);
    Frame();
    EXPECT_EQ(Look(), "");
    EXPECT_EQ(clicks, 0);
}

TEST_F(ButtonsTest, OfTwoThumbsOneClicks) {
    Show(R"("Left": {"use": "widgets/Button", "Box": {"left": 0, "top": 0}},
            "Right": {"use": "widgets/Button", "Box": {"left": 300, "top": 0}})");
    const char* names[] = {"Left", "Right"};
    std::string clicked;
    for (const char* name : names)
        Object(name).Get<RuredButton>()->onClickHandler.Add([&clicked, name] { clicked += name; });
    // Both thumbs act before the one Frame(), so the engine sees them together. Positions given
    // straight to engine.input count from the bottom, hence height - 50 for a place 50 below the
    // top; x is 50 for Left and 350 for Right.
    const auto both = [&](void (Input::*deed)(int64_t, Vector2)) {
        for (const int thumb : {0, 1}) (engine.input.*deed)(thumb, {50 + 300 * thumb, engine.screen.height - 50});
        Frame();
    };
    both(&Input::Press);
    both(&Input::Lift);
    EXPECT_EQ(clicked, "Left") << "what it opens may cover the other one";
    for (const char* name : names) EXPECT_EQ(Object(name).Get<Skin>()->State(), "") << name;
    // The thumb that lost leaves nothing behind: a later tap on Right counts as usual.
    Tap({350, 50});
    EXPECT_EQ(clicked, "LeftRight");
}

TEST_F(ButtonsTest, TheSecondOfTwoQuickTapsIsMeantForWhatTheFirstOneHit) {
    // Buy and Open share one place, with Open listed last and thus on top. Near begins at 100,
    // just below their edge at 96. Open hides itself when clicked, which uncovers Buy under the
    // finger.
    Show(R"("Buy": {"use": "widgets/Button", "Box": {"left": 0, "top": 0}},
            "Near": {"use": "widgets/Button", "Box": {"left": 0, "top": 100}},
            "Open": {"use": "widgets/Button", "Box": {"left": 0, "top": 0}})");
    std::string clicked;
    for (const char* name : {"Buy", "Near", "Open"})
        Object(name).Get<RuredButton>()->onClickHandler.Add([&clicked, name] { clicked += name + std::string(" "); });
    Object("Open").Get<RuredButton>()->onClickHandler.Add([] { Object("Open").SetActive(false); });
    int refused = 0;
    // Counts the calls of onTouchedTooEarly. A disabled Buy that is tapped too soon must not cause
    // one.
    onTouchedTooEarly->Add([&] { ++refused; });
    const auto wait = [&](double seconds) { engine.Frame(seconds); };
    // The second of waiting keeps the taps of the round before from counting. Then Open is shown
    // and tapped away, and exchange() empties the log while checking it, so what follows sees only
    // later clicks.
    const auto open = [&] {
        Frame();
        wait(1);
        clicked.clear();
        Object("Open").SetActive(true);
        Frame();
        Tap({50, 80});
        EXPECT_EQ(std::exchange(clicked, ""), "Open ");
    };
    open();
    Frame();
    wait(0.3);
    // This lies 10 and 5 away from the tap that hit Open, so it still belongs to that one and Buy
    // must not hear it.
    Tap({60, 85});
    EXPECT_EQ(clicked, "") << "nobody has seen it yet";
    Object("Buy").Get<RuredButton>()->SetInteractable(false);
    Tap({50, 80});
    EXPECT_EQ(refused, 0) << "nor does it answer";
    Object("Buy").Get<RuredButton>()->SetInteractable(true);
    // By now 0.3 s and 0.05 s have passed, besides the frames of the taps, and the same place is
    // accepted.
    wait(0.05);
    Tap({50, 80});
    EXPECT_EQ(clicked, "Buy ") << "who taps on, or has seen it, gets through";
    Tap({50, 80});
    EXPECT_EQ(clicked, "Buy Buy ") << "a button may be pressed as quickly as one can";

    open();
    // A whole second passes, yet the tap is refused: the long first frame must not count as time
    // in which the player saw the screen.
    wait(0.7);
    wait(0.3);
    Tap({50, 80});
    EXPECT_EQ(clicked, "") << "a phone takes long for the frame that opens a screen";

    open();
    // From 80 to 125 is 45 further down, which is on Near. So it counts without any wait, unlike
    // the tap 5 further down above.
    Tap({50, 125});
    EXPECT_EQ(clicked, "Near ") << "a finger's breadth further, it was meant";
}

TEST_F(ButtonsTest, IsHitAlsoWhereItsScreenHearsOfTheTap) {
    RuredButton& button = ShowButton();
    // The click itself notes a tap at the same spot for the parent, as a screen would; 670 from
    // the bottom is 50 from the top on a screen 720 high. Since the button lies in that parent,
    // the second tap must still reach it.
    button.onClickHandler.Add([] { LastTap::Current().Note({50, 670}, Object("Play").Parent()); });
    for (int taps = 0; taps < 2; ++taps) Tap({50, 50});
    EXPECT_EQ(clicks, 2);
}

TEST_F(ButtonsTest, ASecondQuickTapTakesNothingBack) {
    // Without this field quick taps all count, as "Buy Buy " shows in the test above.
    ShowButton(R"("undoesItself": true)");
    for (int taps = 0; taps < 4; ++taps) {
        // The taps land at 50, 90, 130 and 170, all within the button's width of 264, so those
        // that don't count were refused and not missed.
        Tap({50 + 40 * taps, 50});
        engine.Frame(0.25);
    }
    EXPECT_EQ(clicks, 2) << "the fourth one comes half a second after the first";
}

TEST_F(ButtonsTest, ASecondQuickTapPaysNothing) {
    ShowButton().onClickHandler.Add([] { LastTap::Current().NotePayment(); });
    // The pauses put the taps at about 0, 0.2 and 0.7 s. The second comes too soon after a payment
    // and the third counts, which makes two. The last pause has no tap after it.
    for (const double pause : {0.2, 0.5, 0.5}) {
        Tap({50, 50});
        engine.Frame(pause);
    }
    EXPECT_EQ(clicks, 2);
}

TEST_F(ButtonsTest, PulsesForATimeOrForGood) {
    RuredButton& button = ShowButton();
    button.TimedPulse(0.1f);
    Frame();
    EXPECT_EQ(Look(), "pulsing");
    Frame(8);
    EXPECT_FALSE(Is("Pulsing"));

    button.TimedPulse(0.1f);
    // A lasting pulse replaces the timed one, so the end of the 0.1 s must not stop it.
    button.SetPulsing(true);
    Frame(8);
    EXPECT_TRUE(Is("Pulsing"));
    button.TimedPulse(0.1f);
    // The other way round, switching off ends a timed pulse before its time.
    button.SetPulsing(false);
    EXPECT_FALSE(Is("Pulsing"));
    Frame(8);
    EXPECT_FALSE(Is("Pulsing"));

    button.SetInteractable(false);
    button.TimedPulse(1);
    // The object goes and comes back within the second of the pulse. The pulse is lost by that,
    // but being disabled is not.
    Object("Play").SetActive(false);
    Object("Play").SetActive(true);
    EXPECT_FALSE(Is("Pulsing"));
    EXPECT_TRUE(Is("Disabled")) << "it looks as before";
}

TEST_F(ButtonsTest, ContentNamesSoundsByBankAndGroup) {
    EXPECT_TRUE(PlaySound("Sounds/ButtonClick"));
    // Nothing is played for an empty name, a name without a bank, or one with three parts.
    for (const char* silent : {"", "Meow", "Sounds/Cats/Meow"}) EXPECT_FALSE(PlaySound(silent)) << silent;
    ShowButton(R"("overridePressSound": "Meow")").PlayClick();
    EXPECT_TRUE(Is("Clicked")) << "also without a sound";
}

TEST_F(ButtonsTest, OneDeedIsHeardOnce) {
    const auto wait = [&](double seconds) { engine.Frame(seconds); };
    EXPECT_TRUE(PlaySound("Sounds/menu close")) << "a button closes a panel";
    EXPECT_FALSE(PlaySound("Sounds/ButtonClick"));
    wait(0.4);
    EXPECT_FALSE(PlaySound("Sounds/menu pop up")) << "and the next one comes";
    // This comes at the very moment at which the popup's sound was refused, so the sound matters
    // and not just the time.
    EXPECT_TRUE(PlaySound("Sounds/ChestOpen")) << "which has something to tell";
    // The click that was refused at first is heard now, 0.6 s after the closing sound.
    wait(0.2);
    EXPECT_TRUE(PlaySound("Sounds/ButtonClick")) << "a quick player hears each tap";
    wait(1);
    EXPECT_TRUE(PlaySound("Sounds/menu pop up")) << "a panel that comes by itself";
}

// A list from (0, 0) to (324, 300) with ten buttons, 100 high each.
TEST_F(ButtonsTest, ADragThatLeavesAButtonScrollsTheListAroundIt) {
    // The names run from B0 to B9, with a comma before each but the first.
    std::string buttons;
    for (int i = 0; i < 10; ++i)
        buttons += (i ? ", " : "") + ("\"B" + std::to_string(i)) +
                   R"(": {"use": "widgets/Button", "Box": {"height": 100, "width": null}})";
    Show(R"("List": {"use": "widgets/List", "Box": {"left": 0, "top": 0, "width": 324, "height": 300}, "children": {
        "Window": {"children": {"Content": {"Column": {"across": "Fill"}, "children": {)" +
         buttons + "}}}}}}");
    Object("B2").Get<RuredButton>()->onClickHandler.Add([this] { ++clicks; });
    const auto& content = *Object("List").Get<ScrollView>()->Content();

    // B2 covers 200 to 300 here. At 220 the finger is still on it, at 190 it has left it and the
    // list takes over; from there to 130 the content moves by 60.
    Press({100, 250});
    MoveTo({100, 220});
    EXPECT_EQ(content.Position().y, 0) << "while the finger is on the button, the drag is the button's";
    MoveTo({100, 190});
    MoveTo({100, 130});
    EXPECT_NEAR(content.Position().y, 60, 0.01f);
    Lift({100, 130});
    EXPECT_EQ(clicks, 0);
    // The list was let go while moving, so it must glide beyond 60.
    Frame(200);
    EXPECT_GT(content.Position().y, 60);

    Press({100, 150});
    MoveTo({100, 40});
    MoveTo({100, 280});
    // The button that the finger went down on disappears during the drag. With the finger still
    // down, the list has to settle at 0 by itself.
    for (int i = 0; i < 10; ++i) Object("B" + std::to_string(i)).SetActive(false);
    Frame(90);
    EXPECT_EQ(content.Position().y, 0) << "a button that goes meanwhile lets go of the list";
    Lift({100, 280});
}

// Cells of an album are nearly 200 high. A flick that stays on one is still meant for the list.
TEST_F(ButtonsTest, ALargeCellLetsGoOfAFingerThatMeansTheList) {
    // Other is 800 high only to make the content longer than the window of 300, so that there is
    // something to scroll.
    Show(R"("List": {"use": "widgets/List", "Box": {"left": 0, "top": 0, "width": 324, "height": 300}, "children": {
        "Window": {"children": {"Content": {"Column": {"across": "Fill"}, "children": {
            "Play": {"use": "widgets/Button", "Box": {"height": 190}}, "Other": {"Box": {"height": 800}}}}}}}})");
    Object("Play").Get<RuredButton>()->onClickHandler.Add([this] { ++clicks; });
    const auto& content = *Object("List").Get<ScrollView>()->Content();
    Press({50, 100});
    // First 20 up, then 200 across: neither is enough to take the press away from the button.
    MoveTo({50, 80});
    MoveTo({250, 80});
    Lift({250, 80});
    EXPECT_EQ(clicks, 1) << "a finger that shakes, or moves across the list";
    EXPECT_EQ(content.Position().y, 0);

    // The finger goes 120 up, from 170 to 50, but the content moves only 70. The first 50 still
    // belong to the button, which then lets go although the finger never left it.
    Press({50, 170});
    for (float y = 160; y >= 50; y -= 10) MoveTo({50, y});
    EXPECT_EQ(Look(), "");
    EXPECT_NEAR(content.Position().y, 70, 0.01f);
    Lift({50, 50});
    Frame(10);
    EXPECT_GT(content.Position().y, 80) << "it glides on";
    EXPECT_EQ(clicks, 1);
}

TEST_F(ButtonsTest, AToggleHasItsNewStateWhenItsClickIsHeard) {
    Show(R"("Music": {"use": "widgets/Toggle", "Box": {"left": 0, "top": 0}})");
    auto& toggle = *Object("Music").Get<RuredToggleButton>();
    EXPECT_TRUE(Object("Music/Off").ActiveSelf());
    std::vector<bool> heard;
    // The state is read inside the handler, so a toggle that changed only after its click would
    // give false, true.
    toggle.onClickHandler.Add([&] { heard.push_back(toggle.IsChecked()); });
    Tap({50, 30});
    EXPECT_TRUE(Object("Music/On").ActiveSelf());
    EXPECT_FALSE(Object("Music/Off").ActiveSelf());
    Tap({50, 30});
    EXPECT_THAT(heard, testing::ElementsAre(true, false));
}

TEST_F(ButtonsTest, ATextButtonTakesThePlaceOfTheButtonOfAWidget) {
    Show(R"("Play": {"use": "widgets/Button", "Box": {"left": 0, "top": 0}, "RuredTextButton": {}})");
    auto& button = *Object("Play").Get<RuredTextButton>();
    button.SetText("Go");
    EXPECT_EQ(Object("Play").Get<Label>()->Text(), "Go");
    // Code that asks for a RuredButton must get the text button, and not a second button from the
    // widget beside it.
    EXPECT_EQ(Object("Play").Get<RuredButton>(), &button);
    // Without words there is no label to be seen, and with new ones there is again.
    button.SetText("");
    EXPECT_FALSE(Object("Play").Get<Label>()->Enabled());
    button.SetText("Stop");
    EXPECT_TRUE(Object("Play").Get<Label>()->Enabled());
}

TEST_F(ButtonsTest, APushButtonWorksAfterItsRelease) {
    // No widget is used here, so box, look and animator are spelled out.
    Show(R"("Once": {"Box": {"left": 0, "top": 0, "width": 264, "height": 96}, "Skin": {"look": "Button"},
        "Animator": {"controller": "PushButton"}, "PushButton": {"waitForAnimation": true, "disableOnClick": true}})");
    auto& button = *Object("Once").Get<PushButton>();
    button.onClickActions.Add([this] { ++clicks; });
    Press({50, 50});
    MoveTo({50, 150});
    Lift({50, 150});
    EXPECT_EQ(clicks, 0);
    Press({50, 50});
    Lift({50, 50});
    // The click is checked only after a frame, since with waitForAnimation it need not come with
    // the lift itself.
    Frame();
    EXPECT_EQ(clicks, 1);
    Tap({50, 50});
    Frame(3);
    EXPECT_EQ(clicks, 1) << "it stays locked";
    // Switching the component off and on takes away the lock that disableOnClick had set.
    button.SetEnabled(false);
    button.SetEnabled(true);
    Frame(15);
    button.OnPointerClick({}, true);
    Frame(3);
    EXPECT_EQ(clicks, 2) << "code can click it without a finger";
}

}  // namespace game
