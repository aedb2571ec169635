/*
 * Puts together the messages for faulty values. Each place knows only its own step and the place
 * above it, so the path is built by climbing to the top and adding the steps on the way back.
 */
#include "engine/data/Place.h"

namespace engine {

Place Place::Tolerant(std::string_view name) {
    Place place(name);
    // Places made from this one copy the flag, so setting it at the top is enough.
    place.strict = false;
    return place;
}

std::string Place::Path() const {
    if (!above) return std::string(name);
    std::string path = above->Path();
    if (separator.empty()) return path + "[" + std::to_string(item) + "]";
    // A top without a name adds no separator in front of the first step.
    if (!path.empty()) path += separator;
    return path += name;
}

void Place::Fail(const Json& value, const std::string& problem) const {
    std::string message;
    if (file) {
        message = file->name;
        if (int line = file->LineOf(value)) message += ":" + std::to_string(line);
        message += ": ";
    }
    if (std::string path = Path(); !path.empty()) message += path + ": ";
    message += problem;
    if (!strict) throw DataError(message);
    throw ContentError(message);
}

void Place::FailExpected(std::string_view wanted, const Json& found) const {
    Fail(found, "expected " + std::string(wanted) + ", found " + Shown(found));
}

}  // namespace engine
