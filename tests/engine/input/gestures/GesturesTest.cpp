/*
 * Plays fingers, mouse buttons and the wheel into a running engine and checks which gestures come
 * of them. The fixture adds four recognizers to Gestures, and their callbacks write into one
 * string and sum up how far things went. Drag and DragBoth step a frame for each place, then
 * return that string and empty it. The sums are not emptied, so later checks in a test compare
 * totals.
 */
#include "engine/input/gestures/Gestures.h"

#include <SDL.h>

#include "engine/input/gestures/PanRecognizer.h"
#include "engine/input/gestures/PinchRecognizer.h"
#include "engine/input/gestures/RotationRecognizer.h"
#include "engine/input/gestures/TapRecognizer.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace engine {

// On a screen with 100 pixels to a centimetre.
class GesturesTest : public InterfaceFixture {
protected:
    GesturesTest() {
        engine.screen.density = 254;
        Watch(tap, "tap");
        Watch(pan, "pan");
        Watch(pinch, "pinch");
        Watch(rotation, "rotation");
        pan.onRecognized.Add([&] { panned += pan.DeltaTranslation(); });
        pinch.onRecognized.Add([&] { pinched += pinch.DeltaScale(); });
        rotation.onRecognized.Add([&] { turned += rotation.DeltaRotation(); });
    }

    // Writes the name when a gesture is recognized and the name with a full stop when it
    // completes. "pan pan. " is thus one pan from beginning to end, however many frames it took.
    void Watch(GestureRecognizer& recognizer, std::string name) {
        Gestures::Add(recognizer);
        // Captures a copy of the name, since the parameter is gone when the callback runs.
        recognizer.onRecognized.Add([=, this] {
            // Recognition repeats while a gesture goes on, and a run of it is written once. After
            // "pan. " the text no longer ends with "pan ", so a new pan is written again.
            if (!told.ends_with(name + " ")) told += name + " ";
        });
        recognizer.onCompleted.Add([=, this] { told += name + ". "; });
    }

    // A finger's way over the screen, a frame for each place.
    std::string Drag(std::initializer_list<Vector2> places, int64_t finger = 1) {
        Vector2 last{};
        for (const Vector2& place : places) {
            // The first place is known by its value, so no later place of a way may equal it.
            place == *places.begin() ? engine.input.Press(finger, place) : engine.input.Move(finger, place);
            last = place;
            Frame();
        }
        // Lifts where the finger already is, so the lift adds nothing to the way.
        engine.input.Lift(finger, last);
        Frame();
        return std::exchange(told, "");
    }
    // Two fingers, each a frame in each place.
    std::string DragBoth(std::vector<std::pair<Vector2, Vector2>> places) {
        for (size_t i = 0; i < places.size(); ++i) {
            for (const auto& [finger, place] : {std::pair(1, places[i].first), std::pair(2, places[i].second)})
                i ? engine.input.Move(finger, place) : engine.input.Press(finger, place);
            Frame();
        }
        // The fingers leave one after the other, and the one that stays for a frame must not start
        // a pan or a tap of its own.
        engine.input.Lift(1, places.back().first);
        Frame();
        engine.input.Lift(2, places.back().second);
        Frame();
        return std::exchange(told, "");
    }

    TapRecognizer tap;
    PanRecognizer pan;
    PinchRecognizer pinch;
    RotationRecognizer rotation;
    std::string told;
    Vector2 panned{0, 0};
    float pinched = 0, turned = 0;
};

TEST_F(GesturesTest, TellsTapsFromPans) {
    // 49 pixels are still a tap and 51 are a pan, so the border lies at about half a centimetre.
    EXPECT_EQ(Drag({{300, 300}, {349, 300}}), "tap ");
    EXPECT_EQ(tap.Focus().x, 349);
    EXPECT_EQ(Drag({{300, 300}, {351, 300}, {351, 300}, {300, 380}}), "pan pan. ");
    // From the first place to the last it is (300, 380) - (300, 300) = (0, 80). The 51 pixels
    // before the pan was recognized are therefore not lost, and the frame without movement did not
    // end it.
    EXPECT_EQ(panned, Vector2(0, 80)) << "as far as the finger";

    engine.input.Press(1, {300, 300});
    // 40 frames are about 0.67 seconds and too long for a tap. The 0.8 seconds below are longer
    // but pass in one frame, and so they still count as quick.
    Frame(40);
    engine.input.Lift(1, {300, 300});
    Frame(2);
    EXPECT_EQ(told, "") << "a finger that rests is no tap";

    engine.input.Press(1, {300, 300});
    engine.Frame(0.8);
    engine.input.Lift(1, {300, 300});
    engine.Frame(0.8);
    EXPECT_EQ(std::exchange(told, ""), "tap ") << "a quick one on a slow device";

    // All within one frame of the game.
    engine.input.Press(1, {300, 300});
    engine.input.Move(1, {500, 300});
    engine.input.Lift(1, {500, 300});
    // Input shows the press in one frame and the lift in the next, hence two. The 200 pixels
    // between them make it a pan.
    Frame(2);
    EXPECT_EQ(told, "pan pan. ");
}

