#pragma once
// A run of the game that talks to a server of its own.

#include <gmock/gmock.h>

#include <source_location>
#include <thread>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "tests/TemporaryFolder.h"
#include "tests/backend/Backend.h"

namespace game {

class OnlineTest : public testing::Test {
protected:
    OnlineTest() {
        settings.server = {.localhost = backend.Address(), .useLocalInEditor = true};
        settings.connectionTestFrequency = 30;
        Start();
    }
    ~OnlineTest() override {
        run.reset();
        engine::Log::Redirect(logBefore);
    }

    // Starts the game on a device. If it was running, it was killed before; it finds what it left there.
    void Start(const std::string& device = "phone") {
        run.reset();
        run.emplace(engine::Engine::Options{.dataFolder = folder.Path() / device});
        // The clock of tests begins anew, and still nothing may happen at the same moment as in a run before.
        engine::Time::Advance(0.01 * starts++);
        CVNetSettings::SetInstance(settings);
        CVNet::Init();
    }

    // Lets frames go by until a condition holds, in hardly any of the game's time.
    template <class Condition>
    void PlayUntil(Condition condition, const std::source_location& place = std::source_location::current()) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition()) {
            ASSERT_LT(std::chrono::steady_clock::now(), end) << "it never happens, in line " << place.line();
            run->Frame(1e-6);
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }

    // Calls an operation that ends by calling back, and returns what it called back with.
    template <class Result, class Operation>
    Result Await(Operation operation) {
        std::optional<Result> result;
        operation([&](const Result& answer) {
            EXPECT_FALSE(result) << "called twice";
            result = answer;
        });
        PlayUntil([&] { return result.has_value(); });
        return result.value_or(Result());
    }

    // The messages that the server got since the last call.
    std::vector<std::string> Sent() {
        const std::vector<backend::Request> requests = backend.Requests();
        std::vector<std::string> sent;
        for (; requestsSeen < requests.size(); requestsSeen++) sent.push_back(requests[requestsSeen].body);
        return sent;
    }

    engine::PreferenceStore& Store() { return *run->preferences; }

    Backend backend;
    size_t requestsSeen = 0;
    int starts = 0;
    TemporaryFolder folder;
    CVNetSettings settings;
    std::vector<std::string> errors;
    engine::Log::Listener logBefore = engine::Log::Redirect([this](engine::Log::Level level, std::string_view text) {
        if (level == engine::Log::Level::Error) errors.emplace_back(text);
    });
    std::optional<engine::Engine> run;
};

}  // namespace game
