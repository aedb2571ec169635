#pragma once
// A place for a cat, which a tap takes or leaves.

#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class CatSlotButton : public RuredButton {
public:
    bool IsActive() const { return isActive; }
    void SetIsActive(bool to);
    static std::string GetActiveSpriteResourcePath(bool active);

    void OnCreated() override;

protected:
    engine::Ref<ManagedImage> activeImage;
    BOOST_DESCRIBE_CLASS(CatSlotButton, (RuredButton), (), (activeImage), (isActive))

private:
    void UpdateActiveSprite();

    bool isActive = false;
};

}  // namespace game
