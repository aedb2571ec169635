/*
 * Fetches a person's picture from the social network, cuts it to a disc and hands it to images as
 * a sprite. The request goes out through AskFacebook, and its answer replaces the one sprite that
 * the wrapper methods read whenever they are asked. Nothing here tells an image that the answer
 * has come.
 */
#include "game/social/friends/FacebookProfilePicture.h"

#include "game/netclient/transport/CVLog.h"
#include "game/social/friends/FacebookRequests.h"

namespace game {

namespace {

// As all faces are shown: cut to a disc, with a soft edge.
engine::Bitmap RoundedOff(engine::Bitmap photo) {
    const engine::Vector2 middle(float(photo.width) / 2, float(photo.height) / 2);
    // Half the shorter side, so that the disc fits a photo that isn't square: 100 by 60 gives a
    // radius of 30 round (50, 30).
    const float radius = std::min(middle.x, middle.y);
    for (int y = 0; y < photo.height; ++y)
        for (int x = 0; x < photo.width; ++x) {
            const float away = glm::distance(engine::Vector2(float(x) + 0.5f, float(y) + 0.5f), middle);
            // A ramp one pixel wide across the edge: at radius 30, a pixel whose centre is 29.5
            // away keeps all, one at 30 keeps half, and one at 30.5 nothing.
            const float seen = std::clamp(radius - away + 0.5f, 0.f, 1.f);
            for (int part = 0; part < 4; ++part)
                photo.At(x, y)[part] = static_cast<uint8_t>(float(photo.At(x, y)[part]) * seen);
        }
    return photo;
}

}  // namespace

void FacebookProfilePicture::Load(const std::string& path) {
    AskFacebook(path, "profilePic", {this, [this, path](const SocialNetwork::Reply& reply) {
                                         // A failed or cancelled request never gets here, so the
                                         // old picture survives it. A sound answer without a
                                         // texture does clear it.
                                         picture = nullptr;
                                         if (!reply.texture)
                                             return CVLog::Log("Texture is null. Unable to get 'profilePic'");
                                         picture = std::make_shared<engine::Sprite>(path, RoundedOff(*reply.texture));
                                     }});
}

SpriteWrapper FacebookProfilePicture::GetParameterWrapper(const SpriteRef& fallbackSprite) const {
    const SpriteRef fallback = ManagedSprite::GetSafeFallback(fallbackSprite);
    return picture ? SpriteWrapper(picture, LoadOrigins::Preloaded, fallback)
                   : SpriteWrapper(fallback, LoadOrigins::Preloaded);
}

bool FacebookProfilePicture::ConfigureForProfilePicture(ManagedImage* image, const SpriteRef& fallbackSprite) const {
    return image && image->SetSprite(GetParameterWrapper(fallbackSprite));
}

}  // namespace game
