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
        refSlot = static_cast<uint32_t>(refLives.size());
        refLives.push_back(0);
    } else {
        refSlot = free.back();
        free.pop_back();
    }
    refLife = refLives[refSlot];
}

Referable::~Referable() {
    ++refLives[refSlot];
    FreeSlots().push_back(refSlot);
}

}  // namespace engine
