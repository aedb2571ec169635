#include "engine/sound/SoundChance.h"

#include <random>

namespace engine {

float SoundChance() {
    static std::minstd_rand source{std::random_device{}()};
    // As many bits as a float holds: with more, the highest would be rounded to 1.
    return static_cast<float>((source() - source.min()) >> 7) / static_cast<float>(1 << 24);
}

}  // namespace engine
