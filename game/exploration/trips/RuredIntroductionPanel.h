#pragma once
// Introduces a special cat that can be found from now on, and the place where it was seen. Each cat is introduced once.

#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class LocationItem;
class ManagedImage;
class RuredButton;

class RuredIntroductionPanel : public Panel {
public:
    // Nothing happens for a cat that was introduced, and while its place isn't open. Of several in one frame the last
    // one is shown; the others have their turn the next time.
    void IntroduceRured(const CatRecord& kitty);
    static bool CanIntroduceRured(const CustomRuredAttributes& kitty);

    // Shows the place on the map.
    void OnAccept();

    void OnHide() override;

protected:
    engine::Ref<RuredButton> closeButton;
    engine::Ref<engine::Label> title, description;
    engine::Ref<ManagedImage> catImage, locationImage;

    BOOST_DESCRIBE_CLASS(RuredIntroductionPanel, (Panel), (OnAccept),
                         (closeButton, title, description, catImage, locationImage), (CatId))

private:
    std::string CatId() const { return rured ? rured->catId : ""; }

    CatRecord rured;
    const LocationItem* location = nullptr;
};

}  // namespace game
