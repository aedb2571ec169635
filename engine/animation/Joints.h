#pragma once
// For a component whose joints clips move, although they are no objects: a cat has many.

#include <string>

#include "engine/draw/model/Skeleton.h"

namespace engine {

class Joints {
public:
    virtual ~Joints() = default;

    // How that joint is moved from its rest, to be changed as long as the component lives; none for an unknown name.
    // After each change the component's OnAnimated is called.
    virtual JointPose* FindJoint(const std::string& name) = 0;
};

}  // namespace engine
