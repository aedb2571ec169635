#pragma once

#include <functional>
#include <string>

#include "engine/core/PerRun.h"
#include "game/app/persist/CVPlayerPrefs.h"

namespace game {

// The story that introduces a part of the house at the moment, by its name. Empty while none does.
inline std::string CurrentAnytimeStory() {
    return CVPlayerPrefs::GetString("Story_Moment_Current_AnyTime_Group");
}

// Whether it leaves the player alone for now, perhaps for days. The story answers.
inline engine::PerRun<std::function<bool()>> anytimeStoryRests;

}  // namespace game
