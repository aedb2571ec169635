/*
 * Sorts the keys of the common traits by type, then draws one of each kind for a new cat.
 * Interests and personalities go to an unfulfilled quest wish first and to chance after that; food
 * and toy are chance alone. The wishes are asked for at each draw, so they follow the quests and
 * the collection as they are then.
 */
#include "game/cats/CatBioManager.h"

#include "engine/core/Random.h"
#include "game/cats/CatTraitCatalogue.h"
#include "game/cats/PlayerKitties.h"

namespace game {

using engine::Random;

namespace {

// The trait of the first wish that fewer cats fulfil than the player should find; empty when all are content.
std::string MissingTrait(const std::function<std::vector<CatBioManager::Wish>()>& wishes) {
    // No quest has installed its wishes yet, so nothing is missing.
    if (!wishes) return {};
    for (const CatBioManager::Wish& wish : wishes()) {
        if (wish.trait.empty()) continue;
        const std::vector<CatRecord>& cats = PlayerKitties::Instance()->CatCollection();
        const auto suiting =
            std::count_if(cats.begin(), cats.end(), [&](const CatRecord& cat) { return cat && wish.isCatValid(*cat); });
        // The order of the wishes decides, not how much is lacking: if 3 cats suit the first wish,
        // 2 the second and none the third, the second one's trait is returned.
        if (suiting < CatBioManager::MIN_CONDITION_MEET_COUNT) return wish.trait;
    }
    return {};
}

// The player's first two found cats differ, so that the first quests can tell them apart.
std::string MissingPersonality() {
    // With no common cat the next is Smart, with one it is Confident, whatever the quests want;
    // their wishes count from the third on.
    switch (PlayerKitties::Instance()->GetCollectionWithRarity(Rarity::Common, false, false).size()) {
        case 0:
            return "Smart";
        case 1:
            return "Confident";
        default:
            return MissingTrait(*CatBioManager::wantedPersonalities);
    }
}

std::string OrAny(std::string wanted, const std::vector<std::string>& traits) {
    return wanted.empty() ? Random::Pick(traits) : wanted;
}

}  // namespace

CatBioManager CatBioManager::FromContent() {
    const CatTraitCatalogue& catalogue = CatTraitCatalogue::Get();
    CatBioManager made;
    made.favouriteToys = catalogue.toys;
    for (const CatBioItem& trait : catalogue.traits) {
        if (trait.rarity != Rarity::Common) continue;
        switch (trait.type) {
            case CatBioItem::CatBioType::Interest:
                made.interests.push_back(trait.name);
                break;
            case CatBioItem::CatBioType::Personality:
                made.personalities.push_back(trait.name);
                break;
            case CatBioItem::CatBioType::FavouriteFood:
                made.favouriteFoods.push_back(trait.name);
                break;
        }
    }
    return made;
}

Bio CatBioManager::GenerateBio() const {
    Bio bio;
    bio.interests = OrAny(MissingTrait(*wantedInterests), interests);
    bio.personalities = OrAny(MissingPersonality(), personalities);
    bio.favouriteFoods = Random::Pick(favouriteFoods);
    bio.favouriteToys = Random::Pick(favouriteToys);
    return bio;
}

}  // namespace game
