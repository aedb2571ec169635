#pragma once
// The player finds a place for the piece that he is buying, pays for it, and is done.

#include "game/story/moments/FurnitureLesson.h"

namespace game {

class StoryMomentPlaceFurniture : public FurnitureLesson {
public:
    static constexpr auto typeName = "StoryMomentPlaceFurniture";

    void TriggerMoment() override { Complete(); }

    BOOST_DESCRIBE_CLASS(StoryMomentPlaceFurniture, (FurnitureLesson), (), (), (placedDialogue, roomId))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    static engine::Task ShowHandLater();
    void PlaceAgain();
    void OnItemPlaced();
    void RemindOfDone();

    Pages placedDialogue;  // Dive's, when it stands
    std::string roomId = "R01";
};

}  // namespace game
