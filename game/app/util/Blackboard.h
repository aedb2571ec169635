#pragma once
// A board on which parts of the game leave notes for each other.

#include <string>
#include <unordered_map>

#include "engine/data/Format.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

template <class T>
class Blackboard {
public:
    // With `debug` it logs all that happens to it.
    explicit Blackboard(bool debug = false) : debug(debug) {}

    void WriteToBlackboard(const std::string& key, T value) {
        Log(ContainsKey(key) ? "Replacing value in blackboard {0}: {1}" : "Adding value to blackboard {0}: {1}", key,
            value);
        data[key] = std::move(value);
    }

    // The default of T when there is no such note.
    T TryReadFromBlackboard(const std::string& key, bool removeIfFound) {
        const auto found = data.find(key);
        if (found == data.end()) {
            Log("Unable to locate key in blackboard '{0}'", key);
            return {};
        }
        T value = found->second;
        Log("Reading key form blackboard {0}: {1}", key, value);
        if (!removeIfFound) return value;
        Log("Removing key from blackboard after read '{0}'", key);
        data.erase(found);
        return value;
    }

    void RemoveFromBlackboard(const std::string& key) {
        if (data.erase(key)) Log("Removing key from blackboard {0}", key);
    }

    bool ContainsKey(const std::string& key) const { return data.contains(key); }

private:
    template <class... Values>
    void Log(std::string_view line, const Values&... values) const {
        if (debug) CVLog::Log(engine::Format(line, values...), "yellow");
    }

    std::unordered_map<std::string, T> data;
    bool debug;
};

}  // namespace game
