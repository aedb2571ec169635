#include "game/story/features/StoryMomentMysteryIsland.h"

#include "game/cats/visits/RuredVisitContainer.h"
#include "game/exploration/map/MapPanel.h"
#include "game/story/features/Sailing.h"

namespace game {

static const bool islandKnown = StoryMoment::Join<StoryMomentMysteryIsland>();

bool StoryMomentMysteryIsland::CanBegin() const {
    return Sailing::IsPossible();
}

void StoryMomentMysteryIsland::PrepareMoment(bool firstMomentAfterRestart) {
    ForceRoom("");
    *RuredVisitContainer::handIsTapping = true;
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ListenToPanels(true);
    Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, {this, [this] { LeadTo(HUDPanel::Buttons::Map); }});
}

void StoryMomentMysteryIsland::OnPanelShown(Panel& panel) {
    auto* map = panel.Object().Get<MapPanel>();
    if (!map) return;
    LetGo();
    *RuredVisitContainer::handIsTapping = false;
    map->HideMysteryIsland();  // whoever went home from there is back on it, and couldn't leave
    map->LockAll(true);
    map->SetMysteryIslandDelegate(WhenDone());
    ShowHandOn(map->MysteryIslandButton());
}

void StoryMomentMysteryIsland::TriggerComplete() {
    ListenToPanels(false);
    // The next step waits until somebody can sail. Whoever has put the last cat away meanwhile must get back home.
    if (!Sailing::IsPossible()) Map()->ReturnToNormal();
    FeatureStep::TriggerComplete();
}

}  // namespace game
