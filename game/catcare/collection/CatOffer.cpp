/*
 * Settles in the constructor which single deed a cat allows, with its title and price, and carries
 * it out on a press. A cat the player has goes through OfferOwn, another through OfferMissing; a
 * price or a day may then replace the title. The deed isn't renewed later, so a screen builds a
 * new offer whenever the cat may have changed.
 */
#include "game/catcare/collection/CatOffer.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/catcare/GoToCat.h"
#include "game/catcare/collection/CollectionFeatures.h"
#include "game/catcare/collection/MovingIn.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/LocationManager.h"
#include "game/house/DataController.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

namespace {

bool IsEventOn() {
    return Ask(*RuredManager::isSpecialEventOn, false);
}

// An offer with more than the cat waits for the player.
bool HasPack(const KeptWait& offer, bool wasShown) {
    return offer.HasBegun() && !wasShown;
}

}  // namespace

// The deed stays None for a null cat, so CanAccept and Accept return before they touch the record.
// The player's own record replaces the one handed in, because placed, exploring and owned are read
// from it later.
CatOffer::CatOffer(const CatRecord& shown, const Options& options) : options(options), cat(shown) {
    Set(Deed::None, "View");
    if (!cat) return;
    if (const RuredManager* catalogue = RuredManager::Instance()) item = catalogue->GetRuredItem(cat->catId);
    const CatRecord own = PlayerKitties::Instance()->GetRured(cat->catId);
    if (own) cat = own;
    own ? OfferOwn() : OfferMissing();
}

void CatOffer::Set(Deed what, std::string_view term) {
    deed = what;
    title = Translation::Get("Panels/Common/Term/{0}", {term});
}

// The order matters: a cat out exploring is to be found even if it is also marked as placed, and
// only one neither away nor at home gets a price. Special cats skip the search of the rooms and
// keep "Add" as their title.
void CatOffer::OfferOwn() {
    if (cat->exploring) return Set(Deed::Find, "Find");
    const bool isSpecial = cat->rarity == Rarity::Special;
    if (cat->placed || (!isSpecial && HouseCats::FindCatInRooms(cat->catId))) return Set(Deed::View, "View");
    Set(Deed::MoveIn, "Add");
    price = MovingIn::PriceOf(*cat);
    if (!isSpecial) title = PurchaseText(price);
}

void CatOffer::OfferMissing() {
    const Rarity rarity = cat->rarity;
    // Being for sale counts before rarity, so even a hero can be bought; a hero that isn't for
    // sale leads nowhere.
    if (item && item->Purchasable()) return Set(Deed::Purchase, "Buy");
    if (rarity == Rarity::Hero) return Set(Deed::None, "View");

    const bool isLimited = rarity == Rarity::LimitedEdition;
    const int day = isLimited ? GetDailyRewardCatIndex(cat->catId) : -1;
    const bool isFound =
        !isLimited || (options.knowsWhereStCatrickIs && cat->catId == PlayerKitties::StCatrickIdentifier);
    const bool isSecret = rarity != Rarity::Common && cat->isSpecialEventCat && options.keepsEventCatsSecret;
    // A limited cat gets None unless it is the one that the options know about, and so does a
    // secret cat while the event is on. The lines below change only the title: a cat of day 21
    // shows that day, whatever its deed.
    Set(isFound && !(isSecret && IsEventOn()) ? Deed::Explore : Deed::None, isSecret ? "View" : "Explore");
    if (day >= 0) title = Format("{0} {1}", Translation::Get("Time/Day"), day);
    // Lent to somebody, it will be back.
    if (rarity == Rarity::Common) title = PurchaseText(AddCatToHouseCost(*cat));
}

// Looks at the seventh reward of each of six weeks. For week 3 it asks for day 7 * 2 = 14,
// compares entry 6 and returns 7 * 3 = 21. A week with fewer than seven rewards is passed over.
int CatOffer::GetDailyRewardCatIndex(std::string_view catId) {
    constexpr int weeks = 6, daysOfWeek = 7;
    for (int week = 1; week <= weeks; ++week) {
        const auto rewards = PlayerDataManager::Instance().dailyRewards.GetRewardsForDay(daysOfWeek * (week - 1));
        if (rewards.size() >= daysOfWeek && rewards[daysOfWeek - 1].identifier == catId) return daysOfWeek * week;
    }
    return -1;
}

