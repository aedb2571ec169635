#pragma once
// What belongs to just this piece of furniture: moves of its own, the thing that a cat gets into its paws there, and
// before which side it sits. Most of it takes effect in FurnitureItem, which shows the moves in turn.

#include "engine/content/ComponentTypes.h"
#include "game/house/furniture/FurnitureUse.h"

namespace game {

class FurnitureMoves : public engine::Component {
public:
    FurnitureUse use;

    // The triggers of that variant, unless the piece is used as its way says. Each visit goes on to the next variant,
    // so the first one sees variant 1. Where a cat that is dropped does something else, as on a bed, it goes on doing
    // so.
    void Choose(int variant, std::string& walkUpTrigger, std::string& dropTrigger) const {
        const std::string& move = variant == 1 ? use.first : use.then;
        if (move.empty()) return;
        if (dropTrigger == walkUpTrigger) dropTrigger = move;
        walkUpTrigger = move;
    }

    BOOST_DESCRIBE_CLASS(FurnitureMoves, (), (), (), ())
};

}  // namespace game
