#pragma once
// Measurements: each prints lines "name: microseconds, processor microseconds".
//
//     MEASURE(Objects) {
//         Report("add_5000_children_us", Median([] { ... }));
//     }

#include <functional>
#include <string_view>

namespace bench {

// How many microseconds something took: by the clock, and what all processors spent on it together. That is the
// steadier figure while others use the machine.
struct Times {
    double clock = 0, processor = 0;

    Times& operator+=(const Times& more) {
        clock += more.clock;
        processor += more.processor;
        return *this;
    }
    Times operator/(double count) const { return {clock / count, processor / count}; }
};

// Prints one line.
void Report(std::string_view name, const Times& times);
void Report(std::string_view name, double number);

Times Measure(const std::function<void()>& call);
// The middle of several calls. `prepare` runs before each and isn't counted.
Times Median(const std::function<void()>& call, const std::function<void()>& prepare = {});

bool Register(std::string_view name, void (*measure)());

#define MEASURE(Name)                                                                              \
    static void Measure##Name();                                                                   \
    [[maybe_unused]] static const bool registered##Name = ::bench::Register(#Name, Measure##Name); \
    static void Measure##Name()

}  // namespace bench
