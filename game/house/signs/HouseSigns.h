#pragma once
// Gives the signs over the rooms their places, so that none covers another, from wherever the house is seen. A large
// one goes before or behind its room, unless it would cover the next one there.

#include "game/house/signs/HouseSign.h"

namespace game {

class HouseSigns : public engine::Component {
public:
    // The room for which a tap at this point of the screen is meant, if there is a sign: its own, or the next one where
    // it hangs over the middle of that. None where there is no sign.
    static RoomManager* RoomAt(engine::Vector2 point);

    // How far each has to move so that they lie apart. The first stay where they are, if they can.
    static std::vector<engine::Vector2> SpreadOut(const std::vector<HouseSign::Space>& signs);

    void OnAfterFrame() override;

    BOOST_DESCRIBE_CLASS(HouseSigns, (), (), (), ())

private:
    // What decides on all places. While it stays the same, nothing has to move.
    struct Sight {
        engine::Matrix toScreen{0};
        std::vector<std::pair<HouseSign*, engine::Vector2>> signs;  // with their sizes
        bool operator==(const Sight&) const = default;
    };

    Sight last;
    bool allAreThere = false;
};

}  // namespace game
