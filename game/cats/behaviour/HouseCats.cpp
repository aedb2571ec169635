/*
 * Keeps the cats that stand in the rooms in step with the records of PlayerKitties, and lets the
 * story's cats introduce themselves. On the way in, a record gets its room, CatModels makes a cat
 * of it, and AddCat enters it in the room and finds it a place; RemoveCat frees the camera and the
 * room before it destroys the cat. Events of the collection, the camera and ending visits lead
 * here, as do steps that run when the house has loaded and when a game tick begins. Record and cat
 * are matched by cat id, and the search covers renovated rooms.
 */
#include "game/cats/behaviour/HouseCats.h"

#include <cmath>

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/attention/Occupation.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StepList.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/behaviour/CatMomentPanel.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/house/HouseSteps.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/states/GameState.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

namespace {

// A copy of the list, so callers may filter it or let cats go while they loop. The records in it
// are shared with PlayerKitties, so a change to one of them counts there too. Without
// PlayerKitties the list is empty.
std::vector<CatRecord> Collection() {
    PlayerKitties* cats = PlayerKitties::Instance();
    return cats ? cats->CatCollection() : std::vector<CatRecord>();
}

std::vector<RoomManager*> Renovated() {
    const HouseController* house = HouseController::Instance();
    return house ? house->RoomsRenovated() : std::vector<RoomManager*>();
}

// To which a hand calls the player, from afar only; empty without one.
std::string RoomThatCalls() {
    if (MasterCamera::ShowsHouse())
        for (const RoomManager* room : HouseController::Instance()->AllRooms())
            if (room->RenovateInfo()->CallsPlayer()) return room->RoomNumber();
    return "";
}

// The tap that leads to a cat may give it its first hat, too. That is seen before it speaks.
Task Introduce(ObservablePrefBool& introduced, std::string roomNumber) {
    co_await EndOfFrame();
    // The flag is tested again inside: the same cat can come into view twice before the moment
    // panel is done, and then two of these wait. The first to run sets the flag, and the other
    // does nothing.
    CatMomentPanel::Afterwards([&introduced, roomNumber] {
        if (introduced) return;
        introduced = true;
        HouseCats::RoomIntroduction(roomNumber);
    });
}

// --- When the house loads, and while the player plays

const bool verifyJoined = StepList<HousePostLoad>::Join(HousePostLoad::VerifyCollection, HouseCats::VerifyCollection);
// Initialising these constants is what joins the steps. Nothing reads their values, so removing
// one as unused would silently drop its step.
const bool countsJoined = StepList<HousePostLoad>::Join(HousePostLoad::CatCounts, HouseCats::CheckRoomCatCounts);
// Whoever comes home finds some of them in bed. Those in rooms that nobody looks into sleep on until then.
const bool sleepJoined = StepList<HousePostLoad>::Join(HousePostLoad::SleepingCats, [] {
    if (storyLocks->lockCatSleeping) return;
    for (RoomManager* room : Renovated()) room->SetSleepingKitties();
});
const bool waitsJoined = StepList<GameTickBegins>::Join(GameTickBegins::CatsWaits, HouseCats::CorrectWaits);
const bool giveawayJoined =
    StepList<GameTickBegins>::Join(GameTickBegins::GiveawayCats, [] { HouseCats::CheckCatsFromGiveawayQuests(false); });

}  // namespace

REGISTER_COMPONENT(HouseCats)

void HouseCats::OnCreated() {
    // PlayerKitties has to exist by now, as it is used without a test. The camera may come later
    // and is looked up in OnFirstFrame.
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.onCatMovedIn.Add(this, &HouseCats::OnCatMovedIn);
    cats.onCatLeaves.Add(this, &HouseCats::OnCatLeaves);
    // A visitor whose time is over says goodbye.
    RuredController::onVisitOver->Add(this, [](RuredController& cat) {
        const ByItself clockDoesIt;
        RemoveVisitingCat(cat.Record());
    });
}

