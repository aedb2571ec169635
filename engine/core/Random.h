#pragma once
// The one source of chance. A test that sets the seed sees the same game again.

#include <cstddef>
#include <cstdint>
#include <stdexcept>

namespace engine {

class Random {
public:
    static void Seed(uint64_t seed);
    // A seed that no other start of the game gets.
    static void SeedByChance();

    // A whole number from min to max, both possible.
    static int Between(int min, int max);
    // A whole number from min up to, but not reaching, end.
    static int Below(int min, int end) { return end <= min ? min : Between(min, end - 1); }
    // From 0 up to, but not reaching, end.
    static int Below(int end) { return Below(0, end); }
    // A number from min up to, but not reaching, max.
    static float Between(float min, float max);
    // A number from 0 up to, but not reaching, 1.
    static float Value() { return Between(0.f, 1.f); }
    static bool Chance(float probability) { return Value() < probability; }
    static uint64_t Bits();

    // Any element of a list that is not empty.
    template <class List>
    static auto& Pick(List& list) {
        if (list.empty()) throw std::out_of_range("Cannot select a random item from an empty list");
        return list[static_cast<size_t>(Below(static_cast<int>(list.size())))];
    }

    // Puts a list into random order.
    template <class List>
    static void Shuffle(List& list) {
        for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) {
            using std::swap;
            swap(list[static_cast<size_t>(i)], list[static_cast<size_t>(Between(0, i))]);
        }
    }
};

}  // namespace engine
