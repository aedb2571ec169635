#pragma once
// One of the player's friends in the social network.

#include "game/social/friends/FacebookProfilePicture.h"

namespace game {

class FacebookFriend {
public:
    // Asks for the friend's picture at once.
    FacebookFriend(std::string name, std::string id) : name(std::move(name)), facebookId(std::move(id)) {
        picture.Load(facebookId + "/picture?width=100&height=100");
    }

    const std::string name;  // as somebody typed it
    const std::string facebookId;

    bool HasFacebookProfilePicture() const { return picture.HasTexture(); }
    bool ConfigureForProfilePicture(ManagedImage* image, const SpriteRef& fallbackSprite = {}) const {
        return picture.ConfigureForProfilePicture(image, fallbackSprite);
    }

private:
    FacebookProfilePicture picture;
};

}  // namespace game
