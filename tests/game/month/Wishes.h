#pragma once
// Carries out what the player is asked for, as far as that goes in half a minute.

#include "tests/game/month/Household.h"

namespace game {

class Wishes {
public:
    explicit Wishes(Household& house) : house(house) {}

    // False when he can only wait: for coins, for materials, for cats that are out, or for a level.
    bool Attend(RuredQuest& wish);

private:
    // What is saved of a wish says all that it wants.
    using Facts = engine::Json;
    using Way = bool (Wishes::*)(RuredQuest&, const Facts&);

    bool LetCatPlay(RuredQuest& wish, const Facts& facts);
    bool PlaceFurniture(RuredQuest& wish, const Facts& facts);
    bool GetFurniture(RuredQuest& wish, const Facts& facts);
    bool GiveTreat(RuredQuest& wish, const Facts& facts);
    bool TakePhoto(RuredQuest& wish, const Facts& facts);
    bool SendExplorers(RuredQuest& wish, const Facts& facts);
    bool Donate(RuredQuest& wish, const Facts& facts);
    bool Lend(RuredQuest& wish, const Facts& facts);
    // It comes by itself: new cats with explorers, rooms and levels with time.
    bool Wait(RuredQuest&, const Facts&) { return false; }

    // The cat, or any that fits, in a room with furniture. None when the room needs some first, or a cat.
    RuredController* Find(const std::string& catId, bool outdoor) const;
    bool Prepare(const std::string& catId, bool outdoor);

    Household& house;
};

}  // namespace game
