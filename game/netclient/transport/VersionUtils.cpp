/*
 * Splits a version text at its points into whole numbers and rebuilds these as a three-part text
 * or as one packed number, with two decimal digits for each part after the first. The way back
 * from a number needs only division.
 */
#include "game/netclient/transport/VersionUtils.h"

#include <stdexcept>

#include "engine/data/Format.h"
#include "engine/data/NumberText.h"

namespace game {

namespace {

// The numbers between the points; empty when one of them isn't a number.
std::vector<int> Parts(std::string_view version) {
    std::vector<int> parts;
    for (size_t start = 0, end = 0; end != version.npos; start = end + 1) {
        end = version.find('.', start);
        const auto part = engine::ParseNumber<int>(version.substr(start, end - start));
        if (!part) return {};
        parts.push_back(*part);
    }
    return parts;
}

}  // namespace

std::string VersionUtils::GetSafeVersionString(std::string_view version) {
    std::vector<int> parts = Parts(version);
    // The size comes first, as an empty list has no smallest element to read.
    if (parts.size() < 2 || parts.size() > 4 || *std::min_element(parts.begin(), parts.end()) < 0)
        throw std::invalid_argument("not a version: " + std::string(version));
    parts.resize(3);
    return engine::Format("{0}.{1}.{2}", parts[0], parts[1], parts[2]);
}

int VersionUtils::GetVersionInteger(std::string_view version) {
    double packed = 0;
    // The text 1.2.3 runs through 1, 102 and 10203. As a double the sum can pass the range of int
    // and still be tested.
    for (int part : Parts(version)) packed = packed * 100 + part;
    return std::abs(packed) <= std::numeric_limits<int>::max() ? static_cast<int>(packed) : 0;
}

std::string VersionUtils::GetVersionString(int packedVersion) {
    return engine::Format("{0}.{1}.{2}", packedVersion / 10000, packedVersion % 10000 / 100, packedVersion % 100);
}

}  // namespace game
