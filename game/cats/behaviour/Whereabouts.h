#pragma once
// What a cat does, and where.

#include <optional>

#include <boost/describe/enum.hpp>

#include "engine/core/Ref.h"
#include "engine/math/Vector.h"

namespace game {

class FurnitureItem;

// RuredController has it under its own name, too.
enum class CurrentActions {
    Idle,
    WalkingToRandom,
    WalkingToProp,
    RunningPropAnim,
    Dragging,
    WalkingToTreat,
    RunningTreatAnim,
    WalkToCelebate,
    Celebrate,
    AdoptionIntro,
    WalkToAdoptionIntro
};
BOOST_DESCRIBE_ENUM(CurrentActions, Idle, WalkingToRandom, WalkingToProp, RunningPropAnim, Dragging, WalkingToTreat,
                    RunningTreatAnim, WalkToCelebate, Celebrate, AdoptionIntro, WalkToAdoptionIntro)

struct Whereabouts {
    CurrentActions action = CurrentActions::Idle;
    // The place that it goes to and then has; none while it stays where it is.
    std::optional<engine::Vector3> goal;
    // The furniture that it goes to and then uses. It says the places.
    engine::Ref<FurnitureItem> prop;
    bool sleeping = false;
    bool causedByPlayerDrop = false;  // the player dropped it on that furniture

    // Whether it is on its way to something.
    bool IsWalk() const {
        using enum CurrentActions;
        return action == WalkingToRandom || action == WalkingToProp || action == WalkingToTreat ||
               action == WalkToCelebate || action == WalkToAdoptionIntro;
    }
};

}  // namespace game
