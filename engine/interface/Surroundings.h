#pragma once
// What the boxes around a widget do to it.

#include <string>

namespace engine {

class Clip;

struct Surroundings {
    float opacity = 1;
    bool touchable = true;
    std::string colors;          // those of the backgrounds it stands on, in the theme's words
    float sink = 0;              // how far a pressed button moves it down
    float darker = 0;            // and how much darker it becomes, from 0 to 1
    const Clip* clip = nullptr;  // hides what lies outside of it
};

}  // namespace engine
