#pragma once

#include "engine/data/Json.h"

namespace game {

// The envelope of an answer.
struct CVResponseData {
    int64_t serverTimestamp = 0;     // the server's clock, in milliseconds since 1970; 0 when it does not say
    engine::Json responseData = {};  // the answer itself: a text that holds its JSON
};
BOOST_DESCRIBE_STRUCT(CVResponseData, (), (serverTimestamp, responseData))

}  // namespace game
