#pragma once

#include "engine/data/Fields.h"

namespace game {

// The base of every message that the game sends to the back end. By itself it only asks for an answer.
struct CVRequestBody {
    static constexpr auto typeName = "Corvane.Networking.CVRequestBody, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestBody, (), ())

}  // namespace game
