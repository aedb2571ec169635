#pragma once

#include "engine/data/Fields.h"

namespace game {

// Saved as its number.
enum class Gender { Male, Female };
BOOST_DESCRIBE_ENUM(Gender, Male, Female)

}  // namespace game
