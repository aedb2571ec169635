#include "engine/core/PerRun.h"

namespace engine {

std::vector<std::function<void()>>& detail::ResetsBetweenRuns() {
    static std::vector<std::function<void()>> resets;
    return resets;
}

void ForgetLastRun() {
    for (const auto& reset : detail::ResetsBetweenRuns()) reset();
}

}  // namespace engine
