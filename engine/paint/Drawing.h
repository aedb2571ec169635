#pragma once
// A picture or the background of a widget, as a designer describes it. Pictures keep their shape and are scaled;
// backgrounds are laid out anew at every size.

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/paint/PaintLayer.h"

namespace engine {

// What a state changes beside the layers that it shows.
struct DrawingState {
    std::string colors;  // put over those that the widget asks for; its text and signs take them too
    float sink = 0;      // how far the face and all that lies on it move down
    float darker = 0;    // how much darker they become, from 0 to 1
};
BOOST_DESCRIBE_STRUCT(DrawingState, (), (colors, sink, darker))

struct Drawing {
    std::string like;    // a drawing above this one, of which it takes all that it does not say itself
    Vector2 size{0, 0};  // of a picture: the box its layers are drawn in; of a background: its usual size, if any
    float radius = 0;    // of the layers that give none
    std::string colors;  // of a skin: those it has when none are asked for; see Theme::Colors
    std::string contentColors;  // of a skin: put over its own for what stands on it, such as dark text on paper
    std::vector<PaintLayer> layers;
    std::map<std::string, DrawingState> states;  // those that change more than layers

    // What the state changes; nothing for one that is not among them.
    DrawingState InState(std::string_view state) const {
        const auto found = states.find(std::string(state));
        return found == states.end() ? DrawingState() : found->second;
    }
};
BOOST_DESCRIBE_STRUCT(Drawing, (), (like, size, radius, colors, contentColors, layers, states))

}  // namespace engine
