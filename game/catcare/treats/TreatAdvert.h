#pragma once
// An advert brings a present with some of each treat, once in some hours. Every list of treats offers the same one.

#include <functional>

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"

namespace game {

class TreatAdvert {
public:
    // Whether there is one to see now. An offer that was made stays until the player takes it.
    static bool IsOffered();
    // The action runs in the moment in which the player gets the treats.
    static void Watch(engine::Action<> whenClaimed = {});

    // Shows a present with so many treats in all. Without it, no advert is offered.
    using RevealTreats = std::function<void(int treats, engine::Action<> whenClaimed)>;
    static inline engine::PerRun<RevealTreats> revealTreats;
};

}  // namespace game
