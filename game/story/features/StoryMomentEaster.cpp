#include "game/story/features/StoryMomentEaster.h"

#include "game/events/candy/CandyManager.h"
#include "game/events/candy/CandyStorePanel.h"
#include "game/exploration/map/MapPanel.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

static const bool easterKnown = StoryMoment::Join<StoryMomentEaster>();

void StoryMomentEaster::PrepareMoment(bool firstMomentAfterRestart) {
    SeasonStep::PrepareMoment(firstMomentAfterRestart);
    if (CandyManager* candy = CandyManager::Instance()) candy->ResetItemsBoughtCount();
}

void StoryMomentEaster::OnIntroduced() {
    GiveCandy();
    const HUDPanel* hud = HUDPanelRef();
    if (ParticleStorms* storms = ParticleStorms::Instance(); storms && hud)
        storms->SpawnEasterEggStorm(PlaceOfWords(), ParticleStorms::smallCount, hud->CandyBar());
    Say(DialogueCharacters::Dive, shopDialogueComponents, {this, [this] { LeadTo(HUDPanel::Buttons::Map); }});
}

void StoryMomentEaster::OnPanelShown(Panel& panel) {
    if (auto* map = panel.Object().Get<MapPanel>()) {
        map->Overlay()->SetActive(true);
        LetGo();
        PointAtEvent();
    }
    if (panel.Object().Get<CandyStorePanel>()) {
        Map()->Overlay()->SetActive(false);
        UnlockQuestCells();
        Later(0.1f, WhenDone());
    }
}

// The event can be tapped as long as the map is dimmed.
void StoryMomentEaster::PointAtEvent() {
    LockQuestCells();
    Map()->ConfigureEventsPanel();
    ShowHandOn(Map()->EventsPanel()->Get<Box>());
}

void StoryMomentEaster::OnPanelHidden(Panel& panel) {
    if (auto* map = panel.Object().Get<MapPanel>()) {
        map->Overlay()->SetActive(false);
        UnlockQuestCells();
    }
    SeasonStep::OnPanelHidden(panel);
}

void StoryMomentEaster::TriggerComplete() {
    SeasonStep::TriggerComplete();
    if (HUDPanel* hud = HUDPanelRef()) hud->MapRegionUnlocked(true);
}

}  // namespace game
