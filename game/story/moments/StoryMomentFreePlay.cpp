/*
 * Lets the player do as he likes while a row of wishes is asked for, one after another.
 * currentQuest is the place in that row and is stored under ProgressKey, so a restart goes on from
 * there. AskForNext begins the wish at that place, and OnQuestEnded moves the place on and calls
 * it again. Beside them RemindOfReadyQuests watches for rewards to collect. TriggerMoment ends it
 * at the needed level, and TriggerComplete clears up and deletes the stored place.
 */
#include "game/story/moments/StoryMomentFreePlay.h"

#include "game/app/attention/Arrivals.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/kinds/FtuTriggerQuestFactory.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/store/StorePanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool freePlayKnown = StoryMoment::Join<StoryMomentFreePlay>();

// Nothing to read without words.
static StoryMoment::Pages PagesOf(const DialogueComponent& page) {
    return page.HasText() ? StoryMoment::Pages{page} : StoryMoment::Pages();
}

// --- It begins

void StoryMomentFreePlay::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    *QuestPopupPanel::ForceHideDetailsPanel = true;
    if (MasterCamera* camera = Camera()) {
        camera->SetLockPlayerInRured(false);
        if (focusOnRoom && !camera->ShowsFurnishing()) camera->ReturnToRoom(firstMomentAfterRestart);
    }
    currentQuest.Initialize(ProgressKey(), 0);
    furnitureUse = 0;
    Listen(true);
    StartTask(AskForNext());
    // Whoever comes back in the middle of it, be it from the toys, has read that already.
    const bool isKnown = firstMomentAfterRestart && CVPlayerPrefs::HasKey(ProgressKey());
    Say(DialogueCharacters::Dive, isKnown ? Pages() : PagesOf(introDialogue),
        {this, &StoryMomentFreePlay::BeginToPlay});
    // Experience counts while he plays; TriggerMoment locks it again.
    storyLocks->lockXP = false;
    questChecker = StartTask(RemindOfReadyQuests());
    if (HUDPanel* hud = HUDPanelRef(); hud && lockCatCollectionButton) hud->LockButtons({HUDPanel::Buttons::MyStuff});
}

// This member hides the free function of the same name, hence game::Listen inside.
void StoryMomentFreePlay::Listen(bool on) {
    using Self = StoryMomentFreePlay;
    PanelManager& panels = *PanelManager::Instance();
    game::Listen(panels.onPanelHidden, this, &Self::OnPanelHidden, on);
    game::Listen(RuredQuestManager::Instance()->Quests().onQuestEnded, this, &Self::OnQuestEnded, on);
    game::Listen(*RuredController::onFurnitureInteractionComplete, this, &Self::OnFurnitureUsed, on);
    if (auto* lures = panels.GetPanel<LuresPanel>())
        game::Listen(lures->lurePanelExploreLocationDelegate, this, &Self::OnExplore, on);
}

void StoryMomentFreePlay::BeginToPlay() {
    *QuestPopupPanel::ForceHideDetailsPanel = false;
    if (!GoesOn()) return;
    // The stored key is also PrepareMoment's sign that the intro has been read. It is saved after
    // the check above, since a late save would bring back what TriggerComplete has deleted.
    currentQuest.Save();
    MasterCamera* camera = Camera();
    if (!focusOnRoom || !camera || camera->ShowsFurnishing()) return;
    if (roomId.empty()) return camera->ReturnToRoom();
    if (RoomManager* room = HouseController::Instance()->GetRoom(roomId)) camera->EnterRoomCam(room);
}

// --- Wishes

RuredQuestFactory* StoryMomentFreePlay::CurrentFactory() const {
    // With three factories the places 0 to 2 name one each, and 3 means that the row is used up,
    // which gives null.
    const auto index = static_cast<size_t>(currentQuest.Value());
    return index < questFactoriesForThisFreeplay.size() ? FindStoryQuest(questFactoriesForThisFreeplay[index])
                                                        : nullptr;
}

