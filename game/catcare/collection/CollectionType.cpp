/*
 * Answers what the collection panel and its grid ask: which tabs there are, which cats stand on
 * each, where to begin, and what the main button says and does. It keeps no state, so each call
 * reads the player's cats, the catalogue and the server time anew, and two calls may give
 * different lists. Choosing the first cat runs through the same tabs and lists that the grid is
 * filled from. The button's look and its effect both come from a CatOffer made for that cat on the
 * spot.
 */
#include "game/catcare/collection/CollectionType.h"

#include "game/app/util/Date.h"
#include "game/catcare/collection/CatOffer.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/house/hud/HudFeatures.h"

namespace game {

using namespace engine;

std::vector<CollectionType::Tab> CollectionType::Tabs() const {
    std::vector<Tab> tabs;
    ForEachEnumValue<Rarity>([&](auto name, Rarity rarity) {
        // This return skips one rarity only; the loop over the others goes on.
        if (rarity == Rarity::RuredAdventures && !Ask(hudFeatures->challengeEnabled, false)) return;
        tabs.push_back({"RarityBadges/Badge_" + std::string(name), rarity});
    });
    return tabs;
}

// Falls back to the first tab when the wanted rarity has none, for instance that of the challenge
// while it is switched off. An empty wish would match a tab without a rarity, but the tabs made
// here all have one.
size_t CollectionType::TabToOpen(std::optional<Rarity> wanted) const {
    const std::vector<Tab> tabs = Tabs();
    const auto found = std::ranges::find(tabs, wanted, &Tab::rarity);
    return found == tabs.end() ? 0 : static_cast<size_t>(found - tabs.begin());
}

// One pass finds both answers: the wanted cat ends the search at once, while the first own cat is
// only remembered. Cats are compared by id, and the record returned is the one in the list, which
// may differ from the one passed in. The result is null if the wanted cat isn't listed and the
// player has none.
CatRecord CollectionType::CatToOpen(const CatRecord& wanted) const {
    CatRecord own;
    for (const Tab& tab : Tabs())
        for (const CatRecord& cat : CatsOn(tab)) {
            if (wanted && cat->catId == wanted->catId) return cat;
            if (!own && IsOwn(*cat)) own = cat;
        }
    return own;
}

std::vector<CatRecord> CollectionType::CatsOn(const Tab& tab) const {
    PlayerKitties& player = *PlayerKitties::Instance();
    const Rarity rarity = tab.rarity.value_or(Rarity::Common);
    std::vector<CatRecord> cats = player.GetCollectionWithRarity(rarity, true, false);

    const RuredManager* catalogue = RuredManager::Instance();
    const DateTime now = Utils::Date::GetServerTime();
    const bool isSeason = Ask(*RuredManager::isSpecialEventOn, false);
    // Owned cats stay whatever the season or the date says; the tests below only thin out the
    // rest.
    std::erase_if(cats, [&](const CatRecord& cat) {
        if (cat->owned) return false;
        // The season itself tells of its cats.
        if (isSeason && cat->isSpecialEventCat && !player.ContainsRuredId(cat->catId)) return true;
        if (!CustomRuredAttributes::IsAvailableAt(cat.get(), now)) return true;
        const bool isHidden = catalogue && catalogue->HideStCatrick();
        return isHidden && cat->catId == PlayerKitties::StCatrickIdentifier && !player.ContainsRuredId(cat->catId);
    });
    // Lent cats are added after the filter, so no date or season can hide them, and they come last
    // in the grid.
    for (const CatRecord& cat : player.KittiesOnVisitingQuests)
        if (cat->rarity == rarity) cats.push_back(cat);
    return cats;
}

CollectionType::MainButton CollectionType::ButtonFor(const CatRecord& cat) const {
    const CatOffer offer(cat);
    const bool isLook = offer.What() == CatOffer::Deed::View || offer.What() == CatOffer::Deed::Find;
    // An offer without a price gets the "go" colours, one that costs something the "coins"
    // colours.
    return {(isLook ? "<sprite name=\"Search\"> " : "") + offer.Title(), offer.Price() > 0 ? "coins" : "go",
            offer.CanAccept()};
}

void CollectionType::MainButtonPressed(const CatRecord& cat, const Action<>& leave) const {
    CatOffer(cat).Accept(leave);
}

bool CollectionType::IsKnown(const CustomRuredAttributes& cat) {
    const RuredItem* item = RuredManager::Find(cat.catId);
    // The catalogue may lack the cat, in which case only having it or having lent it counts.
    return (item && item->Purchasable()) || IsOwn(cat);
}

bool CollectionType::IsOwn(const CustomRuredAttributes& cat) {
    return PlayerKitties::Instance()->ContainsRuredId(cat.catId) || IsOnVisitingQuest(cat);
}

bool CollectionType::IsOnVisitingQuest(const CustomRuredAttributes& cat) {
    const std::vector<CatRecord>& away = PlayerKitties::Instance()->KittiesOnVisitingQuests;
    return std::ranges::any_of(away, [&](const CatRecord& each) { return each->catId == cat.catId; });
}

}  // namespace game
