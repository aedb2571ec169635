#pragma once
// The network in which the player has an account and friends. On a desktop, DesktopSocialNetwork stands in.

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Action.h"
#include "engine/paint/Bitmap.h"

namespace game {

class SocialNetwork {
public:
    struct AccessToken {
        std::string userId, tokenString;
        std::vector<std::string> permissions;  // that the player has granted
    };
    struct Reply {
        std::string error;  // empty when all went well
        bool cancelled = false;
        std::string rawResult;                            // JSON
        std::shared_ptr<const engine::Bitmap> texture{};  // where a picture was asked for
    };
    // None when nothing came back.
    using Answer = engine::Action<const Reply*>;

    virtual ~SocialNetwork() = default;

    // Comes in a later frame. Then IsInitialised tells whether it went well.
    virtual void Initialise(engine::Action<> done) = 0;
    virtual bool IsInitialised() const = 0;
    // Also in a later run of the game.
    virtual bool IsLoggedIn() const = 0;
    // The game came to the front.
    virtual void ActivateApp() = 0;

    // The player is asked, if need be.
    virtual void LogInWithReadPermissions(const std::vector<std::string>& permissions, Answer answer) = 0;
    virtual void RefreshCurrentAccessToken(Answer answer) = 0;
    // None without a login.
    virtual std::optional<AccessToken> CurrentAccessToken() const = 0;

    // What the network knows of somebody: "/me?fields=first_name", "/me/friends".
    virtual void Get(const std::string& path, Answer answer) = 0;
    // The player chooses friends, who read this.
    virtual void InviteFriends(const std::string& message, Answer answer) = 0;

    static SocialNetwork& Current();
    static void Use(std::unique_ptr<SocialNetwork> network);
};

}  // namespace game
