#pragma once
// Composes models of smaller ones.

#include <string>
#include <vector>

#include "engine/draw/model/ModelLook.h"

namespace engine {

// The parts of a name that joins others: "sit + tail up".
std::vector<std::string> JoinedNames(const std::string& name);

// Where something lies that was first turned and then moved there, as looks count.
Matrix LookPlace(const Vector3& at, const Vector3& turn);

// The mirror picture of a place, to the other side of the axis.
Matrix MirrorPlace(const Matrix& place, int axis);

// Adds the parts of a small model to the one that uses it. The size is that of the large one, in metres.
void AddUsedModel(ModelLook& to, const UsedModel& use, const ModelLook& small, const Vector3& size);

}  // namespace engine
