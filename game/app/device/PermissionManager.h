#pragma once
// Asks for permissions, and tells the answer when the player is back in the game.

#include "engine/core/Action.h"
#include "engine/core/Component.h"

namespace game {

class PermissionManager : public engine::Component {
public:
    // To save photos where other apps find them.
    static constexpr const char* WRITE_EXTERNAL_STORAGE = "WRITE_EXTERNAL_STORAGE";

    static bool HasPermission(const std::string& permission);
    static bool HasRequestedPermission(const std::string& permission);
    static void RequestPermission(const std::string& permission);
    // Runs one of the actions: at once when the permission is there already, else after the player has answered.
    static void TryRequestPermission(const std::string& permission, engine::Action<> permitted,
                                     engine::Action<> denied);
    // Answers all who wait.
    static void CheckCallbacks();

    void OnAppPaused(bool paused) override {
        if (!paused) CheckCallbacks();
    }

    BOOST_DESCRIBE_CLASS(PermissionManager, (), (), (), ())
};

}  // namespace game
