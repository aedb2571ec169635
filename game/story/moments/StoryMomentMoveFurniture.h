#pragma once
// The player holds a finger on a piece of furniture, and moves it elsewhere.

#include "game/house/RoomManager.h"
#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialHand.h"

namespace game {

class FurnitureItem;

class StoryMomentMoveFurniture : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentMoveFurniture";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { Complete(); }

    BOOST_DESCRIBE_CLASS(StoryMomentMoveFurniture, (StoryMoment), (), (),
                         (targetRoomId, targetFurnitureId, firstDialogue))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    // It says what to do at each stage.
    void SetReminder() override {}
    void TriggerComplete() override;

private:
    // The piece that the step names, or else the first one that stands there.
    FurnitureItem* Piece() const;
    void ShowHand(const FurnitureItem& piece);
    void OnEditModeEntered();
    engine::Task AskToMove();
    void OnFurnitureMoved();

    std::string targetRoomId = "R01", targetFurnitureId;
    DialogueComponent firstDialogue;  // Dive's; none without words
    engine::Ref<TutorialHand> tutorialHand;
    engine::Ref<RoomManager> currentRoom;
};

}  // namespace game
