#pragma once
// How much candy the player has, in the look of the season: on the HUD, on the map and in the candy store. Its number
// is a CountingLabel.

#include "engine/interface/Image.h"
#include "engine/interface/Skin.h"

namespace game {

class SpecialEvent;

class CandyBar : public engine::Component {
public:
    void ConfigureCandyBar(const SpecialEvent* event);
    // What a tap does.
    void ShowCandyStorePanel();

    void OnEnabled() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Skin> candyBarBackground;
    engine::Ref<engine::Image> candyBarIcon;
    BOOST_DESCRIBE_CLASS(CandyBar, (), (ShowCandyStorePanel), (candyBarBackground, candyBarIcon), ())

private:
    const SpecialEvent* shownEvent = nullptr;
};

}  // namespace game
