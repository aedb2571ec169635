#pragma once
// Plays journeys: touches the real game where a player would, on clocks that run as fast as the machine.
// A step that looks for something gives the game a few seconds of its own time to get there.

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "game/Game.h"
#include "tests/TemporaryFolder.h"
#include "tests/backend/Backend.h"
#include "tests/journey/Journey.h"

namespace journey {

class Traveller {
public:
    Traveller();

    // Plays all steps. Throws std::runtime_error with file, line and what was seen instead, at the first that fails.
    void Play(const std::filesystem::path& file);

private:
    using Words = std::vector<std::string>;
    // What is wrong, in words; empty when all is well.
    using Problem = std::string;

    // --- The steps

    void Start(const Words& words);
    void Device(const Words& words);
    void Server(const Words& words);
    void Wait(const Words& words);
    void Clock(const Words& words);
    void Tap(const Words& words);
    void Drag(const Words& words);
    void Carry(const Words& words);
    void Drop();
    void Hold(const Words& words);
    void Swipe(const Words& words);
    void Pinch(const Words& words);
    void Turn(const Words& words);
    void Type(const Words& words);
    void Expect(const Words& words);
    void Set(const Words& words);
    void End(bool keepValues);
    void Shot(const Words& words);
    void Tree(const Words& words);

    // --- What they are made of

    engine::Engine& Running();
    void Frames(int count);
    // Plays frames until nothing is wrong any more, for a few seconds at most.
    void Patiently(const std::function<Problem()>& look);

    // The one object of that name (or end of its path) that a player may see; none with a problem.
    engine::SceneObject* Find(const std::string& name, Problem& problem);
    // Where a finger touches it, unless it is hidden or something lies above it: in its middle, or so far up.
    engine::Vector2 PlaceOf(const std::string& name, float height = 0.5f);
    // Moves a finger from one place to another, and lifts it when told.
    void MoveFinger(engine::Vector2 from, engine::Vector2 to, int64_t which = 1);
    Problem Look(const Words& words);

    // Lets another device know who plays on the first one, as somebody does who logs in on both.
    void TakeUserFrom(const std::string& other);
    // What the back end has of this player's values, also after the game.
    backend::Save SavedGame();
    std::string UserHere() const;

    std::optional<Backend> backend;  // none: the game is offline
    TemporaryFolder folder;          // with a folder for each device
    std::string device = "phone";
    std::string lastUser;  // who played when the game ended
    // The device's clock while the game is not running.
    engine::DateTime clock{2026, 6, 1, 12, 0, 0, engine::DateTime::Kind::Utc};
    std::unique_ptr<engine::Display> display;  // the running game's, except while it draws a picture
    std::unique_ptr<game::Game> game;
    std::optional<engine::Vector2> held;                             // where a finger carries something
    std::map<std::string, std::function<void(const Words&)>> deeds;  // by the first word of a step
    bool takesPictures = false;
};

}  // namespace journey
