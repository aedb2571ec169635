/*
 * Moves the slider in a task that Animate starts. Within a level one movement is enough; when a
 * level was completed, the bar first runs to its end, then starts again from zero. `reached` is
 * shared with the running task, so XP that comes in during the first part changes where the second
 * one ends.
 */
#include "game/economy/level/LevelBar.h"

#include "game/app/util/General.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/hud/HudLevel.h"
#include "game/ui/widgets/FillBar.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LevelBar)

// Nothing follows the last level: its bar stays full.
static float PartOfBar(int xp, int points) {
    // 50 of 200 points give 0.25; with no points to gain the result is 1, which also avoids
    // dividing by zero.
    return points > 0 ? static_cast<float>(xp) / static_cast<float>(points) : 1;
}

void LevelBar::Animate(int current, int updated, bool overflow) {
    if (!Object().ActiveInHierarchy() || PlayerLevel::InstanceIsNull()) return;
    // Has to come before the return below: a bar on its way to the end reads this value later, in
    // Fill.
    reached = updated;
    if (FillsUp()) return;
    filling.Stop();
    fillsUp = overflow;
    filling = StartTask(overflow ? FillUp(current) : Fill(current));
}

bool LevelBar::OnPointerDown(const Pointer&) {
    if (HudLevel* level = Object().GetInParents<HudLevel>()) level->ShowNumbers();
    return true;
}

Task LevelBar::Fill(int current) {
    const int points = PlayerLevel::Instance()->PointsForNextLevel();
    co_await FillBar(levelSlider, PartOfBar(current, points), PartOfBar(reached, points));
}

Task LevelBar::FillUp(int current) {
    constexpr float pause = 0.2f;
    const PlayerLevel& level = *PlayerLevel::Instance();
    while (Utils::General::IsCollectingPassiveRewards()) co_await NextFrame();
    co_await FillBar(levelSlider, PartOfBar(current, level.PointsForCurrentLevel()), 1);
    // Cleared before the pause, so that XP coming in from here on replaces this task instead of
    // waiting for it.
    fillsUp = false;
    if (level.HasReachedMaxLevel()) co_return;
    co_await GameSeconds(pause);
    co_await Fill(0);
}

}  // namespace game
