/*
 * Answers questions about a cat from its id or attributes, and keeps no state of its own. Where
 * the attributes don't suffice, it looks into the catalogue through RuredManager, and
 * CatLevelManager adds the level's bonus.
 */
#include "game/cats/CatFacts.h"

#include "engine/core/Contains.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"

namespace game {

bool CatFacts::IsHeroCat(std::string_view identifier) {
    return identifier == PlayerKitties::DiveIdentifier || identifier == PlayerKitties::VivadIdentifier ||
           identifier == PlayerKitties::CustardIdentifier || identifier == PlayerKitties::TacoIdentifier;
}

std::string CatFacts::GetBioDetails(const CustomRuredAttributes& cat, CatTraits trait) {
    switch (trait) {
        case CatTraits::Gender:
            return cat.GenderText();
        case CatTraits::Interests:
            return cat.Interests();
        case CatTraits::Personality:
            return cat.Personalities();
        case CatTraits::FavouriteFood:
            return cat.FavouriteFoods();
        case CatTraits::FavouriteToy:
            return cat.favouriteToys;
    }
    return {};
}

std::vector<CatFacts::CatTraits> CatFacts::GetCatTraits(const std::vector<CatTraits>& omit) {
    std::vector<CatTraits> traits;
    // Walks the described enum, so a new trait appears here once it is described, but needs its
    // own case in GetBioDetails, or its line is empty.
    engine::ForEachEnumValue<CatTraits>([&](auto, CatTraits trait) {
        if (!engine::Contains(omit, trait)) traits.push_back(trait);
    });
    return traits;
}

// A common cat starts from 100, another one adds its multiplier, where a negative one counts as 0;
// one that the catalogue doesn't know earns 0. With a multiplier of 50 and a level bonus of 0.1,
// that is 150, then 165.
int CatFacts::CalculateBaseXP(const CustomRuredAttributes* cat) {
    if (!cat) return 0;
    int amount = 100;
    if (cat->rarity != Rarity::Common) {
        const RuredItem* item = RuredManager::Find(cat->catId);
        amount = item ? 100 + std::max(0, item->Multiplier()) : 0;
    }
    const CatLevelManager* levels = CatLevelManager::Instance();
    return levels ? levels->GetAdjustedBonus(cat->level, amount) : amount;
}

bool CatFacts::SpriteLoadedFromResources(const CustomRuredAttributes* cat) {
    return cat && cat->rarity != Rarity::Common && !RuredManager::IsAdventuresRured(cat->catId);
}

}  // namespace game
