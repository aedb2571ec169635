#pragma once

#include <string>

#include "game/app/persist/CVPlayerPrefs.h"

namespace game {

// The story that introduces a part of the house at the moment, by its name. Empty while none does.
inline std::string CurrentAnytimeStory() {
    return CVPlayerPrefs::GetString("Story_Moment_Current_AnyTime_Group");
}

}  // namespace game
