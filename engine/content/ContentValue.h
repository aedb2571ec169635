#pragma once
// A content file as a value of the game. It is read at its first use in a run, at the latest when the game starts:
//
//     static const ContentValue<std::vector<Shelf>> shelves("catalogue/shelves");  // outside of any function
//
//     for (const Shelf& shelf : *shelves) ...
//
// What a file names may stand in others: its texts, for example (NeededTexts.h). The start makes sure of that where a
// check follows the path. It throws ContentError.

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/JsonText.h"

namespace engine {

template <class T>
class ContentValue {
public:
    using Check = void (*)(const T& value, const ContentFile& file);

    explicit ContentValue(const char* path, Check check = nullptr) : path(path) {
        ContentCheck::Add(path, [this, check] {
            const T& value = **this;
            if (check) check(value, Templates::File(this->path));
        });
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
