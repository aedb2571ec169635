/*
 * Turns joint looks into a flat list of joints in world units, and a pose into one matrix for each
 * of them. Names ending in _LR become two joints, the right one mirrored. As a parent has to stand
 * before its children, the list can be walked once from front to back, each joint building on a
 * matrix that is already there.
 */
#include "engine/draw/model/Skeleton.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

Vector3 ToWorld(const Vector3& place) {
    return unitsPerMetre * Vector3(-place.x, place.y, place.z);
}

Quaternion ToWorldTurn(const Vector3& degrees) {
    // Turning x round reverses turns about y and z but not those about x, just as a mirror does.
    Vector3 angles = glm::radians(MirrorTurn(degrees));
    return glm::angleAxis(angles.z, Vector3(0, 0, 1)) * glm::angleAxis(angles.y, Vector3(0, 1, 0)) *
           glm::angleAxis(angles.x, Vector3(1, 0, 0));
}

std::vector<Side> SidesOf(const std::string& name) {
    if (!name.ends_with("_LR")) return {{name, false}};
    std::string start = name.substr(0, name.size() - 2);
    return {{start + "L", false}, {start + "R", true}};
}

Vector3 MirrorPlace(const Vector3& place) {
    return {-place.x, place.y, place.z};
}

Vector3 MirrorTurn(const Vector3& degrees) {
    return {degrees.x, -degrees.y, -degrees.z};
}

Skeleton::Skeleton(const std::vector<JointLook>& looks) {
    for (const JointLook& look : looks) {
        for (const Side& side : SidesOf(look.name)) {
            // A joint of one side hangs on the same side of its parent, or on its middle.
            std::string parent = look.parent;
            // SidesOf gives left first and right second, so the flag serves as the index: hand_R
            // under arm_LR hangs on arm_R, and a joint without sides on arm_L.
            if (parent.ends_with("_LR")) parent = SidesOf(parent)[side.mirrored].name;
            int found = Find(parent);
            if (found < 0 && !parent.empty())
                throw ContentError("there is no joint \"" + parent + "\" before " + side.name);
            joints.push_back({side.name, found, ToWorld(side.mirrored ? MirrorPlace(look.at) : look.at), look.scale});
        }
    }
}

int Skeleton::Find(const std::string& name) const {
    auto joint = std::find_if(joints.begin(), joints.end(), [&](const Joint& j) { return j.name == name; });
    return joint == joints.end() ? -1 : static_cast<int>(joint - joints.begin());
}

std::vector<Matrix> Skeleton::Place(const Pose& pose) const {
    std::vector<Matrix> places;
    for (const Joint& joint : joints) {
        auto moved = pose.find(joint.name);
        JointPose change = moved == pose.end() ? JointPose{} : moved->second;
        // Scale acts first, then turn, then move. Children inherit all three through the parent's
        // matrix.
        Matrix local = glm::translate(Matrix(1), joint.at + ToWorld(change.shift)) *
                       glm::mat4_cast(ToWorldTurn(change.turn)) * glm::scale(Matrix(1), joint.scale * change.scale);
        places.push_back(joint.parent < 0 ? local : places[size_t(joint.parent)] * local);
    }
    return places;
}

}  // namespace engine
