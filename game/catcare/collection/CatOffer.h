#pragma once
// The one thing that the player can do with a cat, as its button says: look at it in its room, let it move in, buy it,
// or find it on the map.
//
//     const CatOffer offer(cat);
//     button->SetText(offer.Title());
//     ...
//     offer.Accept({this, &Screen::Hide});

#include "game/cats/CustomRuredAttributes.h"

namespace game {

class RuredItem;

// In what the screens that show cats differ.
struct CatOfferOptions {
    bool sellsSeasonalPacks = true;
    bool keepsEventCatsSecret = true;   // nobody looks for them while the event is on
    bool knowsWhereStCatrickIs = true;  // no other limited cat can be looked for
};

class CatOffer {
public:
    using Options = CatOfferOptions;
    enum class Deed { None, View, MoveIn, Purchase, Find, Explore };

    // Of the player's cats only the collection's own record counts, whichever copy this is.
    explicit CatOffer(const CatRecord& cat, const Options& options = {});

    Deed What() const { return deed; }
    int Price() const { return price; }  // in coins
    const std::string& Title() const { return title; }
    // Whether a press leads anywhere. It doesn't without the map, or without the shop for what the player can't pay.
    bool CanAccept() const;
    // The action runs once the screen is no longer needed.
    void Accept(const engine::Action<>& leave) const;

    // The day on which a cat is the daily reward of its week; -1 when it never is.
    static int GetDailyRewardCatIndex(std::string_view catId);
    // "<sprite name="Coin">1,200"
    static std::string PurchaseText(int amount);

private:
    void OfferOwn();
    void OfferMissing();
    void Set(Deed what, std::string_view term);

    void View() const;
    void MoveIn(const engine::Action<>& leave) const;
    void ShowMap() const;
    std::string Product() const;

    Options options;
    CatRecord cat;
    const RuredItem* item = nullptr;  // its entry in the catalogue; common cats have none
    Deed deed = Deed::None;
    int price = 0;
    std::string title;
};

}  // namespace game
