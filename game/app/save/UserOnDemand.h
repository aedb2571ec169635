#pragma once
// Makes the player known to the back end when the player asks for it.

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"

namespace game {

class UserOnDemand {
public:
    // Does nothing for somebody who is known.
    static void InitOnDemand();
    // Whether the player has come far enough for that, or has asked for it before.
    static bool CanCreateNewUser();

    // The first load of that player's values has ended, well or not.
    static inline engine::PerRun<engine::Event<>> onInitialUserCreation;
};

}  // namespace game
