#pragma once

#include "engine/data/Subclasses.h"

namespace game {

// Something that must be true before a thing is offered. Content names the kind of condition in "$type".
class ConditionalObject {
public:
    virtual ~ConditionalObject() = default;
    virtual bool MeetsCondition() const = 0;

    BOOST_DESCRIBE_CLASS(ConditionalObject, (), (), (), ())
};

}  // namespace game
