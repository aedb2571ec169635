// Runs the measurements: all, or those that are named.

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <string>
#include <vector>

#include "bench/Bench.h"
#include "tests/TestContent.h"

namespace bench {

namespace {
// Keeps a list of named measurements and runs them in the order in which they were registered.
// Register must have filled the list before main walks through it. Measure times one call by two
// clocks, in microseconds, and Median repeats that and takes the middle.
struct Measurement {
    std::string name;
    void (*measure)();
};
// The list is made at the first call, so Register works even while the statics of other files are
// still being initialized, in whatever order.
std::vector<Measurement>& Measurements() {
    static std::vector<Measurement> all;
    return all;
}
}  // namespace

bool Register(std::string_view name, void (*measure)()) {
    Measurements().push_back({std::string(name), measure});
    return true;
}

void Report(std::string_view name, const Times& times) {
    std::printf("%.*s: %.1f, processor %.1f\n", static_cast<int>(name.size()), name.data(), times.clock,
                times.processor);
    std::fflush(stdout);
}

void Report(std::string_view name, double number) {
    std::printf("%.*s: %.1f\n", static_cast<int>(name.size()), name.data(), number);
    std::fflush(stdout);
}

Times Measure(const std::function<void()>& call) {
    const auto now = [](clockid_t clock) {
        timespec time{};
        clock_gettime(clock, &time);
        return static_cast<double>(time.tv_sec) * 1e6 + static_cast<double>(time.tv_nsec) / 1e3;
    };
    // The processor clock adds up all threads of the process, so it can show more than the time
    // that passed.
    const Times start{now(CLOCK_MONOTONIC), now(CLOCK_PROCESS_CPUTIME_ID)};
    call();
    return {now(CLOCK_MONOTONIC) - start.clock, now(CLOCK_PROCESS_CPUTIME_ID) - start.processor};
}

Times Median(const std::function<void()>& call, const std::function<void()>& prepare) {
    std::vector<double> clock, processor;
    for (int run = 0; run < 15; ++run) {
        if (prepare) prepare();
        const Times taken = Measure(call);
        clock.push_back(taken.clock);
        processor.push_back(taken.processor);
    }
    const auto middle = [](std::vector<double>& times) {
        // Puts only the middle one in its place: of 15 runs, index 7. Each clock gets its own
        // median, so the two may come from different runs.
        std::ranges::nth_element(times, times.begin() + std::ssize(times) / 2);
        return times[times.size() / 2];
    };
    return {middle(clock), middle(processor)};
}

}  // namespace bench

int main(int count, char** words) {
    const engine::TestContent freeHouse;
    std::vector<std::string> wanted(words + 1, words + count);
    for (const auto& [name, measure] : bench::Measurements())
        if (wanted.empty() || std::find(wanted.begin(), wanted.end(), name) != wanted.end()) measure();
}
