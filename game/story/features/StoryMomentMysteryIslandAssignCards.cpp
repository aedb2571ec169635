#include "game/story/features/StoryMomentMysteryIslandAssignCards.h"

#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/map/MapPanel.h"

namespace game {

static const bool givingCardsKnown = StoryMoment::Join<StoryMomentMysteryIslandAssignCards>();

void StoryMomentMysteryIslandAssignCards::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    // Nobody could take a card, and the screen would never close.
    if (!dive || !dive->CanLevelUp()) return Complete();
    RuredCardManager& cards = *RuredCardManager::Instance();
    if (!cards.PlayerHasCards())
        cards.AddCards(RuredChestsManager::Instance()->GetCardsThatMatchDive(RuredChestType::Small));
    ListenToPanels(true);
    Map()->HideMysteryIsland();
    Map()->Hide();
    PanelOf<InventoryCatCollectionPanel>()->ConfigureForFtu();
    CardGiving::Open(cards.GetOwnedCards().front());
    Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, {this, &StoryMomentMysteryIslandAssignCards::LetGive},
        true);
}

void StoryMomentMysteryIslandAssignCards::LetGive() {
    if (!GoesOn()) return;
    PanelOf<InventoryCatCollectionPanel>()->FtuLockdown();
    Later(0.1f, [] { PanelOf<InventoryCatCollectionPanel>()->SelectFirstSubCategory(); });
}

void StoryMomentMysteryIslandAssignCards::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<InventoryCatCollectionPanel>()) Complete();
}

void StoryMomentMysteryIslandAssignCards::TriggerComplete() {
    PanelOf<InventoryCatCollectionPanel>()->ReturnToNormal();
    ListenToPanels(false);
    FeatureStep::TriggerComplete();
}

}  // namespace game
