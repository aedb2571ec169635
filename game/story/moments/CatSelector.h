#pragma once
// Finds the cat that a step of the story is about. Content names it by its id, or by what it is to the player:
//
//     "LAST_COMMON"       the last ordinary cat that came
//     "ADOPTED"           the first one of the story, but for Dive
//     "HERO"              the same, if it lives in a certain room
//     "HERO|LAST_COMMON"  that one, or else the last ordinary one

#include <string>
#include <string_view>

namespace game::CatSelector {

// Its id; empty where there is none.
std::string Find(std::string_view selector, std::string_view room = "");

}  // namespace game::CatSelector
