// Which cards there are, who likes them, and how many the player has.

#include <gmock/gmock.h>

#include "game/app/persist/JsonHelper.h"
#include "game/cats/CatTraitCatalogue.h"
#include "game/cats/PlayerKitties.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/ui/debug/DebugMenu.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

using namespace engine;
using testing::ElementsAre;

namespace {

// Checks the player's card collection and how cards are matched to cats. Each test gets a fresh
// CatsRun and a RuredCardManager made in it; cards are added and removed there, and the results
// are read back from the manager and from the stored JSON. CardNamed returns a reference to the
// shared definition, so cards can be compared by address, but the id must exist because the
// pointer is not checked.
const RuredCard& CardNamed(std::string_view id) {
    return *RuredCardManager::GetCard(id);
}

}  // namespace

class CardsTest : public testing::Test {
protected:
    // Declared before the manager, since members are initialised in this order and the manager is
    // made inside the run.
    CatsRun run;
    RuredCardManager& cards = CatsRun::Make<RuredCardManager>();
    const std::string key = "RuredCardManager_PlayerCardCount";
};

TEST_F(CardsTest, CopiesAreCountedAndACardStaysFound) {
    EXPECT_FALSE(cards.PlayerHasCards());
    // With no cards there is still a reference to return: the shared UnknownCard, recognised by
    // its address.
    EXPECT_EQ(&cards.GetRandomPlayerCard(), &RuredCardManager::UnknownCard());
    const RuredCard &sports = CardNamed("Sports"), &ocean = CardNamed("Ocean");
    // Copies of a card share one stored entry, in the order the cards first came: Sports with 3,
    // then Ocean with 1.
    cards.AddCards({&sports, &sports, &ocean, &sports});
    EXPECT_EQ(cards.GetOwnedCardCount(sports), 3);
    EXPECT_EQ(CVPlayerPrefs::GetString(key), R"({"Items":[{"identifier":"Sports","count":3,"found":true},)"
                                             R"({"identifier":"Ocean","count":1,"found":true}]})");
    // Ocean is removed twice with only one owned, so the count stops at 0 and does not reach -1.
    // It stays found, while removing a Fun that was never owned does not mark it as found.
    cards.RemoveCards({&ocean, &ocean, &CardNamed("Fun")});
    EXPECT_EQ(cards.GetOwnedCardCount(ocean), 0);
    EXPECT_TRUE(cards.HasBeenFound(ocean));
    EXPECT_FALSE(cards.HasBeenFound(CardNamed("Fun")));

    // Owned cards come first, then those found but no longer owned, then the rest by name: Sports
    // with 3, Ocean with 0, and everything from the third place on sorted.
    const RuredCardManager::Cards list = cards.GetCardList(RuredCardManager::RuredCardSort::OwnedFoundUndiscovered);
    ASSERT_EQ(list.size(), RuredCardManager::RuredCards().size());
    EXPECT_EQ(list[0], &sports);
    EXPECT_EQ(list[1], &ocean);
    EXPECT_TRUE(
        std::is_sorted(list.begin() + 2, list.end(), [](auto* one, auto* other) { return one->name < other->name; }));
    EXPECT_TRUE(DebugMenu::Run("RuredCards_AddEveryCardx100"));
    EXPECT_EQ(cards.GetOwnedCardCount(sports), 103);
}

TEST_F(CardsTest, WhatCantBeReadIsKeptAside) {
    cards.Object().Destroy();
    // A frame lets the old manager go before the broken text is stored and a new manager is made
    // to read it.
    run.engine.Frame(0.1);
    CVPlayerPrefs::SetString(key, "{\"Items\":7}");
    auto& anew = CatsRun::Make<RuredCardManager>();
    EXPECT_FALSE(anew.PlayerHasCards());
    // Adding a card must not lose the text that could not be read: it remains, unchanged, under
    // the second key.
    anew.AddCards({&CardNamed("Fun")});
    EXPECT_EQ(CVPlayerPrefs::GetString(key + "_Unreadable"), "{\"Items\":7}");
}

TEST_F(CardsTest, EachTraitBelongsToOneCardAndEachCardIsForSomebody) {
    std::map<const RuredCard*, int> liked;
    for (const CatBioItem& trait : CatTraitCatalogue::Get().traits) {
        // Each trait is tried alone on an otherwise empty cat, so a match can come from that trait
        // only.
        CustomRuredAttributes cat;
        using Type = CatBioItem::CatBioType;
        (trait.type == Type::Interest      ? cat.interests
         : trait.type == Type::Personality ? cat.personalities
                                           : cat.favouriteFoods) = trait.name;
        int count = 0;
        for (const RuredCard& card : RuredCardManager::RuredCards())
            if (RuredCardManager::Matches(card, cat)) ++liked[&card], ++count;
        EXPECT_EQ(count, 1) << trait.name;
    }
    for (const RuredCard& card : RuredCardManager::RuredCards()) {
        // For a card that no trait matched, the map creates an entry of 0, and the check fails as
        // it should.
        EXPECT_GT(liked[&card], 0) << card.identifier;
        // The argument is a set of characters, not a prefix: this rejects an empty name and one
        // made up only of those letters and the slash.
        EXPECT_NE(card.DisplayName().find_first_not_of("Cats/"), std::string::npos);
        EXPECT_FALSE(card.DisplayName().starts_with("Cats/")) << card.identifier << " has no name";
    }
    run.player.AddDive(false);
    EXPECT_THAT(RuredCardManager::GetCardsThatMatch(run.player.Dive()), ElementsAre(&CardNamed("CatThings")));
    // Without a cat the list is empty.
    EXPECT_THAT(RuredCardManager::GetCardsThatMatch(nullptr), ElementsAre());
}

}  // namespace game
