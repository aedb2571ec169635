#pragma once
// The player drags a certain cat onto a piece of furniture, watches it play there, and hears from Dive what that is
// good for.

#include "game/cats/behaviour/RuredController.h"
#include "game/story/StoryMoment.h"
#include "game/story/hands/PawManager.h"

namespace game {

class StoryMomentFTUDragToFurniture : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentFTUDragToFurniture";

    bool IsUIMoment() const override { return false; }
    std::string ProcessedReminderText() const override { return WithName(DefaultReminderText()); }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    int forcedFurnitureIndexInRoom = 0;  // where no piece is named, or it isn't there
    std::string targetFurnitureId;       // any piece will do without one
    bool forceFurnitureAnimToUsePropCycleB = false;
    std::string catId;  // see CatSelector.h; without one, the first cat of the room
    Pages completeDialogue;
    float dialogueDelayTime = 8;  // seconds of real time after the cat has played
    std::string targetRoomID = "R01";
    BOOST_DESCRIBE_CLASS(StoryMomentFTUDragToFurniture, (StoryMoment), (),
                         (forcedFurnitureIndexInRoom, targetFurnitureId, forceFurnitureAnimToUsePropCycleB, catId,
                          completeDialogue, dialogueDelayTime, targetRoomID),
                         ())

private:
    // What is written as {cat} is the cat that it is about.
    std::string WithName(const std::string& text) const;

    void ChooseFurniture(const RoomManager& room);
    void ChooseCat(const RoomManager& room);
    void AdjustQuest() const;
    void ShowHand();
    static engine::Task ShowReminder();

    bool IsWanted(const RuredController& cat, const FurnitureItem* item) const;
    void ListenToStart(bool on);
    void ListenToEnd(bool on);
    void OnInteractionStarted(RuredController& cat, FurnitureItem* item);
    void OnInteractionComplete(RuredController& cat, FurnitureItem* item);
    engine::Task LookAt(engine::Ref<RuredController> cat);
    engine::Task SpeakLater();

    bool triggered = false;
    engine::Ref<RuredController> targetedRured;
    engine::Ref<FurnitureItem> furniture;
    engine::Ref<TutorialHand> tutorialHand;
};

}  // namespace game
