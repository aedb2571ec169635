#pragma once
// How the game reaches the back end: a designer's settings, from the content file "CVNet_Settings".

#include <string>
#include <string_view>

#include "engine/data/Fields.h"

namespace game {

struct CVNetSettings {
    enum class CompressionMode { None, CompressAll, CompressOnRelease };
    BOOST_DESCRIBE_NESTED_ENUM(CompressionMode, None, CompressAll, CompressOnRelease)

    // An address for each kind of build, with its "https://".
    struct ServerDefinition {
        std::string production = {}, staging = {}, localhost = {};
        bool useLocalInEditor = false;  // a development build on a desktop asks `localhost`, not `staging`

        // The one for this build.
        const std::string& Address() const;
    };

    ServerDefinition server;
    ServerDefinition assetBundleServer;
    int sendAttempts = 1;            // per request; only those that got no answer are sent again
    int requestTimeoutSeconds = 10;  // per attempt
    CompressionMode compression = CompressionMode::CompressOnRelease;
    int connectionTestFrequency = 0;  // seconds between two tests of the connection; 0 for none
    bool deferPrefSaves = false;      // values reach the preferences only when they are saved
    bool autoLoadUserData = false;    // loads the player's values as soon as it is known who plays
    int maxUploadSizeKb = 1024;

    // Read at the first use. Without the file these are the defaults, and each use reports it.
    static const CVNetSettings& Instance();
    static bool InstanceIsNull();
    // Puts others in their place, until the game ends.
    static void SetInstance(CVNetSettings settings);

    const std::string& Server() const { return server.Address(); }
    const std::string& AssetBundleServer() const { return assetBundleServer.Address(); }
    int MaxUploadSizeBytes() const { return maxUploadSizeKb * 1024; }
    // What the back end calls the platform that the game runs on.
    static std::string_view Platform();
    static bool ShouldTargetStaging();
};
BOOST_DESCRIBE_STRUCT(CVNetSettings::ServerDefinition, (), (production, staging, localhost, useLocalInEditor))
BOOST_DESCRIBE_STRUCT(CVNetSettings, (),
                      (server, assetBundleServer, sendAttempts, requestTimeoutSeconds, compression,
                       connectionTestFrequency, deferPrefSaves, autoLoadUserData, maxUploadSizeKb))

}  // namespace game
