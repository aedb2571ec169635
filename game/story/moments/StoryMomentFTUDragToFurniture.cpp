/*
 * Has the player drop a cat on a piece of furniture, and speaks once it has played there.
 * PrepareMoment chooses furniture and cat from the room on view, fits the quest to them, listens
 * for the start of play and shows a dragging hand. The first wanted start makes
 * OnInteractionStarted turn the camera to the cat and listen for the end, and
 * OnInteractionComplete then leads to the closing talk. Both handlers go by IsWanted, so the cat
 * must be chosen before they listen.
 */
#include "game/story/moments/StoryMomentFTUDragToFurniture.h"

#include "game/cats/CustomRuredAttributes.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/RuredQuestFactory.h"
#include "game/quests/kinds/FurnitureInteractionQuestFactory.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/moments/CatSelector.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/FillTags.h"

namespace game {

using namespace engine;

static const bool dragToFurnitureKnown = StoryMoment::Join<StoryMomentFTUDragToFurniture>();

// Until a cat is chosen, the text comes back with {cat} still in it.
std::string StoryMomentFTUDragToFurniture::WithName(const std::string& text) const {
    return targetedRured ? FillTags(text, {{"{cat}", targetedRured->Attributes()->Name()}}) : text;
}

// --- What it is about

void StoryMomentFTUDragToFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    triggered = false;
    const HouseController* house = HouseController::Instance();
    MasterCamera* camera = Camera();
    // A room that is on view already is kept, and the choices below are made from it, even if it
    // isn't targetRoomID.
    if (house && camera && !camera->ShowsRoom()) camera->EnterRoomCam(house->GetRoom(targetRoomID));
    const RoomManager* room = house ? house->CurrentRoom() : nullptr;
    if (room) {
        ChooseFurniture(*room);
        ChooseCat(*room);
    }
    if (furniture) furniture->PurgeInteractingKitties();
    AdjustQuest();
    // The cat is chosen by now, so ProcessedReminderText can already put its name in.
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (!targetedRured || !furniture) {
        // The player couldn't do it, and would wait for ever.
        CVLog::LogError(MomentId() + " has no cat or no furniture here");
        return Complete();
    }
    ListenToStart(true);
    StartTask(ShowReminder());
    ShowHand();
}

// A named piece goes first, and the animation is forced on that one alone. Without it the index
// decides: with five pieces loaded, index 2 takes the third, while with two loaded it finds none
// and PrepareMoment ends the step. A negative index becomes a huge size_t and finds none either.
void StoryMomentFTUDragToFurniture::ChooseFurniture(const RoomManager& room) {
    furniture = targetFurnitureId.empty() ? nullptr : room.GetFurnitureWithId(targetFurnitureId);
    if (furniture && forceFurnitureAnimToUsePropCycleB) furniture->SetForceToUseAnimationB(true);
    const std::vector<FurnitureItem*> items = room.GetLoadedFurniture();
    const auto index = static_cast<size_t>(forcedFurnitureIndexInRoom);
    if (!furniture && index < items.size()) furniture = items[index];
}

// The first cat of the room stands in when the wanted one isn't there. An empty room gives null,
// which PrepareMoment checks.
void StoryMomentFTUDragToFurniture::ChooseCat(const RoomManager& room) {
    const std::vector<RuredController*> cats = room.RoomKitties()->KittiesInRoom();
    const std::string wanted = CatSelector::Find(catId, targetRoomID);
    targetedRured = cats.empty() ? nullptr : cats.front();
    for (RuredController* cat : cats)
        if (cat->Attributes() && cat->Attributes()->catId == wanted) targetedRured = cat;
}

// The quest that comes with this step asks for the same.
void StoryMomentFTUDragToFurniture::AdjustQuest() const {
    // The cast gives null for a quest of another kind, which is then left as it is.
    auto* quest = dynamic_cast<FurnitureInteractionQuestFactory*>(
        FindStoryQuest(OnStateInitialise.Text("forceRuredQuestOnStart")));
    if (!quest || !targetedRured) return;
    const std::string& cat = targetedRured->Attributes()->catId;
    quest->AddOrReplaceCondition(RuredQuest::ConditionType::Cat, cat);
    quest->OverrideQuestGiver({RuredQuest::GiverType::Cat, cat});
    // Without a named piece the quest gets no furniture condition here, just as IsWanted then
    // takes any piece.
    if (!targetFurnitureId.empty())
        quest->AddOrReplaceCondition(RuredQuest::ConditionType::Furniture, targetFurnitureId);
}