// New furniture brings a new level, too.
static bool LeadsToShop(const RuredQuest& wish) {
    // The cast gives null for other kinds of wishes, and those don't lead to the shop.
    const auto* step = dynamic_cast<const FtuTriggerQuestFactory::FtuTriggerQuest*>(&wish);
    return step && (step->IsReachLevelQuest() || step->Trigger() == FtuTriggerQuestFactory::FTUQuestTrigger::BuySeat);
}

Task StoryMomentFreePlay::AskForNext() {
    // OnQuestEnded starts this while the old quest is still being ended; the wait lets that finish
    // before slot 0 is filled again.
    co_await EndOfFrame();
    if (!GoesOn()) co_return;
    const RuredQuest* wish = BeginNextWish();
    if (wish) Remind(wish->RequirementString());
    // The paw of the former wish goes first. A new one also comes when no wish is left, if he
    // doesn't know the shop yet.
    TakeAway(ftuPaw);
    // Until he has been there once. Wishes that lead elsewhere have the way to themselves.
    if (!*knowsShop && (!wish || LeadsToShop(*wish))) ftuPaw = PointInPassing(HUDPanel::Buttons::Shop);
}

const RuredQuest* StoryMomentFreePlay::BeginNextWish() {
    RuredQuestFactory* factory = CurrentFactory();
    if (!factory) return nullptr;
    RuredQuestManager& quests = *RuredQuestManager::Instance();
    // After a restart the player finds it as far as it was.
    const RuredQuest* open = quests.GetQuest(0);
    if (open && open->QuestFactoryID() == factory->QuestFactoryID()) return open;
    std::shared_ptr<RuredQuest> next = factory->GenerateQuest();
    // Nobody asks for what is reached already.
    while (next && next->IsComplete()) {
        // If the place is 1 and wishes 1 and 2 are met already, it moves to 3 and that wish is
        // begun. Past the end there is no factory, so next becomes null and the loop stops.
        currentQuest += 1;
        factory = CurrentFactory();
        next = factory ? factory->GenerateQuest() : nullptr;
    }
    if (next) quests.Quests().StartQuest(next, 0);
    // Null when the row is used up. The caller gets a plain pointer and doesn't own the wish.
    return next.get();
}

void StoryMomentFreePlay::OnQuestEnded(int64_t id, IQuest& quest, bool wasComplete) {
    // The place moves on when the quest in slot 0 was completed and came from the current factory.
    // Other quests, and those merely taken away, leave it alone.
    const RuredQuestFactory* factory = CurrentFactory();
    if (!wasComplete || id != 0 || !factory || !factory->IsQuestFromFactory(dynamic_cast<const RuredQuest*>(&quest)))
        return;
    if (!DefaultReminderText().empty()) SetReminderTick(true);
    currentQuest += 1;
    StartTask(AskForNext());
}

Task StoryMomentFreePlay::RemindOfReadyQuests() {
    // Looks twice a second but acts on a change alone, as exchange stores the new state and
    // returns the old: for false, true, true, false it acts at the second and fourth look. The
    // loop has no end of its own, so questChecker must be stopped.
    for (bool wasReady = false;;) {
        co_await RealSeconds(0.5f);
        const RuredQuestManager& quests = *RuredQuestManager::Instance();
        const bool isReady = quests.AnyQuestsReadyToClaim();
        if (std::exchange(wasReady, isReady) == isReady) continue;
        const RuredQuest* wish = quests.GetQuest(0);
        if (!isReady) {
            Remind(wish ? wish->RequirementString() : "");
            continue;
        }
        // It may be somebody else's wish that is fulfilled.
        if (wish && wish->IsComplete()) {
            SetReminderTick(true);
            // Keeps the tick on view for a moment, because Remind below takes it off again.
            co_await RealSeconds(0.2f);
        }
        Remind(Translation::Get("StoryMoments/Common/ReminderText/CollectQuestReward"));
    }
}

void StoryMomentFreePlay::Remind(const std::string& text) {
    // The same text again changes nothing, so a tick that was set meanwhile stays.
    if (std::exchange(reminder, text) == text) return;
    SetReminderText(text);
    SetReminderTick(false);
}

// --- What the player does

