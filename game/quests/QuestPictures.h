#pragma once

#include "game/quests/RuredQuest.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

// The face of whoever asks for it. Quick quests are Dive's ideas, and he speaks for all who can't be found any more.
SpriteWrapper GetParameterWrapper(const RuredQuest& quest, bool thumbnail);

}  // namespace game
