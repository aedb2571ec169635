#pragma once
// What one figure wears, and where it sits.

#include <string>

#include "engine/draw/stage/Figure.h"

namespace engine {

// A hat goes onto that joint of its wearer. What has the same joints as the wearer bends with them: a collar lies round
// the neck, wherever the head looks. Both are so many times as large as their models.
void PutOn(Figure& worn, const Figure& wearer, const std::string& joint, const Vector3& scale = Vector3(1));

}  // namespace engine
