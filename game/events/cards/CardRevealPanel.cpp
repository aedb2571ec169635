/*
 * Presents chests one after another, from the closed chest to the cards put away.
 * ShowWithChestType draws the cards, gives them to the player and puts the chest in line; OnShow
 * dresses the panel for the first in line. OnReveal then acts by the animator's state: it opens
 * the chest or hides the panel. OnHide takes the chest out of the line and shows the next, or goes
 * on to the card shelf of the store when no chest is left on the island either.
 */
#include "game/events/cards/CardRevealPanel.h"

#include "engine/core/Random.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryCue.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/store/InventoryShopBasePanel.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CardRevealPanel)

namespace {

// Counted from the middle of the screen, to the right and up.
struct PlaceOfRevealed {
    Vector2 at{0, 0};
    float turn = 0, scale = 1;
};

// Up to five lie in an arc above the chest, more of them in two rows.
PlaceOfRevealed PlaceInArc(size_t index, size_t count, float screenWidth) {
    constexpr size_t most = 5;
    const float fullWidth = 1230;
    const bool narrow = screenWidth < fullWidth;
    if (count <= most) {
        // Steps from the middle card: the first of five is at -2. On a wide screen that gives x
        // -492, y 150 - 12 * 4 = 102 and a turn of 7, so the outer cards lie lower and lean
        // outwards.
        const float fromMiddle = static_cast<float>(index) - static_cast<float>(count - 1) / 2;
        const float distance = narrow ? 206.f : 246.f, bend = narrow ? 9.f : 12.f;
        return {
            {fromMiddle * distance, 150 - bend * fromMiddle * fromMiddle}, -3.5f * fromMiddle, narrow ? 0.8f : 0.92f};
    }
    // The upper row gets the odd card: seven make rows of four and three. Index 4 then starts the
    // lower row, one step left of its middle, at x -172 and y 34.
    const size_t inRow = (count + 1) / 2, row = index / inRow;
    const size_t inThisRow = row == 0 ? inRow : count - inRow;
    const float fromMiddle = static_cast<float>(index % inRow) - static_cast<float>(inThisRow - 1) / 2;
    return {{fromMiddle * 172, row == 0 ? 232.f : 34.f}, -2.f * fromMiddle, 0.62f};
}

}  // namespace

// --- What was found

void CardRevealPanel::ShowWithChestType(RuredChestType type) {
    // The chest must be in line before Show, as OnShow reads the first one.
    waiting.push_back(DetermineCardUnlocks(type));
    Show();
}

CardRevealPanel::Chest CardRevealPanel::DetermineCardUnlocks(RuredChestType type) const {
    constexpr int mostCopies = 4;
    const RuredChestsManager& chestsOfIsland = *RuredChestsManager::Instance();
    // A larger one, such as a prize, may come while the introduction waits for the island's.
    const bool isForDive = FtuRewards && type == RuredChestType::Small;
    Chest chest{type, {}};
    RuredCardManager::Cards rewards;
    for (const RuredCard* card :
         isForDive ? chestsOfIsland.GetCardsThatMatchDive(type) : chestsOfIsland.GetCardsForGivenChestType(type)) {
        const int copies = isForDive ? 1 : Random::Between(2, mostCopies);
        chest.cards.push_back({card, copies});
        // One entry for each copy, while the chest has one for each card: three cards with two
        // copies each fill three cells but add six cards.
        rewards.insert(rewards.end(), static_cast<size_t>(copies), card);
    }
    RuredCardManager::Instance()->AddCards(rewards);
    return chest;
}

void CardRevealPanel::ConfigureForFTU(CardRevealDelegate whenRevealed) {
    // Must come before ShowWithChestType, which draws the cards at once; a chest already in line
    // keeps what it has.
    cardRevealDelegate = std::move(whenRevealed);
    FtuRewards = true;
}

void CardRevealPanel::ReturnToNormal() {
    FtuRewards = false;
    cardRevealDelegate = {};
}

// --- Coming and going

