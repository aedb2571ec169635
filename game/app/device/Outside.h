#pragma once
// What the game asks of the system around it. Each service has an interface of its own; on a desktop, which has no
// other apps to ask, a stand-in answers and tells the player so. Tests put their own in place.

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Action.h"
#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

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
    // False when the device shows none. Asked before anything else.
    virtual bool Initialise() = 0;
    // One waits for each id.
    virtual void Schedule(Reminder reminder) = 0;
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
    // The ids of those that wait, the lowest first.
    virtual std::vector<int> Waiting() = 0;

    static Reminders& Current();
    static void Use(std::unique_ptr<Reminders> reminders);
};

// Plays videos of others, for which the player gets something.
class RewardedVideos {
public:
    // Each comes in a later frame than what it answers.
    struct Notices {
        engine::Action<bool> availabilityChanged;
        engine::Action<> rewarded;                      // the player has seen enough
        engine::Action<const std::string&> showFailed;  // with what is wrong, if that is known
        engine::Action<> closed;                        // the last one, also of a video that was closed early
    };

    virtual ~RewardedVideos() = default;
    virtual void Initialise(const std::string& key, Notices notices) = 0;
    // Whether the videos may be picked to suit the player.
    virtual void SetConsent(bool given) = 0;
    virtual bool Ready() = 0;
    virtual void Show(const std::string& placement) = 0;
    virtual void OnAppPaused(bool paused) = 0;
    // For engineers: says what is wrong with how the game uses it.
    virtual void CheckIntegration() = 0;

    static RewardedVideos& Current();
    static void Use(std::unique_ptr<RewardedVideos> videos);
};

// Measures where players have heard of the game.
class Attribution {
public:
    struct Setup {
        std::string developerKey, appId, customerUserId;  // the last is empty for somebody who isn't known yet
        bool test = false;
        int secondsBetweenSessions = 0;
        std::string callbacks;  // the object that hears what it finds
    };

    struct Purchase {
        std::string storeID, price, currency;
        int quantity = 1;
    };

    virtual ~Attribution() = default;
    virtual void Start(const Setup& setup) = 0;
    virtual void Purchased(const Purchase& purchase) = 0;

    static Attribution& Current();
    static void Use(std::unique_ptr<Attribution> attribution);
};

// Counts how the game is played. The back end's own reports name the same session and player.
class AnalyticsService {
public:
    enum class Result { Success, InvalidData, SizeLimitReached, TooManyItems, Failed };
    using Details = std::vector<std::pair<std::string, std::string>>;

    virtual ~AnalyticsService() = default;
    // Lasts until the game ends, or was left for half an hour.
    virtual std::string SessionId() = 0;
    virtual void OnAppPaused(bool paused) = 0;
    virtual Result Report(const std::string& eventName, const Details& details) = 0;

    static AnalyticsService& Current();
    static void Use(std::unique_ptr<AnalyticsService> service);
};
BOOST_DESCRIBE_ENUM(AnalyticsService::Result, Success, InvalidData, SizeLimitReached, TooManyItems, Failed)

}  // namespace game
