#pragma once
// What comes by itself and wants to be seen. All of it stands in one line, in the order below: the first comes as soon
// as the player's hands are free (Occupation.h) and the house has been quiet for as long as it asks. The others wait,
// and so does all of it while the house still receives the player (StateChain.h).
//
// What it is worth is the player's already: it was granted when it happened, or is noted, so that it waits here again
// after the next start. To ask for attention, take a place below, in both lists, and join from the feature's own file:
//
//     const bool levelsCome =
//         Arrivals::Join(Arrival::Level, {.quiet = 0.3f, .waits = HasNewLevel, .come = ShowLevels});
//
// `waits` has to end once the player has seen it, whatever he answers, or it comes again and again.
// Between two pieces of news he plays undisturbed for a while, and they wait until he touches nothing for a moment.
// Nobody covers the purses on which what he was given still lands.
// What he has asked for or brought about himself is none: that comes at once.
// Whatever he looks at by himself, or a step of the story shows, doesn't stand in line.

#include <functional>

#include "engine/core/Action.h"
#include "engine/data/Fields.h"

namespace game {

enum class Arrival {
    Welcome,  // what the house would have shown when the player came back, had he not been busy
    Purchase,
    Answer,  // from outside, to what he asked for before he went on to something else
    Level,
    Opinion,  // whether he likes the game
    Room,
    Explorers,
    Season,
    Challenge,
    Wheel,
    Visitor,
    Giver
};
BOOST_DESCRIBE_ENUM(Arrival, Welcome, Purchase, Answer, Level, Opinion, Room, Explorers, Season, Challenge, Wheel,
                    Visitor, Giver)

class Arrivals {
public:
    struct Guest {
        float quiet = 0;             // seconds
        bool duringStories = true;   // also while the story introduces a part of the house
        bool isNews = false;         // nobody expects it
        bool seesToLanding = false;  // it comes while presents still land, and waits for them in its own way
        std::function<bool()> waits;
        std::function<void()> come;
    };
    // Returns true, so that a static value can hold the call.
    static bool Join(Arrival place, Guest guest);

    // The same for something that happens now, and comes once.
    static void Announce(Arrival place, engine::Action<> come);

    static bool Waits(Arrival place);

    // All wait for as long as this holds: the player's presents are still on their way to where they are counted.
    static bool LetLandFirst(std::function<bool()> presentsLand);

    // --- For the story, which brings news of its own

    // Whether the player has had a while to play since the last ones, pauses, and has his hands free.
    static bool IsTimeForNews();
    static void NewsCame();

    // --- For the house

    // Once a frame, while the player plays.
    static void LetIn();
    // Nobody waits at a house that isn't there.
    static void Forget();
};

}  // namespace game
