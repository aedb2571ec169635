#pragma once
// What the game asks of the system around it. Each service has an interface of its own; on a desktop, which has no
// other apps to ask, a stand-in answers and tells the player so. Tests put their own in place.

#include <memory>
#include <string>

#include "engine/data/DateTime.h"

namespace game {

// Opens links in other apps or in the browser.
class Links {
public:
    virtual ~Links() = default;
    virtual void Open(const std::string& link) = 0;

    static Links& Current();
    static void Use(std::unique_ptr<Links> links);
};

// Asks the player to let the game do something, such as saving photos.
class Permissions {
public:
    virtual ~Permissions() = default;
    virtual bool Check(const std::string& permission) = 0;
    virtual bool HasRequested(const std::string& permission) = 0;
    // The system's question takes the player out of the game. When the player is back, Check tells the answer.
    virtual void Request(const std::string& permission) = 0;

    static Permissions& Current();
    static void Use(std::unique_ptr<Permissions> permissions);
};

// Shows the player a message at a time, also while the game is closed.
class Reminders {
public:
    struct Reminder {
        int id;
        engine::DateTime time;  // local
        std::string title, text;
    };

    virtual ~Reminders() = default;
    virtual void Schedule(Reminder reminder) = 0;
    virtual void Cancel(int id) = 0;

    static Reminders& Current();
    static void Use(std::unique_ptr<Reminders> reminders);
};

}  // namespace game
