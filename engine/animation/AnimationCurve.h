#pragma once
// A value that changes over time, from keyframe to keyframe. Content writes it as a list of them, each with its time,
// its value and, unless it is Linear, the ease on the way to it:
//
//     [[0, 0], [0.3, 1.2, "OutQuad"], [0.5, 1]]

#include <algorithm>
#include <vector>

#include "engine/animation/Ease.h"
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

template <class T>
struct AnimationCurve {
    struct Keyframe {
        float time = 0;
        T value{};
        Ease ease = Ease::Linear;
    };
    // The earliest first, and at least one when it is asked for a value.
    std::vector<Keyframe> keyframes;

    // Before the first keyframe its value, and after the last that one's.
    T At(double time) const {
        const Keyframe& last = LastBefore(time);
        const Keyframe* next = &last + 1;
        if (time < last.time || next == keyframes.data() + keyframes.size()) return last.value;
        const double part = (time - last.time) / (next->time - last.time);
        return last.value + (next->value - last.value) * Eased(next->ease, static_cast<float>(part));
    }

    // The keyframe that was passed last, or the first one.
    const Keyframe& LastBefore(double time) const {
        auto later = [](double moment, const Keyframe& keyframe) { return moment < keyframe.time; };
        auto next = std::upper_bound(keyframes.begin(), keyframes.end(), time, later);
        return next == keyframes.begin() ? *next : *std::prev(next);
    }
};

// Calls read(time, entry, place) for each entry of a list whose entries are lists that begin with a time, the earliest
// first. An entry has two parts at least.
template <class Read>
void ReadTimeline(const Json& json, const Place& place, size_t mostParts, Read read) {
    if (!json.is_array()) place.FailExpected("a list", json);
    float last = 0;
    for (size_t i = 0; i < json.size(); ++i) {
        const Json& entry = json[i];
        const Place at = place.Item(i);
        if (!entry.is_array() || entry.size() < 2 || entry.size() > mostParts)
            at.FailExpected("a time and what happens then", entry);
        float time = 0;
        ReadValue(entry[0], time, at.Item(0));
        if (time < last) at.Fail(entry, "it comes earlier than the one before it");
        last = time;
        read(time, entry, at);
    }
}

// Reads keyframes whose values `readValue(json, place)` gives.
template <class T, class Read>
void ReadKeyframes(const Json& json, AnimationCurve<T>& out, const Place& place, Ease ease, Read readValue) {
    out.keyframes.clear();
    ReadTimeline(json, place, 3, [&](float time, const Json& entry, const Place& at) {
        auto& keyframe = out.keyframes.emplace_back();
        keyframe = {time, readValue(entry[1], at.Item(1)), ease};
        if (entry.size() > 2) ReadValue(entry[2], keyframe.ease, at.Item(2));
    });
    if (out.keyframes.empty()) place.Fail(json, "there is no keyframe");
}

template <class T>
void ReadValue(const Json& json, AnimationCurve<T>& out, const Place& place) {
    ReadKeyframes(json, out, place, Ease::Linear, [](const Json& value, const Place& at) {
        T read{};
        ReadValue(value, read, at);
        return read;
    });
}

template <class T>
Json WriteValue(const AnimationCurve<T>& value, JsonForm form) {
    Json json = Json::array();
    for (const auto& [time, at, ease] : value.keyframes)
        json.push_back({WriteValue(time, form), WriteValue(at, form), EnumName(ease)});
    return json;
}

}  // namespace engine
