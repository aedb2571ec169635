#pragma once
// The player finds the way to the map in the menu of a cat.

#include "game/story/moments/MapLesson.h"

namespace game {

class StoryMomentOpenExploration : public MapLesson {
public:
    static constexpr auto typeName = "StoryMomentOpenExploration";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { Complete(); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string roomName;  // its id; the first cat there that isn't one of the story's
    BOOST_DESCRIBE_CLASS(StoryMomentOpenExploration, (MapLesson), (), (roomName), ())
};

}  // namespace game
