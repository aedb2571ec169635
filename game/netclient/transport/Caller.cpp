#include "game/netclient/transport/Caller.h"

#include <filesystem>
#include <vector>

#include <boost/algorithm/string.hpp>

namespace game {

namespace {

// Its full name within a compiler's description, without the types: "game::Cats::Answer" in
// "std::function<void (int)> game::(anonymous namespace)::Cats::Answer(int)::(anonymous class)::operator()() const".
std::string FullName(std::string description) {
    for (const char* nameless : {"(anonymous namespace)::", "{anonymous}::"}) boost::erase_all(description, nameless);
    std::string name;
    int depth = 0;
    for (const char letter : description) {
        if (letter == '<') ++depth;
        if (letter == '>') --depth;
        if (depth > 0 || letter == '>') continue;
        if (letter == '(') break;
        name += letter;
    }
    return name.substr(name.find_last_of(' ') + 1);
}

}  // namespace

Caller::Caller(const std::source_location& place)
    : fileName(std::filesystem::path(place.file_name()).filename()), line(place.line()) {
    std::vector<std::string> names;
    boost::split(names, FullName(place.function_name()), boost::is_any_of(":"), boost::token_compress_on);
    method = names.back();
    // Namespaces are written small. What belongs to no class belongs to its file.
    const std::string owner = names.size() > 1 ? names[names.size() - 2] : "";
    className = !owner.empty() && std::isupper(owner[0]) ? owner : std::filesystem::path(fileName).stem().string();
}

}  // namespace game
