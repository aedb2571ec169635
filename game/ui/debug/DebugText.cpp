/*
 * Shows the build number once and a frame rate at intervals. Without a manifest, it removes its
 * own object outside development builds.
 */
#include "game/ui/debug/DebugText.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Build.h"
#include "engine/core/Time.h"
#include "game/app/util/BuildManifest.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DebugText)

void DebugText::OnCreated() {
    if (!BuildManifest::Instance() && !Build::development) Object().Destroy();
}

void DebugText::OnFirstFrame() {
    const std::optional<BuildManifest>& manifest = BuildManifest::Instance();
    debugBuild->SetText("Build: " + (manifest ? manifest->buildNumber : ""));
}

void DebugText::OnFrame() {
    const float length = Time::RealDelta();
    if (length <= 0) return;
    // The figure is the mean of the frames' rates: 0.01 and 0.04 seconds give (100 + 25) / 2 =
    // 62.5.
    accum += 1 / length;
    ++frames;
    timeleft -= length;
    if (timeleft > 0) return;
    debugFPS->SetText(Format("{0:F2} fps", accum / static_cast<float>(frames)));
    accum = 0;
    frames = 0;
    timeleft = updateInterval;
}

}  // namespace game
