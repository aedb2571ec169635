#pragma once
// How a body can hold itself, by name: what content/looks/poses.json holds. Poses can be joined: "sit + tail up". What
// the later one says wins.

#include <map>
#include <string>

#include "engine/draw/model/Skeleton.h"

namespace engine {

class Poses {
public:
    static constexpr const char* file = "poses.json";

    // Reads that file of a folder of looks, if it has one. Throws ContentError for any fault in it.
    explicit Poses(const std::string& folder);

    // Throws ContentError for a name that none has.
    const Pose& Find(const std::string& name) const;

private:
    std::map<std::string, Pose> poses;
    mutable std::map<std::string, Pose> joined;
};

}  // namespace engine
