/*
 * Compares the buttons that SDL's events left as held with those the system says are down, and
 * mends Input where they differ. Ask comes before the events are taken and Correct after them,
 * working with the answer kept in down.
 */
#include "engine/input/RealMouse.h"

#include <SDL.h>

#include <algorithm>

#include "engine/input/Input.h"

namespace engine {

void RealMouse::Ask() {
    // Nothing is missing while the system reports no button as held.
    down = SDL_GetMouseState(nullptr, nullptr) ? SDL_GetGlobalMouseState(nullptr, nullptr) : 0;
}

void RealMouse::Correct(Input& input) {
    const uint32_t reported = SDL_GetMouseState(nullptr, nullptr);
    lost &= reported;
    returned &= reported;
    for (const auto& [finger, button] :
         {std::pair(Input::mouse, SDL_BUTTON_LMASK), {Input::rightMouse, SDL_BUTTON_RMASK}}) {
        if (!(reported & button)) continue;
        const std::vector<Touch>& held = finger == Input::mouse ? input.Touches() : input.RightMouse();
        // A press made elsewhere does not count until the mouse was seen back here with the button
        // up.
        if (down & returned & button) {
            input.Press(finger, input.PointerPosition());
            lost &= ~button;
            returned &= ~button;
        } else if (!(down & button) && std::ranges::count(held, finger, &Touch::finger)) {
            input.Lose(finger);
            lost |= button;
        } else if (!(down & button) && SDL_GetMouseFocus()) {
            returned |= lost & button;
        }
    }
}

}  // namespace engine
