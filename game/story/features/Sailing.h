#pragma once
// The trip to the island that the story makes. Players may have been there before it comes to that.

#include <string>

namespace game {

class Sailing {
public:
    // Somebody is at home to sail, and nobody is over there: each area takes one cat.
    static bool IsPossible();
    // An area that was visited is closed until the next round of chests, which then begins now.
    static void Open(const std::string& area);
};

}  // namespace game
