/*
 * Puts a cat onto a piece of furniture, sends the camera after it and lets Dive comment.
 * PrepareMoment picks the cat and the piece, writes the cat into the story quest's condition
 * before the base class runs, and starts StayThere and Use side by side. TriggerMoment only starts
 * the delay before the words, or before completion if there are none.
 */
#include "game/story/moments/StoryMomentDiveUseFurniture.h"

#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/quests/RuredQuestFactory.h"
#include "game/story/moments/CatSelector.h"

namespace game {

using namespace engine;

static const bool diveUseFurnitureKnown = StoryMoment::Join<StoryMomentDiveUseFurniture>();

void StoryMomentDiveUseFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    RoomManager* room = HouseController::FindRoom(HouseController::LivingRoomR01Identifier);
    const auto cats = room ? room->RoomKitties()->KittiesInRoom() : std::vector<RuredController*>();
    const std::string wanted = CatSelector::Find(catId);
    // The index is the fallback, and the loop below overrides it with the cat that catId asks for.
    // With two cats, index 1 gives the second and index 2 gives null; -1 becomes a huge size_t and
    // gives null too.
    RuredController* chosen =
        static_cast<size_t>(catIndex) < cats.size() ? cats[static_cast<size_t>(catIndex)] : nullptr;
    for (RuredController* cat : cats)
        if (!wanted.empty() && cat->Attributes()->catId == wanted) chosen = cat;
    // Before the quest is made that asks for this very cat.
    if (RuredQuestFactory* quest = FindStoryQuest(OnStateInitialise.Text("forceRuredQuestOnStart")); quest && chosen)
        quest->AddOrReplaceCondition(RuredQuest::ConditionType::Cat, chosen->Attributes()->catId);
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (!room) return;

    const std::vector<FurnitureItem*> items = room->GetLoadedFurniture();
    FurnitureItem* item = room->GetFurnitureWithId(targetFurnitureId);
    if (!item && !items.empty()) item = items.front();
    if (MasterCamera* camera = Camera(); camera && !camera->ShowsRoom()) camera->EnterRoomCam(room, instantly);
    // Without a cat or a piece the show is left out, but the trigger can still bring the words and
    // the end.
    if (!chosen || !item) return;
    item->PurgeInteractingKitties();
    StartTask(StayThere(chosen));
    StartTask(Use(chosen, item));
}

// Keeps the cat from choosing another action for one second. Use places it at the end of the frame
// and moves the camera half a second later, so both normally fall within the lock.
Task StoryMomentDiveUseFurniture::StayThere(Ref<RuredController> cat) {
    cat->SetChooseActionLock(true);
    co_await RealSeconds(1);
    if (cat) cat->SetChooseActionLock(false);
}

// Cat and piece are held as Ref and checked after each wait, because either may have gone by then.
Task StoryMomentDiveUseFurniture::Use(Ref<RuredController> cat, Ref<FurnitureItem> item) {
    co_await EndOfFrame();
    if (cat && item) cat->Play().InstantFurnitureInteraction(item.Get());
    co_await RealSeconds(0.5f);
    if (MasterCamera* camera = Camera(); camera && cat) camera->EnterRuredCam(cat.Get());
}

void StoryMomentDiveUseFurniture::TriggerMoment() {
    StartTask(SpeakLater());
}

Task StoryMomentDiveUseFurniture::SpeakLater() {
    co_await RealSeconds(dialogueDelay);
    dialogue.empty() ? Complete() : Say(DialogueCharacters::Dive, dialogue, WhenDone());
}

}  // namespace game
