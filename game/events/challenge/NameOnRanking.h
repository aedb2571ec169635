#pragma once
// What other players read beside the player's score. The back end keeps it.

#include <string>

namespace game {

class NameOnRanking {
public:
    // What everybody is called who hasn't chosen a name, until he has one.
    std::string Get();
    void Set(const std::string& chosen);
    // What the player was called before the game started, if the back end never heard of it; empty otherwise.
    std::string Lost() const;

private:
    std::string name;
};

}  // namespace game
