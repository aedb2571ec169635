// What the store shows of a piece of furniture, case by case.

#include "game/shop/store/FurnitureOffer.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"

namespace game {

namespace {

// A sofa for 500 coins from level 5 on, of which the player may have two.
FurnitureOffer Sofa() {
    FurnitureOffer offer;
    offer.cost.costAmount = 500;
    offer.minimumLevel = 5;
    offer.quantity = 2;
    // Above the minimum of 5, so no level is shown unless a test lowers this.
    offer.level = 9;
    return offer;
}
// Owned less placed is what lies in storage: Sofa(2, 1) has one left to place, while Sofa(2, 2)
// has reached the quantity of 2 with none to spare.
FurnitureOffer Sofa(int owned, int placed) {
    FurnitureOffer offer = Sofa();
    offer.owned = owned;
    offer.placed = placed;
    return offer;
}
// The lock is a flag of its own and is not worked out here from level 1 against 5, so both are set
// to agree.
FurnitureOffer Locked() {
    FurnitureOffer offer = Sofa();
    offer.isLocked = true;
    offer.level = 1;
    return offer;
}
// Everything the player may have is owned and placed while the lock still holds. The lock wins:
// the level is shown and not "Sold out".
FurnitureOffer EarlyGift() {
    FurnitureOffer offer = Locked();
    offer.isEarlyGift = true;
    offer.owned = offer.placed = offer.quantity = 1;
    return offer;
}
// Starts from a blank offer and not from the sofa, so there is no price to show. With 0 it is
// still to be found, with 1 it is found and placed.
FurnitureOffer Findable(int owned) {
    FurnitureOffer offer;
    offer.isFindable = true;
    offer.place = "Waverly Park";
    offer.placePicture = "Map/Park";
    offer.canExplore = true;
    offer.owned = offer.placed = owned;
    return offer;
}
// Nothing is owned yet, and isWanted decides whether the preview has a button.
FurnitureOffer OfStory(bool isWanted) {
    FurnitureOffer offer = Findable(0);
    offer.isFromStory = true;
    offer.isWanted = isWanted;
    return offer;
}

// "price|level|badge", and a letter for each thing that is seen or so.
std::string Cell(const FurnitureOffer& offer) {
    const OfferCellView view = offer.Cell();
    // Cuts the badge after its first underscore, so that "X_SoldOut" would give "SoldOut". Without
    // an underscore, npos + 1 wraps round to 0 and the whole name stays.
    std::string text = view.price + "|" + view.level + "|" + view.badge.substr(view.badge.find('_') + 1) + "|";
    if (view.isSilhouette) text += 's';
    if (view.isFaded) text += 'f';
    if (view.isFound) text += 'm';
    if (view.isGift) text += 'g';
    return text;
}

// Its button, what stands in its place, and where it is found.
std::string Preview(const FurnitureOffer& offer) {
    const OfferPreviewView view = offer.Preview();
    // A button that is seen but cannot be pressed gets a minus in front, as in "-Sold out". One
    // that is not seen leaves the field empty.
    const std::string button = !view.button.isSeen ? "" : (view.button.isLive ? "" : "-") + view.button.text;
    return button + "|" + view.level + "|" + view.whereFound + "|" + (view.isSilhouette ? "s" : "");
}

const std::string price = "<sprite name=\"Coin\"> 500", level5 = "<sprite name=\"Lock\"> <sprite name=\"Star\">5";

}  // namespace

// The engine is held only for its lifetime: googletest builds a new fixture for each test, so each
// gets a new engine before its body runs.
class FurnitureOfferTest : public testing::Test {
    engine::Engine engine;
};

TEST_F(FurnitureOfferTest, InTheGrid) {
    // The grid keeps the price for Sofa(2, 1) although the quantity is reached, because one is
    // still in storage. Owning more than allowed, 3 of 2, counts as sold out as well.
    const std::pair<FurnitureOffer, std::string> cases[] = {
        {Sofa(), price + "|||"},
        {Sofa(1, 1), price + "|||"},
        {Sofa(2, 1), price + "|||"},
        {Sofa(2, 2), "Sold out||SoldOut|f"},
        {Sofa(3, 3), "Sold out||SoldOut|f"},
        {Locked(), "|" + level5 + "||s"},
        {EarlyGift(), "|" + level5 + "|OutOfStock|s"},
        {Findable(0), "|||m"},
        {Findable(1), "Sold out||SoldOut|fmg"},
    };
    for (const auto& [offer, wanted] : cases) EXPECT_EQ(Cell(offer), wanted);
    FurnitureOffer comfy = Sofa();
    EXPECT_EQ(comfy.Cell().xp, "");
    comfy.xp = 15;
    EXPECT_EQ(comfy.Cell().xp, "+15%");
}

TEST_F(FurnitureOfferTest, Large) {
    FurnitureOffer homebody = Findable(0);
    homebody.canExplore = false;
    FurnitureOffer told = OfStory(true);
    told.story = "The lost chair";
    // Unlike the grid, the large view offers "Place" as soon as something is in storage, even if
    // more could be bought. A sold out piece keeps a dead button, while a found one has none.
    const std::pair<FurnitureOffer, std::string> cases[] = {
        {Sofa(), price + "|||"},
        {Sofa(1, 1), price + "|||"},
        {Sofa(1, 0), "Place|||"},
        {Sofa(2, 1), "Place|||"},
        {Sofa(2, 2), "-Sold out|||"},
        {Locked(), "|" + level5 + "||s"},
        {Findable(0), "Explore||Found here: Waverly Park|s"},
        {homebody, "-Explore||Found here: Waverly Park|s"},
        {Findable(1), "||Found here: Waverly Park|"},
        {OfStory(false), "||A story brings it.|s"},
        {told, "Explore||From the story \"The lost chair\"|s"},
    };
    for (const auto& [offer, wanted] : cases) EXPECT_EQ(Preview(offer), wanted);
    EXPECT_EQ(Findable(0).Preview().placePicture, "Map/Park");
    EXPECT_EQ(told.Preview().placePicture, "") << "only the story knows where";
}

TEST_F(FurnitureOfferTest, WhatIsInStorageComesFirstAndWhatIsLockedLast) {
    // Nothing is placed, so whatever is owned counts as being in storage.
    const auto make = [](int cost, int minimumLevel, bool isLocked, int inStorage) {
        FurnitureOffer offer;
        offer.cost.costAmount = cost;
        offer.minimumLevel = minimumLevel;
        offer.isLocked = isLocked;
        offer.owned = inStorage;
        return offer;
    };
    // In storage and among the unlocked, the price decides: 9000 from level 1 comes after 100 from
    // level 3. An equal price is settled by the level, 2 before 3. Among the locked the level
    // decides, so 9000 at level 5 comes before 10 at level 7.
    const FurnitureOffer inOrder[] = {make(500, 1, false, 1), make(600, 1, false, 2),  make(100, 2, false, 0),
                                      make(100, 3, false, 0), make(9000, 1, false, 0), make(9000, 5, true, 0),
                                      make(10, 7, true, 0)};
    for (size_t i = 1; i < std::size(inOrder); ++i) {
        // Neighbours are compared both ways, since a sort needs an order in which two pieces never
        // both come first.
        EXPECT_TRUE(inOrder[i - 1].ComesBefore(inOrder[i])) << i;
        EXPECT_FALSE(inOrder[i].ComesBefore(inOrder[i - 1])) << i;
    }
}

}  // namespace game
