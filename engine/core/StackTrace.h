#pragma once
// Who called whom at a moment, for development builds. Taking it is quick; finding the names is not.

#include <string>
#include <vector>

namespace engine {

class StackTrace {
public:
    // From the caller of this outwards.
    static StackTrace Here();
    // A line for each function that has a name, the innermost first.
    std::string Text() const;

private:
    std::vector<void*> frames;
};

}  // namespace engine
