#pragma once
// Measurements: each prints lines "name: microseconds".
//
//     MEASURE(Objects) {
//         Report("add_5000_children_us", Median([] { ... }));
//     }

#include <functional>
#include <string_view>

namespace bench {

// Prints one line.
void Report(std::string_view name, double microseconds);

// What a call takes, in microseconds: the middle one of several. `prepare` runs before each and isn't counted.
double Median(const std::function<void()>& call, const std::function<void()>& prepare = {});

bool Register(std::string_view name, void (*measure)());

#define MEASURE(Name)                                                                              \
    static void Measure##Name();                                                                   \
    [[maybe_unused]] static const bool registered##Name = ::bench::Register(#Name, Measure##Name); \
    static void Measure##Name()

}  // namespace bench