Task StoryMomentFTUDragToFurniture::ShowReminder() {
    co_await RealSeconds(0.5f);
    QuestPopupPanel* quests = QuestList();
    if (quests && !StoryMomentReminder::Seen()) quests->StoryMomentReminderVisibility(true);
}

// Needs both cat and furniture, which PrepareMoment has checked. The hand drags to the drop
// position, or to the piece itself if that has none.
void StoryMomentFTUDragToFurniture::ShowHand() {
    PawManager* paws = PawManager::Instance();
    if (!paws) return;
    if (tutorialHand) paws->CleanupAllHands(true);
    SceneObject* place = furniture->DropPosition();
    tutorialHand = paws->PlayDragHandInWorld(targetedRured->RuredFollowTarget(),
                                             {place ? *place : furniture->Object(), {0, -1, 0}}, {.delay = 1});
}

// --- The cat plays

void StoryMomentFTUDragToFurniture::ListenToStart(bool on) {
    Listen(*RuredController::onFurnitureInteractionStarted, this, &StoryMomentFTUDragToFurniture::OnInteractionStarted,
           on);
}

void StoryMomentFTUDragToFurniture::ListenToEnd(bool on) {
    Listen(*RuredController::onFurnitureInteractionComplete, this,
           &StoryMomentFTUDragToFurniture::OnInteractionComplete, on);
}

// The chosen cat must have been dropped by the player; play it began by itself doesn't count. A
// named piece is compared by id, not by object, so another piece with the same id will do.
bool StoryMomentFTUDragToFurniture::IsWanted(const RuredController& cat, const FurnitureItem* item) const {
    return targetedRured == &cat && cat.InteractionCausedByPlayerDrop() && item &&
           (targetFurnitureId.empty() || item->ItemId() == targetFurnitureId);
}

void StoryMomentFTUDragToFurniture::OnInteractionStarted(RuredController& cat, FurnitureItem* item) {
    // The start is listened to until TriggerComplete, so triggered is what keeps a second drop
    // from running all this again.
    if (triggered || !IsWanted(cat, item)) return;
    triggered = true;
    SetReminderTick(true);
    RemoveHands();
    // In the player's hand again, it would never finish its play.
    if (MasterCamera* camera = Camera(); camera && camera->LockRuredTap()) camera->lockRuredDrag = true;
    StartTask(LookAt(&cat));
    ListenToEnd(true);
}

// The cat comes as a Ref and is tested after the wait, since it may be gone by then.
Task StoryMomentFTUDragToFurniture::LookAt(Ref<RuredController> cat) {
    co_await RealSeconds(0.5f);
    if (MasterCamera* camera = Camera(); camera && cat) camera->EnterRuredCam(cat.Get());
    // It takes its time. The player needn't do anything meanwhile.
    co_await RealSeconds(1);
    // One and a half seconds have passed since the drop, and the step may have ended meanwhile.
    if (GoesOn()) RemindOf(WithName(GetReminderText(1)));
}

void StoryMomentFTUDragToFurniture::OnInteractionComplete(RuredController& cat, FurnitureItem* item) {
    if (!IsWanted(cat, item)) return;
    // Comes before the talk is started, so that a second play during the delay doesn't bring the
    // talk twice.
    ListenToEnd(false);
    RemoveHands();
    StartTask(SpeakLater());
}

Task StoryMomentFTUDragToFurniture::SpeakLater() {
    co_await RealSeconds(dialogueDelayTime);
    Say(DialogueCharacters::Dive, completeDialogue, WhenDone());
}

void StoryMomentFTUDragToFurniture::TriggerComplete() {
    RemoveHands();
    ListenToStart(false);
    // On the usual way this listener is off already; it is still on if the step ends while the cat
    // plays.
    ListenToEnd(false);
    DisableLockRuredDrag();
    StoryMoment::TriggerComplete();
}

}  // namespace game
