#pragma once
// Hosts the tasks of code that has no component of its own, or whose own object may be switched off meanwhile.
// It is made at its first use and survives scene changes.

#include "engine/core/Component.h"

namespace game {

class CoroutineHelper : public engine::Component {
public:
    static CoroutineHelper& Instance();

    // Waits in real time, whatever the speed of the game.
    static engine::Wait WaitForRealSeconds(float time) { return engine::RealSeconds(time); }
};

}  // namespace game
