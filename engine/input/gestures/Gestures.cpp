#include "engine/input/gestures/Gestures.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/input/Input.h"
#include "engine/input/gestures/MouseTwist.h"
#include "engine/interface/Interface.h"

namespace engine {

namespace {

struct Watching {
    std::vector<Ref<GestureRecognizer>> recognizers;
    std::vector<int64_t> claimed;
    MouseTwist mouseTwist;
};
PerRun<Watching> watching;

}  // namespace

void Gestures::Add(GestureRecognizer& recognizer) {
    Remove(recognizer);
    watching->recognizers.push_back(&recognizer);
}

void Gestures::Remove(GestureRecognizer& recognizer) {
    std::erase_if(watching->recognizers, [&](const auto& known) { return !known || known == &recognizer; });
}

void Gestures::Advance(const Input& input, Interface& interface, const Screen& screen) {
    if (watching->recognizers.empty()) return;
    std::vector<int64_t>& claimed = watching->claimed;
    GestureRecognizer::Hand all{.fingers = input.Touches(),
                                .claimed = {},
                                .wheel = input.Wheel(),
                                .pointer = input.PointerPosition(),
                                .pixelsPerCentimetre = screen.density / 2.54f};
    for (const Touch& touch : all.fingers)
        if (touch.phase == Touch::Phase::Began && !interface.At(touch.position).empty())
            claimed.push_back(touch.finger);
    all.claimed = claimed;
    const auto isClaimed = [&](const Touch& touch) {
        return std::ranges::find(claimed, touch.finger) != claimed.end();
    };

    GestureRecognizer::Hand free = all;
    std::erase_if(free.fingers, isClaimed);
    watching->mouseTwist.Replace(free.fingers);
    if (free.wheel != Vector2(0) && !interface.At(free.pointer).empty()) free.wheel = Vector2(0);

    // Whoever hears of a gesture may add and remove recognizers.
    const std::vector<Ref<GestureRecognizer>> recognizers = watching->recognizers;
    for (const Ref<GestureRecognizer>& recognizer : recognizers)
        if (recognizer && recognizer->Enabled()) recognizer->Watch(recognizer->SeesInterface() ? all : free);

    std::erase_if(claimed, [&](int64_t finger) {
        const auto touch = std::ranges::find(all.fingers, finger, &Touch::finger);
        return touch == all.fingers.end() || touch->phase == Touch::Phase::Ended;
    });
}

}  // namespace engine
