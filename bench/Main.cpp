// Runs the measurements: all, or those that are named.

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <string>
#include <vector>

#include "bench/Bench.h"
#include "tests/TestContent.h"

namespace bench {

namespace {
struct Measurement {
    std::string name;
    void (*measure)();
};
std::vector<Measurement>& Measurements() {
    static std::vector<Measurement> all;
    return all;
}
}  // namespace

bool Register(std::string_view name, void (*measure)()) {
    Measurements().push_back({std::string(name), measure});
    return true;
}

void Report(std::string_view name, double microseconds) {
    std::printf("%.*s: %.1f\n", static_cast<int>(name.size()), name.data(), microseconds);
    std::fflush(stdout);
}

double Median(const std::function<void()>& call, const std::function<void()>& prepare) {
    std::vector<double> times;
    for (int run = 0; run < 15; ++run) {
        if (prepare) prepare();
        auto start = std::chrono::steady_clock::now();
        call();
        times.push_back(std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count());
    }
    std::nth_element(times.begin(), times.begin() + times.size() / 2, times.end());
    return times[times.size() / 2];
}

}  // namespace bench

int main(int count, char** words) {
    const engine::TestContent freeHouse;
    std::vector<std::string> wanted(words + 1, words + count);
    for (const auto& [name, measure] : bench::Measurements())
        if (wanted.empty() || std::find(wanted.begin(), wanted.end(), name) != wanted.end()) measure();
}
