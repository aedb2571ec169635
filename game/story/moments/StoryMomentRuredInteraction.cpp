/*
 * Leads the player through a chain of stages in the tutorial room, driven by delegates that the
 * cats call. A drop on furniture opens the way to the close view of Dive, five seconds there lead
 * to the adoption panels, and leaving the view afterwards ends the step. The handlers check
 * interactionStage, so an event that comes too early or twice is mostly ignored. The timed parts
 * run as tasks whose handles let a quick player cut them short.
 */
#include "game/story/moments/StoryMomentRuredInteraction.h"

#include "game/app/attention/Occupation.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/catcare/newcats/ChooseCatPanel.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/adoption/AdoptedRuredPanel.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool ruredInteractionKnown = StoryMoment::Join<StoryMomentRuredInteraction>();

void StoryMomentRuredInteraction::TriggerMoment() {
    // A room that is already set means that the step has begun, so a repeated trigger doesn't wire
    // the cats again.
    if (tutorialRoom) return;
    tutorialRoom = TutorialRoom::Instance();
    // The game may have ended while the player was told that the cat has moved in.
    const RuredItem* first = FirstAdoptedRured();
    const bool hasAdopted = first && PlayerKitties::Instance()->ContainsRuredId(first->CatId());
    if (!tutorialRoom || hasAdopted) return Complete();
    StartTask(Begin());
}

// The cats come at the end of a frame, too.
Task StoryMomentRuredInteraction::Begin() {
    co_await EndOfFrame();
    // The wait also ends when the room is gone. The check after it must stay, since Dive is
    // dereferenced further down.
    co_await Until([room = tutorialRoom] { return !room || room->Dive(); });
    if (!tutorialRoom) co_return;
    for (RuredControllerTutorial* cat : tutorialRoom->Cats()) {
        cat->pickedUpDelegate = {this, &StoryMomentRuredInteraction::PickedUp};
        cat->droppedOnFurnitureDelegate = {this, &StoryMomentRuredInteraction::DroppedOnFurniture};
        cat->droppedOnGroundDelegate = {this, &StoryMomentRuredInteraction::DroppedOnGround};
    }
    RuredControllerTutorial& dive = *tutorialRoom->Dive();
    dive.ruredCamEnterDelegate = {this, &StoryMomentRuredInteraction::EnteredRuredCam};
    dive.ruredCamExitDelegate = {this, &StoryMomentRuredInteraction::ExitedRuredCam};
    dive.ruredReceivedTreatDelegate = {this, &StoryMomentRuredInteraction::TreatGiven};
    dive.ruredTreatCompleteDelegate = {this, &StoryMomentRuredInteraction::TreatComplete};
    SetReminderText(GetReminderText(0));
    interactionStage = InteractionStage::Drag;
    tutorialRoom->DragFromDiveToFurniture();
}

// --- The first drop

void StoryMomentRuredInteraction::PickedUp() {
    tutorialRoom->Interrupt();
}

void StoryMomentRuredInteraction::DroppedOnGround() {
    // Later in the step a cat may be put on the ground without locking the tap.
    if (interactionStage == InteractionStage::Drag) LockTap();
}

void StoryMomentRuredInteraction::DroppedOnFurniture(const std::string& catId) {
    if (interactionStage != InteractionStage::Drag) return;
    tutorialRoom->CancelDelayedHand();
    SetReminderTick(true);
    interactionStage = InteractionStage::EnterRuredCam;  // a second drop changes nothing
    dropSequence = StartTask(AfterDrop(catId));
}

// The id is taken by value because the caller's reference may be gone when the coroutine resumes
// eight seconds later.
Task StoryMomentRuredInteraction::AfterDrop(std::string catId) {
    constexpr float playing = 8, reward = 10;
    co_await GameSeconds(playing);
    for (RuredControllerTutorial* cat : tutorialRoom->Cats())
        if (cat->Attributes()->catId == catId) cat->Earnings().ForceXPReward(static_cast<int>(reward));
    co_await GameSeconds(1);
    // Another cat may be in the player's hand by now.
    co_await Until([] { return !Occupation::Is(Doing::CarryingCat); });
    Say(DialogueCharacters::Dive, dialogueDrag, {});
    co_await GameSeconds(0.3f);
    // The paw comes at the earliest 8 + 1 + 0.3 = 9.3 game seconds after the drop, and later if a
    // cat is still being carried.
    tutorialRoom->TapOnDive();
    SetReminderText(GetReminderText(1));
}

// --- Dive, seen closely

