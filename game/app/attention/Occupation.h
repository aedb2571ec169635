#pragma once
// What the player does at the moment. Whoever begins it keeps an Occupation, and it ends with that, whatever happens:
//
//     furnishing = Occupation(Doing::Furnishing);  // a member
//     ...
//     furnishing = {};                             // or its owner goes
//
// As long as there is any, nothing that comes by itself disturbs him; see Arrivals.h. The state of the house can't say
// it: a return to the app replaces that in the middle of everything.

#include <memory>
#include <vector>

#include "engine/data/Fields.h"

namespace game {

enum class Doing {
    Furnishing,    // until he is back where the furniture came from
    ChoosingRoom,  // for a cat, a piece of furniture, a treat or a hat
    ChoosingCat,   // for a treat, a hat or a trip
    TakingPhotos,
    DecoratingPhoto,
    NamingCat,
    MeetingCat,      // a new one, a visitor, or one that celebrates its level
    CarryingCat,     // through its room
    ChoosingDeed,    // for a cat, in its menu
    PlayingWithCat,  // in the toy home
    VisitingFriend,
    CollectingPresents,  // the bubbles over the house
    FindingPresents,     // in the dark, until he has touched the first of them
    ReadingResult,       // of a trip, or what a present holds
    ReadingScreen,       // any other one
    ReadingWords,        // that only hang over the house for a moment
    FollowingPaw,        // to the one thing that the story lets him touch
    ComingIn             // the game still covers the house
};
BOOST_DESCRIBE_ENUM(Doing, Furnishing, ChoosingRoom, ChoosingCat, TakingPhotos, DecoratingPhoto, NamingCat, MeetingCat,
                    CarryingCat, ChoosingDeed, PlayingWithCat, VisitingFriend, CollectingPresents, FindingPresents,
                    ReadingResult, ReadingScreen, ReadingWords, FollowingPaw, ComingIn)

class Occupation {
public:
    Occupation() = default;  // none
    explicit Occupation(Doing what);

    // Whether it goes on.
    explicit operator bool() const { return kept != nullptr; }

    static bool Is(Doing what);
    // He places something in the house, or is asked for a room, for a cat, or whether one may stay, or it is dark.
    // Most ways to shops and to the lucky wheel are closed meanwhile: what comes from there would need the house, too.
    // In the dark, the "+" of the purses and the drawer's crown stay open.
    static bool NeedsHouse();
    // All that goes on, what was begun first in front.
    static std::vector<Doing> All();
    // He does nothing of the kind, and the game doesn't stand still.
    static bool HandsAreFree();

private:
    std::shared_ptr<const Doing> kept;
};

}  // namespace game
