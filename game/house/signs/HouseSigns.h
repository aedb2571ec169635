#pragma once
// Gives the signs over the rooms their places, from wherever the house is seen: none covers another, nor the middle of
// another room, where the player taps to enter that one.

#include "game/house/signs/HouseSign.h"

namespace game {

class HouseSigns : public engine::Component {
public:
    // The room whose sign is seen at this point of the screen; none where there is none.
    static RoomManager* RoomAt(engine::Vector2 point);

    // How far each has to move so that they lie apart. The first stay where they are, if they can. Each also leaves
    // free what is listed for it, as long as there is a place for it anywhere.
    static std::vector<engine::Vector2> SpreadOut(const std::vector<HouseSign::Space>& signs,
                                                  const std::vector<std::vector<HouseSign::Space>>& leftFree = {});

    void OnAfterFrame() override;

    BOOST_DESCRIBE_CLASS(HouseSigns, (), (), (), ())

private:
    // What decides on all places. While it stays the same, nothing has to move.
    struct Sight {
        engine::Matrix toScreen{0};
        std::vector<std::pair<HouseSign*, engine::Vector2>> signs;  // with their sizes
        bool operator==(const Sight&) const = default;
    };

    void FindMoves(const engine::Camera& camera);

    Sight last;
    std::vector<std::pair<HouseSign*, engine::Vector2>> moves;  // how far each has to go aside
    bool allAreThere = false;
};

}  // namespace game
