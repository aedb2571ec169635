#pragma once
// In the drawer of the HUD: two ways to meet the next visitor now. One costs gems, the fewer the shorter the wait; the
// other an advert, within the last hour.

#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Label;
}

namespace game {

class RuredVisitContainer : public engine::Component {
public:
    static constexpr auto needs = {"hurryButton", "watchButton", "hurryCost"};

    void OnHurry();
    void OnWatch();

    RuredButton* HurryButton() const { return hurryButton.Get(); }
    RuredButton* WatchButton() const { return watchButton.Get(); }

    // A paw points at something else in the house: nobody hurries a visitor then.
    static inline engine::PerRun<bool> handIsTapping;

    void OnCreated() override;
    void OnFrame() override;

protected:
    engine::Ref<RuredButton> hurryButton, watchButton;
    engine::Ref<engine::Label> hurryCost;
    BOOST_DESCRIBE_CLASS(RuredVisitContainer, (), (OnHurry, OnWatch), (hurryButton, watchButton, hurryCost), ())

private:
    static void ProcessAction();
    // Why neither can be had now. The introduction says by itself what comes first.
    void SayWhyNot(const engine::SceneObject& button);

    int shownCost = 0;  // what the button says is what it takes
};

}  // namespace game
