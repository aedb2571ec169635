/*
 * Turns a catalogue entry into what the player sees. Texts come from translation keys built from
 * the treat's type and name, pictures from the names in the entry. Duration and factors are read
 * from the first tier alone, with a fallback where there is none.
 */
#include "game/catcare/treats/TreatItem.h"

#include "engine/core/Log.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/widgets/MultipliersCell.h"

namespace game {

std::string TreatItem::Term(const char* text) const {
    return engine::Format("Treats/{0}/{1}/{2}", treatType, treatName, text);
}

std::string TreatItem::TreatDisplayName() const {
    return Translation::Get(Term("DisplayName"));
}

// Only exactly 1 takes the singular; 0 uses the display name, like 2.
std::string TreatItem::NameFor(int amount) const {
    return amount == 1 ? Translation::Get(Term("One")) : TreatDisplayName();
}

std::string TreatItem::TreatDescription() const {
    return Translation::Get(Term("Description"));
}

std::string TreatItem::GetSpriteResourcePathForTreatPack(int packIndex) const {
    // The check also catches the -1 that GetPackIndex gives for an unknown pack.
    const bool exists = packIndex >= 0 && packIndex < static_cast<int>(packImages.size());
    return exists ? "Treats/" + packImages[packIndex] : "";
}

int TreatItem::GetPackIndex(int pack) {
    return PlayerDataManager::Instance().treats.GetPackIndex(pack);
}

int TreatItem::Duration() const {
    if (tiers.empty()) engine::Log::Error("no treat tiers available");
    return tiers.empty() ? 0 : tiers.front().duration;
}

std::string TreatItem::DurationText() const {
    const int hours = Duration();
    return engine::Format("{0} {1}", hours, Translation::Get(hours == 1 ? "Time/hour" : "Time/hours"));
}

void TreatItem::ShowFactors(MultipliersCell& cell, bool ignoreLayout) const {
    const TreatTier tier = tiers.empty() ? TreatTier() : tiers.front();
    // Tiers store what is added: 0 shows as 1 and 2 as 3.
    const auto factor = [](int more) { return static_cast<float>(more + 1); };
    cell.ConfigureMultipliers(factor(tier.explorationLuckMultiplier), factor(tier.coinMultiplier),
                              factor(tier.xpMultiplier), false, 0, true, ignoreLayout);
}

}  // namespace game
