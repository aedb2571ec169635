/*
 * Counts down to the next visitor, and puts a new cat into a room once its visit is claimed.
 * ForceCatVisit opens VisitingPanel, which calls AddCat when it closes; AddCat makes the cat and
 * starts ShowVisitor, which locks the camera, the HUD and further visits. FreeHouse takes these
 * locks back, whether the player has dealt with the cat or its time ran out. The stored isExpected
 * and the passing comesAgain decide together whether a visitor who wasn't met knocks again.
 */
#include "game/cats/visits/RuredSpawner.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Currency.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/appearance/RuredGenerator.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/VisitingPanel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/GameState.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredSpawner)

namespace {

constexpr size_t catsOfABeginner = 6;  // who gets visits more often

// The introduction looks after its own visitors.
const bool visitorsCome = Arrivals::Join(
    Arrival::Visitor, {.quiet = 2,
                       .duringStories = false,
                       .waits = [] { return RuredSpawner::Instance() && RuredSpawner::Instance()->IsExpected(); },
                       .come = [] { RuredSpawner::Instance()->TimeHasCome(); }});

void LockHud(bool lock) {
    if (HUDPanel* hud = PanelManager::Instance()->GetPanel<HUDPanel>())
        lock ? hud->LockButtons(HUDPanel::AllButtons()) : hud->UnlockButtons(HUDPanel::AllButtons());
    Do(hudFeatures->lockQuests, lock);
}

// The last one that the player saw, if it belongs to the house: new cats are shown on a stage of their own.
RoomManager* RoomForVisit(const HouseController& house) {
    const RoomManager* last = house.LastVisitedRoom();
    // The number is looked up in this house, so a room from elsewhere becomes the house's own one
    // of that number, or none. None and an unrenovated one give way to the default room.
    RoomManager* room = last ? house.GetRoom(last->RoomNumber()) : nullptr;
    return room && room->IsRenovated() ? room : house.DefaultRoom();
}

}  // namespace

void RuredSpawner::OnCreated() {
    // A second spawner leaves before it registers anything, so the end of a visit isn't handled
    // twice.
    if (*instance) return;
    *instance = this;
    hudFeatures->timeToNextVisit = [] { return Instance() ? Instance()->SpawnTimeSpan() : TimeSpan(); };
    RuredController::onVisitOver->Add(this, &RuredSpawner::OnVisitOver);
    DebugMenu::SetFunction("PlayerKitties_AddCat", "Add Cat", {this, [this] {
                                                                   DebugMenu::Close();
                                                                   AddCat(true, true);
                                                               }});
    DebugMenu::SetFunction(
        "RuredSpawner_ShortSpawn", "Force visit timer",
        {this, [this] { ruredSpawnTime.EndAt(Time::UtcNow() + TimeSpan::FromHours(1) + TimeSpan::FromSeconds(10)); }});
}

void RuredSpawner::OnFirstFrame() {
    // A mark left from the last run is taken over here, before a new visit can set it: that
    // visitor may knock again.
    comesAgain = isExpected;
    if (auto* panel = PanelManager::Instance()->GetPanel<VisitingPanel>()) {
        panel->onPanelShown.Add(this, &RuredSpawner::PauseSpawnTimer);
        panel->onPanelHidden.Add(this, &RuredSpawner::ResumeSpawnTimer);
    }
}

void RuredSpawner::OnDestroyed() {
    // Another spawner that goes must not unset the registered one.
    if (*instance == this) *instance = nullptr;
}

// --- The time

// A tester's visit is a little more than an hour ahead.
TimeSpan RuredSpawner::LongestWait() {
    return TimeSpan::FromMinutes(PlayerDataManager::Instance().ruredSpawner.waitTimeMax + 1);
}

TimeSpan RuredSpawner::SpawnTimeSpan() {
    return timeRemainingAtPause ? *timeRemainingAtPause : ruredSpawnTime.Left();
}

int RuredSpawner::CurrentSkipCost() {
    // The price goes by hours with their fractions: 90 minutes left count as 1.5.
    return Utils::Currency::CalculateGemCost(static_cast<float>(SpawnTimeSpan().TotalHours()));
}

bool RuredSpawner::IsPaused() const {
    // A kept time of zero is a pause as well: what counts is that the optional holds a value, not
    // how long it is.
    return timeRemainingAtPause || storyLocks->lockCatVisits;
}

void RuredSpawner::ChooseRandomVisitTime() {
    const PlayerDataRuredSpawner& waits = PlayerDataManager::Instance().ruredSpawner;
    const bool isBeginner = PlayerKitties::Instance()->CatCollection().size() <= catsOfABeginner;
    // With six cats the player still gets the short wait, with seven the drawn one. The draw stays
    // below waitTimeMax: for limits of 60 and 120 minutes, no wait is longer than 119.
    const int minutes = isBeginner ? waits.waitTimeShort : Random::Between(waits.waitTimeMin, waits.waitTimeMax - 1);
    ruredSpawnTime.EndAt(Time::UtcNow() + TimeSpan::FromMinutes(minutes));
}