void CardRevealPanel::OnShow() {
    // A wait left from the chest before would otherwise report this one as seen.
    revealing.Stop();
    if (waiting.empty()) return;
    const Chest& chest = waiting.front();
    struct Look {
        float scale;
        const char *closed, *open;
    };
    // Indexed by the chest's type, so the order must follow that of the enum, and a new type needs
    // a row here.
    static constexpr Look looks[] = {{0.82f, "Beach/small chest", "Beach/small open chest"},
                                     {0.91f, "Beach/medium chest", "Beach/medium open chest"},
                                     {1, "Beach/big chest", "Beach/big open chest"}};
    const Look& look = looks[static_cast<size_t>(chest.type)];
    chestTransform->Object().SetLocalScale(Vector3(look.scale));
    closedChest->SetSprite(look.closed);
    openChest->SetSprite(look.open);
    FillCells(chest.cards);
    animator->SetInt("cardsInt", static_cast<int>(chest.type));
    PlaySound(std::string("Sounds/") + std::string(EnumName(chest.type)) + "Chest");
    if (FtuRewards) tutorialHand.TapOn(*chestTransform);
}

void CardRevealPanel::FillCells(const std::vector<CopiesOfCard>& cards) {
    for (size_t i = 0; i < cells.size(); ++i) {
        cells[i]->Object().SetActive(i < cards.size());
        if (i < cards.size()) cells[i]->Cell().ConfigureFound(*cards[i].card, cards[i].copies);
    }
    PlaceCells(cards.size());
}

void CardRevealPanel::PlaceCells(size_t count) {
    const float width = Object().Get<Box>()->Size().x;
    // The whole count still goes to PlaceInArc, as it shapes the rows; the limit only keeps the
    // index within the cells.
    for (size_t i = 0; i < std::min(count, cells.size()); ++i) {
        const PlaceOfRevealed place = PlaceInArc(i, count, width);
        SceneObject& card = cells[i]->Object();
        card.Get<Box>()->SetPosition(place.at);
        card.SetLocalRotation(FromEuler({0, 0, place.turn}));
        card.SetLocalScale(Vector3(place.scale));
    }
}

void CardRevealPanel::OnHide() {
    tutorialHand.Remove();
    for (const auto& cell : cells) cell->Cell().ClearManagedImages();
    // Taken out before Show, or the same chest would come again. With two in line, the first hide
    // shows the second, and the next one looks at the island's chests.
    if (!waiting.empty()) waiting.pop_front();
    if (!waiting.empty()) return Show();
    if (RuredChestsManager::Instance()->GetAvailableCount() > 0) return;
    InventoryShopBasePanel::Open(InventoryShelf::Cards);
    GiveStoryCue("MI5_AssignCards");
}

// --- Opening it

bool CardRevealPanel::ShowsCards() const {
    return animator->State().starts_with("RuredCardsIdle");
}

void CardRevealPanel::OnFrame() {
    // PlaceInArc chooses its distances by the width, so a resized panel needs its cards laid out
    // again. The chest is checked first because its card count is used.
    if (!waiting.empty() && knownWidth.HasChanged(*Object().Get<Box>())) PlaceCells(waiting.front().cards.size());
    if (IsGoing()) return;  // the button goes with all the rest
    SceneObject& button = revealButton->Object();
    if (button.ActiveSelf() != ShowsCards()) button.SetActive(ShowsCards());
}

void CardRevealPanel::OnReveal() {
    tutorialHand.Remove();
    // Until the wait ends, neither a tap nor the back button can put the cards away.
    if (revealing.Running()) return;
    // In a state that is neither this one nor a card idle state, such as in the middle of an
    // animation, nothing happens.
    if (animator->State() == "RuredCardChestIdle") {
        animator->SetTrigger("tapChest");
        // Another panel may cover this one meanwhile, and would end a task of its own.
        revealing = PanelManager::Instance()->StartTask(Reveal(this));
    } else if (ShowsCards()) {
        // The next chest, or all cards; see OnHide.
        if (waiting.size() > 1 || RuredChestsManager::Instance()->GetAvailableCount() == 0)
            Afterimages::LetFollow(*this);
        Hide();
    }
}

Task CardRevealPanel::Reveal(Ref<CardRevealPanel> panel) {
    constexpr float untilAllAreSeen = 3.5f;
    co_await RealSeconds(untilAllAreSeen);
    // The task runs on the PanelManager and may outlast the panel, so the reference is checked
    // after the wait.
    if (panel) panel->cardRevealDelegate();
}

void CardRevealPanel::PlaySpin() {
    CVAudioManager::Play("CardSlides", "Sounds", {.volume = 0.3f});
}

}  // namespace game
