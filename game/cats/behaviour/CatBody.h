#pragma once
// How a cat moves: it turns on the spot, steps, jumps onto furniture and down again, and its animator plays the moves.
// What it does that for is the matter of others. While nobody sees it, it stands still in the middle of a move.

#include <optional>
#include <string>

#include "engine/core/Ref.h"
#include "engine/core/Task.h"
#include "game/cats/behaviour/CatFlight.h"

namespace game {

class FurnitureItem;
class RuredController;

class CatBody {
public:
    explicit CatBody(RuredController& cat) : cat(cat) {}

    // --- The moves of its animator

    // Plays this next, and nothing that it was told before and hasn't begun.
    void Play(const std::string& trigger);
    // The same where it is. Whatever it still had to do to get there is no longer wanted.
    void Perform(const std::string& trigger);
    // Counts all that it was told to play. The end of an animation only counts for the deed that it belongs to. 0 while
    // its animator hasn't begun the last one.
    int CurrentDeed() const;

    // --- Where it is

    float Yaw() const;  // where it looks
    // Its place on the floor. Up on furniture, that is where it gets down before it walks anywhere.
    engine::Vector3 Floor() const;
    bool HasToGetDown() const { return wayDown.has_value(); }
    // The piece that it has to get down from, also once it is done with that.
    const FurnitureItem* Perch() const { return perch.Get(); }
    // That was moved or taken away meanwhile.
    bool HasLostPerch() const;
    // It is up on furniture, and there is no floor where it would get down: other pieces stand all around.
    bool IsShutInAbove() const;
    // How near it gets to a place on foot. Up on furniture, it finds out once it is down.
    engine::Vector3 EndOfWay(const engine::Vector3& place) const;
    void GetDownAt(const engine::Vector3& place) { wayDown = place; }
    // Remembers where it gets down from there, unless it can simply walk off.
    void FindWayDown(const FurnitureItem& item);
    void PutAt(const engine::Vector3& place);
    // Somebody holds it, or puts it down: it neither falls nor has to get down.
    void Settle();
    // What it was on is gone: it leaps down as soon as it goes anywhere. Who was just jumping up there lands on the
    // floor.
    void Drop();

    // --- Its way. The agent leads it over the floor, and a task where no navigation leads.

    void EnableNavigation();
    void DisableNavigation();
    // Does this until it gets there, in place of what it did before.
    void SetAbout(engine::Task task);
    bool IsAboutTo() const { return way.Running(); }
    // Where it is. In the middle of a jump, it ends that as soon as it goes anywhere.
    void Stop();

    // Ends the jump that it is in, if any.
    engine::Task Land();
    // Down from furniture, to the floor.
    engine::Task GetDown();
    // Gets down first, and once round where the way begins behind it. Then the agent goes on.
    engine::Task SetOut(engine::Vector3 destination);
    // In a straight line: jumps where it is higher or lower, and walks onto what is flat.
    engine::Task MoveOver(engine::Vector3 to);
    engine::Task Turn(float yaw);
    // Goes the last step, turns, and begins there.
    engine::Task TakePlace(engine::Vector3 place, float yaw, std::string trigger);
    // Out of the way of what comes to stand here.
    engine::Task LeapAside(engine::Vector3 to);
    // Over furniture, to the floor behind it.
    engine::Task LeapOver(engine::Vector3 to);

private:
    engine::Task Leap(const CatJump& jump, engine::Vector3 to);
    // In the middle of a jump, only its landing place changes.
    engine::Task Fly(const CatJump& jump, engine::Vector3 to);
    bool IsInTheAir() const;
    // Until the next frame in which it is seen.
    engine::Wait NextSeenFrame() const;

    RuredController& cat;
    engine::TaskHandle way;
    std::optional<engine::Vector3> wayDown;
    engine::Ref<const FurnitureItem> perch;
    engine::Vector3 placeOnPerch{0};
    std::optional<CatFlight> flight;
    bool falls = false;
    // So many moves were played, and this was the last. The end of an older one means nothing any more.
    int moves = 0;
    std::string move;
};

}  // namespace game
