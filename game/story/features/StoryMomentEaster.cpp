/*
 * Gives candy with a storm of eggs, talks about the store and leads the player over the map to it.
 * The step ends shortly after the candy store is shown, or with the season, which EndWithSeason
 * watches meanwhile. During the lesson the map is dimmed and its quest cells are locked, and
 * LightMap undoes both.
 */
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
    if (ParticleStorms* storms = ParticleStorms::Instance())
        storms->SpawnEasterEggStorm(PlaceOfWords(), ParticleStorms::smallCount);
    Say(DialogueCharacters::Dive, shopDialogueComponents, {this, &StoryMomentEaster::LeadToStore});
}

void StoryMomentEaster::LeadToStore() {
    LeadTo(HUDPanel::Buttons::Map);
    StartTask(EndWithSeason());
}

Task StoryMomentEaster::EndWithSeason() {
    co_await Until([this] { return !GoesOn() || IsSeasonOver(); });
    // The wait also ends when the step is over by the other way, and then it must not complete a
    // second time.
    if (!GoesOn()) co_return;
    LightMap();
    Complete();
}

void StoryMomentEaster::OnPanelShown(Panel& panel) {
    if (auto* map = panel.Object().Get<MapPanel>()) {
        // The overlay goes on first, since PointAtEvent configures the events for a dimmed map.
        map->Overlay()->SetActive(true);
        LetGo();
        PointAtEvent();
    }
    if (panel.Object().Get<CandyStorePanel>()) {
        LightMap();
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
    if (panel.Object().Get<MapPanel>()) LightMap();
    SeasonStep::OnPanelHidden(panel);
}

void StoryMomentEaster::LightMap() {
    Map()->Overlay()->SetActive(false);
    Map()->ConfigureEventsPanel();
    UnlockQuestCells();
}

void StoryMomentEaster::TriggerComplete() {
    SeasonStep::TriggerComplete();
    if (HUDPanel* hud = HUDPanelRef()) hud->MapRegionUnlocked(true);
}

}  // namespace game
