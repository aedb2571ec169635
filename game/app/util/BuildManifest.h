#pragma once
// What the build service notes about a build, in content/BuildManifest.json. Builds made by hand have none.

#include <optional>
#include <string>

#include "engine/data/Fields.h"

namespace game {

struct BuildManifest {
    std::string scmCommitId, scmBranch, buildNumber, buildStartTime, projectId, bundleId, engineVersion, xcodeVersion,
        cloudBuildTargetName;

    // Read once in a run.
    static const std::optional<BuildManifest>& Instance();
};
BOOST_DESCRIBE_STRUCT(BuildManifest, (),
                      (scmCommitId, scmBranch, buildNumber, buildStartTime, projectId, bundleId, engineVersion,
                       xcodeVersion, cloudBuildTargetName))

}  // namespace game
