#include "game/app/util/General.h"

#include <array>

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace game::Utils {

namespace {
engine::PerRun<std::array<std::function<bool()>, static_cast<size_t>(General::Busy::Count)>> checks;
}

void General::InstallCheck(Busy busy, std::function<bool()> check) {
    (*checks)[static_cast<size_t>(busy)] = std::move(check);
}

bool General::Is(Busy busy) {
    const std::function<bool()>& check = (*checks)[static_cast<size_t>(busy)];
    return check && check();
}

bool General::IsProcessingAction() {
    return IsCollectingPassiveRewards() || IsPanelActive() || engine::Time::Scale() != 1 || IsPlacingItem() ||
           IsSelectingRoom() || CanIgnoreInterrupts();
}

engine::Vector2 General::ScreenCenter() {
    return engine::Engine::Current().screen.Size() / 2.f;
}

engine::Task General::DelayAction(int frames, engine::Action<> action) {
    if (!action) co_return;
    while (frames-- > 0) co_await engine::NextFrame();
    action();
}

}  // namespace game::Utils
