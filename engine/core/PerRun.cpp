/*
 * Collects a reset for each PerRun value as it is constructed, and runs them all between runs.
 */
#include "engine/core/PerRun.h"

namespace engine {

std::vector<detail::ResetBetweenRuns>& detail::ResetsBetweenRuns() {
    static std::vector<ResetBetweenRuns> resets;
    return resets;
}

void ForgetLastRun() {
    for (const detail::ResetBetweenRuns& reset : detail::ResetsBetweenRuns()) reset.makeNew(reset.value);
}

}  // namespace engine
