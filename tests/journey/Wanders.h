#pragma once
// Games that somebody wanders through: the introduction, each later lesson and each season, in turn, and some of them
// killed in the middle. Each number is a game of its own, and always the same one.

#include <string>

#include "tests/journey/Traveller.h"

namespace journey {

// Its steps, as a journey is written.
std::string StepsOfWander(unsigned number);

// What is wrong, in words, when he doesn't arrive.
std::string PlayWander(unsigned number, Thumb thumb = Thumb::None);

}  // namespace journey
