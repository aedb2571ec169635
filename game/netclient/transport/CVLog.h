#pragma once
// The game's log. Each line says which class wrote it, and is kept until the game ends.
//
//   CVLog::Log("ADD CAT TO COLLECTION: " + cat.Name(), "yellow");

#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Format.h"

namespace game {

class CVLog {
    using Place = std::source_location;

public:
    // The colour is for consoles that tint lines.
    static void Log(std::string_view message, std::string_view color = {}, const Place& place = Place::current());
    static void LogError(std::string_view message, std::string_view color = {}, const Place& place = Place::current());

    // A pattern that remembers where it was written.
    struct Pattern {
        Pattern(const char* text, const Place& place = Place::current()) : text(text), place(place) {}
        const char* text;
        Place place;
    };
    // Puts values where the pattern has {0}, {1} and so on.
    template <class... T>
    static void LogFormat(const Pattern& pattern, const T&... values) {
        Log(engine::Format(pattern.text, values...), {}, pattern.place);
    }

    // Every line so far.
    static const std::vector<std::string>& Logs();

    // Whether release builds print the lines, too; at first they do.
    static void SetEnableOnRelease(bool enable);
};

}  // namespace game
