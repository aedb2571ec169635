#include "game/catcare/levels/LevelProgress.h"

#include "game/app/modules/audio/CVAudioManager.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/ui/widgets/FillBar.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LevelProgress)

namespace {

// Gives a cat of the player's its points within the level, and the next level when there are enough. True with a level.
bool TakePoints(const CatRecord& cat, int points, int required) {
    if (!cat || required <= 0) return false;
    const bool levelUp = points >= required && cat->CanLevelUp();
    if (!levelUp && cat->levelXP == std::min(points, required)) return false;
    if (levelUp)
        cat->SetLevel(cat->level + 1);
    else
        cat->levelXP = std::min(points, required);
    PlayerKitties::Instance()->SaveCats();
    return levelUp;
}

}  // namespace

void LevelProgress::Configure(const CatRecord& kitty, LevelUpDelegate whenLevelUp) {
    moving.Stop();
    hasNewLevel = false;
    rured = kitty;
    levelUpDelegate = std::move(whenLevelUp);
    if (!rured) return;
    Animate(0, rured->levelXP, {});
    UpdateProgressText();
}

void LevelProgress::Animate(int current, int gained, LevelUpAnimationDelegate whenShown, float wait) {
    moving.Stop();
    levelUpAnimationDelegate = std::move(whenShown);
    if (!rured) return;
    const float from = PartOf(current), to = PartOf(current + gained);
    // A cat of the catalogue is only looked at.
    const CatRecord own = PlayerKitties::Instance()->GetRured(rured->catId);
    hasNewLevel |= TakePoints(own, current + gained, PointsForCurrentLevel());
    if (Live()) moving = StartTask(Show(from, to, wait));
}

int LevelProgress::PointsForCurrentLevel() const {
    const CatLevelManager* levels = CatLevelManager::Instance();
    return rured && levels ? levels->CalculateXPRequiredForLevel(rured->level, rured->rarity) : 0;
}

float LevelProgress::PartOf(int points) const {
    const int all = PointsForCurrentLevel();
    return all > 0 ? std::clamp(static_cast<float>(points) / static_cast<float>(all), 0.f, 1.f) : 0;
}

Task LevelProgress::Show(float from, float to, float wait) {
    constexpr float pause = 0.2f;
    if (wait > 0) co_await RealSeconds(wait);
    co_await FillBar(levelSlider, from, to);
    if (hasNewLevel) {
        co_await RealSeconds(pause);
        CVAudioManager::Play("Card Apply Level Up", "Sounds");
        UpdateProgress(0);
        co_await RealSeconds(pause);
    }
    UpdateProgressText();
    End();
}

// Whoever waits for the end of a gain goes on.
void LevelProgress::End() {
    if (std::exchange(hasNewLevel, false)) {
        CVAudioManager::Play("LevelUp", "Sounds");
        levelUpDelegate();
    }
    levelUpAnimationDelegate.RunOnce();
}

void LevelProgress::UpdateProgressText() {
    if (!rured) return;
    levelCurrent->SetText(std::to_string(rured->level));
    levelProgress->SetText(Format("{0} / {1}", rured->levelXP, PointsForCurrentLevel()));
}

void LevelProgress::UpdateProgress(float progress) {
    levelSlider->SetRange(0, 1);
    levelSlider->SetValue(progress);
}

// What it still had to show ended when it was switched off, but for what that leads to.
void LevelProgress::OnEnabled() {
    if (!rured) return;
    UpdateProgress(PartOf(rured->levelXP));
    UpdateProgressText();
    moving = StartTask(EndLater());
}

Task LevelProgress::EndLater() {
    co_await NextFrame();
    End();
}

}  // namespace game
