#include "game/economy/level/LevelBar.h"

#include "game/app/util/General.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/hud/HudLevel.h"
#include "game/ui/widgets/FillBar.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LevelBar)

void LevelBar::Animate(int current, int updated, bool overflow) {
    if (!Object().ActiveInHierarchy() || PlayerLevel::InstanceIsNull()) return;
    filling.Stop();
    filling = StartTask(Fill(current, updated, overflow));
}

bool LevelBar::OnPointerDown(const Pointer&) {
    if (HudLevel* level = Object().GetInParents<HudLevel>()) level->ShowNumbers();
    return true;
}

Task LevelBar::Fill(int current, int updated, bool overflow) {
    constexpr float pause = 0.2f;
    const PlayerLevel& level = *PlayerLevel::Instance();
    // Nothing follows the last level: its bar stays full.
    const auto part = [](int xp, int points) {
        return points > 0 ? static_cast<float>(xp) / static_cast<float>(points) : 1;
    };
    if (!overflow) {
        co_await FillBar(levelSlider, part(current, level.PointsForNextLevel()),
                         part(updated, level.PointsForNextLevel()));
        co_return;
    }
    while (Utils::General::IsCollectingPassiveRewards()) co_await NextFrame();
    co_await FillBar(levelSlider, part(current, level.PointsForCurrentLevel()), 1);
    if (level.HasReachedMaxLevel()) co_return;
    co_await GameSeconds(pause);
    co_await FillBar(levelSlider, 0, part(updated, level.PointsForNextLevel()));
}

}  // namespace game
