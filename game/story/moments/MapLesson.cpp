/*
 * Leads the player to the map and keeps him there, for the steps that derive from it. Two tasks do
 * the waiting: "leading" either lights the map button or opens the map again, and "door" lets cats
 * come home while the map is on top. Panels and the card report to the virtual On... methods once
 * a step listens.
 */
#include "game/story/moments/MapLesson.h"

#include "game/app/attention/Occupation.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/hud/InventoryButton.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

MapPanel* MapLesson::Map() {
    return PanelManager::Instance()->GetPanel<MapPanel>();
}
LuresPanel* MapLesson::Lures() {
    return PanelManager::Instance()->GetPanel<LuresPanel>();
}
MapZoomedView* MapLesson::Card() {
    const MapManager* map = MapManager::Instance();
    return map ? map->ZoomedLocation() : nullptr;
}
const LocationItem* MapLesson::FindPlace(const std::string& id) {
    const LocationManager* places = LocationManager::Instance();
    return places ? places->GetLocationWithName(id) : nullptr;
}

void MapLesson::ForceMapButton() {
    // ReturnToMap uses the same handle, so a new request ends whichever of the two is still
    // waiting, and they never lead at the same time.
    leading.Stop();
    leading = StartTask(LightMapButton());
}

Task MapLesson::LightMapButton() {
    co_await Until([] { return !Occupation::NeedsHouse(); });
    // The wait may have been long: the step may be over by now, or the player may have found the
    // map himself.
    if (!GoesOn() || PanelManager::Instance()->IsPanelActive<MapPanel>()) co_return;
    TakeAway(tutorialHand);
    LockSlidingDrawer();
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->ShowOverlay(true);
        // All are locked first and the map is opened after that; the other way round it would be
        // locked as well.
        hud->LockButtons(HUDPanel::AllButtons());
        hud->UnlockButtons({HUDPanel::Buttons::Map});
        hud->ToggleInventoryButton(false);
        hud->ShowButtons();
        hud->MapRegionUnlocked(true);
    }
    tutorialHand = PointAt(HUDPanel::Buttons::Map);
}

void MapLesson::ReturnToMap() {
    leading.Stop();
    leading = StartTask(OpenMapAgain());
}

Task MapLesson::OpenMapAgain() {
    co_await RealSeconds(0.3f);
    co_await Until(Occupation::HandsAreFree);
    // Asked only after both waits, because the step may have ended meanwhile or the map may no
    // longer be led.
    if (!GoesOn() || !NeedsMap()) co_return;
    Map()->Show();
    // The subclass may point at things on the map, so it takes over only when the map is active.
    co_await Until([] { return Map()->Object().ActiveInHierarchy(); });
    LeadOverMap();
}

bool MapLesson::NeedsMap() const {
    return Map()->IsLed();
}

void MapLesson::UnlockOnly(const std::vector<HUDPanel::Buttons>& buttons) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    // Read before the unlocking, which may change it, and put back afterwards.
    const bool hadInventory = hud->InventoryButton() && hud->InventoryButton()->InventoryInteractable();
    hud->UnlockButtons(buttons);
    hud->ToggleInventoryButton(hadInventory);
}

void MapLesson::HideMap() {
    PanelManager::Instance()->HidePanel<MapPanel>();
}

void MapLesson::LockVisitButton(bool lock) {
    if (MapZoomedView* card = Card()) card->SetVisitButtonLocked(lock);
}

void MapLesson::LockHardwarePurchase() {
    if (auto* panel = PanelManager::Instance()->GetPanel<RenovatePanel>()) panel->LockHardwarePurchase(true);
}

void MapLesson::LetInWhoIsBack(bool on) {
    door.Stop();
    if (on) door = StartTask(WatchDoor());
}

Task MapLesson::WatchDoor() {
    for (;;) {
        co_await RealSeconds(1);
        const Panel* top = PanelManager::Instance()->GetActivePanel();
        // Without the first test, a missing map and no active panel would both be null and count
        // as equal. The map must be on top; under another screen the cats wait for a later second.
        if (top && top == Map()) ExplorationManager::Instance()->ReturnExploringKittiesToHouse(false);
    }
}

void MapLesson::ListenToPanels(bool on) {
    Listen(PanelManager::Instance()->onPanelShown, this, &MapLesson::OnPanelShown, on);
    Listen(PanelManager::Instance()->onPanelHidden, this, &MapLesson::OnPanelHidden, on);
}

void MapLesson::ListenToHiddenPanels() {
    // ListenToPanels(false) ends this too, since it removes both handlers.
    Listen(PanelManager::Instance()->onPanelHidden, this, &MapLesson::OnPanelHidden, true);
}

void MapLesson::ListenToCard(bool on) {
    MapZoomedView* card = Card();
    if (!card) return;
    if (!on) return card->SetZoomedViewDelegate({});
    // The card may keep this longer than the step lives. The Ref tells whether the step is still
    // there, and GoesOn whether it still wants to hear.
    card->SetZoomedViewDelegate([step = Ref(this)](bool shown) {
        if (step && step->GoesOn()) step->OnCard(shown);
    });
}

RuredController* MapLesson::FindCommonCat(const RoomManager* room) {
    if (!room) return nullptr;
    const std::vector<RuredController*> cats = room->RoomKitties()->KittiesInRoom();
    // Searches by the value of isHeroCat, so it finds the first cat for which that is false.
    const auto found = std::ranges::find(cats, false, &RuredController::isHeroCat);
    return found == cats.end() ? nullptr : *found;
}

}  // namespace game
