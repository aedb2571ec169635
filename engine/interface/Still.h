#pragma once
// A picture of a part of the interface, as large as the screen was then. It is clear where that part showed nothing.

#include "engine/draw/Picture.h"

namespace engine {

struct Still {
    Picture picture;
    bool isOpaque = false;  // nothing behind it is seen
};

}  // namespace engine
