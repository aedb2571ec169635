#pragma once
// Stand in for the services of a phone while the game runs on a desktop. They tell the player what would happen on a
// phone; without a window to show it on, the log does.

#include <functional>
#include <map>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/core/Task.h"
#include "game/app/device/Outside.h"

namespace game {

// What a phone would show or ask now.
struct PhoneQuestion {
    static constexpr int none = -1;

    std::string message;
    std::vector<std::string> answers;
    std::function<void(int answer)> then;  // with the number of the answer, from 0, or none
};
// Shows it to the player. Without a window, or anybody to do so, the first answer counts at once.
void AskAsPhone(PhoneQuestion question);
inline engine::PerRun<std::function<void(PhoneQuestion)>> showPhoneQuestion;
// The same for what takes the player out of the game. It hears when he goes, and when he is back.
void AskOutsideTheGame(PhoneQuestion question);

class DesktopLinks : public Links {
public:
    // Shows a message for web pages, mails and the store. No other app is there to take any other link.
    void Open(const std::string& link) override;
};

class DesktopPermissions : public Permissions {
public:
    bool Check(const std::string& permission) override { return answers[permission]; }
    bool HasRequested(const std::string& permission) override { return answers.contains(permission); }
    // The player answers for this run of the game. Without a window the answer is yes.
    void Request(const std::string& permission) override;

private:
    std::map<std::string, bool> answers;
};

// Notes what a phone would show, for whoever wants to look.
class DesktopReminders : public Reminders {
public:
    bool Initialise() override { return true; }
    void Schedule(Reminder reminder) override { waiting[reminder.id] = std::move(reminder); }
    void Cancel(int id) override { waiting.erase(id); }
    void CancelAll() override { waiting.clear(); }
    std::vector<int> Waiting() override;

    std::map<int, Reminder> waiting;  // by their ids
};

// Always has a video. The player is told of it, and sees it to its end or closes it early; without a window to say so,
// it is seen.
class DesktopVideos : public RewardedVideos {
public:
    void Initialise(const std::string& key, Notices notices) override;
    void SetConsent(bool) override {}
    bool Ready() override { return ready; }
    void Show(const std::string& placement) override;
    void OnAppPaused(bool) override {}
    void CheckIntegration() override;

    bool ready = false;

private:
    static engine::Task Play(Notices notices);

    Notices notices;
};

class DesktopAttribution : public Attribution {
public:
    void Start(const Setup&) override {}
    void Purchased(const Purchase&) override {}
};

// Names sessions, and takes every report in silence.
class DesktopAnalytics : public AnalyticsService {
public:
    std::string SessionId() override;
    void OnAppPaused(bool paused) override;
    Result Report(const std::string&, const Details&) override { return Result::Success; }

private:
    std::string sessionId;  // empty: the next one begins when somebody asks
    engine::DateTime left;  // when the player left the game, in UTC
};

}  // namespace game
