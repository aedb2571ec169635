#pragma once
// Tells the story what just happened, for the step that waits for it:
//
//     GiveStoryCue("RoomRenovated");
//
// Quests of the introduction wait for cues of their own:
//
//     GiveQuestCue("ReachLevelTwo");
//
// What features ask the story is listed in StoryQuestions.h.

#include <string_view>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"

namespace game {

inline engine::PerRun<engine::Event<std::string_view>> onStoryCue, onQuestCue;

inline void GiveStoryCue(std::string_view whatHappened) {
    (*onStoryCue)(whatHappened);
}
inline void GiveQuestCue(std::string_view whatHappened) {
    (*onQuestCue)(whatHappened);
}

}  // namespace game
