/*
 * Teaches the player to give a treat to one cat, from Dive's introduction through the choice in
 * the inventory to an explanation once it is eaten. PrepareMoment picks the cat and subscribes to
 * the events of panels and cats, and these then drive the step. The flag isGiving keeps treats
 * given during the introduction from counting. The step ends through the callback of the last
 * dialogue, and TriggerComplete unsubscribes.
 */
#include "game/story/moments/StoryMomentIntroduceTreats.h"

#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/quests/RuredQuestFactory.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool introduceTreatsKnown = StoryMoment::Join<StoryMomentIntroduceTreats>();

void StoryMomentIntroduceTreats::PrepareMoment(bool firstMomentAfterRestart) {
    PlayerKitties* player = PlayerKitties::Instance();
    // Without a PlayerKitties instance ownership can't be checked, so the choice falls on
    // DiveIdentifier then, too.
    const bool isOwned = player && !ruredId.empty() && player->ContainsRuredId(ruredId);
    targetRuredId = isOwned ? ruredId : std::string(PlayerKitties::DiveIdentifier);
    // The condition takes the cat that was really chosen, not ruredId, so that the quest and
    // SetUpTreats mean the same one.
    if (RuredQuestFactory* quest = FindStoryQuest(OnStateInitialise.Text("forceRuredQuestOnStart")))
        quest->AddOrReplaceCondition(RuredQuest::ConditionType::Cat, targetRuredId);
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    isGiving = false;
    Listen(true);
    Say(DialogueCharacters::Dive, introductionDialogue, {this, &StoryMomentIntroduceTreats::LetPlayerGive}, true);
}

void StoryMomentIntroduceTreats::Listen(bool on) {
    using Self = StoryMomentIntroduceTreats;
    // Each handler is removed before it is added, so a second Listen(true) leaves one subscription
    // and not two. With false only the removal remains.
    const auto set = [&](auto& event, auto method) {
        event.Remove(this, method);
        if (on) event.Add(this, method);
    };
    set(PanelManager::Instance()->onPanelShown, &Self::OnPanelShown);
    set(PanelManager::Instance()->onPanelHidden, &Self::OnPanelHidden);
    set(*RuredController::onTreatGiven, &Self::OnTreatGiven);
    set(*RuredController::onTreatAnimationComplete, &Self::OnTreatEaten);
}

void StoryMomentIntroduceTreats::LetPlayerGive() {
    isGiving = true;
    SetUpTreats(targetRuredId);
}

void StoryMomentIntroduceTreats::OnPanelShown(Panel& panel) {
    if (!panel.Object().Get<InventoryPanel>()) return;
    if (LockInventoryToTreats()) Say(DialogueCharacters::Dive, feedDialogue, {}, true);
}

void StoryMomentIntroduceTreats::OnPanelHidden(Panel& panel) {
    auto* inventory = panel.Object().Get<InventoryPanel>();
    if (!inventory) return;
    inventory->SetCloseToNormal();
    if (MasterCamera* camera = Camera()) camera->SetLockPlayerInRured(true);
}

void StoryMomentIntroduceTreats::OnTreatGiven(RuredController&) {
    if (!isGiving) return;
    // Only the first treat after the introduction counts, so the handler takes itself off before
    // it passes the news on.
    RuredController::onTreatGiven->Remove(this, &StoryMomentIntroduceTreats::OnTreatGiven);
    OnTreatIsGiven();
}

void StoryMomentIntroduceTreats::OnTreatEaten(RuredController&) {
    if (!isGiving) return;
    UnlockAllGestures();
    Say(DialogueCharacters::Dive, infoDialogue, WhenDone(), true);
}

void StoryMomentIntroduceTreats::TriggerComplete() {
    StoryMoment::TriggerComplete();
    Listen(false);
}

}  // namespace game
