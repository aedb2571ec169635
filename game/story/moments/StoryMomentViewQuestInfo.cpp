/*
 * Teaches the player to open a quest's card and read about its kind. After the first dialogue,
 * LetPlayerLook locks the HUD, sets up the quest list and its hands, and starts to listen. A
 * hidden MessagePanel brings the second dialogue, and hidden details complete the step.
 * TriggerComplete ends the listening and clears the screen.
 */
#include "game/story/moments/StoryMomentViewQuestInfo.h"

#include "game/quests/RuredQuestManager.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool viewQuestInfoKnown = StoryMoment::Join<StoryMomentViewQuestInfo>();

void StoryMomentViewQuestInfo::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    Say(DialogueCharacters::Dive, firstDialogue, {this, &StoryMomentViewQuestInfo::LetPlayerLook});
}

void StoryMomentViewQuestInfo::LetPlayerLook() {
    QuestPopupPanel* quests = QuestList();
    // This runs when the dialogue ends, and by then the step may be over or the list gone.
    if (!GoesOn() || !quests) return;
    // Not every quest has something to read about its kind.
    const RuredQuest* quest = RuredQuestManager::Instance()->GetQuest(0);
    // Completes before anything is locked or listened to.
    if (!quest || quest->QuestName().empty()) return Complete();
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->ShowOverlay(true);
        hud->LockButtons(HUDPanel::AllButtons());
    }
    // First, since its card may be open already.
    QuestDetailsPopup::ShowFTUHandOnNext(QuestDetailsPopup::FTUHandTarget::Info);
    quests->ShowFTUHand();
    quests->LockDetails();
    quests->UnlockCells();
    Listen(quests->onDetailsHidden, this, &StoryMomentViewQuestInfo::OnDetailsHidden, true);
    Listen(PanelManager::Instance()->onPanelHidden, this, &StoryMomentViewQuestInfo::OnPanelHidden, true);
}

// What such quests are about was read: the player may close the card.
void StoryMomentViewQuestInfo::OnPanelHidden(Panel& panel) {
    if (!panel.Object().Get<MessagePanel>()) return;
    // One closed message is enough: without this, the next one would start the second dialogue
    // again.
    Listen(PanelManager::Instance()->onPanelHidden, this, &StoryMomentViewQuestInfo::OnPanelHidden, false);
    UnlockQuestCells();
    if (QuestPopupPanel* quests = QuestList()) quests->UnlockDetails();
    RemoveHands();
    Say(DialogueCharacters::Dive, secondDialogue, {});
}

void StoryMomentViewQuestInfo::TriggerComplete() {
    // OnPanelHidden ends this only after a message was closed, and the step may complete without
    // one.
    Listen(PanelManager::Instance()->onPanelHidden, this, &StoryMomentViewQuestInfo::OnPanelHidden, false);
    if (QuestPopupPanel* quests = QuestList()) {
        // Must come before HideDetails, which could otherwise report back to OnDetailsHidden and
        // call Complete again.
        Listen(quests->onDetailsHidden, this, &StoryMomentViewQuestInfo::OnDetailsHidden, false);
        quests->HideDetails(true);
    }
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowOverlay(false);
    StoryMoment::TriggerComplete();
}

}  // namespace game
