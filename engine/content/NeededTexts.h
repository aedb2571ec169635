#pragma once
// Lets the start stop at a row of content for which the player would read a term instead of its text. It asks for all
// texts of the row as the game does:
//
//     NeedTexts(shelves, file.json, Place(file), [](const Shelf& shelf) { shelf.Name(); });

#include <functional>

#include "engine/data/ReadValue.h"

namespace engine {

// Throws ContentError when a text is missing that is asked for meanwhile.
void NeedTexts(const Json& row, const Place& place, const std::function<void()>& ask);

// The same for each row of a list.
template <class Rows, class Ask>
void NeedTexts(const Rows& rows, const Json& json, const Place& place, Ask ask) {
    for (size_t i = 0; i < rows.size(); ++i) NeedTexts(json[i], place.Item(i), [&] { std::invoke(ask, rows[i]); });
}

}  // namespace engine
