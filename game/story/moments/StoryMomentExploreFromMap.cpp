/*
 * Teaches the map in a chain of talks and player's actions. SayLater starts a talk after a pause
 * and names the method to run once it is read, so control goes from PointAtMap through OnCard and
 * ShowPlace to LetVisit, where the visit itself is asked for. PrepareMoment picks the cat whose
 * name the talks carry, and TriggerComplete drops a talk that still waits.
 */
#include "game/story/moments/StoryMomentExploreFromMap.h"

#include "engine/paint/RichText.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/exploration/LocationItem.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

static const bool exploreFromMapKnown = StoryMoment::Join<StoryMomentExploreFromMap>();

void StoryMomentExploreFromMap::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    RuredController* cat = FindCommonCat(HouseController::Instance()->GetRoom(targetRoomName));
    MapPanel* map = Map();
    if (!cat || !map) {
        CVLog::Log(MomentId() + ": no cat in " + targetRoomName + " could explore");
        // Ends here before targetCat is filled, since the talks need a cat and the steps after
        // them a map.
        return Complete();
    }
    targetCat = cat->Record();
    map->LockAll(false);
    if (LuresPanel* lures = Lures()) lures->ForceVisit();
    if (firstMomentAfterRestart) {
        if (MasterCamera* camera = Camera()) camera->EnterRuredCam(cat);
        map->MapManager()->SetCurrentExplorerRured(PlayerKitties::Instance()->GetRured(targetCat->catId));
        map->Show();
    }
    SayLater(2, firstDialogueComponents, &StoryMomentExploreFromMap::PointAtMap);
}

void StoryMomentExploreFromMap::SayLater(float delay, const Pages& pages,
                                         void (StoryMomentExploreFromMap::*whenRead)()) {
    const LocationItem* place = FindPlace(location);
    // The names go into a copy, so the moment's own pages keep their placeholders. A place that
    // isn't found leaves [SuburbName] empty.
    Pages filled = pages;
    for (DialogueComponent& page : filled)
        page.AddKeywords({{"[CatName]", targetCat->Name()},
                          {"[CatGender]", targetCat->GenderPronoun()},
                          {"[SuburbName]", place ? place->NameText() : ""}});
    speaking.Stop();
    speaking = StartTask(SpeakAfter(delay, std::move(filled), {this, whenRead}));
}

// Pages come by value because SayLater has returned long before the delay is over.
Task StoryMomentExploreFromMap::SpeakAfter(float delay, Pages pages, Action<> whenRead) {
    co_await RealSeconds(delay);
    Say(DialogueCharacters::Dive, pages, whenRead, true);
}

// --- The map, the card of its first place, and that of the one to visit

void StoryMomentExploreFromMap::PointAtMap() {
    if (!GoesOn()) return;
    ListenToCard(true);
    Map()->ForceTapLocation(nullptr);
}

void StoryMomentExploreFromMap::OnCard(bool shown) {
    if (!shown) return;
    Map()->LockAll(false);
    // One card is enough: ShowPlace opens another one itself, and that mustn't start the second
    // talk again.
    ListenToCard(false);
    SayLater(1, secondDialogueComponents, &StoryMomentExploreFromMap::ShowPlace);
}

void StoryMomentExploreFromMap::OpenCard() const {
    MapManager& map = *Map()->MapManager();
    map.ZoomToLocation(map.GetMapLocationFromLocationItem(FindPlace(location)));
}

void StoryMomentExploreFromMap::ShowPlace() {
    if (!GoesOn()) return;
    OpenCard();
    Map()->LockAll(false);
    SayLater(2, thirdDialogueComponents, &StoryMomentExploreFromMap::LetVisit);
}

void StoryMomentExploreFromMap::LetVisit() {
    if (!GoesOn()) return;
    OpenCard();
    Map()->ForceVisit();
}

void StoryMomentExploreFromMap::TriggerComplete() {
    // Otherwise a talk still in its delay could begin after the moment has ended.
    speaking.Stop();
    ListenToCard(false);
    StoryMoment::TriggerComplete();
    if (LuresPanel* lures = Lures()) lures->ReturnToNormal();
}

}  // namespace game
