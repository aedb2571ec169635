#pragma once

#include "game/app/persist/KeptWait.h"

namespace game {

// Whether something is over for good, so that what can't be undone may follow: that waits until the back end has told
// the time in this run. Whoever has no network gets there a day after the game first saw the end, by the device's
// clock.
class CertainEnd {
public:
    explicit CertainEnd(std::string key);

    // To be asked again and again, also while it goes on.
    bool IsCertain(bool isOver);

private:
    KeptWait firstSeen;
};

}  // namespace game
