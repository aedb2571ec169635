#pragma once
// What the server's owner writes in content/backend.

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"

namespace backend {

// The remote configuration: texts for the game to read.
using Configuration = std::map<std::string, std::string>;

// The event that comes again every week, and the ranking that belongs to it.
struct WeeklyChallenge {
    std::string name;
    engine::DateTime firstStart;
    int hours = 1;                   // how long each one lasts
    std::vector<std::string> items;  // what is collected, by turns

    int places = 50;                       // made-up rivals fill the ranking up to that many
    int firstScore = 900, lastScore = 25;  // with which the best and the last of them end
    int tripsADay = 6;                     // how often a rival's score rises
    std::vector<std::string> rivals;       // their names; other ones play each week
};
BOOST_DESCRIBE_STRUCT(WeeklyChallenge, (),
                      (name, firstStart, hours, items, places, firstScore, lastScore, tripsADay, rivals))

// A code that players can type, and what it holds.
struct ContentCode {
    engine::Json content = {};                           // what the game gets
    std::optional<int> uses = {};                        // by how many players; without it, by all
    std::optional<std::vector<std::string>> users = {};  // for whom; without it, for all
};
BOOST_DESCRIBE_STRUCT(ContentCode, (), (content, uses, users))

// How the server checks that somebody has logged into an account elsewhere.
struct Accounts {
    static constexpr auto required = {"tokenKey"};
    std::string tokenKey;  // signs the tokens there; without one no login counts
};
BOOST_DESCRIBE_STRUCT(Accounts, (), (tokenKey))

struct ServerContent {
    Configuration configuration = {};
    std::optional<WeeklyChallenge> challenge = {};
    std::map<std::string, ContentCode> codes = {};  // in capital letters
    Accounts accounts = {};

    // Reads config.json, challenge.json, codes.json and accounts.json. Throws engine::DataError for a slip, with file
    // and line.
    static ServerContent Read(const std::string& folder);
};

}  // namespace backend
