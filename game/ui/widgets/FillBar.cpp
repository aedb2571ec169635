/*
 * Adds the real time of each frame to a slider's value until it reaches the target.
 */
#include "game/ui/widgets/FillBar.h"

#include "engine/core/Time.h"

namespace game {

engine::Task FillBar(engine::Ref<engine::Slider> bar, float from, float to) {
    if (bar) bar->SetValue(from);
    for (float now = from; now < to;) {
        co_await engine::NextFrame();
        // The bar may have gone during the wait.
        if (!bar) co_return;
        now += engine::Time::RealDelta();
        bar->SetValue(std::min(now, to));
    }
}

}  // namespace game
