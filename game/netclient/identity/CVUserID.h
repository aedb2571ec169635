#pragma once
// Who is playing, as the back end knows them. At the start it finds the user of this device again or makes a new
// one, and a user comes back on another device through an account that both are linked with.

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/netclient/identity/CVUser.h"
#include "game/netclient/transport/SuccessFailDelegate.h"

namespace game {

struct CVUserDataResponse;

class CVUserID {
public:
    enum class InitMode { RecoverOnly, RecoverOrCreateNew };
    using MultiUserDelegate = engine::Action<bool, const std::vector<CVUser>&>;

    // Finds out who is playing. Without a connection that fails, and happens by itself once there is one.
    static void Initialize(InitMode mode, SuccessFailDelegate onComplete = {});

    // None until it is known. Whoever changes the record calls SaveUserChanges.
    static CVUser* CurrentUser();
    // Whether an account leads the current user back to his values.
    static bool HasAccount();
    static std::optional<CVIdentifier> CurrentUserIdentifier();
    // Tells whenever the current user was set, also to none.
    static inline engine::PerRun<engine::Event<const CVUser*>> onUserSet;
    // The current user's id; before it is known, that of the last run. Empty when there never was one.
    static std::string GetCurrentOrCachedUserId();
    // By which the back end knows that this is the user, and no stranger who has heard of the id. For requests alone:
    // nothing shows it, logs it or syncs it.
    static std::string Secret();
    // The headers of requests that hold both.
    static constexpr auto idHeader = "UserId", secretHeader = "UserSecret";
    // With an empty id when the game runs without a data folder.
    static CVIdentifier DeviceIdentifier();

    static void SaveUserChanges();
    // Tells the back end where the player is.
    static void TrySetLocale(const std::string& locale, SuccessFailDelegate onComplete = {});
    // The users to whom these identifiers lead.
    static void FindFacebookFriends(const std::vector<CVIdentifier>& identifiers, MultiUserDelegate onComplete);

    // --- Accounts elsewhere. One that belongs to another user already makes that one the current user.

    // Whether it belongs to anybody yet. Also finds out anew whether the current user has one, which another device may
    // have changed.
    using OwnerKnownDelegate = engine::Action<bool, bool>;
    static void FindOwner(const std::string& facebookId, OwnerKnownDelegate onComplete);
    // Unless `onOtherOwner` wants to hear of him: then nothing changes yet.
    using OwnerDelegate = engine::Action<const CVOwnUser&>;
    static void ConnectFacebook(const std::string& id, const std::string& accessToken, SuccessFailDelegate onComplete,
                                OwnerDelegate onOtherOwner = {});
    // Goes on as that one with his own values. Both change in one write, so a game that is killed has either.
    static void MoveTo(const CVOwnUser& owner, const CVUserDataResponse& house);
    static void DisconnectFacebook(const std::string& id, const std::string& accessToken,
                                   SuccessFailDelegate onComplete);
    static void AuthenticatedWithThirdParty(UserDataSyncServiceIdType platform, const std::string& id,
                                            SuccessFailDelegate onComplete = {});
    static void DisconnectThirdParty(UserDataSyncServiceIdType platform, const std::string& id,
                                     SuccessFailDelegate onComplete = {});
    // Links this device with the user again, once the player no longer wants to stay unknown.
    static void ReconnectDeviceIdentifier();

    // --- A new user on the same device. The one before stays as he is, and other devices may go on as him.

    // `deleteValues` deletes his values here. Both reach the disk together. The back end makes the new user at the next
    // Initialize; until this device leads to him, it remembers that he is none of those whom it would find.
    static void BeginAsNewUser(const std::function<void()>& deleteValues);
};

}  // namespace game
