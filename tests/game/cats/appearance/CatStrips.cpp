/*
 * Poses a cat straight from its clips, with no animator running, and draws each chosen state into
 * a picture of its own. PoseAt turns the tracks of a clip into joint poses, the skeleton makes
 * places of them, and the one cat of the show room wears them for the next drawing. Target, room
 * and renderer are shared by all strips, so each frame has to be read back before the next is
 * drawn.
 */
#include "tests/game/cats/appearance/CatStrips.h"

#include <algorithm>

#include "engine/paint/Png.h"
#include "tests/engine/draw/stage/ShowRoom.h"

namespace game {

using namespace engine;

namespace {

constexpr int framesInRow = 12, frameSize = 180;

// Goes row by row, because a row of the strip is longer than one of the frame. Nothing is clipped:
// the frame has to fit in at left and top.
void CopyInto(Bitmap& strip, const Bitmap& frame, int left, int top) {
    for (int y = 0; y < frame.height; ++y) std::copy_n(frame.At(0, y), frame.width * 4, strip.At(left, top + y));
}

}  // namespace

// Tracks name their property by its index in the controller, so the clip has to be one of that
// controller's. Tracks with the same path fill one JointPose.
Pose PoseAt(const AnimatorController& controller, const AnimationClip& clip, double time) {
    Pose pose;
    for (const AnimationClip::Track& track : clip.tracks) {
        const AnimatedProperty& property = controller.properties[track.property];
        JointPose& joint = pose[property.path];
        // Whatever is neither turn nor shift ends up in scale.
        const Vector3 value(track.At(time));
        (property.name == "turn" ? joint.turn : property.name == "shift" ? joint.shift : joint.scale) = value;
    }
    return pose;
}

void DrawCatStrips(const std::filesystem::path& folder, const std::vector<std::string>& words) {
    std::filesystem::create_directories(folder);
    Display display({.width = 1, .height = 1, .hidden = true});
    TextureTarget target(frameSize, frameSize);
    ShowRoom room;
    room.Put("floor", "R05", {}, 0, {6, 1, 6});
    const auto cat = room.PutCat("cat", "ginger tabby", "stand", {}, 0);
    Renderer renderer(room.looks.HouseLight(), 4);
    const View view = ShowRoom::LookAt({0, 0.27f, 0}, 30, 25, 16, 3.1f);

    const AnimatorController& controller = AnimatorController::Get("Cat");
    for (const AnimatorController::State& state : controller.states) {
        const auto named = [&](const std::string& word) { return state.name.find(word) != std::string::npos; };
        if (!state.clip || (!words.empty() && std::none_of(words.begin(), words.end(), named))) continue;
        // A clip of 0.8 seconds gets one row of 12 frames, and one of a second or more gets two
        // rows, however long it is.
        const int frames = state.clip->seconds < 1 ? framesInRow : 2 * framesInRow;
        Bitmap strip(framesInRow * frameSize, frames / framesInRow * frameSize);
        for (int frame = 0; frame < frames; ++frame) {
            // Divided by frames - 1, so that the last frame shows the very end: 11 / 11 is 1.
            const float part = static_cast<float>(frame) / static_cast<float>(frames - 1);
            cat->joints = cat->model->Joints()->Place(PoseAt(controller, *state.clip, part * state.clip->seconds));
            do renderer.Draw(room.stage, view, target);
            while (renderer.ShowsMoreNextTime());
            // Frame 14 lands in column 2 of row 1, at 360, 180.
            CopyInto(strip, target.ReadPixels(), frame % framesInRow * frameSize, frame / framesInRow * frameSize);
        }
        WritePng(strip, folder / (state.name + ".png"));
    }
}

}  // namespace game
