#pragma once

namespace game {

// Lets cats be heard.
class AudioManager {
public:
    // Any meow, while the player is near enough: in a room, or with a cat.
    static void PlayRandomMeow();
};

}  // namespace game
