#pragma once
// Knows all cards, which of them the player has found, and how many copies are left of each.
//
//     RuredCardManager::Instance()->AddCards({&card, &card, &other});

#include "game/app/modules/Singleton.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/events/cards/RuredCard.h"

namespace game {

// As it is stored: how many copies of a card the player has. A card that was found once stays found.
struct RuredCardCounter {
    std::string identifier;
    int32_t count = 0;
    bool found = true;
};
BOOST_DESCRIBE_STRUCT(RuredCardCounter, (), (identifier, count, found))

class RuredCardManager : public Singleton<RuredCardManager> {
public:
    using Cards = std::vector<const RuredCard*>;

    // --- All cards there are

    static const std::vector<RuredCard>& RuredCards();
    // Stands for one that isn't there.
    static const RuredCard& UnknownCard();
    // None for an empty or unknown one.
    static const RuredCard* GetCard(std::string_view identifier);

    // --- The player's. Those found first come first.

    const std::vector<RuredCardCounter>& PlayerCards() const { return playerCards; }
    bool HasBeenFound(const RuredCard& card) const { return Find(card) != nullptr; }
    int GetOwnedCardCount(const RuredCard& card) const;
    int GetOwnedCardCount() const;  // of all together
    bool Owned(const RuredCard& card) const { return GetOwnedCardCount(card) > 0; }
    bool PlayerHasCards() const;
    // The unknown one without any.
    const RuredCard& GetRandomPlayerCard() const;

    // One copy for each time that a card is in the list.
    void AddCards(const Cards& cards);
    void RemoveCards(const Cards& cards);

    // --- Lists of cards

    enum class RuredCardSort { None, Alphabetical, OwnedFoundUndiscovered };
    Cards GetCardList(RuredCardSort sort) const;
    // Those with copies, as they stand in the catalogue.
    Cards GetOwnedCards() const;

    // --- Who likes what

    // The cards for what a cat is interested in; none for no cat.
    static Cards GetCardsThatMatch(const CatRecord& cat);
    static bool Matches(const RuredCard& card, const CustomRuredAttributes& cat);
    // Those of the cats that like the card.
    static std::vector<CatRecord> FilteredList(const RuredCard& card, std::vector<CatRecord> cats);

    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(RuredCardManager, (), (), (), (playerCards))

private:
    const RuredCardCounter* Find(const RuredCard& card) const;
    RuredCardCounter* Find(const RuredCard& card) {
        return const_cast<RuredCardCounter*>(std::as_const(*this).Find(card));
    }
    void LoadPlayerCards();
    void SavePlayerCards();

    std::vector<RuredCardCounter> playerCards;
};

}  // namespace game
