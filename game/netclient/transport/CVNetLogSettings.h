#pragma once
// How much each service of the back end writes into the log, from the content file "CVNet_LogSettings".

#include "engine/data/Fields.h"

namespace game {

enum class LoggingMode { Silent, ErrorsOnly, Verbose };
BOOST_DESCRIBE_ENUM(LoggingMode, Silent, ErrorsOnly, Verbose)

struct CVNetLogSettings {
    struct LogSetting {
        bool overrideDefault = false;
        LoggingMode logMode = LoggingMode::ErrorsOnly;
    };

    LoggingMode defaultLogMode = LoggingMode::ErrorsOnly;
    LoggingMode requests = LoggingMode::ErrorsOnly;
    LogSetting userID, config, userData, contentCodes, assetBundles, gifts, abTesting, userFiles, leaderboards, events,
        teams;

    // Read at the first use. Without the file these are the defaults, and each use reports it.
    static const CVNetLogSettings& Instance();
    static bool InstanceIsNull();
    // Puts others in their place, until the game ends.
    static void SetInstance(CVNetLogSettings settings);

    // --- The mode that counts for each service

    static LoggingMode DefaultLogMode() { return Instance().defaultLogMode; }
    static LoggingMode Requests() { return Instance().requests; }
    static LoggingMode UserID() { return ModeOf(&CVNetLogSettings::userID); }
    static LoggingMode Config() { return ModeOf(&CVNetLogSettings::config); }
    static LoggingMode UserData() { return ModeOf(&CVNetLogSettings::userData); }
    static LoggingMode ContentCodes() { return ModeOf(&CVNetLogSettings::contentCodes); }
    static LoggingMode AssetBundles() { return ModeOf(&CVNetLogSettings::assetBundles); }
    static LoggingMode Gifts() { return ModeOf(&CVNetLogSettings::gifts); }
    static LoggingMode ABTesting() { return ModeOf(&CVNetLogSettings::abTesting); }
    static LoggingMode UserFiles() { return ModeOf(&CVNetLogSettings::userFiles); }
    static LoggingMode Leaderboards() { return ModeOf(&CVNetLogSettings::leaderboards); }
    static LoggingMode Events() { return ModeOf(&CVNetLogSettings::events); }
    static LoggingMode Teams() { return ModeOf(&CVNetLogSettings::teams); }

private:
    static LoggingMode ModeOf(LogSetting CVNetLogSettings::*service);
};
BOOST_DESCRIBE_STRUCT(CVNetLogSettings::LogSetting, (), (overrideDefault, logMode))
BOOST_DESCRIBE_STRUCT(CVNetLogSettings, (),
                      (defaultLogMode, requests, userID, config, userData, contentCodes, assetBundles, gifts, abTesting,
                       userFiles, leaderboards, events, teams))

}  // namespace game