void StoryMomentRuredInteraction::EnteredRuredCam() {
    // A close look before the first drop is still in the Drag stage and does nothing. After the
    // drop, entering at second 6, say, cancels the rest of AfterDrop: the reward due at 8, the
    // words and the paw.
    if (interactionStage != InteractionStage::EnterRuredCam) return;
    // Whoever was quicker than Dive's words needs no paw.
    dropSequence.Stop();
    SetReminderTick(true);
    tutorialRoom->Dive()->Rest().GreetPlayer();
    closeUpSequence = StartTask(LookClosely());
    tutorialRoom->CancelDelayedHand();
    LockAllGestures();
}

Task StoryMomentRuredInteraction::LookClosely() {
    // During these five seconds the stage isn't yet ExitRuredCam, so leaving the view can't
    // complete the step.
    interactionStage = InteractionStage::GiveTreat;
    co_await GameSeconds(5);
    // Must be set before Adopt, which without a panel or a cat goes straight on to RuredCamExit in
    // the same call.
    interactionStage = InteractionStage::ExitRuredCam;
    UnlockAllGestures();
    Adopt();
}

// --- The first cat

const RuredItem* StoryMomentRuredInteraction::FirstAdoptedRured() {
    return RuredManager::Find(PlayerDataManager::Instance().chooseCats.firstAdoptedRured);
}

void StoryMomentRuredInteraction::Adopt() {
    // While this is true, ExitedRuredCam ignores the player's leaving. Each way through the panels
    // ends in AfterAdoption, which clears it.
    adopting = true;
    auto* panel = PanelManager::Instance()->GetPanel<ChooseCatPanel>();
    const RuredItem* cat = FirstAdoptedRured();
    if (!panel || !cat) return AfterAdoption();
    panel->ConfigureWithCat(cat, {this, &StoryMomentRuredInteraction::ShowAdoptedCat});
    PanelManager::Instance()->StartTask(ShowHandOnAdoptButton());
}

Task StoryMomentRuredInteraction::ShowHandOnAdoptButton() {
    // Started on the panel manager and static, so it needs nothing of this step. The panel is
    // looked up again after the wait because it may have gone by then.
    co_await RealSeconds(0.5f);
    if (auto* panel = PanelManager::Instance()->GetPanel<ChooseCatPanel>()) panel->ShowFTUHandOnAdoptButton();
}

void StoryMomentRuredInteraction::ShowAdoptedCat() {
    auto* panel = PanelManager::Instance()->GetPanel<AdoptedRuredPanel>();
    if (!panel) return AfterAdoption();
    panel->ShowWithRured(FirstAdoptedRured(), {this, &StoryMomentRuredInteraction::AfterAdoption});
}

void StoryMomentRuredInteraction::AfterAdoption() {
    // Cleared before RuredCamExit, or else the exit that this causes would be taken for one during
    // the adoption and the step wouldn't end.
    adopting = false;
    if (MasterCamera* camera = Camera()) camera->ResetDefaultCamNodePosition();
    if (tutorialRoom && tutorialRoom->Dive()) tutorialRoom->Dive()->RuredCamExit();
}

// --- The end

// The player may leave Dive while the panels are on their way. Then the cat is adopted first.
void StoryMomentRuredInteraction::ExitedRuredCam() {
    // The exchange stands last on purpose: an exit that is refused for its stage or a running
    // adoption leaves completed false, so a later one can still end the step.
    if (interactionStage != InteractionStage::ExitRuredCam || adopting || std::exchange(completed, true)) return;
    closeUpSequence.Stop();
    LockAllGestures();
    SetReminderTick(true);
    CompleteStages();
    if (TreatsManager* treats = TreatsManager::Instance()) treats->ReturnToNormal();
}

void StoryMomentRuredInteraction::CompleteStages() {
    for (RuredControllerTutorial* cat : tutorialRoom->Cats()) cat->StopListening();
    tutorialRoom->CancelDelayedHand();
    LockAllGestures();
    Complete();
}

// --- A treat, should the room offer one

void StoryMomentRuredInteraction::TreatGiven() {
    SetReminderTick(true);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->HighlightTreat(false);
        hud->LockButtons(HUDPanel::AllButtons());
        hud->HideButtons(false);
    }
    if (PawManager* paws = PawManager::Instance()) paws->CleanupAllHands(true);
}

void StoryMomentRuredInteraction::TreatComplete() {
    UnlockAllGestures();
    // As in LookClosely, the stage comes before Adopt, so that the exit after the panels counts.
    interactionStage = InteractionStage::ExitRuredCam;
    Adopt();
}

}  // namespace game
