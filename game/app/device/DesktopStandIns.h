#pragma once
// Stand in for the services of a phone while the game runs on a desktop. A window of the system tells the player what
// would happen on a phone; without a window to show it on, the log does.

#include <map>
#include <vector>

#include "game/app/device/Outside.h"

namespace game {

// Shows a message in a window of the system. Returns the number of the button that the player pressed, from 0; that is
// the first one where there is no window.
int ShowSimulated(const std::string& message, std::vector<std::string> buttons);

class DesktopLinks : public Links {
public:
    // Shows a message for web pages and mails. No other app is there to take any other link.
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
    void Schedule(Reminder reminder) override { waiting[reminder.id] = std::move(reminder); }
    void Cancel(int id) override { waiting.erase(id); }

    std::map<int, Reminder> waiting;  // by their ids
};

}  // namespace game
