#pragma once

#include "engine/core/Action.h"

namespace game {

// Who waits for the end of something hears whether it worked.
using SuccessFailDelegate = engine::Action<bool>;

}  // namespace game