void HouseCats::OnFirstFrame() {
    if (MasterCamera* camera = MasterCamera::Instance()) {
        camera->onRuredEntered.Add(this, &HouseCats::OnCatInView);
        camera->onRuredMenu.Add(this, [](RuredController& cat) { cat.Popups().ShowCatMenu(); });
        camera->onRuredLeft.Add(this, [](RuredController& cat) { cat.Popups().HideCatMenu(); });
    }
    MasterCamera::zoomedToRoomDelegate->Add(this, &HouseCats::OnRoomInView);
}

void HouseCats::OnCatMovedIn(const CatRecord& record) {
    // Without this test, a record that is announced twice would get a second cat. LoadRured isn't
    // used here, since the record already names its room and needs neither MoveIn nor another
    // save.
    if (FindCatInRooms(record->catId)) return;
    RoomManager* room = HouseController::FindRoom(record->roomNumber);
    if (SceneObject* cat = room ? CatModels::LoadRured(record) : nullptr) AddCat(cat, room, record);
}

void HouseCats::OnCatLeaves(const CatRecord& record, bool instant) {
    RemoveCat(Find(record->catId), instant);
}

// --- Coming

SceneObject* HouseCats::LoadRured(const CatRecord& record, RoomManager* room) {
    HouseController* house = HouseController::Instance();
    if (!record || !house) return nullptr;
    if (!room) room = house->GetRoom(record->roomNumber);
    if (!room) return nullptr;
    // The record moves and is saved before the model is loaded, so the choice of room is kept even
    // if loading fails and null is returned.
    record->MoveIn(room->RoomNumber());
    PlayerKitties::Instance()->SaveCats();

    SceneObject* cat = CatModels::LoadRured(record);
    if (cat) AddCat(cat, room, record);
    return cat;
}

void HouseCats::LoadAndFollow(const CatRecord& record, RoomManager* room) {
    SceneObject* cat = LoadRured(record, room);
    MasterCamera* camera = MasterCamera::Instance();
    if (!cat || !camera) return;
    CatMomentPanel::Begin();
    // A static method has no component to run a task on, so the camera runs it.
    camera->StartTask(FollowSoon(cat->Get<RuredController>()));
}

Task HouseCats::FollowSoon(Ref<RuredController> cat) {
    co_await EndOfFrame();
    if (!cat) co_return;
    // Read before the camera goes to the cat, because RoomThatCalls names a room only while the
    // house is shown. An empty answer means there is nothing to go back to.
    const std::string calling = RoomThatCalls();
    MasterCamera::Instance()->EnterRuredCam(cat.Get());
    if (calling.empty()) co_return;
    // Presents turn the view back to themselves.
    co_await Until([] { return !Occupation::Is(Doing::CollectingPresents); });
    co_await CatMomentPanel::UntilViewIsFree();
    // Looked up again by its number, as the waits may have taken long. The room may have been
    // renovated meanwhile, and the camera goes there only if it is still unlocked.
    const RoomManager* room = HouseController::FindRoom(calling);
    if (room && room->RenovateInfo()->CurrentStatus() == RenovateInfo::RenovateStatus::Unlocked)
        HouseController::Instance()->FocusOnRoom(calling, false);
}

void HouseCats::AddCat(SceneObject* object, RoomManager* room, const CatRecord& record) {
    RuredController* cat = object ? object->Get<RuredController>() : nullptr;
    if (!cat) return;
    if (record) cat->SetAttributes(record);
    cat->SetRoom(room);
    if (!room) return;
    room->RoomKitties()->EnterRoom(*cat);
    object->SetParent(&room->Object());
    // Common cats spread up to 5 from the centre along each axis, others up to 2. With the centre
    // at x = 10, that is 5 to 15 against 8 to 12, before a free place is looked for.
    const bool isCommon = cat->Attributes() && cat->Attributes()->rarity == Rarity::Common;
    object->SetPosition(GetRandomPositionInRoomForCat(room, cat, isCommon ? 5 : 2));
    if (cat->NavMeshAgent()) cat->NavMeshAgent()->SetEnabled(true);
}

