#pragma once
// Whether a list has a value among others:
//
//     if (Contains(hiddenRooms, room)) ...
//
// Maps and sets answer this themselves.

#include <algorithm>

namespace engine {

template <class List, class Value>
bool Contains(const List& list, const Value& value) {
    return std::find(std::begin(list), std::end(list), value) != std::end(list);
}

}  // namespace engine
