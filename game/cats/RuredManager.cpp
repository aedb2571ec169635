/*
 * Fills lists of pointers into the cat and trait catalogues when the component is created, and
 * answers lookups by walking them. The first manager becomes the instance that the static helpers
 * go through. GetRuredItem also finds the weekly cats, while the searches by name, by rarity and
 * for attributes see kitties alone. A search without a match gives null or an empty result.
 */
#include "game/cats/RuredManager.h"

#include "game/app/util/Date.h"
#include "game/app/util/Feature.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/CatTraitCatalogue.h"
#include "game/cats/PlayerKitties.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

REGISTER_COMPONENT(RuredManager)

void RuredManager::OnCreated() {
    // A later manager leaves the living instance in place, but still fills lists of its own.
    if (!*instance) *instance = this;
    const CatCatalogue& catalogue = CatCatalogue::Get();
    for (const auto& cat : catalogue.kitties) kitties.push_back(cat.get());
    for (const auto& cat : catalogue.adventureKitties) adventureKitties.push_back(cat.get());
    // Has to follow the loops above, since GetRuredItem searches the lists that they fill. An id
    // that it can't find leaves a null in this list.
    for (const std::string& catId : catalogue.kittiesToIntroduce) kittiesToIntroduce.push_back(GetRuredItem(catId));
    for (const CatBioItem& trait : CatTraitCatalogue::Get().traits) catTraits.push_back(&trait);
}

RuredItem* RuredManager::GetRuredItem(std::string_view catId) const {
    if (catId.empty()) return nullptr;
    // The order must match that of adventureKitties, because the index is shared: "KADonut7"
    // begins with the second prefix and gives adventureKitties[1], whatever follows the prefix.
    const std::string_view weekly[] = {KADinoIdentifier, KADonutIdentifier, KAPoshIdentifier, KASharkIdentifier};
    for (size_t i = 0; i < std::size(weekly) && i < adventureKitties.size(); ++i)
        if (catId.starts_with(weekly[i])) return adventureKitties[i];
    const auto found = std::find_if(kitties.begin(), kitties.end(), [&](auto* cat) { return cat->CatId() == catId; });
    return found == kitties.end() ? nullptr : *found;
}

RuredItem* RuredManager::GetRuredItemWithName(std::string_view name) const {
    if (name.empty()) return nullptr;
    const auto found = std::find_if(kitties.begin(), kitties.end(),
                                    [&](auto* cat) { return cat->Attributes()->GeneratedOrUserDefinedName() == name; });
    return found == kitties.end() ? nullptr : *found;
}

RuredManager::Template RuredManager::GetRuredAttributes(std::string_view name) const {
    const RuredItem* cat = GetRuredItemWithName(name);
    return cat ? cat->Attributes() : nullptr;
}

RuredManager::Template RuredManager::GetRuredAttributesWithId(std::string_view ruredId) const {
    for (const RuredItem* cat : kitties)
        if (!ruredId.empty() && cat->CatId() == ruredId) return cat->Attributes();
    return nullptr;
}

std::vector<RuredItem*> RuredManager::GetKittiesWithRarity(Rarity rarity) const {
    std::vector<RuredItem*> found;
    for (RuredItem* cat : kitties)
        if (cat->Attributes()->rarity == rarity) found.push_back(cat);
    return found;
}

std::vector<CatRecord> RuredManager::GetAttributesFromRarity(Rarity rarity) const {
    const engine::DateTime now = Utils::Date::GetServerTime();
    const bool specialEvent = Ask(*isSpecialEventOn, false);
    std::vector<CatRecord> found;
    for (const RuredItem* item : GetKittiesWithRarity(rarity)) {
        const CatRecord& cat = item->Attributes();
        // A cat that its catalogue record marks as owned passes without being checked against the
        // server's time.
        if (!cat->owned && !CustomRuredAttributes::IsAvailableAt(cat.get(), now)) continue;
        // IsOwned asks for the player's own cat, which is not the same as the mark in the
        // catalogue record above.
        if (specialEvent && cat->isSpecialEventCat && !RuredItem::IsOwned(item)) continue;
        found.push_back(cat);
    }
    return found;
}

bool RuredManager::IsSpriteCreatedFromTexture(const CustomRuredAttributes* cat) {
    if (!cat) return false;
    // Without a house, only common cats count here, even if the id has the weekly prefix.
    return cat->rarity == Rarity::Common || (Instance() && IsAdventuresRured(cat->catId));
}

std::string RuredManager::TranslateTrait(std::string_view trait) const {
    if (trait.empty()) return {};
    for (const CatBioItem* item : catTraits)
        if (CatBioItem::Comparison(*item, trait) == 0) return item->Text();
    CVLog::LogError(engine::Format("Unable to find CatBioItem with trait: {0}", trait));
    return {};
}

}  // namespace game
