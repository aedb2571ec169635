/*
 * Reads the manifest when it is first asked for and keeps the outcome, found or not, for the run.
 */
#include "game/app/util/BuildManifest.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace game {

namespace {

struct Loaded {
    bool done = false;
    std::optional<BuildManifest> manifest;
};
engine::PerRun<Loaded> loaded;

const bool buildManifestKnown = engine::ContentCheck::Add("BuildManifest", [] { BuildManifest::Instance(); });

}  // namespace

const std::optional<BuildManifest>& BuildManifest::Instance() {
    constexpr std::string_view file = "BuildManifest";
    // The flag is set before the file is looked for, so a missing or failing one isn't tried
    // again.
    if (!std::exchange(loaded->done, true) && engine::Templates::Exists(file))
        engine::ReadValue(engine::Templates::File(file).json, loaded->manifest, engine::Place::Tolerant(file));
    return loaded->manifest;
}

}  // namespace game
