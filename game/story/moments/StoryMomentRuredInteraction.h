#pragma once
// The first touches: the player carries a cat onto furniture, looks at Dive closely, and adopts a first cat. It happens
// in the tutorial room.

#include "game/story/StoryMoment.h"
#include "game/story/tutorialroom/TutorialRoom.h"

namespace game {

class RuredItem;

class StoryMomentRuredInteraction : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentRuredInteraction";
    enum class InteractionStage { Drag, EnterRuredCam, GiveTreat, ExitRuredCam };

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;
    InteractionStage Stage() const { return interactionStage; }

protected:
    // It says what to do at each stage.
    void SetReminder() override {}
    void SetTick() override {}

    Pages dialogueDrag;  // Dive's, after the first drop
    BOOST_DESCRIBE_CLASS(StoryMomentRuredInteraction, (StoryMoment), (), (dialogueDrag), ())

private:
    engine::Task Begin();

    // --- What the player does with the cats

    void PickedUp();
    void DroppedOnGround();
    void DroppedOnFurniture(const std::string& catId);
    void EnteredRuredCam();
    void ExitedRuredCam();
    void TreatGiven();
    void TreatComplete();

    // --- What follows from that

    engine::Task AfterDrop(std::string catId);
    engine::Task LookClosely();
    void Adopt();
    static engine::Task ShowHandOnAdoptButton();
    void ShowAdoptedCat();
    void AfterAdoption();
    void CompleteStages();

    static const RuredItem* FirstAdoptedRured();

    engine::Ref<TutorialRoom> tutorialRoom;
    InteractionStage interactionStage = InteractionStage::Drag;
    engine::TaskHandle dropSequence, closeUpSequence;
    bool adopting = false, completed = false;
};

}  // namespace game
