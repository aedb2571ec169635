#pragma once
// A chest from the island opens before the player. Its cards are the player's as soon as somebody shows it: what
// happens here only presents them. A chest that comes while another one is open waits for its turn.
//
// The animator leads through it. "RuredCardChestIdle" waits for a tap on the chest, and the states that begin with
// "RuredCardsIdle" for the player to put the cards away.

#include <deque>

#include "engine/core/PerRun.h"
#include "game/events/cards/RevealedCard.h"
#include "game/events/chests/RuredChest.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/KnownWidth.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class CardRevealPanel : public Panel {
public:
    using CardRevealDelegate = engine::Action<>;

    void ShowWithChestType(RuredChestType type);

    // --- For the introduction: the cards of small chests are for Dive, one copy of each. The action runs once all in
    // a chest have been seen.

    void ConfigureForFTU(CardRevealDelegate whenRevealed);
    void ReturnToNormal();

    // Opens the chest, or puts the cards away.
    void OnReveal();
    // Nobody leaves before the cards were seen: the introduction waits for that.
    void OnBackPressed() override { OnReveal(); }

    void OnFrame() override;
    void OnShow() override;
    void OnHide() override;

protected:
    std::vector<engine::Ref<RevealedCard>> cells;  // as many as the largest chest has cards
    engine::Ref<RuredButton> revealButton;
    engine::Ref<engine::Box> chestTransform;
    engine::Ref<ManagedImage> closedChest, openChest;
    engine::Ref<engine::Animator> animator;
    BOOST_DESCRIBE_CLASS(CardRevealPanel, (Panel), (OnReveal, PlaySpin),
                         (cells, revealButton, chestTransform, closedChest, openChest, animator), ())

private:
    struct CopiesOfCard {
        const RuredCard* card;
        int copies;
    };
    struct Chest {
        RuredChestType type;
        std::vector<CopiesOfCard> cards;
    };
    // Draws its cards and gives them to the player.
    Chest DetermineCardUnlocks(RuredChestType type) const;
    void FillCells(const std::vector<CopiesOfCard>& cards);
    void PlaceCells(size_t count);
    bool ShowsCards() const;
    static engine::Task Reveal(engine::Ref<CardRevealPanel> panel);

    void PlaySpin();  // when a card is turned over

    std::deque<Chest> waiting;  // the first one is shown
    bool FtuRewards = false;
    engine::TaskHandle revealing;  // until all cards were seen
    CardRevealDelegate cardRevealDelegate;
    TapHand tutorialHand;
    KnownWidth knownWidth;
};

}  // namespace game
