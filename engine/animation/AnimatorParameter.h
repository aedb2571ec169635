#pragma once
// What code tells an animator, and what its transitions ask for.

#include <string>
#include <vector>

#include "engine/data/ReadValue.h"

namespace engine {

struct AnimatorParameter {
    // A trigger stays set until a transition uses it.
    enum class Type { Trigger, Bool, Int, Float };

    // Content gives the value that it starts with, such as false, 0 or 1.5, or "trigger".
    AnimatorParameter(std::string name, const Json& json, const Place& place);

    std::string name;
    Type type = Type::Trigger;
    float value = 0;
};

// A condition of a transition: "Close", "!Disabled", "Count = 3" or "Speed > 0.5".
class Condition {
public:
    Condition(const Json& json, const std::vector<AnimatorParameter>& parameters, const Place& place);

    bool Holds(const std::vector<AnimatorParameter>& parameters) const {
        return holds(parameters[parameter].value, value);
    }
    // Which of the parameters it asks for.
    size_t Parameter() const { return parameter; }

private:
    size_t parameter = 0;
    bool (*holds)(float is, float wanted) = nullptr;
    float value = 0;
};

}  // namespace engine
