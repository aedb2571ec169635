/*
 * Joins the cards that content defines with the copies that the player has. The catalogue isn't
 * changed here, and its cards are handed out as pointers; the player's side is a stored list of
 * counters, tied to the cards by identifier alone. OnCreated loads that list, AddCards and
 * RemoveCards change it and write it back, and lists and totals are worked out from both on
 * demand. Matching cards with cats uses the categories of the catalogue and leaves the counters
 * alone.
 */
#include "game/events/cards/RuredCardManager.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/app/persist/JsonHelper.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredCardManager)

// The cards as content has them.
struct CardCatalogue {
    RuredCard unknownCard;
    std::vector<RuredCard> ruredCards;
    std::vector<CardCategory> cardCategories;

    static constexpr auto required = {"unknownCard", "ruredCards", "cardCategories"};
};
BOOST_DESCRIBE_STRUCT(CardCatalogue, (), (unknownCard, ruredCards, cardCategories))

namespace {

const ContentValue<CardCatalogue> cardCatalogue("catalogue/cards", [](const auto& catalogue, const auto& file) {
    NeedTexts(catalogue.ruredCards, file.json["ruredCards"], Place(file).Field("ruredCards"),
              [](const RuredCard& card) { card.DisplayName(); });
});

const std::string playerCardsKey = "RuredCardManager_PlayerCardCount";

// The card's category decides by its own rule whether the trait fits. A card whose category isn't
// in the catalogue fits nothing.
bool Fits(const RuredCard& card, const std::string& trait) {
    const auto& categories = cardCatalogue->cardCategories;
    const auto category = std::ranges::find(categories, card.category, &CardCategory::cardCategory);
    return category != categories.end() && category->Fits(card, trait);
}

}  // namespace

void RuredCardManager::OnCreated() {
    Singleton::OnCreated();
    LoadPlayerCards();
    // Instance() is looked up anew in each call, so without a manager the answer is simply that
    // there are no cards.
    hudFeatures->ownsCards = [] { return Instance() && Instance()->PlayerHasCards(); };
    DebugMenu::SetFunction("RuredCards_AddEveryCardx100", "Add 100 of Each Card",
                           {this, [this] {
                                Cards cards;
                                // One pointer per copy, as AddCards counts them: 3 cards in the
                                // catalogue make a list of 300.
                                for (const RuredCard& card : RuredCards()) cards.insert(cards.end(), 100, &card);
                                AddCards(cards);
                            }});
}

// --- All cards there are

const std::vector<RuredCard>& RuredCardManager::RuredCards() {
    return cardCatalogue->ruredCards;
}

const RuredCard& RuredCardManager::UnknownCard() {
    return cardCatalogue->unknownCard;
}

const RuredCard* RuredCardManager::GetCard(std::string_view identifier) {
    const auto found = std::ranges::find(RuredCards(), identifier, &RuredCard::identifier);
    return found == RuredCards().end() ? nullptr : &*found;
}

// --- The player's

void RuredCardManager::LoadPlayerCards() {
    playerCards = JsonHelper::FromCVNetJson<RuredCardCounter>(playerCardsKey);
    // A negative stored count becomes 0. Its entry stays, so the card still counts as found.
    for (RuredCardCounter& card : playerCards) card.count = std::max(card.count, 0);
}

void RuredCardManager::SavePlayerCards() {
    CVPlayerPrefs::SetString(playerCardsKey, JsonHelper::ToJson(playerCards));
}

// An entry means that the card was found, whatever its count; HasBeenFound relies on this. The
// pointer leads into playerCards and must not be kept while entries are added.
const RuredCardCounter* RuredCardManager::Find(const RuredCard& card) const {
    const auto found = std::ranges::find(playerCards, card.identifier, &RuredCardCounter::identifier);
    return found == playerCards.end() ? nullptr : &*found;
}

int RuredCardManager::GetOwnedCardCount(const RuredCard& card) const {
    const RuredCardCounter* own = Find(card);
    return own ? own->count : 0;
}

int RuredCardManager::GetOwnedCardCount() const {
    int count = 0;
    // Goes through the catalogue, so stored copies of a card that isn't in it are kept but not
    // counted.
    for (const RuredCard& card : RuredCards()) count += GetOwnedCardCount(card);
    return count;
}

bool RuredCardManager::PlayerHasCards() const {
    return GetOwnedCardCount() > 0;
}

const RuredCard& RuredCardManager::GetRandomPlayerCard() const {
    // A card stands in this list once, whether the player has one copy or five.
    const Cards owned = GetOwnedCards();
    if (!owned.empty()) return *Random::Pick(owned);
    Log::Error("This should not be returning the default card");
    return UnknownCard();
}

void RuredCardManager::AddCards(const Cards& cards) {
    for (const RuredCard* card : cards) {
        if (!Find(*card)) playerCards.push_back({card->identifier});
        // Looked up again because push_back may have moved the entries. A new one starts at 0 and
        // stands at 1 after this.
        ++Find(*card)->count;
    }
    SavePlayerCards();
}

void RuredCardManager::RemoveCards(const Cards& cards) {
    for (const RuredCard* card : cards) {
        // At 0 copies the entry is kept; erasing it would make the card count as never found.
        RuredCardCounter* own = Find(*card);
        if (own)
            own->count = std::max(own->count - 1, 0);
        else
            CVLog::Log("Trying to remove item from list when it is not in the list");
    }
    SavePlayerCards();
}

// --- Lists of cards

RuredCardManager::Cards RuredCardManager::GetCardList(RuredCardSort sort) const {
    Cards cards;
    for (const RuredCard& card : RuredCards()) cards.push_back(&card);
    if (sort == RuredCardSort::None) return cards;
    // By name first: the second sort is stable and keeps this order within its groups. With Ash
    // and Birch owned, Cedar only found and Aspen undiscovered, the result is Ash, Birch, Cedar,
    // Aspen.
    std::ranges::stable_sort(cards, {}, &RuredCard::name);
    if (sort == RuredCardSort::OwnedFoundUndiscovered)
        std::ranges::stable_sort(cards, {}, [&](const RuredCard* card) {
            return Owned(*card) ? 0 : HasBeenFound(*card) ? 1 : 2;
        });
    return cards;
}

RuredCardManager::Cards RuredCardManager::GetOwnedCards() const {
    Cards cards = GetCardList(RuredCardSort::None);
    std::erase_if(cards, [&](const RuredCard* card) { return !Owned(*card); });
    return cards;
}

// --- Who likes what

RuredCardManager::Cards RuredCardManager::GetCardsThatMatch(const CatRecord& cat) {
    Cards cards;
    for (const RuredCard& card : RuredCards())
        if (cat && Fits(card, cat->interests)) cards.push_back(&card);
    return cards;
}

bool RuredCardManager::Matches(const RuredCard& card, const CustomRuredAttributes& cat) {
    // The card's category picks which of the cat's traits is compared. An unknown category matches
    // no cat.
    switch (card.category) {
        case RuredCardCategory::Interests:
            return Fits(card, cat.interests);
        case RuredCardCategory::Personality:
            return Fits(card, cat.personalities);
        case RuredCardCategory::Food:
            return Fits(card, cat.favouriteFoods);
        case RuredCardCategory::Unknown:
            break;
    }
    return false;
}

std::vector<CatRecord> RuredCardManager::FilteredList(const RuredCard& card, std::vector<CatRecord> cats) {
    // Each record is dereferenced, so the list must not hold an empty one.
    std::erase_if(cats, [&](const CatRecord& cat) { return !Matches(card, *cat); });
    return cats;
}

}  // namespace game
