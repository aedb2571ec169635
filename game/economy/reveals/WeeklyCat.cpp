/*
 * Makes a weekly cat from its catalogue entry: a record from the entry's template, with a numbered
 * id, a random gender, a generated bio and, for four kinds, a generated name.
 */
#include "game/economy/reveals/WeeklyCat.h"

#include "engine/core/Random.h"
#include "engine/data/Format.h"
#include "game/cats/CatBioManager.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/NamesManager.h"
#include "game/economy/rewards/RewardFeatures.h"

namespace game {

namespace {

// Empty for an id of none of these kinds; MakeWeeklyCat then leaves the template's name alone.
std::string WeeklyName(std::string_view catId) {
    const NamesManager& names = NamesManager::FromContent();
    if (RuredManager::IsKADino(catId)) return names.GenerateDinosaurCatName();
    if (RuredManager::IsKAShark(catId)) return names.GenerateSharkCatName();
    if (RuredManager::IsKAPosh(catId)) return names.GeneratePoshCatName();
    return RuredManager::IsKADonut(catId) ? names.GenerateDonutCatName() : "";
}

}  // namespace

CatRecord MakeWeeklyCat(const RuredItem& kind) {
    const CatRecord cat = CustomRuredAttributes::FromTemplate(*kind.Attributes());
    // The hook must be set; ConfigureAdventuresRured checks that first.
    std::string number = std::to_string(rewardFeatures->countWeeklyCat());
    // Pads to four digits: 7 becomes "0007", while 12345 stays as it is. The comparison keeps the
    // unsigned subtraction from wrapping around.
    number.insert(0, number.size() < 4 ? 4 - number.size() : 0, '0');
    cat->catId = kind.CatId() + number;
    cat->gender = engine::Random::Chance(0.5f) ? Gender::Female : Gender::Male;
    if (const std::string name = WeeklyName(cat->catId); !name.empty()) cat->SetGeneratedOrUserDefinedName(name);
    cat->SetBio(CatBioManager::FromContent().GenerateBio());
    return cat;
}

}  // namespace game
