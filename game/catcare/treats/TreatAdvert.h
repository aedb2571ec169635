#pragma once
// An advert brings treats, once in some hours. Every list of treats offers the same one.

namespace game {

class TreatAdvert {
public:
    // Whether there is one to see now. An offer that was made stays until the player takes it.
    static bool IsOffered();
    static void Seen();
};

}  // namespace game