Vector3 HouseCats::GetRandomPositionInRoomForCat(const RoomManager* room, const RuredController* cat,
                                                 float maxDistance) {
    if (!room || !cat) return Vector3(0);
    const Vector3 centre = room->Centre();
    // The offsets are drawn separately, so the area is a square, and with 5 a corner is about 7.1
    // from the centre. A point with no floor of this room within 1 is replaced by the centre.
    const float x = Random::Between(-maxDistance, maxDistance), z = Random::Between(-maxDistance, maxDistance);
    const auto any = SampleNavigation(centre + Vector3(x, 0, z), 1, room->NavMeshMask());
    return CatSpace(*cat).FreePlaceNear(any.value_or(centre));
}

// --- Going

void HouseCats::RemoveCat(RuredController* cat, bool instant) {
    if (!cat) return;
    MasterCamera* camera = MasterCamera::Instance();
    // The camera has to let go while the cat still exists. Leaving the room comes before Destroy
    // too, so that the room's list doesn't keep a cat that is gone.
    if (camera && camera->CurrentRuredCamRured() == cat) camera->ReturnToRoom(instant);
    if (cat->Room()) cat->Room()->RoomKitties()->LeaveRoom(*cat);
    cat->Object().Destroy();
}

void HouseCats::RemoveRured(const CatRecord& record) {
    if (!record) return;
    record->placed = false;
    PlayerKitties::Instance()->SaveCats();
    RemoveCat(Find(record->catId), false);
}

// --- Choosing a room

void HouseCats::RoomSelection(const CatRecord& record) {
    MasterCamera* camera = MasterCamera::Instance();
    // Checked before the cat is removed: without a panel nobody could answer, and the cat would be
    // gone from its room.
    if (!record || !camera || !RoomSelectionManager::RoomSelectorPanelRef()) return;
    camera->ReturnToPan();
    // Only the cat goes, and its record keeps the old home until there is an answer.
    RemoveCat(Find(record->catId), false);
    // The lambdas hold the record, which keeps it alive until the player answers. Confirming
    // passes the new room, and LoadRured writes it into the record; cancelling passes none, so the
    // room number that is still in the record decides.
    SelectRoom(
        record, [record](RoomManager& room) { LoadAndFollow(record, &room); }, [record] { LoadAndFollow(record); });
}

void HouseCats::SelectRoom(const CatRecord& record, Action<RoomManager&> confirm, Action<> cancel) {
    RoomSelectorPanel* panel = RoomSelectionManager::RoomSelectorPanelRef();
    if (!record || !panel) return;
    panel->ConfigureWithCollection(record);
    panel->SetConfirmDelegate(std::move(confirm), std::move(cancel));
    panel->SetCollectionDelegate([record] {
        RemoveRured(record);
        TellWhereItWaits(*record);
        Do(hudFeatures->showInventoryCatCollection, record);
    });
}

void HouseCats::TellWhereItWaits(const CustomRuredAttributes& cat) {
    // Perhaps because the room that was chosen is full, which is said first.
    FloatingTextPopup::SayNextInPassing(Format(Translation::Get("Panels/NewCatPanel/WaitsInAlbum"), cat.Name()));
}

// --- Finding cats

RuredController* HouseCats::Find(std::string_view catId) {
    // Cats without attributes are skipped, and an empty id matches nobody, so that a cat whose own
    // id is empty isn't found by accident.
    if (catId.empty()) return nullptr;
    for (const RoomManager* room : Renovated())
        for (RuredController* cat : room->RoomKitties()->KittiesInRoom())
            if (cat->Attributes() && cat->Attributes()->catId == catId) return cat;
    return nullptr;
}

SceneObject* HouseCats::FindCatInRooms(std::string_view catId) {
    const RuredController* cat = Find(catId);
    return cat ? &cat->Object() : nullptr;
}

