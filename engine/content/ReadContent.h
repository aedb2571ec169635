#pragma once
// Content files as values of the game:
//
//   for (const Shelf& shelf : ContentOnce<std::vector<Shelf>>("catalogue/shelves")) ...

#include <map>
#include <string>

#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/JsonText.h"

namespace engine {

// What a file says now. Throws ContentError.
template <class T>
T ReadContent(std::string_view path) {
    const ContentFile& file = Templates::File(path);
    T value{};
    ReadValue(file.json, value, Place(file));
    return value;
}

// The same for all who ask, until the run ends.
template <class T>
const T& ContentOnce(std::string_view path) {
    static PerRun<std::map<std::string, T, std::less<>>> read;
    auto found = read->find(path);
    if (found == read->end()) found = read->emplace(path, ReadContent<T>(path)).first;
    return found->second;
}

}  // namespace engine
