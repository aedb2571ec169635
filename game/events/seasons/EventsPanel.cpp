/*
 * Puts the current season's title and remaining time on the map and decides whether its panel is
 * seen and can be tapped. Each frame asks the manager for the current event: the same pointer
 * refreshes the texts, another one sets up background, theme and texts anew. specialEvent carries
 * the choice between the methods, so it has to be set before UpdateUI runs.
 */
#include "game/events/seasons/EventsPanel.h"

#include "game/app/attention/Occupation.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryCue.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/exploration/map/MapPanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(EventsPanel)

namespace {

// While somebody explains the map, the event can always be tapped.
bool IsMapExplained() {
    const MapPanel* map = PanelManager::Find<MapPanel>();
    return map && map->Overlay() && map->Overlay()->ActiveInHierarchy();
}

}  // namespace

void EventsPanel::OnEnabled() {
    ConfigureWithEvent(SpecialEventManager::CurrentSpecialEvent());
}

void EventsPanel::OnFrame() {
    // The season may end meanwhile, and another one begin.
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    event == specialEvent ? UpdateUI() : ConfigureWithEvent(event);
    // Showing is allowed here without condition, so the event alone decides: without one, the
    // object is switched off.
    ConfigureForMapPanel(specialEvent, true);
}

void EventsPanel::ConfigureWithEvent(const SpecialEvent* event) {
    specialEvent = event;
    if (event) CVLog::Log("Configuring with event: " + event->Title(), "green");
    SpecialEventTheme::SetImageMaterial(panelBackground.Get(), event);
    UpdateThemeUI(event);
    UpdateUI();
}

void EventsPanel::UpdateUI() {
    // Without an event the labels keep their last texts.
    if (!specialEvent) return;
    eventTitle->SetText(specialEvent->Title());
    eventTimeRemaining->SetText(Utils::Date::TimeFormat(specialEvent->TimeRemaining()));
}

void EventsPanel::ConfigureForMapPanel(const SpecialEvent* event, bool canShow) {
    const bool shows = event && canShow;
    // Compared first, so that a frame without a change sets nothing.
    if (Object().ActiveSelf() != shows) Object().SetActive(shows);
    if (!event) return;
    // What is explained can be tapped, and what leads to the store only while that opens.
    const bool canTap = LeadsOn(event) && (IsMapExplained() || !Occupation::NeedsHouse());
    // With the map's overlay up, both halves hold for any event, begun or not. Without it, the
    // event must have started and the occupation must not need the house.
    if (button->Interactable() != canTap) button->SetInteractable(canTap);
}

bool EventsPanel::IsSpecialEventPanelInteractable(const SpecialEvent* event) {
    return event && !SpecialEventManager::InstanceIsNull() &&
           SpecialEventManager::Instance()->CanIntroduceSpecialEvent() && event->IsStarted();
}

bool EventsPanel::LeadsOn(const SpecialEvent* event) {
    return event && (IsMapExplained() || IsSpecialEventPanelInteractable(event));
}

void EventsPanel::OnSelect() {
    GiveStoryCue("Candy");
}

}  // namespace game
