/*
 * Writes the player's stock of three treats into their labels. Enabling refreshes all three; a
 * purchase reported by TreatPack refreshes only the treat concerned and makes it pulse.
 */
#include "game/shop/treats/TreatCounts.h"

#include "game/catcare/treats/PlayerTreats.h"
#include "game/shop/treats/TreatPack.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatCounts)

void TreatCounts::OnCreated() {
    TreatPack::onBought->Add(this, [this](const Treat& treat) {
        // A hidden counter can skip the news, as OnEnabled reads all the amounts again.
        if (Object().ActiveInHierarchy()) UpdateAmounts(&treat);
    });
}

std::string TreatCounts::GetTreatAmount(std::string_view treat) {
    return Format("{0:n0}", PlayerTreats::Instance()->AmountOf(treat));
}

void TreatCounts::UpdateAmounts(const Treat* treat) {
    for (const auto& [name, count] :
         {std::pair{"Cookie", cookie.Get()}, {"Cupcake", cupcake.Get()}, {"Jelly Mice", jellyMice.Get()}}) {
        if (treat && treat->name != name) continue;
        count->SetText(GetTreatAmount(name));
        if (treat) count->Object().Get<Animator>()->SetTrigger("TreatPulse");
    }
}

}  // namespace game
