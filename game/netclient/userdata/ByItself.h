#pragma once
// What the house does while nobody does anything: a cat comes home, a room is done, a day begins. Such values go to the
// back end like all others, but they are no news (UserDataKeys.h): whoever has merely opened the game has no claim
// against another device, on which the player did something.
//
//     const ByItself clockDoesIt;
//     spins = 0;
//
// For as long as the object lives, and never across a co_await.

#include "engine/core/PerRun.h"

namespace game {

class ByItself {
public:
    ByItself() { ++*depth; }
    ~ByItself() { --*depth; }
    ByItself(const ByItself&) = delete;

    static bool Now() { return *depth > 0; }

private:
    static inline engine::PerRun<int> depth;
};

}  // namespace game
