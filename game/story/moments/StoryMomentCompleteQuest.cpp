/*
 * Leads a paw to a quest's cell and on to the button on its card, and ends after the claim.
 * PrepareMoment forces the quest to be complete and starts LeadToQuest, which unlocks the list and
 * listens to cards opening and closing. OnDetailsShown moves the paw to the button, and LeadBack
 * returns it to the cell. After the trigger, CompleteLater or OnDetailsHidden completes the step,
 * and TriggerComplete removes the listeners and stops the tasks.
 */
#include "game/story/moments/StoryMomentCompleteQuest.h"

#include "game/app/util/General.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/moments/Listen.h"

namespace game {

using namespace engine;

static const bool completeQuestKnown = StoryMoment::Join<StoryMomentCompleteQuest>();

void StoryMomentCompleteQuest::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    targetQuest = RuredQuestManager::Instance()->GetQuest(questID);
    if (!targetQuest) {
        // The game has ended right after it was claimed.
        CVLog::Log(MomentId() + ": the quest was claimed already");
        return Complete();
    }
    targetQuest->SetForceComplete(true);
    leading = StartTask(LeadToQuest());
}

Task StoryMomentCompleteQuest::LeadToQuest() {
    // Starts the delay only when no room is being selected and nothing is being furnished, so that
    // the overlay doesn't cut into either.
    co_await Until([] { return !Utils::General::IsSelectingRoom() && !MasterCamera::ShowsFurnishing(); });
    co_await RealSeconds(overlayDelay);
    QuestPopupPanel* quests = QuestList();
    if (!quests) co_return;
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowOverlay(true);
    quests->UnlockCells();
    quests->UnlockDetails();
    Listen(quests->onDetailsShown, this, &StoryMomentCompleteQuest::OnDetailsShown, true);
    Listen(quests->onDetailsHidden, this, &StoryMomentCompleteQuest::LeadBack, true);
    // The list may not have made the cell yet, and PointAtQuest would find nothing to point at.
    co_await Until([this] { return QuestList()->GetQuestCell(questID); });
    co_await EndOfFrame();
    // The card of a new quest may be open.
    if (quests->ActiveQuestDetailsPopup()) co_return OnDetailsShown(*quests->ActiveQuestDetailsPopup()->Quest());
    returning = StartTask(PointAtQuest(0));
}

void StoryMomentCompleteQuest::LeadBack(RuredQuest&) {
    // Stops a wait that is still running, so that closing cards in quick succession doesn't bring
    // several paws. The delay is one second here, and none at the first pointing.
    returning.Stop();
    returning = StartTask(PointAtQuest(1));
}

// Who closes the card to be paid needs no paw any more.
Task StoryMomentCompleteQuest::PointAtQuest(float delay) {
    co_await RealSeconds(delay);
    const QuestPopupPanel* quests = QuestList();
    if (!quests || quests->ActiveQuestDetailsPopup()) co_return;
    // The quest may have been claimed during the wait. Its place is then empty or holds another
    // quest, which must not get this paw.
    if (RuredQuestManager::Instance()->GetQuest(questID) != targetQuest.Get()) co_return;
    if (const QuestPopupCell* cell = quests->GetQuestCell(questID)) PointAt(cell->Object().Get<Box>());
}

void StoryMomentCompleteQuest::OnDetailsShown(RuredQuest& quest) {
    // The card of an unfinished quest leaves the paw where it is.
    if (!quest.IsComplete()) return;
    if (PawManager* paws = PawManager::Instance()) paws->CleanupUIHands(true);
    PointAt(QuestList()->ActiveQuestDetailsPopup()->ActionButton()->Object().Get<Box>());
}

// --- It was claimed

void StoryMomentCompleteQuest::TriggerMoment() {
    // Added only after the claim, so that closing another quest's card earlier doesn't end the
    // step.
    if (QuestPopupPanel* quests = QuestList())
        Listen(quests->onDetailsHidden, this, &StoryMomentCompleteQuest::OnDetailsHidden, true);
    // Another trigger starts the wait anew instead of adding a second one.
    bail.Stop();
    bail = StartTask(CompleteLater());
}

// The next quest shows itself first.
Task StoryMomentCompleteQuest::CompleteLater() {
    const QuestSystem& quests = RuredQuestManager::Instance()->Quests();
    // Gives the next quest up to two frames to become active, and stops looking as soon as one is.
    // With none after two frames the step completes at once; otherwise the paws go and three
    // seconds of real time pass first.
    for (int frames = 2; frames > 0 && quests.CurrentActive() == 0; --frames) co_await NextFrame();
    if (quests.CurrentActive() > 0) {
        if (PawManager* paws = PawManager::Instance()) paws->CleanupUIHands(true);
        co_await RealSeconds(3);
    }
    Complete();
}

// The player reads the next one already.
void StoryMomentCompleteQuest::OnDetailsHidden(RuredQuest& quest) {
    // Closing the card of the claimed quest itself doesn't count.
    if (targetQuest != &quest) Complete();
}

void StoryMomentCompleteQuest::TriggerComplete() {
    if (QuestPopupPanel* quests = QuestList()) {
        // Unlocks again what LeadToQuest unlocks, because the step can end before that task has
        // come so far.
        quests->UnlockDetails();
        quests->UnlockCells();
        Listen(quests->onDetailsShown, this, &StoryMomentCompleteQuest::OnDetailsShown, false);
        Listen(quests->onDetailsHidden, this, &StoryMomentCompleteQuest::OnDetailsHidden, false);
        Listen(quests->onDetailsHidden, this, &StoryMomentCompleteQuest::LeadBack, false);
    }
    if (PawManager* paws = PawManager::Instance()) paws->CleanupUIHands(true);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->UnlockButtons(HUDPanel::AllButtons());
        hud->ShowOverlay(false);
    }
    // Without this, a task still waiting could bring the overlay or a paw back after the step.
    bail.Stop();
    leading.Stop();
    returning.Stop();
    RuredQuestManager& quests = *RuredQuestManager::Instance();
    if (clearPendingOnComplete) quests.ClearPending();
    if (clearActiveOnComplete) quests.Quests().RemoveQuest(questID);
    StoryMoment::TriggerComplete();
}

}  // namespace game
