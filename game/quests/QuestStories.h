#pragma once
// What quests ask the stories, which are told quest by quest. Stories fill in their lines when they start:
//
//     questStories->isActive = [] { return StoryChainController::StoryChainActive(); };
//
// Until somebody does, no story is told.

#include <functional>
#include <string>

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"
#include "game/app/util/Feature.h"

namespace game {

class RuredQuest;
class RuredQuestFactory;

struct QuestStories {
    // The one that is told now: what it is called, and how far it is.
    struct Active {
        std::string name;
        int stage = 0, stages = 0;  // the first is 1
    };

    std::function<bool()> isActive;
    std::function<Active()> active;
    // Whether this quest is the chapter that is told. Between two chapters, somebody else may ask for something.
    std::function<bool(const RuredQuest&)> isChapter;
    // Puts the next quest of the story, or the first of a new one, into the place of a character's. False when it is
    // not time for that.
    std::function<bool()> tryStartNext;
    // Somebody says what the story has come to. The action follows when that was read.
    std::function<void(engine::Action<> said)> tellStage;
    std::function<void()> showOverview;
    // The first of its quests' factories that passes; none when there is none.
    std::function<RuredQuestFactory*(const std::function<bool(const RuredQuestFactory&)>& isWanted)> findFactory;

    static bool IsActive();
    static bool IsChapter(const RuredQuest* quest);
};
inline engine::PerRun<QuestStories> questStories;

inline bool QuestStories::IsActive() {
    return Ask(questStories->isActive, false);
}

inline bool QuestStories::IsChapter(const RuredQuest* quest) {
    return quest && questStories->isChapter && questStories->isChapter(*quest);
}

}  // namespace game
