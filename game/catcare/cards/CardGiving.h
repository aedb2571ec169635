#pragma once
// Cards are given away in the collection of cats: it lists those who like what the card shows, and each copy brings the
// chosen one a point towards its next level. Card, points and level change in the frame of the press; what the player
// sees then only tells of it.
//
//     CardGiving::Open(&card);

#include <optional>

#include "engine/animation/Animator.h"
#include "engine/interface/Particles.h"
#include "game/catcare/collection/CollectionType.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class InventoryCatCollectionPanel;
class ProfileCell;
class RuredCardCell;
struct RuredCard;

class CardGiving : public engine::Component {
public:
    // Opens the collection for it. Without a card, it lists nobody.
    static void Open(const RuredCard* card);

    const RuredCard* SelectedRuredCard() const { return ruredCard; }
    void SetSelectedRuredCard(const RuredCard* card);

    // --- What its buttons do: one copy, or as many as help; and the player's next card

    void OnAssign() { Give(1); }
    void OnAssignAll();
    void OnAssignCard();

    // --- For the collection

    // The part that shows the card, while the collection is open for it.
    void ShowCardPanel(bool show);
    void CatSelected();

    // The introduction lets only Dive have any.
    bool FtuMode = false;

    void OnEnabled() override;

protected:
    engine::Ref<engine::SceneObject> gift;                // the card and its buttons
    engine::Ref<engine::SceneObject> lastWords;           // that there is no other card, in their place
    engine::Ref<RuredCardCell> ruredCardCell, blankCard;  // the blank one takes their place when there is none to give
    engine::Ref<RuredButton> assignButton, assignAllButton, nextCardButton;
    engine::Ref<ProfileCell> trait;  // what the chosen cat has in common with the card
    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::Particles> particles;
    BOOST_DESCRIBE_CLASS(CardGiving, (), (OnAssign, OnAssignAll, OnAssignCard),
                         (gift, lastWords, ruredCardCell, blankCard, assignButton, assignAllButton, nextCardButton,
                          trait, animator, particles),
                         (FtuMode))

private:
    InventoryCatCollectionPanel& Collection() const;
    // The player's own record of the chosen cat; none for one that is only in the catalogue.
    CatRecord Receiver() const;
    void Give(int copies);
    struct Gift {
        CatRecord receiver;
        bool bringsLevel;
    };
    // The player looks at another cat meanwhile.
    engine::Task EndEarly(Gift gift);
    // The card reaches the cat after so many seconds, in the moment in which its bar begins to move.
    engine::Task Arrive(float wait);
    void ShowNextCard();
    // The player sees what his last card of all has done, and then the house.
    engine::Task EndWithLastCard();
    // Another screen came over a gift that no bar ends any more, such as the last words.
    engine::Task GoOn();
    void UpdateCard();
    void RefreshInteractable();
    void HighlightTrait();

    const RuredCard* ruredCard = nullptr;
    bool isGiving = false;          // the last gift is still being shown
    std::optional<Gift> giftOnBar;  // the same, while the receiver's bar shows it and will end it
    engine::TaskHandle arriving;
};

// The collection while cards are given away.
class AssignCardType : public CollectionType {
public:
    explicit AssignCardType(const CardGiving& giving) : giving(&giving) {}

    std::vector<Tab> Tabs() const override;
    // That of all cats, also when none of them likes the card.
    size_t TabToOpen(std::optional<Rarity>) const override { return 0; }
    std::vector<CatRecord> CatsOn(const Tab& tab) const override;
    MainButton ButtonFor(const CatRecord&) const override { return {}; }
    void MainButtonPressed(const CatRecord&, const engine::Action<>&) const override {}
    bool ShowsCounts() const override { return false; }

private:
    const CardGiving* giving;  // on the panel that has this type
};

}  // namespace game
