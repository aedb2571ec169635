#pragma once
// What somebody who wanders likes best, and does whenever he can, for better or worse.

#include <string>
#include <vector>

namespace journey {

struct Passion {
    std::string name;
    // Parts of the paths of buttons, or ends of those of things in the house, the last step of a deed first. He touches
    // the first that he reaches.
    std::vector<std::string> likes;
};

const std::vector<Passion>& Passions();
// Throws std::runtime_error for one that nobody has.
const Passion& FindPassion(const std::string& name);

}  // namespace journey