void RuredSpawner::PauseSpawnTimer() {
    // Pausing twice does no harm, since SpawnTimeSpan then returns the time that was kept already.
    timeRemainingAtPause = SpawnTimeSpan();
}

void RuredSpawner::ResumeSpawnTimer() {
    // The pause doesn't use up the wait: with 20 minutes kept, a resume at 15:00 sets the visit to
    // 15:20. Without a pause nothing changes.
    if (const auto remaining = std::exchange(timeRemainingAtPause, {}))
        ruredSpawnTime.EndAt(Time::UtcNow() + *remaining);
}

void RuredSpawner::OnFrame() {
    HouseController* house = HouseController::Instance();
    // This starts a countdown where none has begun. One that has run out is left to the arrival
    // joined above, which also heeds the quiet and the stories.
    if (house && house->StateMachine().IsState<GameState>() && !IsSpawnerActive() && !IsPaused()) TimeHasCome();
}

bool RuredSpawner::KnocksAgain() const {
    // isExpected isn't asked here, because it is set during the visit itself: the same cat would
    // knock again while it is still in the house.
    return (comesAgain || *isPromised) && storyQuestions->allTutorialGroupsCompleted();
}

bool RuredSpawner::IsDue() {
    return !IsSpawnerActive() || SpawnTimeSpan() <= TimeSpan();
}

bool RuredSpawner::IsExpected() {
    return !IsPaused() && (KnocksAgain() || IsDue());
}

void RuredSpawner::TimeHasCome() {
    // A time that just passes brings no cat, only the next countdown; a visitor who is still owed
    // comes in its place.
    KnocksAgain() ? ForceCatVisit() : ChooseRandomVisitTime();
}

// --- Visits

void RuredSpawner::ForceCatVisit() {
    PanelManager* panels = PanelManager::Instance();
    if (panels->GetPanel<VisitingPanel>()) panels->ShowPanel<VisitingPanel>();
    // The stored mark carries the visit from now on, so the claims that led to this knock are used
    // up with the next line.
    isExpected = true;
    comesAgain = *isPromised = false;
    ChooseRandomVisitTime();
}

RoomManager* RuredSpawner::FindNextRoomWithAvailableSpace() {
    const std::vector<RoomManager*> rooms = HouseController::Instance()->RoomsRenovated();
    const auto free = std::ranges::find_if(rooms, [](const RoomManager* room) { return !room->IsFullRoom(); });
    return free == rooms.end() ? nullptr : *free;
}

void RuredSpawner::AddCat(bool pulseAlert, bool isVisiting) {
    RoomManager* room = RoomForVisit(*HouseController::Instance());
    // Only a cat that isn't visiting has to look elsewhere when the room is full; without a free
    // room nothing is created.
    if (room && !isVisiting && room->IsFullRoom()) room = FindNextRoomWithAvailableSpace();
    if (!room) return;
    const Gender gender = Random::Between(0, 1) == 0 ? Gender::Male : Gender::Female;
    const CatRecord record = RuredGenerator::Instance()->GenerateNewRuredAttributes(gender, room->RoomNumber(), true);
    record->SetVisiting(true);
    PlayerKitties::Instance()->SaveCats();

    SceneObject* object = CatModels::LoadRured(record);
    if (!object) return;
    HouseCats::AddCat(object, room, record);
    RuredController& cat = *object->Get<RuredController>();
    cat.Popups().ShowAlert(pulseAlert);
    cat.isVisiting = isVisiting;
    if (isVisiting) cat.Rest().DelayIdleSleep();
    StartTask(ShowVisitor(&cat));
    Do(rewardFeatures->newCatMet, record);
}

Task RuredSpawner::ShowVisitor(Ref<RuredController> cat) {
    co_await EndOfFrame();
    MasterCamera* camera = MasterCamera::Instance();
    // The cat or the camera may have gone during the wait. Nothing is locked then, as there would
    // be no visitor to look at.
    if (!cat || !camera) co_return;
    camera->EnterRuredCam(cat.Get());
    camera->lockCamera = true;
    meeting = Occupation(Doing::MeetingCat);
    LockHud(true);
    // This notes whether the lock is the spawner's own. If the story held it before, the note
    // stays false and FreeHouse leaves the lock alone. If a second visitor finds the first one's
    // lock, the note stays true.
    lockedVisits |= !storyLocks->lockCatVisits;
    storyLocks->lockCatVisits = true;
}

void RuredSpawner::LiftVisitingRuredUILocks(const CatRecord&, bool) {
    // Both marks go, so a visitor who has been dealt with doesn't knock again.
    isExpected = comesAgain = false;
    FreeHouse();
}

void RuredSpawner::OnVisitOver(RuredController&) {
    // If the player hasn't settled the visit, the mark is still set and the cat may knock again;
    // after a settled one this gives false.
    comesAgain = isExpected;
    FreeHouse();
}

void RuredSpawner::FreeHouse() {
    if (MasterCamera* camera = MasterCamera::Instance()) camera->lockCamera = false;
    LockHud(false);
    meeting = {};
    // The exchange also clears the note, so a later call can't lift a lock that the story has set
    // since.
    if (std::exchange(lockedVisits, false)) storyLocks->lockCatVisits = false;
}

}  // namespace game
