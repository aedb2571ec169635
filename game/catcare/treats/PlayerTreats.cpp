/*
 * Loads, changes and saves the player's stock of treats. Loading is joined to the Treats step of
 * the house, and must come before any lookup, since an empty collection knows no treat. Changes go
 * through UpdateTreat, which saves at once.
 */
#include "game/catcare/treats/PlayerTreats.h"

#include "engine/content/ComponentTypes.h"
#include "engine/math/SaturatedSum.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/util/StepList.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/house/HouseSteps.h"

namespace game {

REGISTER_COMPONENT(PlayerTreats)

namespace {

const std::string treatsKey = "PlayerTreats_Collection";
constexpr int firstStock = 5;

const bool treatsJoined = StepList<HouseLoad>::Join(HouseLoad::Treats, [] {
    if (!PlayerTreats::InstanceIsNull()) PlayerTreats::Instance()->LoadTreats();
});

}  // namespace

void PlayerTreats::LoadTreats() {
    // Asked before anything is saved, because SaveTreats at the end gives a new player this key.
    const bool isNew = !CVPlayerPrefs::HasKey(treatsKey);
    treatsCollection = JsonHelper::FromCVNetJson<Treat>(treatsKey);
    for (const TreatItem& treat : TreatsManager::Treats())
        if (!GetTreat(treat.TreatId())) treatsCollection.emplace_back(treat.TreatId(), isNew ? firstStock : 0);
    if (isNew) SaveTreats();
}

void PlayerTreats::SaveTreats() {
    JsonHelper::SaveCVNetJson(treatsKey, treatsCollection);
}

Treat* PlayerTreats::GetTreat(std::string_view name) {
    if (name.empty()) return nullptr;
    const auto found = std::ranges::find(treatsCollection, name, &Treat::name);
    // Points into the vector; don't keep it over LoadTreats, which replaces the contents.
    return found == treatsCollection.end() ? nullptr : &*found;
}

void PlayerTreats::UpdateTreat(std::string_view name, int amount) {
    Treat* treat = GetTreat(name);
    if (!treat) return;
    treat->UpdateAmount(amount);
    SaveTreats();
}

void PlayerTreats::Add(std::string_view name, int more) {
    // With 3 in stock, adding -5 gives -2, which UpdateAmount raises to 0. An unknown name counts
    // as 0, then UpdateTreat returns without saving.
    UpdateTreat(name, engine::SaturatedSum(AmountOf(name), more));
}

}  // namespace game
