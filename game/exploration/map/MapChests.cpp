/*
 * In each frame, starts a new round of chests if one is due, writes the time left and, if need be,
 * makes the lights blink. Without chestSlots the object stays off.
 */
#include "game/exploration/map/MapChests.h"

#include "engine/core/Time.h"
#include "engine/interface/Image.h"
#include "game/app/util/StoryQuestions.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapChests)

void MapChests::Show(bool show, bool reset) {
    Object().SetActive(show && mapFeatures->chestSlots);
    // Doesn't depend on show: a hidden display can start a new round too.
    if (reset) Do(mapFeatures->resetChests);
}

void MapChests::OnFrame() {
    if (Ask(mapFeatures->chestsAreDue, false)) {
        Do(mapFeatures->resetChests);
        Do(mapFeatures->refreshChests);
    }
    chestTime->SetText(
        Format("{0} {1}", Translation::Get("Panels/MapPanel/ResetsInText"), Ask(mapFeatures->timeToChests, "")));
    if (LightsBlink()) Blink();
}

// While not every chest that is still out there has its cat.
bool MapChests::LightsBlink() {
    if (!storyQuestions->hasCompletedMysteryIsland() || !mapFeatures->chestSlots) return false;
    const ChestSlots slots = mapFeatures->chestSlots();
    // With 6 in total, 2 found and 1 locked, 3 are hidden. Cats at 2 areas let the lights blink,
    // cats at 3 stop them. An area counts once, however many cats are there.
    const int hidden = slots.total - slots.found - slots.locked;
    int searched = 0;
    for (const LocationItem* area : LocationManager::Instance()->IslandLocations())
        searched += ExplorationManager::Instance()->IsAnybodyAt(*area);
    return hidden > 0 && searched != hidden;
}

void MapChests::Blink() {
    constexpr float on = 1, off = 0.5f;
    lightTime += Time::RealDelta();
    if (lightTime < lightDisplayTime) return;
    lightTime = 0;
    // The waits take turns, 0.5 seconds and then 1. The exact comparison works because no other
    // value is ever stored.
    lightDisplayTime = lightDisplayTime == on ? off : on;
    for (const Image* light : lightsGroup->GetAllInChildren<Image>(true))
        light->Object().SetActive(!light->Object().ActiveSelf());
}

}  // namespace game
