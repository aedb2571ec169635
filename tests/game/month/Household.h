#pragma once
// Plays the game as a person would, but for the touches: lets cats play, furnishes and renovates, sends cats out and
// takes in those that it meets. What all that earns and costs is up to the game.

#include "tests/game/quests/QuestsFixture.h"

namespace game {

class LocationItem;
struct NewCat;

class Household : public QuestsFixture {
public:
    // Where the introduction leaves its player. Gems are spent on missing materials, or kept.
    explicit Household(bool spendsGems);
    void TestBody() override {}

    // --- Time

    // The player opens the game: cats have saved something up, and once a day there is a present.
    void ComeBack(engine::DateTime now, int day);
    // Half a minute goes by. He looks at a room, and then its cats play.
    void Pass(engine::DateTime now);
    void LetCatsPlay();

    // --- What he does in half a minute

    // Buys what he wants: a room, a place for a cat that waits, furniture and hats.
    void Shop();
    // False when nobody is at home, or all places have their explorers.
    bool SendCats();

    // --- What wishes need

    bool Buy(ShopFurnitureItem& piece, RoomManager& room);
    bool MoveIn(const CatRecord& cat, int price, RoomManager& room);
    // The one with the fewest pieces
    static RoomManager& LeastFurnished();
    // The cheapest that passes. One that he doesn't have comes first, if he can pay for it.
    ShopFurnitureItem* Affordable(const std::function<bool(const ShopFurnitureItem&)>& isWanted) const;
    // As many as there is room for.
    bool Send(std::vector<CatRecord> cats, const LocationItem& place);
    void LookAt(RoomManager& room);
    static void Play(RuredController& cat, FurnitureItem* on);
    // Those whose rooms have furniture, too.
    static std::vector<RuredController*> CatsThatCanPlay();
    // Says yes to whatever is asked.
    void Agree();

    static RuredQuest* Wish(int64_t place) { return Manager().GetQuest(place); }
    static PlayerCurrency& Purse() { return *PlayerCurrency::Instance(); }
    static std::vector<RoomManager*> Rooms() { return House().RoomsRenovated(); }
    // The cheapest room that he doesn't have yet, open or not; 0 when he has all.
    static int PriceOfNextRoom();

    // --- What he has seen since somebody emptied these

    std::vector<std::string> news;
    std::set<std::string> lacks;  // "coins for Library"
    bool hasBought = false;

private:
    // False when there is nothing to buy, or something is missing for it.
    bool Renovate();
    bool TakeIn();
    bool BuyPlace();  // for one more cat
    bool Furnish();   // with something new, or with one more of what he has
    bool BuyHat();

    void Meet(const NewCat& cat);
    // What the garden hides at each visit; once a day also the calendar's present and a turn of the wheel.
    void OpenPresents(int day);
    void TakeGiftsOfStory();
    void ClosePanels();
    void NoteNews();
    // Buys what a room lacks, as far as the gems go.
    void BuyMaterials(const RoomManager& room);
    bool CanPay(int price, const std::string& what);

    bool spendsGems;
    int halfMinutes = 0, levelBefore = 0;
    int savings = 0;              // for a room that only lacks coins
    std::set<std::string> known;  // rooms and special cats
};

}  // namespace game