RoomManager* HouseCats::FindRoomWithCat(std::string_view catId) {
    if (catId.empty()) return nullptr;
    for (RoomManager* room : Renovated())
        if (room->IsCatInRoom(catId)) return room;
    return nullptr;
}

bool HouseCats::IsAnybodyHome() {
    return IsAnybodyHome([](const RuredController&) { return true; });
}

bool HouseCats::IsAnybodyHome(const std::function<bool(const RuredController&)>& whoSuits) {
    return std::ranges::any_of(Renovated(), [&](const RoomManager* room) {
        return std::ranges::any_of(room->RoomKitties()->KittiesInRoom(),
                                   [&](const RuredController* cat) { return whoSuits(*cat); });
    });
}

// --- After loading

void HouseCats::VerifyCollection() {
    for (const CatRecord& record : Collection()) {
        if (record->placed) continue;
        RemoveCat(Find(record->catId), false);
    }
}

void HouseCats::CheckRoomCatCounts() {
    for (RoomManager* room : Renovated()) {
        CVLog::Log(room->RoomCountDescription(), "orange");
        const RoomKitties& cats = *room->RoomKitties();
        // A copy, walked from the end, since RemoveCat takes cats out of the room's own list. The
        // total is asked for anew before each cat: with 5 cats and 3 places, the last two go and
        // the third round stops.
        const std::vector<RuredController*> living = cats.KittiesInRoom();
        for (auto cat = living.rbegin(); cat != living.rend(); ++cat) {
            if (room->GetTotalKittiesFromRoom() <= cats.Places()) break;
            const CustomRuredAttributes* shown = (*cat)->Attributes();
            const CatRecord record = shown ? PlayerKitties::Instance()->GetRured(shown->catId) : nullptr;
            if (!record) continue;
            record->placed = false;
            RemoveCat(*cat, true);
        }
    }
}

// --- The cats of the story

void HouseCats::OnCatInView(RuredController& cat) {
    cat.Popups().ShowLevelFor(2);
    DataController* known = DataController::Instance();
    // On the stage, where it celebrates a new level, it has nothing to say about its room.
    const bool isAtHome = cat.Room() && HouseController::FindRoom(cat.Room()->RoomNumber()) == cat.Room();
    if (!known || !cat.Attributes() || !isAtHome) return;
    const std::string& catId = cat.Attributes()->catId;
    // Picks the flag that belongs to this cat; for other cats it stays null. Introduce gets a
    // reference to it, since the flag is set only when the introduction really begins.
    ObservablePrefBool* introduced = catId == PlayerKitties::CustardIdentifier ? &known->hasIntroducedCustard
                                     : catId == PlayerKitties::VivadIdentifier ? &known->hasIntroducedVivad
                                     : catId == PlayerKitties::TacoIdentifier  ? &known->hasIntroducedTaco
                                                                               : nullptr;
    if (introduced && !*introduced) StartTask(Introduce(*introduced, cat.Attributes()->roomNumber));
}

void HouseCats::OnRoomInView() {
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->CurrentRoom() : nullptr;
    const DataController* known = DataController::Instance();
    const bool firstVisit = known && !known->hasIntroducedTaco;
    // The flag isn't set here. Until an introduction has set it, each zoom to the ballroom tries
    // again, so a visit that MeetTaco breaks off loses nothing.
    if (room && room->RoomNumber() == HouseController::BallroomR04Identifier && firstVisit) StartTask(MeetTaco());
}

Task HouseCats::MeetTaco() {
    co_await RealSeconds(0.5f);
    // Who furnishes, takes a photo or has come with a treat meets him the next time.
    if (!Occupation::HandsAreFree()) co_return;
    if (MasterCamera* camera = MasterCamera::Instance()) camera->EnterRuredCam(Find(PlayerKitties::TacoIdentifier));
}

