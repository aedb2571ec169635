#pragma once
// A short piece of animation: how some values change over time, and methods that are called meanwhile.
//
//     "Open": {
//       "tracks": {
//         ".":    { "scale": [[0, 0.8], [0.28, 1, "OutBack"]] },    // keyframes: seconds, value, how to get there
//         "Ears": { "shift": [[0.08, [0, -30, 0]], [0.28, [0, 0, 0]]] },
//         "Cat":  { "pose": [[0, "stand"], [0.5, "sit"]] }          // all joints at once, by poses of content/looks
//       },
//       "calls": [[0.1, "PlaySlam"], [0.2, "Ears:Wiggle"]],         // a method here or above, or of another object
//       "ease": "OutQuad",                                          // for keyframes that name none, not Linear
//       "seconds": 0.5,                                             // when it goes on after its last keyframe
//       "loops": true
//     }

#include <deque>

#include "engine/animation/AnimatedProperty.h"
#include "engine/animation/AnimationCurve.h"

namespace engine {

// What the clips of one controller change. Each clip knows its properties by their numbers here.
using AnimatedProperties = std::deque<AnimatedProperty>;

class AnimationClip {
public:
    // Adds the properties that no clip has changed before. Throws ContentError.
    AnimationClip(const Json& json, AnimatedProperties& properties, const Place& place);

    // Poses are kept from clip to clip. They can go when all clips were read.
    static void ForgetPoses();

    struct Track {
        size_t property = 0;
        bool smooth = true;
        AnimationCurve<Vector4> curve;

        Vector4 At(double time) const { return smooth ? curve.At(time) : curve.LastBefore(time).value; }
    };
    struct Call {
        float time = 0;
        std::string method;
    };

    float seconds = 0;
    bool loops = false;
    std::vector<Track> tracks;
    std::vector<Call> calls;  // the earliest first

private:
    // What content says of one property.
    struct TrackText {
        const std::string &path, &name;
        const Json& keyframes;
        const Place& place;
        Ease ease;
    };
    void ReadTrack(const TrackText& text, AnimatedProperties& properties);
    void ReadPoses(const TrackText& text, AnimatedProperties& properties);
};

}  // namespace engine