static bool HasFewThings() {
    // Three things are still few, four aren't. Without a default room the answer is no.
    constexpr size_t few = 4;
    const RoomManager* room = HouseController::Instance()->DefaultRoom();
    return room && room->RoomFurniture()->LoadedItems().size() < few;
}

void StoryMomentFreePlay::OnFurnitureUsed(RuredController&, FurnitureItem*) {
    constexpr int uses = 4;
    const bool hasFew = HasFewThings();
    // The use is counted before hasFew is looked at. With few things, uses one to three return
    // here and the fourth brings the advice; with enough things, the next use ends the listening
    // without it.
    if (++furnitureUse < uses && hasFew) return;
    game::Listen(*RuredController::onFurnitureInteractionComplete, this, &StoryMomentFreePlay::OnFurnitureUsed, false);
    if (hasFew) StartTask(AdviseVariety());
}

// Counts over all renovated rooms, whereas HasFewThings looks at the default room alone, so a
// purchase for another room shows here too.
static size_t ThingsInHouse() {
    size_t count = 0;
    for (const RoomManager* room : HouseController::Instance()->RoomsRenovated())
        count += room->RoomFurniture()->LoadedItems().size();
    return count;
}

// He plays by himself now. That can wait for a pause, and he may have bought something by then, for whatever room.
Task StoryMomentFreePlay::AdviseVariety() {
    const size_t before = ThingsInHouse();
    co_await Until(Arrivals::IsTimeForNews);
    if (!GoesOn() || !HasFewThings() || ThingsInHouse() > before) co_return;
    // Reported after the checks, so advice that is dropped doesn't count as news.
    Arrivals::NewsCame();
    Say(DialogueCharacters::Dive, PagesOf(diminishingReturnsDialogue), {});
}

// Closing the inventory or the choice of cats brings the reminder back. Closing the store marks
// the shop as known, after which AskForNext sets no more paws.
void StoryMomentFreePlay::OnPanelHidden(Panel& panel) {
    const SceneObject& object = panel.Object();
    QuestPopupPanel* quests = QuestList();
    if (quests && (object.Get<InventoryPanel>() || object.Get<SelectCatPanel>()))
        quests->StoryMomentReminderVisibility(true);
    if (!object.Get<StorePanel>()) return;
    *knowsShop = true;
    TakeAway(ftuPaw);
}

// Who has just left is seen on the map.
void StoryMomentFreePlay::OnExplore(const LocationItem& location) {
    MapManager* map = MapManager::Instance();
    MapLocation* place = map ? map->GetMapLocationFromLocationItem(&location) : nullptr;
    if (!place) return;
    place->SetLocationKitties();
    map->ZoomToLocation(place);
}

// --- It ends

void StoryMomentFreePlay::TriggerMoment() {
    // With continueMinLevel 5, a call at level 4 does nothing and one at level 5 ends the free
    // play.
    if (PlayerLevel::Now() < continueMinLevel) return;
    if (!DefaultReminderText().empty()) SetReminderTick(true);
    storyLocks->lockXP = true;
    // What goes now isn't followed by another one.
    Listen(false);
    RuredQuestManager& quests = *RuredQuestManager::Instance();
    const RuredQuest* wish = quests.GetQuest(0);
    // What was fulfilled stays until the player has collected it.
    if (clearQuestsOnComplete && wish && !wish->IsComplete()) quests.Quests().RemoveQuest(0);
    questChecker.Stop();
    Complete();
}

void StoryMomentFreePlay::TriggerComplete() {
    TakeAway(ftuPaw);
    // Repeats what TriggerMoment does, so that an end that comes another way leaves neither
    // listener nor checker behind.
    Listen(false);
    questChecker.Stop();
    *QuestPopupPanel::ForceHideDetailsPanel = false;
    StoryMoment::TriggerComplete();
    // Left in place, the key would make a later run begin at the old place and, after a restart,
    // skip the intro.
    CVPlayerPrefs::DeleteKey(ProgressKey());
    SetReminderText("");
    if (HUDPanel* hud = HUDPanelRef(); hud && lockCatCollectionButton) hud->UnlockButtons({HUDPanel::Buttons::MyStuff});
}

}  // namespace game
