/*
 * Turns what a cat earns into flying coins and stars. Each report on onEarned reaches Fly, which
 * starts the storms at the cat; for stars, a task then waits for their arrival before the HUD
 * shows the XP.
 */
#include "game/house/hud/CatEarnings.h"

#include "game/cats/behaviour/RuredController.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatEarnings)

void CatEarnings::OnCreated() {
    PlayEarnings::onEarned->Add(this, &CatEarnings::Fly);
}

void CatEarnings::Fly(RuredController& cat, PlayEarnings::Earned earned) {
    ParticleStorms* storms = ParticleStorms::Instance();
    if (!storms || !Object().ActiveInHierarchy()) return;
    SceneObject* above = &cat.RuredFollowTarget();
    const auto count = &ParticleStorms::GetParticleCountForRewardSize;
    if (earned.coins > 0) storms->SpawnCoinStorm({}, count(earned.coins), above);
    // Coins are dealt with before this, so earnings without XP still show them but start no wait.
    if (earned.xp <= 0) return;
    storms->SpawnXPStorm({}, count(earned.xp), above);
    StartTask(ShowXPOnArrival());
}

Task CatEarnings::ShowXPOnArrival() {
    Wait arrival = ParticleStorms::ArrivalAt(ParticleStorms::Instance()->starTarget.Get());
    co_await arrival;
    // Looked up only after the wait, as the panel needn't be there.
    if (HUDPanel* hud = Object().Get<HUDPanel>()) hud->ShowXP();
}

}  // namespace game
