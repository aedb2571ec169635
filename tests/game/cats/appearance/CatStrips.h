#pragma once
// Strips of pictures of all that a cat does, to see at a glance how it moves:  ./test --moves FOLDER [STATE...]
//
// One file for each state of content/animations/Cat.json, the whole clip from left to right, each second of it seen
// from where the player sees a room.

#include <filesystem>
#include <string>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/draw/model/Skeleton.h"

namespace game {

// How a clip of the controller leaves the joints after so many seconds.
engine::Pose PoseAt(const engine::AnimatorController& controller, const engine::AnimationClip& clip, double time);

// Draws the states whose names contain one of the words; without words all.
void DrawCatStrips(const std::filesystem::path& folder, const std::vector<std::string>& words = {});

}  // namespace game
