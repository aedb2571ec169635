#pragma once
// Knows which buttons of the mouse are really down. Who drags something, calls another program and lets go there is
// never reported, nor is the next press when he comes back: for the system, the button was down all the time.

#include <cstdint>

namespace engine {

class Input;

class RealMouse {
public:
    // Asks, before the system's reports are taken...
    void Ask();
    // ...and adds to them what is missing.
    void Correct(Input& input);

private:
    // SDL's buttons, one bit each.
    uint32_t down = 0;
    uint32_t lost = 0;      // let go elsewhere
    uint32_t returned = 0;  // the same, and the mouse has come back since
};

}  // namespace engine
