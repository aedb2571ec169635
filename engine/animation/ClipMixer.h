#pragma once
// Shows clips on the things below one object, alone or mixed, and puts everything back to how it was when no clip
// changes it any more.

#include <optional>

#include "engine/animation/AnimationClip.h"

namespace engine {

class ClipMixer {
public:
    // Throws ContentError when something is missing that a clip changes.
    ClipMixer(const AnimatedProperties& properties, SceneObject& animated);

    // What is seen behind the next clips while they fade in: another clip, or all as it is at this moment.
    void PutBehind(const AnimationClip* clip, double time);
    void PutShownBehind();
    // Shows a clip, or nothing changed, after so many seconds of it. With a part below 1 the rest is what lies behind.
    void Show(const AnimationClip* clip, double time, float part = 1);

    // What the next clips say nothing of stays as it is at this moment, instead of going back.
    void HoldShown();
    void LetHeldGo();

    // Lets others change what looks just as it would without clips.
    void LetGo();
    // Puts everything back to how it was.
    void Clear();

private:
    struct Value {
        const AnimatedProperty& property;
        std::unique_ptr<AnimatedValue> place;
        std::optional<Vector4> wanted, behind, shown, held;
    };
    void Take(const AnimationClip* clip, double time, std::optional<Vector4> Value::*into);

    std::vector<Value> values;
};

}  // namespace engine
