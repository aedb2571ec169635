/*
 * Turns the ids stored in a reward into items of the catalogues, and works out its candy amount
 * and its chance. Reading fills the fields and then derives the kind of reward from the id that is
 * set, while Check rejects ids that lead to no item. Handing the reward out is left to
 * SpecialEventRewards.
 */
#include "game/events/seasons/SpecialEventReward.h"

#include "engine/core/Log.h"
#include "engine/data/ReadValue.h"
#include "game/cats/CatCatalogue.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/events/seasons/SpecialEventManager.h"

namespace game {

using engine::Json;
using engine::Place;

const RuredItem* SpecialEventReward::RuredItemReward() const {
    // An empty id means no cat and spares the search. The pointer returned below still belongs to
    // the catalogue.
    if (ruredItemReward.empty()) return nullptr;
    for (const auto& cat : CatCatalogue::Get().kitties)
        if (cat->CatId() == ruredItemReward) return cat.get();
    return nullptr;
}

const ShopFurnitureItem* SpecialEventReward::FurnitureItemReward() const {
    // The cast gives null both when nothing is found and when the id belongs to another kind of
    // item.
    return dynamic_cast<const ShopFurnitureItem*>(ShopCatalogue::Find(furnitureItemReward));
}

const ShopHatItem* SpecialEventReward::ShopHatItemReward() const {
    return dynamic_cast<const ShopHatItem*>(ShopCatalogue::Find(shopHatItemReward));
}

const ShopItem* SpecialEventReward::ShopItemReward() const {
    // Furniture goes before a hat if both are set.
    if (const ShopItem* furniture = FurnitureItemReward()) return furniture;
    return ShopHatItemReward();
}

int SpecialEventReward::CandyAmount() const {
    const ShopItem* item = ShopItemReward();
    const bool hasPrice = item && item->ItemCost().costType == ShopItemCost::CostTypes::Candy;
    // An amount of its own wins; the item's price steps in only for 0, and only if it is in candy.
    // With 0 and an item for 40 candy the result is 40, with 25 it stays 25, and with a price in
    // another currency 0 stays 0.
    return hasPrice && candyAmount == 0 ? item->ItemCost().costAmount : candyAmount;
}

// Only the current event is searched, so a reward that belongs to another one has a chance of 0.
float SpecialEventReward::Chance() const {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    const SpecialEventRewardGiver* giver = event ? event->GetRewardGiver(this) : nullptr;
    if (!giver)
        engine::Log::Info(event ? "reward giver not found special event reward giver"
                                : "reward not connected to a current special event");
    return giver ? giver->Chance() : 0;
}

void SpecialEventReward::ApplyReward() const {
    SpecialEventRewards::ApplyReward(this);
}

void SpecialEventReward::ApplyWithParticles(const engine::Vector3& originScreenPos) const {
    SpecialEventRewards::ApplyWithParticles(this, originScreenPos);
}

void SpecialEventReward::Check(const Json& json, const Place& place) const {
    // A reward without ids passes, since it may not be meant to name an item.
    const bool names = !ruredItemReward.empty() || !furnitureItemReward.empty() || !shopHatItemReward.empty();
    if (names && !HasItem()) place.Fail(json, "no catalogue has this");
}

void ReadValue(const Json& json, SpecialEventReward& out, const Place& place) {
    // The fields must be read first, because the kind is derived from the ids in them.
    engine::FieldsOf<SpecialEventReward>().Read(json, &out, place);
    using Kind = PlayerReward::Reward;
    const std::pair<const std::string&, Kind> ids[] = {{out.ruredItemReward, Kind::Cat},
                                                       {out.furnitureItemReward, Kind::Furniture},
                                                       {out.shopHatItemReward, Kind::Hat}};
    // Later entries overwrite earlier ones: a hat wins over furniture, and furniture over a cat.
    // The count becomes 1 and the source is kept. Without ids the reward stays as it was read.
    for (const auto& [id, kind] : ids)
        if (!id.empty()) out.eventReward = {kind, 1, out.eventReward.source};
}

}  // namespace game
