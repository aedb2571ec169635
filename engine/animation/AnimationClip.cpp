/*
 * Reads a clip from JSON into tracks, which are curves for one property each, and into calls at
 * points in time. A track knows its property by the index in a list that the caller hands in, so
 * clips read with the same list share properties. ReadTrack makes one track of its keyframes,
 * while ReadPoses spreads whole poses over a track for each part of a joint that moves. The poses
 * are loaded when first needed and kept until ForgetPoses.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>
#include <map>

#include "engine/animation/ReadLater.h"
#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/draw/model/Poses.h"

namespace engine {

namespace {

// The constructor doesn't use `tracks` and `calls` from here, but finds them in the JSON again.
// `ease` is handed on to every track.
struct ClipFields {
    ReadLater tracks, calls;
    Ease ease = Ease::Linear;
    float seconds = 0;
    bool loops = false;
};
BOOST_DESCRIBE_STRUCT(ClipFields, (), (tracks, calls, ease, seconds, loops))

size_t FindOrAdd(AnimatedProperties& properties, const std::string& path, const std::string& name, const Json& json,
                 const Place& place) {
    // Entries are only ever appended, so an index in an earlier track stays right.
    for (size_t i = 0; i < properties.size(); ++i)
        if (properties[i].path == path && properties[i].name == name) return i;
    properties.emplace_back(path, name, json, place);
    return properties.size() - 1;
}

PerRun<std::unique_ptr<Poses>> posesOfClips;

const Poses& AllPoses() {
    if (!*posesOfClips) *posesOfClips = std::make_unique<Poses>(Templates::ContentFolder() + "/looks");
    return **posesOfClips;
}

// A pose of content/looks.
const Pose* FindPose(const Json& json, const Place& place) {
    std::string name;
    ReadValue(json, name, place);
    try {
        return &AllPoses().Find(name);
    } catch (const ContentError& error) {
        // Fails again at the keyframe, so that the message tells where the wrong name stands.
        place.Fail(json, error.what());
    }
}

// Lets what is quick change at once, in the middle of the way to its next value: half-way, an eye and its lid would
// both be inside the head.
void StepBefore(float time, const Vector4& value, AnimationCurve<Vector4>& curve) {
    if (curve.keyframes.empty()) return;
    // A copy, because the first push_back may move the keyframes elsewhere.
    const auto before = curve.keyframes.back();
    // From A at 1 s to B at 2 s, this adds A and B at 1.5 s, and the caller then adds B at 2 s.
    const float middle = (before.time + time) / 2;
    curve.keyframes.push_back({middle, before.value});
    curve.keyframes.push_back({middle, value});
}

// Between two keyframes with its own value, one changes nothing: most joints rest in most poses.
void LeaveOutIdle(std::vector<AnimationCurve<Vector4>::Keyframe>& keyframes) {
    // Values 0, 0, 0, 5 become 0, 0, 5: the last 0 must stay, or the change would begin too early.
    // The first and last keyframes are always kept, so the track lasts as long as before.
    size_t kept = 0;
    for (size_t i = 0; i < keyframes.size(); ++i) {
        const bool isIdle = kept > 0 && i + 1 < keyframes.size() && keyframes[i].value == keyframes[kept - 1].value &&
                            keyframes[i].value == keyframes[i + 1].value;
        if (!isIdle) keyframes[kept++] = keyframes[i];
    }
    keyframes.resize(kept);
    keyframes.shrink_to_fit();
}

}  // namespace

AnimationClip::AnimationClip(const Json& json, AnimatedProperties& properties, const Place& place) {
    ClipFields fields;
    ReadValue(json, fields, place);
    seconds = fields.seconds;
    loops = fields.loops;

    // The lists are read where they stand in the file, which knows the line of each part.
    if (auto all = json.find("tracks"); all != json.end()) {
        const Place tracksPlace = place.Field("tracks");
        for (const auto& [path, names] : all->items()) {
            const Place pathPlace = tracksPlace.Child(path);
            if (!names.is_object()) pathPlace.FailExpected("keyframes by the names of what they change", names);
            for (const auto& [name, keyframes] : names.items()) {
                // "pose" stands for many properties at once, any other name for one.
                auto read = name == "pose" ? &AnimationClip::ReadPoses : &AnimationClip::ReadTrack;
                (this->*read)({path, name, keyframes, pathPlace.Field(name), fields.ease}, properties);
            }
        }
    }
    if (auto all = json.find("calls"); all != json.end())
        ReadTimeline(*all, place.Field("calls"), 2, [&](float time, const Json& entry, const Place& at) {
            ReadValue(entry[1], calls.emplace_back(Call{time, ""}).method, at.Item(1));
        });

    // The written length is only a minimum: with 1 s written and a last keyframe at 1.5 s, the
    // clip takes 1.5 s. This needs at least one keyframe in every track.
    for (const Track& track : tracks) seconds = std::max(seconds, track.curve.keyframes.back().time);
    if (!calls.empty()) seconds = std::max(seconds, calls.back().time);
    tracks.shrink_to_fit();
}

// Clips already read stay whole, for their tracks hold copies of the numbers. The next pose that
// is named loads them anew.
void AnimationClip::ForgetPoses() {
    posesOfClips->reset();
}

void AnimationClip::ReadTrack(const TrackText& text, AnimatedProperties& properties) {
    Track track{FindOrAdd(properties, text.path, text.name, text.keyframes, text.place), true, {}};
    // The reference holds because nothing is added to the list until the keyframes are read.
    // Choices gather in this shared property, so their indices differ between clips too.
    AnimatedProperty& property = properties[track.property];
    track.smooth = property.IsSmooth();
    ReadKeyframes(text.keyframes, track.curve, text.place, text.ease,
                  [&](const Json& value, const Place& place) { return property.ReadKey(value, place); });
    tracks.push_back(std::move(track));
}

void AnimationClip::ReadPoses(const TrackText& text, AnimatedProperties& properties) {
    AnimationCurve<const Pose*> poses;
    ReadKeyframes(text.keyframes, poses, text.place, text.ease, FindPose);
    // What each joint does at each keyframe.
    const JointPose atRest;
    // Each joint has an entry for every keyframe, at rest where the pose doesn't mention it: one
    // moved only by the second of three poses gets rest, moved, rest.
    std::map<std::string_view, std::vector<const JointPose*>> joints;
    for (size_t i = 0; i < poses.keyframes.size(); ++i)
        for (const auto& [joint, moved] : *poses.keyframes[i].value)
            joints.try_emplace(joint, poses.keyframes.size(), &atRest).first->second[i] = &moved;

    // A pose is a track for each joint that it moves.
    const std::string start = text.path == "." ? "" : text.path + "/";
    for (const auto& [joint, wanted] : joints) {
        for (auto [name, part] : {std::pair("turn", &JointPose::turn), std::pair("shift", &JointPose::shift),
                                  std::pair("scale", &JointPose::scale)}) {
            // A part that rests in all of the poses gets no track, so this clip leaves it alone.
            if (std::ranges::all_of(wanted, [&](const JointPose* pose) { return pose->*part == atRest.*part; }))
                continue;
            Track track;
            track.curve.keyframes.reserve(wanted.size());
            for (size_t i = 0; i < wanted.size(); ++i) {
                const auto& [time, pose, ease] = poses.keyframes[i];
                const Vector4 value(wanted[i]->*part, 0);
                // Both the way into a quick pose and the way out of it are steps.
                if (wanted[i]->quick || (i > 0 && wanted[i - 1]->quick)) StepBefore(time, value, track.curve);
                track.curve.keyframes.push_back({time, value, ease});
            }
            LeaveOutIdle(track.curve.keyframes);
            track.property = FindOrAdd(properties, start + std::string(joint), name, text.keyframes, text.place);
            // Other clips may share the property, so once one of them is quick there it stays so
            // for all.
            properties[track.property].changesAtOnce |= std::ranges::any_of(wanted, &JointPose::quick);
            tracks.push_back(std::move(track));
        }
    }
}

}  // namespace engine
