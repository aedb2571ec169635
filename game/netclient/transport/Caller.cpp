#include "game/netclient/transport/Caller.h"

#include <filesystem>
#include <string_view>

namespace game {

namespace {

// The bare name within a compiler's description, such as "Answer" in
// "std::function<void(int)> game::Cats::Answer<Cat>(int)::<lambda()>".
std::string MethodName(std::string_view function) {
    int depth = 0;
    size_t nameEnd = 0;
    for (size_t i = 0; i < function.size() && (depth > 0 || function[i] != '('); i++) {
        if (function[i] == '<' && depth++ == 0) nameEnd = i;
        if (function[i] == '>') depth--;
        if (depth == 0 && function[i] != '>') nameEnd = i + 1;
    }
    function = function.substr(0, nameEnd);
    return std::string(function.substr(function.find_last_of(": ") + 1));
}

}  // namespace

Caller::Caller(const std::source_location& place)
    : fileName(std::filesystem::path(place.file_name()).filename()),
      className(std::filesystem::path(fileName).stem()),
      method(MethodName(place.function_name())),
      line(place.line()) {}

}  // namespace game
