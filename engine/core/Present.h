#pragma once
// Walks over what is still there:
//
//   for (RoomManager* room : Present(rooms)) ...

#include <vector>

#include "engine/core/Ref.h"

namespace engine {

// Those of a list of references that are not gone, in their order. Use them within the call.
template <class T>
std::vector<T*> Present(const std::vector<Ref<T>>& references) {
    std::vector<T*> present;
    present.reserve(references.size());
    for (const Ref<T>& reference : references)
        if (T* thing = reference.Get()) present.push_back(thing);
    return present;
}

}  // namespace engine
