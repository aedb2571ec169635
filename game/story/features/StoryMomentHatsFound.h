#pragma once
// The new hat goes into the inventory, or onto a cat, which says thank you. Any hat on any cat will do.

#include "game/house/camera/CameraNode.h"
#include "game/story/features/FeatureStep.h"

namespace game {

class RoomManager;
class RuredController;

class StoryMomentHatsFound : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentHatsFound";
    static constexpr std::string_view IdentifierAny = "ANY";

    bool IsUIMoment() const override { return false; }
    // Not while nobody is at home who may wear the hat: there is no other way out of the lesson.
    bool CanBegin() const override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;
    void OnPanelShown(Panel& panel) override;
    void OnPanelHidden(Panel& panel) override;

    // Where a paw leads the player: empty for Dive, wherever it lives, "ANY" for nowhere and nobody.
    std::string roomNumber, ruredId;
    DialogueComponent useHatDialogue, storeHatDialogue;
    Pages dialogueComponents;  // in the inventory, and what the cat says
    BOOST_DESCRIBE_CLASS(StoryMomentHatsFound, (FeatureStep), (),
                         (roomNumber, ruredId, useHatDialogue, storeHatDialogue, dialogueComponents), ())

private:
    static bool SomebodyWearsHat();
    void FindTarget();
    // The cat to point at; none for anybody, and while it is away.
    RuredController* WorldTapTarget();

    void StoreHat();
    void OpenInventory();
    void OnHatGiven(RuredController& cat);
    void OnViewChanged(CameraNode::CameraNodeTypes view);
    void PointAtCat();
    // Only this cat can be touched. With none, all can.
    void LeaveOnly(const RuredController* cat) const;

    engine::Ref<RoomManager> targetRoom;  // none for any
    std::string targetRuredId;
    engine::Ref<RuredController> worldTapTarget;
    engine::Ref<TutorialHand> catHand;
    bool isGiven = false;  // the hat: the lesson leads nowhere any more
};

}  // namespace game
