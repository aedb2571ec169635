#pragma once

#include <deque>
#include <map>
#include <string>
#include <utility>

#include "engine/core/Time.h"
#include "engine/net/HttpClient.h"

namespace journey {

// Notices when the game asks the back end the same thing again and again, which nobody sees and every battery feels.
class RepeatedRequests {
public:
    void Note(const engine::HttpRequest& request) {
        constexpr size_t most = 20;  // in a minute
        // A report asks for nothing, and whoever comes back to the game often connects as often.
        if (request.url.ends_with("/analytics") || request.url.ends_with("/connect")) return;
        const engine::TimeSpan now = engine::Time::Uptime();
        std::deque<engine::TimeSpan>& same = sent[request.url + request.body];
        same.push_back(now);
        if (same.size() <= most) return;
        if (now - same.front() < engine::TimeSpan::FromMinutes(1))
            problem = "\n  the game asked " + request.url + " the same thing " + std::to_string(same.size()) +
                      " times within a minute";
        same.pop_front();
    }
    // What is wrong, in words, since the last time; empty when all is well.
    std::string TakeProblem() { return std::exchange(problem, ""); }

private:
    std::map<std::string, std::deque<engine::TimeSpan>> sent;
    std::string problem;
};

}  // namespace journey
