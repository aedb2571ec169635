#include "engine/animation/Tweens.h"

#include <algorithm>

#include "engine/core/PerRun.h"

namespace engine {

namespace {

PerRun<std::vector<std::unique_ptr<detail::RunningTween>>> all;

// Calls `visit` for the tweens of a target there are now; a call may start more.
template <class Visit>
void ForEachOf(const Referable& target, Visit visit) {
    for (size_t i = 0, count = all->size(); i < count; ++i) {
        detail::RunningTween& tween = *(*all)[i];
        if (!tween.ended && tween.target == &target) visit(tween);
    }
}

}  // namespace

bool Tweens::Running(const Referable& target) {
    return std::any_of(all->begin(), all->end(),
                       [&](const auto& tween) { return !tween->ended && tween->target == &target; });
}

void Tweens::Finish(const Referable& target) {
    ForEachOf(target, [](detail::RunningTween& tween) { tween.Finish(); });
}

void Tweens::Stop(const Referable& target) {
    ForEachOf(target, [](detail::RunningTween& tween) { tween.Stop(); });
}

void Tweens::Advance() {
    // Those that start meanwhile begin in the next frame.
    for (size_t i = 0, count = all->size(); i < count; ++i) (*all)[i]->Advance();
    std::erase_if(*all, [](const auto& tween) { return tween->ended; });
}

void Tweens::Add(std::unique_ptr<detail::RunningTween> tween) {
    all->push_back(std::move(tween));
}

}  // namespace engine
