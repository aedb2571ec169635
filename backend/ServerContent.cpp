/*
 * Reads the server's four content files from one folder into a ServerContent. ReadFile does the
 * work for each of them: it parses the file, turns the JSON into the wanted type and then lets
 * Check look for values that have the right type but can't be used.
 */
#include "backend/ServerContent.h"

#include <algorithm>

#include "engine/data/Content.h"
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace backend {

namespace {

// Takes the types that have no rules of their own. For a WeeklyChallenge the overload below wins,
// because a plain function goes before a template that fits equally well.
void Check(const auto&, const engine::Json&, const engine::Place&) {}

// The server counts with these.
void Check(const WeeklyChallenge& challenge, const engine::Json& json, const engine::Place& place) {
    if (challenge.items.empty()) place.Fail(json, "\"items\" must name what is collected");
    // The smallest of the four stands for all: 24 hours, 50 places and scores of 900 and 0 give 0,
    // which fails.
    if (std::min({challenge.hours, challenge.places, challenge.firstScore, challenge.lastScore}) < 1)
        place.Fail(json, "\"hours\", \"places\" and both scores must be 1 or more");
}

template <class T>
T ReadFile(const std::string& path) {
    const engine::ContentFile file = engine::ReadContentFile(path);
    T content{};
    const engine::Place top(file);
    ReadValue(file.json, content, top);
    Check(content, file.json, top);
    return content;
}

}  // namespace

ServerContent ServerContent::Read(const std::string& folder) {
    return {.configuration = ReadFile<Configuration>(folder + "/config.json"),
            .challenge = ReadFile<WeeklyChallenge>(folder + "/challenge.json"),
            .codes = ReadFile<std::map<std::string, ContentCode>>(folder + "/codes.json"),
            .accounts = ReadFile<Accounts>(folder + "/accounts.json")};
}

}  // namespace backend
