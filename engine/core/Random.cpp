#include "engine/core/Random.h"

#include <random>

namespace engine {

namespace {
std::mt19937_64& Source() {
    static std::mt19937_64 source;
    return source;
}
}  // namespace

void Random::Seed(uint64_t seed) {
    Source().seed(seed);
}

void Random::SeedByChance() {
    std::random_device device;
    Seed(uint64_t{device()} << 32 | device());
}

uint64_t Random::Bits() {
    return Source()();
}

// The standard distributions differ between libraries; these give every device the same game for a seed.
int Random::Between(int min, int max) {
    if (max <= min) return min;
    uint64_t count = uint64_t(int64_t(max) - min) + 1;
    return static_cast<int>(min + int64_t(Bits() % count));
}

float Random::Between(float min, float max) {
    return min + (max - min) * static_cast<float>(Bits() >> 40) / static_cast<float>(1 << 24);
}

}  // namespace engine
