#pragma once
// The joints of a model that can move, and the poses it can take.

#include <map>
#include <string>
#include <vector>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

// Looks are written with x to the right of who sees them, in metres. In the game's world x grows to the left and
// a metre is three units. These two turn the one into the other; nothing else may.
constexpr float unitsPerMetre = 3;
Vector3 ToWorld(const Vector3& place);
Quaternion ToWorldTurn(const Vector3& degrees);  // about x first, then y, then z

// A name that ends in _LR stands for a left and a right one, which is its mirror picture.
struct Side {
    std::string name;
    bool mirrored;
};
std::vector<Side> SidesOf(const std::string& name);
Vector3 MirrorPlace(const Vector3& place);
Vector3 MirrorTurn(const Vector3& degrees);

// How one joint is moved from its rest.
struct JointPose {
    Vector3 turn{}, shift{};  // degrees, metres
    Vector3 scale{1, 1, 1};
    bool quick = false;  // changes in a moment, however slowly the others move: so do eyes
};
BOOST_DESCRIBE_STRUCT(JointPose, (), (turn, shift, scale, quick))
using Pose = std::map<std::string, JointPose>;

// A joint as content gives it.
struct JointLook {
    std::string name, parent;
    Vector3 at{};
    float scale = 1;

    static constexpr auto required = {"name"};
};
BOOST_DESCRIBE_STRUCT(JointLook, (), (name, parent, at, scale))

class Skeleton {
public:
    // Throws ContentError when a parent does not come before its joint.
    explicit Skeleton(const std::vector<JointLook>& looks);

    struct Joint {
        std::string name;
        int parent;  // among the joints, always an earlier one; -1 for the first
        Vector3 at;  // in the parent, in world units
        float scale;
    };

    const std::vector<Joint>& Joints() const { return joints; }

    // The joint of that name, or -1.
    int Find(const std::string& name) const;

    // Where every joint lies in the model when it takes the pose.
    std::vector<Matrix> Place(const Pose& pose) const;

private:
    std::vector<Joint> joints;
};

}  // namespace engine
