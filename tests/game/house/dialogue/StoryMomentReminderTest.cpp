/*
 * Checks when the reminder bubble fades in, changes its words and stays away. New words wait until
 * the old ones have faded out, so the tests set a text, let time pass and look at what can be
 * seen. Hiding the bubble, ticking it, clearing its text and switching its object off each affect
 * whether it comes back. The long test is one story in which each step starts from the state that
 * the previous one left.
 */
#include "game/house/dialogue/StoryMomentReminder.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"

namespace game {

using namespace engine;

class StoryMomentReminderTest : public testing::Test {
protected:
    StoryMomentReminderTest() {
        SceneObject& screen = SceneObject::Create("Screen");
        screen.Add<Canvas>();
        bubble = Templates::Make("widgets/StoryMomentReminder", &screen).Get<StoryMomentReminder>();
        bubble->onTextCleared.Add([this] { ++cleared; });
        Wait(1);
    }
    // What it says, with a "!" when it is ticked; empty while nothing is seen.
    std::string Seen() const {
        const SceneObject& object = bubble->Object();
        // The bubble fades by the opacity of its group, so its text may already be set while
        // nothing can be seen.
        if (object.Get<Group>()->Opacity() < 0.01f) return "";
        return object.Find("ReminderText")->Get<Label>()->Text() + (object.Find("Tick")->ActiveSelf() ? "!" : "");
    }
    // Runs frames of 0.05 seconds, so the bubble passes through its fades step by step and not in
    // one jump.
    void Wait(double seconds) {
        for (; seconds > 0; seconds -= 0.05) engine.Frame(0.05);
    }

    Engine engine;
    Ref<StoryMomentReminder> bubble;
    int cleared = 0;
};

TEST_F(StoryMomentReminderTest, ComesGoesAndChangesItsWords) {
    EXPECT_EQ(Seen(), "");
    bubble->SetReminderText("Tap the quest", false);
    Wait(0.5);
    // With false the words are only kept; it takes the call with true to bring the bubble in.
    EXPECT_EQ(Seen(), "");
    bubble->SetReminderText("Tap the quest", true);
    Wait(0.5);
    EXPECT_EQ(Seen(), "Tap the quest");
    // The player looks elsewhere.
    (*onTouchedTooEarly)();
    // A single millisecond is enough to catch the bubble at the very start of its new entrance.
    engine.Frame(0.001);
    EXPECT_EQ(Seen(), "") << "it comes in once more";
    Wait(0.5);
    EXPECT_EQ(Seen(), "Tap the quest");
    bubble->SetTick(true);
    EXPECT_EQ(Seen(), "Tap the quest!");

    bubble->SetReminderText("Give a treat", false);
    bubble->SetTick(false);
    // Showing() turns false at once, though the old words are still visible while they fade.
    EXPECT_FALSE(bubble->Showing());
    Wait(0.05);
    EXPECT_EQ(Seen(), "Tap the quest!") << "the tick goes with its words";
    Wait(0.2);
    EXPECT_EQ(Seen(), "");
    Wait(0.5);
    EXPECT_EQ(Seen(), "Give a treat");
    EXPECT_TRUE(bubble->Showing());

    bubble->SetReminderText("Open the box", true);
    EXPECT_TRUE(bubble->IsWanted());
    bubble->Hide();
    Wait(1);
    EXPECT_EQ(Seen(), "") << "the new words don't bring it back";
    bubble->Show();
    Wait(0.5);
    EXPECT_EQ(Seen(), "Open the box");

    // Something else needed its room for a while.
    const auto makeRoom = [&] {
        bubble->Object().SetActive(false);
        Wait(0.5);
        bubble->Object().SetActive(true);
        Wait(0.5);
    };
    makeRoom();
    EXPECT_EQ(Seen(), "Open the box");
    bubble->SetTick(true);
    makeRoom();
    // A bubble without a tick came back after the same break; a ticked one is finished and must
    // not.
    EXPECT_EQ(Seen(), "") << "it was done";
    bubble->SetReminderText("Read the letter", true);
    Wait(0.5);

    bubble->SetReminderText("Too late", true);
    // Replaces the previous text before any frame has run, so \"Too late\" is never seen. The
    // clearing is reported once, within the call.
    bubble->SetReminderText("", true);
    EXPECT_EQ(cleared, 1);
    Wait(1);
    EXPECT_EQ(Seen(), "") << "the old words never come back";
    bubble->SetReminderText("", true);
    Wait(0.5);
    EXPECT_EQ(Seen(), "");

    // The story goes on while the HUD is away.
    bubble->SetReminderText("Wave goodbye", true);
    Wait(0.5);
    bubble->Object().SetActive(false);
    bubble->SetReminderText("", true);
    bubble->Object().SetActive(true);
    // Looks after each short frame, since a brief flash of the old words would be missed by one
    // check at the end.
    for (int frame = 0; frame < 10; ++frame) {
        engine.Frame(0.02);
        EXPECT_EQ(Seen(), "") << "after " << frame << " frames";
    }
}

}  // namespace game
