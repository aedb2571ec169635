#include "engine/sound/SoundChance.h"

#include <random>

namespace engine {

float SoundChance() {
    static std::minstd_rand source{std::random_device{}()};
    return static_cast<float>(source() - source.min()) / static_cast<float>(source.max());
}

}  // namespace engine
