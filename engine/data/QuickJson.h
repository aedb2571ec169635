#pragma once
// Reads the JSON that nearly all texts are, in a fraction of the time that the library takes. It gives up at whatever
// is rare or wrong, so that the library reads it, which has words for each fault.

#include "engine/data/JsonTree.h"

namespace engine {

class QuickJson {
public:
    // Moves `at` through the text, and reports what it finds to the tree.
    QuickJson(const char*& at, const char* end, JsonTree& tree) : at(at), end(end), tree(tree) {}

    // False when it has given up.
    bool Read();

private:
    bool ReadValue();
    bool ReadObject();
    bool ReadList();
    bool ReadText();
    bool ReadNumber();

    // These step over what they name, and return whether it stands here.
    bool Skip(std::string_view word);
    bool SkipDigits();
    bool SkipComment();
    void SkipBlanks();

    const char*& at;
    const char* const end;
    JsonTree& tree;
    std::string text;  // the last one
};

}  // namespace engine
