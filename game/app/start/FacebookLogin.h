#pragma once
// What screens ask of the player's Facebook account. Whoever talks to Facebook takes this place; until then there is no
// such account, and the screens do without.

#include "engine/core/Event.h"
#include "game/netclient/transport/SuccessFailDelegate.h"

namespace game {

class FacebookLogin {
public:
    enum class UserLoginOrigin { Other, SplashScreen, SettingsPanel };

    virtual ~FacebookLogin() = default;

    virtual bool IsInitialised() const = 0;
    virtual bool IsLoggedIn() const = 0;
    // The player wants this device to be logged in.
    virtual bool DeviceFacebookLoginOptIn() const = 0;
    virtual bool HasCollectedFirstLoginReward() const = 0;

    virtual void UserLogin(UserLoginOrigin origin, SuccessFailDelegate onComplete) = 0;
    // A login that is under way ends, too.
    virtual void UserLogOut(SuccessFailDelegate whenDone) = 0;
    // Gives a player who is logged in for the first time a present; `silent` without showing it.
    virtual void FirstLoginGift(bool silent) = 0;

    // A login ended, and whether well.
    engine::Event<bool> onAuthenticationComplete;

    // None when there is none. Whoever took the place leaves it before it goes.
    static FacebookLogin* Current();
    static void Use(FacebookLogin* login);
};

}  // namespace game
