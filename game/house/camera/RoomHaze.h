#pragma once
// While the player is in a room, the others lie in a light haze, so that the eye stays with the cats there. The garden
// stays as it is.

#include <map>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Interval.h"

namespace game {

class RoomManager;

class RoomHaze : public engine::Component {
public:
    void OnFrame() override;

protected:
    float most = 0.55f;     // how much of their colours the haze takes
    float seconds = 0.45f;  // until it has come, or gone
    BOOST_DESCRIBE_CLASS(RoomHaze, (), (), (most, seconds), ())

private:
    std::map<const RoomManager*, float> hazes;
    engine::Interval newThings{0.25f};  // that came into a room since the haze is there
};

}  // namespace game
