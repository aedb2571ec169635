#pragma once
// A content file as a value of the game. It is read at its first use in a run, at the latest when the game starts:
//
//     static const ContentValue<std::vector<Shelf>> shelves("catalogue/shelves");  // outside of any function
//
//     for (const Shelf& shelf : *shelves) ...

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/JsonText.h"

namespace engine {

template <class T>
class ContentValue {
public:
    explicit ContentValue(const char* path) : path(path) {
        ContentCheck::Add(path, [this] { **this; });
    }
    ContentValue(const ContentValue&) = delete;

    // Throws ContentError.
    const T& operator*() const {
        if (*value) return **value;
        const ContentFile& file = Templates::File(path);
        auto read = std::make_unique<T>();
        ReadValue(file.json, *read, Place(file));
        *value = std::move(read);
        return **value;
    }
    const T* operator->() const { return &**this; }

private:
    const char* const path;
    mutable PerRun<std::unique_ptr<T>> value;
};

}  // namespace engine
