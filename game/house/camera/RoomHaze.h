#pragma once
// While the player is in a room, the others lie in a light haze, so that the eye stays with the cats there. The garden
// stays as it is. Furniture and cats of the others pale into their floors on the way: once the camera has arrived, they
// are hidden, and nobody sees them go. So are cats that come into one of them later.

#include <map>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Interval.h"

namespace game {

class RoomManager;

class RoomHaze : public engine::Component {
public:
    // Something has come back into sight, and must not be seen without it.
    void LookForNewThings() { newThings.Finish(); }

    // Once all have moved, so that the picture of this frame shows it.
    void OnAfterFrame() override;

protected:
    float most = 0.55f;     // how much of their colours the haze takes
    float seconds = 0.45f;  // until it has come, or gone
    BOOST_DESCRIBE_CLASS(RoomHaze, (), (), (most, seconds), ())

private:
    // Both take how far the haze has come, up to 1.
    void LieOver(const RoomManager& room, float part) const;
    static void PaleWhoLivesIn(const RoomManager& room, float part);

    std::map<const RoomManager*, float> parts;
    engine::Interval newThings{0.25f};  // that came into a room since the haze is there
};

}  // namespace game
