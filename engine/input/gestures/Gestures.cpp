/*
 * Turns one frame of input into up to three versions of the same hand and shows each enabled
 * recognizer the one that suits it. Fingers that came down on the interface are remembered as
 * claimed from their first frame to their last; the free hand lacks them, while the other two keep
 * them. The order in a frame matters: claims are taken with the real finger numbers, then the
 * mouse may become two fingers, then the recognizers watch, and only then are ended claims
 * dropped.
 */
#include "engine/input/gestures/Gestures.h"

#include <algorithm>

#include "engine/core/Contains.h"
#include "engine/core/PerRun.h"
#include "engine/input/Input.h"
#include "engine/input/gestures/LastingGesture.h"
#include "engine/input/gestures/MouseTwist.h"
#include "engine/interface/Interface.h"

namespace engine {

namespace {

struct Watching {
    // Entries can become null; Remove sweeps these out along with the one it is asked for, and
    // Advance skips them.
    std::vector<Ref<GestureRecognizer>> recognizers;
    std::vector<int64_t> claimed;
    MouseTwist mouseTwist;
    bool byMouse = false;
};
PerRun<Watching> watching;

}  // namespace

void Gestures::Add(GestureRecognizer& recognizer) {
    // Keeps a recognizer from being in the list twice, which would show it each frame twice. One
    // added again moves to the end.
    Remove(recognizer);
    watching->recognizers.push_back(&recognizer);
}

void Gestures::Remove(GestureRecognizer& recognizer) {
    std::erase_if(watching->recognizers, [&](const auto& known) { return !known || known == &recognizer; });
}

bool Gestures::ByMouse() {
    return watching->byMouse;
}

bool Gestures::MouseTwists() {
    return watching->mouseTwist.Twisting();
}

void Gestures::Advance(const Input& input, Interface& interface, const Screen& screen) {
    std::vector<Touch> fingers = input.Touches();
    std::ranges::copy(input.RightMouse(), std::back_inserter(fingers));
    std::vector<int64_t>& claimed = watching->claimed;
    for (const Touch& touch : fingers) {
        if (touch.phase != Touch::Phase::Began) continue;
        watching->byMouse = touch.finger == Input::mouse || touch.finger == Input::rightMouse;
        if (!watching->recognizers.empty() && !interface.At(touch.position).empty()) claimed.push_back(touch.finger);
    }
    if (watching->recognizers.empty()) return;
    const GestureRecognizer::Hand all{.fingers = input.Touches(),
                                      .claimed = claimed,
                                      .wheel = input.Wheel(),
                                      .pointer = input.PointerPosition(),
                                      .pixelsPerCentimetre = screen.density / 2.54f,
                                      .lastTap = &interface.pointers.lastTap};
    GestureRecognizer::Hand everywhere = all;
    everywhere.fingers = fingers;
    // This comes after the loop above, which compares with the numbers of the real mouse.
    watching->mouseTwist.Replace(everywhere.fingers);
    GestureRecognizer::Hand free = everywhere;
    // Both fingers of a twist count as the mouse button behind them, so a twist begun on a button
    // of the interface vanishes from the free hand as a whole.
    std::erase_if(free.fingers, [&](const Touch& touch) {
        return Contains(claimed, watching->mouseTwist.FingerBehind(touch.finger));
    });
    if (free.wheel != Vector2(0) && !interface.At(free.pointer).empty()) free.wheel = Vector2(0);

    // Whoever hears of a gesture may add and remove recognizers.
    const std::vector<Ref<GestureRecognizer>> recognizers = watching->recognizers;
    // One removed by a listener during this loop can still see this frame; one added waits for the
    // next.
    for (const Ref<GestureRecognizer>& recognizer : recognizers)
        if (recognizer && recognizer->Enabled()) {
            // For what lasts, the mouse may be two fingers; for a tap it never is.
            const bool lasts = dynamic_cast<LastingGesture*>(recognizer.Get());
            recognizer->Watch(!recognizer->SeesInterface() ? free : lasts ? everywhere : all);
        }

    // A finger stays claimed while the recognizers see its Ended phase, because a tap looks its
    // claim up just then.
    std::erase_if(claimed, [&](int64_t finger) {
        const auto touch = std::ranges::find(fingers, finger, &Touch::finger);
        return touch == fingers.end() || touch->phase == Touch::Phase::Ended;
    });
}

}  // namespace engine
