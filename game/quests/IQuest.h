#pragma once

#include "engine/core/Ref.h"

namespace game {

// What the registry of quests has to know about one.
class IQuest : public engine::Referable {
public:
    virtual bool IsComplete() const = 0;
    virtual float Progress() const = 0;  // from 0 to 1

    // Once in its life each. It isn't started again after it was loaded.
    virtual void OnStartQuest() = 0;
    virtual void OnEndQuest(bool wasCompleted) = 0;
    // After every start of the game.
    virtual void OnQuestLoaded() = 0;
};

}  // namespace game
