#pragma once
// Counts sessions and the days on which the game was played, and reports how long each session was and what it brought.
//
// What it counts is kept with the player's values, so that he is as old on each of his devices. It is no news of his: a
// mere start has no claim against another device.

#include <map>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/data/DateTime.h"

namespace game {

class CVAnalyticsSession : public engine::Component {
public:
    static constexpr auto daysPlayedKey = "CV_Analytics_daysPlayedPref", sessionCountKey = "CV_Analytics_sessionCount";

    // Whole days since the game was started for the first time.
    int RealDaysSinceInstall() const;

    // One more report went out. Nothing is held back, but the makers hear when there are many within an hour.
    void CountRequest();

    // After the reports of them went out.
    engine::Event<> onSessionStart, onSessionEnd;

    void OnCreated() override;
    // The engine tells of no return at the start.
    void OnFirstFrame() override;
    void OnAppPaused(bool paused) override;
    void OnAppQuit() override { GameEnd(); }

private:
    void GameStart();
    void GameEnd();
    // Whether this session is new to the player's values. They may come from another device in the midst of it.
    bool Count();
    void ReportRewards();
    engine::Task ResetRequestCount();

    void XPGained(const std::string& source, int amount) { xpGainedByType[source] += amount; }
    void CurrencyGained(const std::string& source, int amount) { currencyGainedByType[source] += amount; }

    bool gameStarted = false;
    engine::DateTime startTime;  // of the session, in UTC
    int requestsSent = 0;        // within the hour
    bool limitReported = false;
    std::map<std::string, int64_t> xpGainedByType, currencyGainedByType;  // since the game started
};

}  // namespace game
