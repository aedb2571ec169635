#pragma once
// Shows the picture of a thing: a cat, a treat, a piece of furniture. What it no longer shows leaves memory by itself.
//
//     image->SetSprite("Treats/Cookie");
//
// In content it stands where an Image would.

#include "engine/interface/Image.h"
#include "game/ui/pictures/ManagedSprite.h"

namespace game {

class ManagedImage : public engine::Image {
public:
    // Each as in ManagedSprite. Pictures that are always there can also be shown directly, with Show.
    bool SetSprite(SpriteWrapper managedSpriteWrapper) { return Holder().SetSprite(std::move(managedSpriteWrapper)); }
    bool SetSprite(const std::string& resourcePath, SpriteRef fallbackSprite = {}) {
        return Holder().SetSprite(resourcePath, std::move(fallbackSprite));
    }
    bool SetSprite(const std::filesystem::path& applicationDataPath, const std::function<void()>& onSpriteCreate,
                   const std::function<void()>& onSpriteCreateFailed, const SpriteRef& fallbackSprite = {}) {
        return Holder().SetSprite(applicationDataPath, onSpriteCreate, onSpriteCreateFailed, fallbackSprite);
    }
    bool SetSpriteAsTransparent() { return Holder().SetSpriteAsTransparent(); }

    SpriteRef FallbackSprite() { return Holder().GetFallbackSprite(); }
    void SetFallbackSprite(SpriteRef sprite) { Holder().SetFallbackSprite(std::move(sprite)); }

    // Runs once, when the picture that it shows now goes.
    void SetOnClearSpriteDelegate(ManagedSprite::OnClearSprite callback) { onClearSprite = std::move(callback); }

    void OnCreated() override;
    void OnDestroyed() override;

    BOOST_DESCRIBE_CLASS(ManagedImage, (Image), (), (), ())

private:
    ManagedSprite& Holder();
    bool ClearComponentSprite(bool onCleanUp);

    std::unique_ptr<ManagedSprite> managedSprite;  // from its first use on
    ManagedSprite::OnClearSprite onClearSprite;
};

}  // namespace game
