#pragma once

#include "backend/Call.h"

namespace backend {

// Answers one of the game's requests, whichever way it came. Never throws: what goes wrong becomes a reply that says
// so, and leaves the database as it was.
// The server's owner hands in the time, in UTC: tests live through a week in a moment.
Reply Answer(Database& database, const ServerContent& content, const engine::DateTime& now, const Request& request);

}  // namespace backend
