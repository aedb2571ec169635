/*
 * Lets the player give cards to Dive and ends when the card screen closes. PrepareMoment sees to
 * it that there is a card to give, moves Dive's experience close to the next level and opens the
 * screen with the first card. After the words, LetGive locks the screen down. Its hiding completes
 * the step, and TriggerComplete lifts the lock.
 */
#include "game/story/features/StoryMomentMysteryIslandAssignCards.h"

#include "game/app/attention/Occupation.h"
#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

// The constant isn't read here. It is there so that Join runs during static initialisation.
static const bool givingCardsKnown = StoryMoment::Join<StoryMomentMysteryIslandAssignCards>();

// What it leads to needs the stage, on which a new cat may stand.
bool StoryMomentMysteryIslandAssignCards::CanBegin() const {
    return !Occupation::NeedsHouse();
}

void StoryMomentMysteryIslandAssignCards::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    // Nobody could take a card, and the screen would never close.
    if (!dive || !dive->CanLevelUp()) return Complete();
    RuredCardManager& cards = *RuredCardManager::Instance();
    // BringNextLevelNear and front() below both need at least one card, so this comes before them.
    if (!cards.PlayerHasCards())
        cards.AddCards(RuredChestsManager::Instance()->GetCardsThatMatchDive(RuredChestType::Small));
    ListenToPanels(true);
    Map()->HideMysteryIsland();
    Map()->Hide();
    PanelOf<InventoryCatCollectionPanel>()->ConfigureForFtu();
    BringNextLevelNear(*dive);
    CardGiving::Open(cards.GetOwnedCards().front());
    Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, {this, &StoryMomentMysteryIslandAssignCards::LetGive},
        true);
}

// The screen only closes when Dive grows, or with the player's last card. He may have given Dive cards before.
void StoryMomentMysteryIslandAssignCards::BringNextLevelNear(CustomRuredAttributes& dive) {
    constexpr int mostGifts = 3;
    const ByItself storyDoesIt;
    const int gifts = std::min(mostGifts, RuredCardManager::Instance()->GetOwnedCardCount());
    const int required = CatLevelManager::Instance()->CalculateXPRequiredForLevel(dive.level, dive.rarity);
    // With 10 required, 2 collected and 3 gifts, clamp(8, 1, 3) gives 3, so levelXP becomes 7.
    // With 9 collected it stays 9. At least one point stays missing, even if more than enough were
    // collected. std::clamp needs gifts to be 1 or more.
    dive.levelXP = required - std::clamp(required - dive.levelXP, 1, gifts);
    PlayerKitties::Instance()->SaveCats();
}

void StoryMomentMysteryIslandAssignCards::LetGive() {
    if (!GoesOn()) return;
    PanelOf<InventoryCatCollectionPanel>()->FtuLockdown();
    Later(0.1f, [] { PanelOf<InventoryCatCollectionPanel>()->SelectFirstSubCategory(); });
}

void StoryMomentMysteryIslandAssignCards::OnPanelHidden(Panel& panel) {
    // Other panels hide during this step too, such as the map in PrepareMoment, so the type has to
    // be checked.
    if (panel.Object().Get<InventoryCatCollectionPanel>()) Complete();
}

void StoryMomentMysteryIslandAssignCards::TriggerComplete() {
    PanelOf<InventoryCatCollectionPanel>()->ReturnToNormal();
    ListenToPanels(false);
    FeatureStep::TriggerComplete();
}

}  // namespace game
