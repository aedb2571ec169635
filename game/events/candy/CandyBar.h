#pragma once
// How much candy the player has, in the look of the season: on the HUD, on the map and in the candy store. Its number
// is a CountingLabel. It leads to the store of its season while that is open.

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
    engine::Ref<engine::Box> amount;
    engine::Ref<engine::SceneObject> add;
    bool leadsToStore = true;
    BOOST_DESCRIBE_CLASS(CandyBar, (), (ShowCandyStorePanel),
                         (candyBarBackground, candyBarIcon, amount, add, leadsToStore), ())

private:
    bool IsStoreOpen() const;
    // With its "+", or without.
    void ShowWayToStore(bool show);

    const SpecialEvent* shownEvent = nullptr;
    std::optional<bool> showsWay;
};

}  // namespace game
