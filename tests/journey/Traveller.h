#pragma once
// Plays journeys: touches the real game where a player would, on clocks that run as fast as the machine.
// A step that looks for something gives the game a few seconds of its own time to get there.
// The constructor lists all steps, and how they are written.

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "game/Game.h"
#include "tests/TestContent.h"
#include "tests/backend/Backend.h"
#include "tests/journey/Journey.h"
#include "tests/journey/PlayersWaits.h"
#include "tests/journey/RepeatedRequests.h"
#include "tests/journey/StoryGifts.h"
#include "tests/journey/Wanderer.h"

namespace journey {

// On which lower corner of the screen a thumb rests, as people hold a phone.
enum class Thumb { None, Left, Right };
// "left" or "right"; anything else is none.
Thumb ThumbAt(const std::string& corner);

class Traveller {
public:
    // Without a camera, the steps "shot" and "film" take no picture. Drawing costs most of a journey's time.
    explicit Traveller(bool hasCamera = true);
    ~Traveller();

    // Plays all steps. Throws std::runtime_error with file, line and what was seen instead, at the first that fails or
    // lets the game log an error; a journey that takes pictures leaves one of that, NAME-stopped.png. A misspelt step
    // stops the journey before it begins.
    void Play(const std::filesystem::path& file);

    // From the next start on. After a pause, it comes down again.
    Thumb thumbRests = Thumb::None;

    // After each frame of the game, with its seconds. Who records sounds needs it.
    std::function<void(double)> onFrame;

private:
    using Words = std::vector<std::string>;
    // What is wrong, in words; empty when all is well.
    using Problem = std::string;

    // --- The run of the game

    void Start(const Words& words);
    void Device(const Words& words);
    void Screen(const Words& words);
    void Server(const Words& words);
    void Network(const Words& words);
    void Wait(const Words& words);
    void Clock(const Words& words);
    void PassTime(engine::TimeSpan passed);
    static void FillDisk(bool full);
    void Cheat(const Words& words);
    void Zone(const Words& words);
    void TurnDevice(engine::TimeSpan by);
    void Set(const Words& words);
    void End(bool keepValues);

    engine::Engine& Running();
    void Pause(bool to);
    // The thumb comes down. Before anything else is touched, it has to lie still for a moment, or it would count, too.
    void RestThumb();
    void LetThumbRest();
    void Frames(int count);
    // Plays frames until nothing is wrong any more, for a few seconds at most.
    void Patiently(const std::function<Problem()>& look);
    // The back end can be reached when there is one, and the device is in a network.
    void Connect();
    // Lets another device know who plays on the first one, as somebody does who logs in on both.
    void TakeUserFrom(const std::string& other);
    void Meanwhile(const Words& words);

    // --- What the player does

    void Tap(const Words& words);
    void Twice(const Words& words);
    void Thumbs(const Words& words);
    void Drag(const Words& words);
    void Carry(const Words& words);
    void Drop();
    void Finger(const Words& words);
    void Hold(const Words& words);
    void Fidget(const Words& words);
    void Swipe(const Words& words);
    void Pinch(const Words& words);
    void Turn(const Words& words);
    void Wheel(const Words& words);
    void Type(const Words& words);
    void Offer(const Words& words);
    void Store(const Words& words);
    void Account(const Words& words);
    void Wander(const Words& words);
    void Follow(const Words& words);
    void GoHome(const Words& words);

    // Where a finger touches it, unless it is hidden or something lies above it: in its middle, or so far up.
    engine::Vector2 PlaceOf(const std::string& name, float height = 0.5f);
    // The same for a cell of a list, found by its place, from 1, or by a text on it. Scrolls to it.
    engine::Vector2 PlaceOfCell(const std::string& which, const std::string& list);
    Problem FindPlace(const engine::SceneObject& object, float height, engine::Vector2& place);
    void TapAt(engine::Vector2 place);
    // Whether the game would take a tap there for the second one of two quick ones, and ignore it.
    bool IsSecondTap(engine::Vector2 place);
    void PutDown(int64_t finger, engine::Vector2 place);
    void Move(int64_t finger, engine::Vector2 place);
    void Lift(int64_t finger);

    // --- What the player sees

    void Expect(const Words& words);
    void Shot(const Words& words);
    void Film(const Words& words);
    // What the player sees at the moment, or half as wide and high.
    void TakePicture(const std::string& file, bool half = false);
    void Tree(const Words& words);
    void Listen(const Words& words);

    // The one object of that name (or end of its path) that is switched on; none with a problem.
    engine::SceneObject* Find(const std::string& name, Problem& problem);
    // Whether it can be seen: on the screen, and not faded out.
    Problem See(const engine::SceneObject& object);
    Problem Look(const Words& words);
    // What the player seems to have done since the last save, though the journey only looked.
    Problem News();
    // A value that the step names. What isn't there is a problem.
    std::string Read(const Words& words, Problem& problem);

    struct Deed {
        std::string usage;
        std::function<void(const Words&)> play;
    };
    const Deed& DeedOf(const Words& words) const;
    std::map<std::string, Deed> deeds;  // by the first word of a step

    std::optional<Backend> backend;
    RepeatedRequests requests;
    StoryGifts gifts;
    PlayersWaits waits;
    std::set<std::string> endlessWaits;
    std::string account;  // who has the accounts' network, when it isn't the usual one
    std::optional<engine::TestContent> freeHouse;
    bool serverOn = false, networkOn = true, wishes = false;
    TemporaryFolder folder;  // with a folder for each device
    std::string device = "phone";
    std::string user;  // who played when the last game ended
    int width = 1280, height = 720;
    // The device's clock while the game is not running.
    engine::DateTime clock{2026, 6, 1, 12, 0, 0, engine::DateTime::Kind::Utc};
    engine::TimeSpan uptime;                   // since it was switched on
    engine::TimeSpan cheated;                  // by how much the player has turned it ahead of the server's
    int framesUnanswered = 0;                  // for how long the back end has owed an answer
    std::unique_ptr<engine::Display> display;  // the running game's, except while it draws a picture
    std::unique_ptr<game::Game> game;
    std::map<int64_t, engine::Vector2> fingers;  // where they touch the screen
    std::optional<Wanderer> wanderer;
    int played = 0;      // frames
    int64_t hand = 1;    // the finger that does most of it, or the mouse
    int thumbUntil = 0;  // the frame in which the thumb will have rested long enough
    const bool hasCamera;
    bool takesPictures = false, diskIsFull = false;
};

}  // namespace journey
