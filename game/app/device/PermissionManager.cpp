/*
 * Turns the system's permission question into two actions, of which one runs. TryRequestPermission
 * stores both and asks; when the app resumes, CheckCallbacks looks up each stored permission again
 * and runs the action that fits. The list belongs to no single component, so the static methods
 * can add to it.
 */
#include "game/app/device/PermissionManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/app/device/Outside.h"

namespace game {

using engine::Action;

namespace {

struct PermissionCallback {
    std::string permission;
    Action<> permittedCallback, deniedCallback;
};
engine::PerRun<std::vector<PermissionCallback>> callbacks;

}  // namespace

bool PermissionManager::HasPermission(const std::string& permission) {
    return Permissions::Current().Check(permission);
}

bool PermissionManager::HasRequestedPermission(const std::string& permission) {
    return Permissions::Current().HasRequested(permission);
}

void PermissionManager::RequestPermission(const std::string& permission) {
    Permissions::Current().Request(permission);
}

void PermissionManager::TryRequestPermission(const std::string& permission, Action<> permitted, Action<> denied) {
    if (HasPermission(permission)) return permitted();
    // Stored before the question is asked, so that the answer finds it waiting.
    callbacks->push_back({permission, std::move(permitted), std::move(denied)});
    RequestPermission(permission);
}

// The list is emptied before the first action runs, so what an action adds waits for the next call
// instead of changing the list being walked.
void PermissionManager::CheckCallbacks() {
    // An action may ask for more.
    for (const PermissionCallback& waiting : std::exchange(*callbacks, {}))
        HasPermission(waiting.permission) ? waiting.permittedCallback() : waiting.deniedCallback();
}

REGISTER_COMPONENT(PermissionManager)

}  // namespace game
