#include "game/house/hud/HudLevel.h"

#include "engine/content/ComponentTypes.h"
#include "game/economy/level/LevelBar.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(HudLevel)

void HudLevel::OnEnabled() {
    // What would have hidden them ended when the HUD was switched off.
    if (xpProgress) xpProgress->Object().SetActive(false);
    // XP may have come in while nobody saw it.
    if (PlayerLevel::InstanceIsNull()) return;
    const int xp = PlayerLevel::Instance()->XP();
    Fill(xp, xp, false);
}

void HudLevel::OnFirstFrame() {
    if (PlayerLevel::InstanceIsNull()) return;
    PlayerLevel& level = *PlayerLevel::Instance();
    level.onLevelBarProgress.Add(this, &HudLevel::OnXPGained);
    if (!level.HasReachedMaxLevel()) Fill(0, level.XP(), false);
}

void HudLevel::Fill(int from, int to, bool overflow) {
    if (levelBar) levelBar->Animate(from, to, overflow);
}

void HudLevel::ShowNumbers() {
    if (!xpProgress || PlayerLevel::InstanceIsNull() || PlayerLevel::Instance()->HasReachedMaxLevel()) return;
    xpProgress->SetText(PlayerLevel::Instance()->ProgressText());
    xpProgress->Object().SetActive(true);
    hidingNumbers.Stop();
    if (Object().ActiveInHierarchy()) hidingNumbers = StartTask(HideNumbersLater());
}

Task HudLevel::HideNumbersLater() {
    co_await RealSeconds(2);
    xpProgress->Object().SetActive(false);
}

// While a story holds the next level back, points may come that don't count.
void HudLevel::OnXPGained(int previous, int now, bool overflow) {
    const bool isNews = overflow || now != previous;
    if (isNews && Object().ActiveInHierarchy()) StartTask(FillOnArrival(previous, now, overflow));
}

Task HudLevel::FillOnArrival(int previous, int now, bool overflow) {
    // Stars that bring it begin to fly within this frame.
    co_await NextFrame();
    const ParticleStorms* storms = ParticleStorms::Instance();
    Wait arrival = ParticleStorms::ArrivalAt(storms ? storms->starTarget.Get() : nullptr);
    co_await arrival;
    Fill(previous, now, overflow);
}

}  // namespace game
