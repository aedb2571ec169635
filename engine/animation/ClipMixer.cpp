/*
 * Works out what each animated property shows and touches only those that a clip, a fade or a held
 * value concerns. Take fills one slot of every value from a clip; Show then picks wanted, else
 * held, else the rest value, and mixes it with what lies behind. The slot shown marks the
 * properties that the mixer has in hand.
 */
#include "engine/animation/ClipMixer.h"

#include <cmath>

namespace engine {

ClipMixer::ClipMixer(const AnimatedProperties& properties, SceneObject& animated) {
    values.reserve(properties.size());
    for (const AnimatedProperty& property : properties)
        values.push_back({property, property.FindBelow(animated), {}, {}, {}, {}});
}

void ClipMixer::Take(const AnimationClip* clip, double time, std::optional<Vector4> Value::*into) {
    for (Value& value : values) (value.*into).reset();
    if (!clip) return;
    for (const AnimationClip::Track& track : clip->tracks) values[track.property].*into = track.At(time);
}

void ClipMixer::PutBehind(const AnimationClip* clip, double time) {
    // A looping clip of 2 seconds is read at 0.5 when the time is 4.5.
    if (clip && clip->loops && clip->seconds > 0) time = std::fmod(time, clip->seconds);
    Take(clip, time, &Value::behind);
}

void ClipMixer::PutShownBehind() {
    for (Value& value : values) value.behind = value.shown;
}

void ClipMixer::Show(const AnimationClip* clip, double time, float part) {
    Take(clip, time, &Value::wanted);
    for (auto& [property, place, wanted, behind, shown, held] : values) {
        if (!wanted) wanted = held;
        const bool fades = part < 1 && behind;
        if (!wanted && !fades && !shown) continue;
        if (!place->Exists()) continue;

        // Must come before the first change, while the place still looks as it does without clips.
        if (!shown) place->Remember();
        const Vector4 rest = place->Rest();
        Vector4 now = wanted.value_or(rest);
        if (part < 1) now = property.Mix(behind.value_or(rest), now, part);
        if (shown != now) place->Show(now);
        shown = now;
        // The rest value has just been put back, so from here on others may change the property.
        if (!wanted && !fades) shown.reset();
    }
}

void ClipMixer::HoldShown() {
    for (Value& value : values) value.held = value.shown;
}

void ClipMixer::LetHeldGo() {
    for (Value& value : values) value.held.reset();
}

void ClipMixer::Clear() {
    LetHeldGo();
    // Without a clip or held values, whatever is still shown returns to its rest and is given up.
    Show(nullptr, 0);
}

void ClipMixer::LetGo() {
    for (Value& value : values)
        if (value.shown && value.place->Exists() && *value.shown == value.place->Rest()) value.shown.reset();
}

}  // namespace engine
