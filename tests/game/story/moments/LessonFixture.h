/*
 * Gives the lesson tests a player who waits, reads, taps and follows the paw. Everything rests on
 * WaitFor, which lets game time pass frame by frame until a condition holds. ReadAll and
 * FollowPawUntil build on it with fixed limits, while Follow leaves the playing to
 * journey::Follower and turns its exception into a test failure.
 */
#pragma once
// A player who goes through steps of the introduction: waits, reads what is said, and taps where the paw points.

#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/story/hands/PawManager.h"
#include "tests/game/story/StoryFixture.h"
#include "tests/journey/Follower.h"

namespace game {

class LessonFixture : public StoryFixture {
protected:
    // Asks before every step of 0.1 seconds and once more at the end, so the condition must bear
    // being asked repeatedly.
    template <class Condition>
    bool WaitFor(Condition condition, double seconds = 20) {
        for (; seconds > 0 && !condition(); seconds -= 0.1) Frame(1, 0.1);
        return condition();
    }

    static bool IsShown(const Panel* panel) { return panel && panel->Object().ActiveInHierarchy(); }
    template <class T>
    bool WaitForPanel(double seconds = 20) {
        return WaitFor([] { return IsShown(&PanelOf<T>()); }, seconds);
    }

    void ReadAll() {
        WaitForPanel<DialoguePanel>();
        // Closes up to 50 dialogues, as one may follow another.
        for (int i = 0; i < 50 && IsShown(DialoguePanel::Instance()); ++i) {
            DialoguePanel::Instance()->CloseDialogue();
            Wait(0.3);
        }
    }

    // Does nothing where it doesn't point.
    void TapWhereThePawPoints() {
        HandSpot spot;
        const TutorialHand* hand = PawManager::Instance()->PointingHand();
        // The spot is measured from the middle of a screen 720 high. At a height of 1440 the
        // factor is 2, so (100, 50) becomes 200 and 100 pixels from the middle.
        if (hand && hand->FindLit(spot))
            TapAt(engine.screen.Size() / 2.f + spot.middle * (static_cast<float>(engine.screen.height) / 720));
    }
    void TapAt(const engine::Vector2& place) {
        engine.input.Press(1, place);
        Frame(2);
        engine.input.Lift(1, place);
        Frame(2);
    }
    // Until something has happened.
    template <class Condition>
    bool FollowPawUntil(Condition condition, int taps = 20) {
        for (; taps > 0 && !condition(); --taps) {
            WaitFor([&] { return condition() || PawManager::Instance()->PointingHand(); });
            Wait(0.5);
            TapWhereThePawPoints();
            Wait(0.7);
        }
        return condition();
    }

    // Does whatever the story shows, until something has happened. Fails where he gets stuck.
    template <class Condition>
    void Follow(Condition there) {
        journey::Follower player(engine, [this](int frames) { Frame(frames); });
        try {
            player.FollowUntil(there);
        } catch (const std::runtime_error& stuck) {
            FAIL() << stuck.what();
        }
    }
    void FollowToEndOf(const std::string& step) {
        SCOPED_TRACE(step);
        Follow([&] { return IsDone(step); });
    }

    static MasterCamera& Camera() { return *MasterCamera::Instance(); }
};

}  // namespace game
