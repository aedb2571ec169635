#include "engine/animation/AnimationClip.h"

#include <algorithm>
#include <set>

#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/draw/model/Looks.h"

namespace engine {

namespace {

struct ClipFields {
    Json tracks, calls;
    Ease ease = Ease::Linear;
    float seconds = 0;
    bool loops = false;
};
BOOST_DESCRIBE_STRUCT(ClipFields, (), (tracks, calls, ease, seconds, loops))

size_t FindOrAdd(AnimatedProperties& properties, const std::string& path, const std::string& name, const Json& json,
                 const Place& place) {
    for (size_t i = 0; i < properties.size(); ++i)
        if (properties[i].path == path && properties[i].name == name) return i;
    properties.emplace_back(path, name, json, place);
    return properties.size() - 1;
}

// Calls `read` for each entry of a list whose entries are lists that begin with a time, the earliest first.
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

// A pose of content/looks.
const Pose& FindPose(const std::string& name, const Json& json, const Place& place) {
    static PerRun<std::unique_ptr<Looks>> looks;
    if (!*looks) *looks = std::make_unique<Looks>(Templates::ContentFolder() + "/looks");
    try {
        return (*looks)->FindPose(name);
    } catch (const ContentError& error) {
        place.Fail(json, error.what());
    }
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
                auto read = name == "pose" ? &AnimationClip::ReadPoses : &AnimationClip::ReadTrack;
                (this->*read)({path, name, keyframes, pathPlace.Field(name), fields.ease}, properties);
            }
        }
    }
    if (auto all = json.find("calls"); all != json.end())
        ReadTimeline(*all, place.Field("calls"), 2, [&](float time, const Json& entry, const Place& at) {
            ReadValue(entry[1], calls.emplace_back(Call{time, ""}).method, at.Item(1));
        });

    for (const Track& track : tracks) seconds = std::max(seconds, track.keyframes.back().time);
    if (!calls.empty()) seconds = std::max(seconds, calls.back().time);
}

void AnimationClip::ReadTrack(const TrackText& text, AnimatedProperties& properties) {
    Track track{FindOrAdd(properties, text.path, text.name, text.keyframes, text.place), true, {}};
    AnimatedProperty& property = properties[track.property];
    track.smooth = property.IsSmooth();
    ReadTimeline(text.keyframes, text.place, 3, [&](float time, const Json& entry, const Place& at) {
        Keyframe keyframe{time, property.ReadKey(entry[1], at.Item(1)), text.ease};
        if (entry.size() > 2) ReadValue(entry[2], keyframe.ease, at.Item(2));
        track.keyframes.push_back(keyframe);
    });
    if (track.keyframes.empty()) text.place.Fail(text.keyframes, "there is no keyframe");
    tracks.push_back(std::move(track));
}

void AnimationClip::ReadPoses(const TrackText& text, AnimatedProperties& properties) {
    struct PoseKey {
        float time;
        const Pose* pose;
        Ease ease;
    };
    std::vector<PoseKey> keys;
    std::set<std::string> joints;
    ReadTimeline(text.keyframes, text.place, 3, [&](float time, const Json& entry, const Place& at) {
        std::string name;
        ReadValue(entry[1], name, at.Item(1));
        PoseKey& key = keys.emplace_back(PoseKey{time, &FindPose(name, entry[1], at), text.ease});
        if (entry.size() > 2) ReadValue(entry[2], key.ease, at.Item(2));
        for (const auto& [joint, moved] : *key.pose) joints.insert(joint);
    });

    // A pose is a track for each joint that it moves.
    const JointPose atRest;
    const std::string start = text.path == "." ? "" : text.path + "/";
    for (const std::string& joint : joints) {
        for (auto [name, part] : {std::pair("turn", &JointPose::turn), std::pair("shift", &JointPose::shift),
                                  std::pair("scale", &JointPose::scale)}) {
            Track track;
            bool moves = false;
            for (const PoseKey& key : keys) {
                auto found = key.pose->find(joint);
                const Vector3 value = found == key.pose->end() ? atRest.*part : found->second.*part;
                moves |= value != atRest.*part;
                track.keyframes.push_back({key.time, Vector4(value, 0), key.ease});
            }
            if (!moves) continue;
            track.property = FindOrAdd(properties, start + joint, name, text.keyframes, text.place);
            tracks.push_back(std::move(track));
        }
    }
}

Vector4 AnimationClip::Track::At(double time) const {
    auto later = [](double moment, const Keyframe& keyframe) { return moment < keyframe.time; };
    const auto next = std::upper_bound(keyframes.begin(), keyframes.end(), time, later);
    if (next == keyframes.begin()) return next->value;
    const Keyframe& last = *std::prev(next);
    if (next == keyframes.end() || !smooth) return last.value;
    const double part = (time - last.time) / (next->time - last.time);
    return last.value + (next->value - last.value) * Eased(next->ease, static_cast<float>(part));
}

}  // namespace engine
