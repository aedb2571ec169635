/*
 * Loads the named poses of a folder once, spells out names that stand for both sides, and answers
 * lookups. A name not found as it stands is split into known poses, which are laid over each other
 * joint by joint and kept for the next call. References stay good as long as the object, since a
 * map does not move its entries.
 */
#include "engine/draw/model/Poses.h"

#include <filesystem>

#include "engine/content/EarlierFile.h"
#include "engine/draw/model/Composition.h"

namespace engine {

namespace {

struct PosesFile {
    std::map<std::string, Pose> poses;
};
BOOST_DESCRIBE_STRUCT(PosesFile, (), (poses))

// Puts the left and right joints in place of names that stand for both.
Pose WithBothSides(const Pose& pose) {
    Pose result;
    for (const auto& [name, change] : pose) {
        for (const Side& side : SidesOf(name)) {
            result[side.name] = change;
            if (!side.mirrored) continue;
            result[side.name].turn = MirrorTurn(change.turn);
            result[side.name].shift = MirrorPlace(change.shift);
        }
    }
    return result;
}

}  // namespace

Poses::Poses(const std::string& folder) {
    const std::string path = folder + "/" + file;
    if (!std::filesystem::exists(path)) return;
    const std::shared_ptr<const ContentFile> text = OpenContentFile(path);
    PosesFile all;
    ReadValue(text->json, all, Place(*text));
    for (const auto& [name, pose] : all.poses) poses[name] = WithBothSides(pose);
}

const Pose& Poses::Find(const std::string& name) const {
    if (const auto known = poses.find(name); known != poses.end()) return known->second;
    if (const auto known = joined.find(name); known != joined.end()) return known->second;
    Pose pose;
    for (const std::string& part : JoinedNames(name)) {
        const auto found = poses.find(part);
        if (found == poses.end()) throw ContentError("There is no pose \"" + part + "\" in content/looks.");
        // A later part replaces the whole change of a joint: a turn from an earlier part is lost
        // even where the later one just shifts.
        for (const auto& [joint, change] : found->second) pose[joint] = change;
    }
    return joined[name] = std::move(pose);
}

}  // namespace engine
