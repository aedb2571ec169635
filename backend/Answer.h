#pragma once

#include "backend/Call.h"

namespace backend {

// Answers one of the game's requests, whichever way it came. Never throws: what goes wrong becomes a reply that says
// so, and leaves the database as it was.
Reply Answer(Database& database, const Configuration& configuration, const Request& request);

}  // namespace backend
