#pragma once

#include "engine/core/Task.h"
#include "game/netclient/transport/SuccessFailDelegate.h"

namespace game {

// Brings all that is here to the back end, before something else takes its place, and tells whether it is there now.
engine::Task SaveFirst(SuccessFailDelegate then);

}  // namespace game
