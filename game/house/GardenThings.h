#pragma once
// What stands about in a garden beside the furniture: bushes, pots, a picnic. What is in the way of a piece makes room
// for it, and comes back once that has gone. So do leaves that hide the face of a cat.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Present.h"

namespace game {

class RoomManager;
struct Footprint;

class GardenThings : public engine::Component {
public:
    // None in a room of the house.
    static GardenThings* Of(const RoomManager& room);

    // A ball so large, drawn out from one height to another.
    struct Leaves {
        float radius, from, to;

        static constexpr auto required = {"radius", "from", "to"};
    };
    // Some of the same look.
    struct Kind {
        std::string model;
        float floor = 1;  // the length and width of what each takes up
        float turn = 0;
        std::optional<Leaves> leaves;     // that can hide a cat
        std::vector<engine::Vector2> at;  // from the middle of the garden

        static constexpr auto required = {"model", "at"};
    };

    // Puts all in their places, before anything else happens to them.
    void LayOut();
    void MakeRoomFor(const std::vector<Footprint>& furniture);
    // Leaves go that hide these places from an eye, or what is so near to them, and those that no longer do come back.
    // Without places, all do.
    void LetSee(const engine::Vector3& eye, const std::vector<engine::Vector3>& places, float around);

protected:
    std::vector<Kind> kinds;
    BOOST_DESCRIBE_CLASS(GardenThings, (), (), (kinds), ())

private:
    struct Thing {
        engine::Ref<engine::SceneObject> object;
        const Kind* kind;
        bool isBelowFurniture = false, isBeforeCat = false, isAway = false;
    };
    static void Update(Thing& thing);

    std::vector<Thing> things;
};
BOOST_DESCRIBE_STRUCT(GardenThings::Leaves, (), (radius, from, to))
BOOST_DESCRIBE_STRUCT(GardenThings::Kind, (), (model, floor, turn, leaves, at))

}  // namespace game
