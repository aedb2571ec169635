#pragma once
// A new player, who does what the story shows and nothing else: reads on when somebody speaks, taps or drags where the
// paw points, pinches where that is shown, and presses what pulses. What opens by itself he closes again. In free play
// he lets cats play, and collects what wishes pay.
//
//     Follower(engine, [&](int frames) { Frame(frames); }).FollowUntil([] { return Step() == "FTUTreat"; });

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/Engine.h"

namespace game {
class Panel;
class RoomManager;
class RuredButton;
}  // namespace game

namespace journey {

class Wanderer;

class Follower {
public:
    // Plays so many frames of a thirtieth of a second.
    using Frames = std::function<void(int)>;
    Follower(engine::Engine& engine, Frames play) : engine(engine), play(std::move(play)) {}

    // He has a mouse with a wheel, and no fingers.
    bool hasMouse = false;
    // Does other things in between; nobody does unless a journey wants it.
    Wanderer* wanderer = nullptr;

    // Until he is there. After a minute in which nothing new has happened, or 200 seconds if he wanders, he gives up,
    // with std::runtime_error: it names the step, what is locked, the panels that are open, what the paw points at, and
    // what he pressed last.
    void FollowUntil(const std::function<bool()>& there);

    // The step that waits for him: one of the introduction, or later of what introduces a part of the game. Empty when
    // nothing is told.
    static std::string Step();
    // Whether a step has begun, or is over.
    static bool HasReached(const std::string& step);
    // Whether the introduction is.
    static bool IsOver();
    // Whether a group of steps has come to its end.
    static bool IsTold(const std::string& group);
    // All that the story keeps from him now.
    static std::vector<std::string> Locked();

private:
    using Places = std::vector<engine::Vector2>;

    // Lets him do something else, if he feels like it. Whether it was his passion, which he goes on with.
    bool Wander(bool passionately);
    // For an explorer who is on his way.
    static bool OnlyWaits();
    // All cats are in the album.
    static bool IsHouseEmpty();
    // What he would do now, the first that there is. Each says whether it did anything.
    void DoNext();
    bool ComeIn();
    bool ReadOn();
    bool FollowPaw();
    bool Pinch();
    bool ChooseRoom();
    bool ChooseCat();
    bool SendCat();
    bool PressWhatPulses();
    bool OpenDrawer();
    bool TapSign();
    bool EnterName();
    bool LetCatMoveIn();
    bool SendExplorer();
    bool TryWheel();
    bool ClosePanel();
    bool EndFurnishing();
    bool Collect();
    bool LeaveRoom();
    void LetCatsPlay();
    void PlaceFurniture();

    void TapRoom(const game::RoomManager& room);
    // What is out of sight, he brings into the middle first.
    void TapInHouse(const engine::Vector2& place);
    void Press(const game::RuredButton& button);
    void Remember(const std::string& deed);
    // Taps, or drags from the first place to the last, after so many seconds.
    void Touch(const Places& way, float hold = 0);

    // All that he sees of how far it is. What comes again is nothing new.
    std::string Seen() const;

    engine::Engine& engine;
    Frames play;
    std::map<std::string, int> pressed;  // how often, since the step began
    std::map<std::string, int> closed;   // the same for buttons that close, since a panel is open or something pulsed
    std::vector<std::string> lastPressed;
    size_t turn = 0;
    int pointed = 0;         // how often he followed the paw
    int idle = 0;            // how often in a row there was nothing to do
    bool waitsLong = false;  // nothing new has happened for half a minute
};

}  // namespace journey