TEST_F(GesturesTest, TwoFingersPinchOrTurn) {
    // The fingers are 200, 240 and then 400 pixels apart. That is 200 more than at first, or 2
    // centimetres.
    EXPECT_EQ(DragBoth({{{400, 300}, {600, 300}}, {{380, 300}, {620, 300}}, {{300, 300}, {700, 300}}}),
              "pinch pinch. ");
    EXPECT_NEAR(pinched, 2, 1e-5) << "centimetres";

    // A quarter turn against the clock, in steps that keep the distance.
    std::vector<std::pair<Vector2, Vector2>> places;
    // Both arms stay 100 pixels long, so the distance is 200 throughout and no pinch comes of it.
    // The angle grows against the clock because y points up, and the recognizer counts that way as
    // negative.
    for (int degrees = 0; degrees <= 90; degrees += 5) {
        const float angle = glm::radians(static_cast<float>(degrees));
        const Vector2 arm = 100.f * Vector2(std::cos(angle), std::sin(angle));
        places.push_back({Vector2(500, 300) - arm, Vector2(500, 300) + arm});
    }
    EXPECT_EQ(DragBoth(places), "rotation rotation. ");
    EXPECT_NEAR(turned, -90, 0.01);
}

TEST_F(GesturesTest, AMouseCanDoAllOfIt) {
    engine.input.Move(Input::mouse, {300, 300});
    for (int notch = 0; notch < 3; ++notch) {
        engine.input.TurnWheel({0, 1});
        Frame(60);  // a second
    }
    EXPECT_EQ(std::exchange(told, ""), "pinch ") << "notches that follow each other are one gesture, also slow ones";
    EXPECT_FLOAT_EQ(pinched, 3 * PinchRecognizer::notch);
    // A turn the other way completes the first pinch at once and begins the next. That one
    // outlasts 30 frames and ends during the 90 after them.
    engine.input.TurnWheel({0, -1});
    Frame(30);
    EXPECT_EQ(std::exchange(told, ""), "pinch. pinch ") << "the way back is another one";
    Frame(90);
    EXPECT_EQ(std::exchange(told, ""), "pinch. ");

    // The modifier state belongs to SDL and not to the engine, so it has to be put back, or the
    // last drag would not pan.
    SDL_SetModState(KMOD_LSHIFT);
    EXPECT_EQ(Drag({{300, 300}, {400, 350}, {480, 300}}, Input::mouse), "rotation rotation. ");
    SDL_SetModState(KMOD_NONE);
    // 180 pixels to the right give 45 degrees, and the detour upwards adds nothing. The right
    // button adds as much again, which makes -90.
    EXPECT_NEAR(turned, -45, 0.01) << "what is in front moves to the right";
    EXPECT_EQ(Drag({{300, 300}, {400, 350}, {480, 300}}, Input::rightMouse), "rotation rotation. ");
    EXPECT_NEAR(turned, -90, 0.01) << "its right button does so, too";
    EXPECT_EQ(Drag({{300, 300}}, Input::rightMouse), "") << "and taps nothing";
    EXPECT_EQ(Drag({{300, 300}, {400, 300}}, Input::mouse), "pan pan. ");
}

TEST_F(GesturesTest, TheInterfaceHasTheFirstClaim) {
    // The box is measured from the top and the fingers from the bottom: on a screen 720 high the
    // button reaches from y = 320 to 720. Where a drag begins decides whose it is, so the way back
    // onto the button is a pan.
    Show(R"("Button": {"Box": {"left": 0, "top": 0, "width": 400, "height": 400}, "TouchArea": {}})");
    EXPECT_EQ(Drag({{200, 500}, {900, 200}}), "") << "from the button over the house";
    EXPECT_EQ(Drag({{900, 200}, {200, 500}}), "pan pan. ");
    // A button may go because it is pressed, and the tap is still its own.
    tap.onRecognized.Add([&] { told += tap.WasOnInterface() ? "there " : "beside "; });
    EXPECT_EQ(Drag({{200, 500}}) + Drag({{900, 500}}), "tap there tap beside ");
}

TEST_F(GesturesTest, ForgetsAndRestsWhenAsked) {
    // Resets the recognizer from within its own callback. The pan then never completes, and the 40
    // pixels left are too few to begin another.
    pan.onRecognized.Add([&] { pan.Reset(); });
    EXPECT_EQ(Drag({{300, 300}, {360, 300}, {400, 300}}), "pan ") << "too short for another one";
    pan.SetEnabled(false);
    EXPECT_EQ(Drag({{300, 300}, {500, 300}}), "");
    // A recognizer may also be removed while it reports, and the second tap is not heard.
    tap.onRecognized.Add([&] { Gestures::Remove(tap); });
    EXPECT_EQ(Drag({{300, 300}}) + Drag({{300, 300}}), "tap ");

    engine.input.Press(1, {300, 300});
    Frame();
    // Added while the finger is already down. Its lift must not pass for a tap, as the recognizer
    // never saw it come down.
    Gestures::Add(tap);
    tap.Reset();
    engine.input.Lift(1, {300, 300});
    Frame();
    EXPECT_EQ(told, "") << "a finger that was there before";
}

}  // namespace engine
