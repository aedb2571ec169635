#pragma once
// What one figure wears, and where it sits.

#include <string>

#include "engine/draw/stage/Figure.h"

namespace engine {

// A hat goes onto that joint of its wearer. What has the same joints as the wearer bends with them: a collar lies round
// the neck, wherever the head looks.
void PutOn(Figure& worn, const Figure& wearer, const std::string& joint);

}  // namespace engine
