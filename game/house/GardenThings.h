#pragma once
// What stands about in a garden beside the furniture: bushes, pots, a picnic. What is in the way of a piece makes room
// for it, and comes back once that has gone.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Present.h"

namespace game {

struct Footprint;

class GardenThings : public engine::Component {
public:
    // Some of the same look.
    struct Kind {
        std::string model;
        float floor = 1;  // the length and width of what each takes up
        float turn = 0;
        std::vector<engine::Vector2> at;  // from the middle of the garden

        static constexpr auto required = {"model", "at"};
    };

    // Puts all in their places, before anything else happens to them.
    void LayOut();
    void MakeRoomFor(const std::vector<Footprint>& furniture);

protected:
    std::vector<Kind> kinds;
    BOOST_DESCRIBE_CLASS(GardenThings, (), (), (kinds), ())

private:
    struct Thing {
        engine::Ref<engine::SceneObject> object;
        float floor;
        bool isAway = false;
    };
    static void SetAway(Thing& thing, bool to);

    std::vector<Thing> things;
};
BOOST_DESCRIBE_STRUCT(GardenThings::Kind, (), (model, floor, turn, at))

}  // namespace game
