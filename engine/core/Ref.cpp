#include "engine/core/Ref.h"

namespace engine {

namespace {
// Slot 0 stays empty: references to nothing point at it.
std::vector<uint32_t>& FreeSlots() {
    static auto& slots = *new std::vector<uint32_t>;
    return slots;
}
}  // namespace

Referable::Referable() {
    std::vector<uint32_t>& free = FreeSlots();
    if (free.empty()) {
        slot = static_cast<uint32_t>(lives.size());
        lives.push_back(0);
    } else {
        slot = free.back();
        free.pop_back();
    }
    life = lives[slot];
}

Referable::~Referable() {
    ++lives[slot];
    FreeSlots().push_back(slot);
}

}  // namespace engine