void HouseCats::RoomIntroduction(std::string_view roomNumber) {
    static const std::map<std::string_view, DialogueCharacters> heroes{
        {HouseController::MasterBedroomR02Identifier, DialogueCharacters::Vivad},
        {HouseController::TerracedGardenFY02Identifier, DialogueCharacters::Custard},
        {HouseController::BallroomR04Identifier, DialogueCharacters::Taco}};
    const auto hero = heroes.find(roomNumber);
    const RuredManager* catalogue = RuredManager::Instance();
    if (hero == heroes.end() || !catalogue) return;
    // The catalogue is searched by the name of the enumerator, so renaming one in
    // DialogueCharacters without its entry would silence that welcome.
    if (const RuredItem* cat = catalogue->GetRuredItemWithName(EnumName(hero->second)))
        WelcomeHeroCat(hero->second, cat->IntroductionTerm());
}

void HouseCats::WelcomeHeroCat(DialogueCharacters character, const std::string& introductionTerm) {
    if (DialoguePanel* dialogue = DialoguePanel::Instance())
        dialogue->ShowDialogue(character, {.term = introductionTerm});
}

// --- Visitors

void HouseCats::RemoveVisitingCat(const CatRecord& record) {
    if (!record) return;
    if (MasterCamera* camera = MasterCamera::Instance()) camera->lockCamera = false;
    // The record that was passed may be a different object from the one PlayerKitties holds. The
    // flag is cleared on the latter, and before LetVisitorGo sees it.
    const CatRecord owned = PlayerKitties::Instance()->GetRured(record->catId);
    if (!owned) return;
    owned->isVisiting = false;
    PlayerKitties::Instance()->LetVisitorGo(owned, false);
}

std::vector<CatRecord> HouseCats::GetVisitingCats() {
    std::vector<CatRecord> visitors = Collection();
    std::erase_if(visitors, [](const CatRecord& record) { return !record->isVisiting; });
    return visitors;
}

void HouseCats::RemoveVisitingCats() {
    const ByItself houseCloses;
    // LetVisitorGo may change the collection, so the loop runs over a list of its own.
    const std::vector<CatRecord> cats = GetVisitingCats();
    for (auto record = cats.rbegin(); record != cats.rend(); ++record) {
        CVLog::LogFormat("___ REMOVING RURED: {0}", (*record)->GeneratedOrUserDefinedName());
        PlayerKitties::Instance()->LetVisitorGo(*record, false);
    }
}

void HouseCats::CorrectWaits() {
    PlayerKitties* cats = PlayerKitties::Instance();
    if (!cats) return;
    const auto correct = [](const std::vector<CatRecord>& records) {
        // Goes through the whole list, which is needed because the call corrects the records;
        // any_of would stop at the first that returns true and leave the rest as they are.
        return std::ranges::count_if(records, [](const CatRecord& cat) { return cat->CorrectWaits(); }) > 0;
    };
    const ByItself clockDoesIt;
    if (correct(cats->CatCollection())) cats->SaveCats();
    if (correct(cats->KittiesOnVisitingQuests)) cats->SaveVisitingQuestCats();
}

void HouseCats::CheckCatsFromGiveawayQuests(bool forceReturn) {
    PlayerKitties* cats = PlayerKitties::Instance();
    if (!cats) return;
    // Collected first, because the second loop erases from KittiesOnVisitingQuests, which would
    // break a loop over that same list.
    std::vector<CatRecord> returning;
    for (const CatRecord& record : cats->KittiesOnVisitingQuests)
        if (forceReturn || record->Giveaway().IsOver()) returning.push_back(record);
    const ByItself clockDoesIt;
    for (const CatRecord& record : returning) {
        // A placed record goes back to the house, any other only into the collection. The cast
        // gives both branches the type void, as the operator needs.
        record->placed ? cats->ReturnToHouse(record) : static_cast<void>(cats->AddToCatCollection(record));
        std::erase(cats->KittiesOnVisitingQuests, record);
    }
    if (!returning.empty()) cats->SaveVisitingQuestCats();
}

}  // namespace game