std::string CatOffer::PurchaseText(int amount) {
    return Format("<sprite name=\"Coin\">{0:n0}", amount);
}

// --- A press

bool CatOffer::CanAccept() const {
    switch (deed) {
        case Deed::None:
            return false;
        case Deed::View:
            return true;
        case Deed::MoveIn:
            return PlayerCurrency::Instance()->CanSpendCoins(price) ||
                   PanelManager::Instance()->GetPanel("ShopCurrencyPanel");
        case Deed::Purchase:
            return collectionFeatures->sell && !Product().empty();
        case Deed::Find:
        case Deed::Explore:
            return static_cast<bool>(rewardFeatures->showMapAt);
    }
    return false;
}

void CatOffer::Accept(const Action<>& leave) const {
    switch (deed) {
        case Deed::None:
            return;
        case Deed::View:
            View();
            return leave();
        case Deed::MoveIn:
            return MoveIn(leave);
        case Deed::Purchase:
            // Until the shop has filled in sell, it is an empty std::function, and calling that
            // throws; hence the check before the call.
            if (!CanAccept()) return;
            return collectionFeatures->sell(Product(), [leave] {
                CVAudioManager::Play("buy with coin", Utils::SoundLibraries::Sounds);
                leave();
            });
        case Deed::Find:
            return GoToCat(*cat);
        case Deed::Explore:
            return ShowMap();
    }
}

void CatOffer::View() const {
    // It may live there, though nobody sees it.
    if (!HouseCats::FindCatInRooms(cat->catId)) HouseCats::LoadRured(cat);
    GoToCat(*cat);
}

void CatOffer::MoveIn(const Action<>& leave) const {
    // Everything is captured by value, since the offer may be a temporary that is gone when the
    // room has been chosen. For the same reason wasOwned keeps what held before the move.
    const auto tell = [cat = cat, wasOwned = cat->owned, leave](RoomManager&) {
        if (wasOwned) {
            CVLog::Log("Added existing cat to house");
            CVAnalytics::ReportRuredEvent(
                "added_cat_to_room",
                {{"cat_age_days", CVAnalytics::DaysPlayed() - cat->playerAgeOnCreation},
                 {"cat_age_sessions", CVAnalytics::SessionCount() - cat->playerSessionCountOnCreation}});
        }
        GiveStoryCue("AddCollectionCatToHouse");
        leave();
    };
    // The chooser's way to the collection leads back to the screen that asked.
    MovingIn::ChooseRoom({.cat = cat, .price = price, .onMovedIn = tell, .onCollection = [] {}});
}

void CatOffer::ShowMap() const {
    const LocationManager* map = LocationManager::Instance();
    const LocationItem* place = map ? map->FindLocationForRareCat(cat.get()) : nullptr;
    Do(rewardFeatures->showMapAt, place ? place->Id() : "");
}

// An empty name means that there is nothing to sell, and CanAccept then refuses. Two of the cats
// come in a pack once its offer has begun and hasn't been shown yet, otherwise alone.
std::string CatOffer::Product() const {
    const DataController* data = DataController::Instance();
    const std::string& id = cat->catId;
    if (id == PlayerKitties::ZaroriIdentifier) {
        const bool withPack =
            data && HasPack(data->specialCatZaroriOfferTargetDate, data->hasShownSpecialCatZaroriOffer);
        return withPack ? "coinsGemsSpecialPack2" : "catZarori";
    }
    if (id == PlayerKitties::RozaIdentifier) {
        const bool withPack = data && HasPack(data->specialCatRozaOfferTargetDate, data->hasShownSpecialCatRozaOffer);
        return withPack ? "coinsGemsSpecialPack3" : "catRoza";
    }
    const bool isSeasonal = id == PlayerKitties::NosfurratuIdentifier;
    return isSeasonal && options.sellsSeasonalPacks && IsEventOn() ? "halloweenPack" : "";
}

}  // namespace game
