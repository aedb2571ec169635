#pragma once

#include <source_location>
#include <string>

namespace game {

// Where in the code a line of the log comes from.
struct Caller {
    explicit Caller(const std::source_location& place);

    std::string fileName;   // "HouseController.cpp"
    std::string className;  // "HouseController"; the file's name for what belongs to no class
    std::string method;     // "OnTap"
    unsigned line;
};

}  // namespace game
