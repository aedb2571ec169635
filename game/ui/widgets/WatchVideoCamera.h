#pragma once
// On a button that plays a video: it can be pressed only while there is one to see.

#include "game/ui/widgets/RuredButton.h"

namespace game {

class WatchVideoCamera : public engine::Component {
public:
    using PlayDelegate = engine::Action<>;

    // What follows a video that was seen.
    void SetPlayDelegate(PlayDelegate delegate) { playDelegate = std::move(delegate); }
    void OnPlay();

    // Whoever offers the video may hold it back. It is offered again when the button is switched on the next time.
    void SetCanShowAds(bool can) { canShowAds = can; }
    bool CanShowAds() const;

    bool Pulsing() const { return Button().Pulsing(); }
    void SetPulsing(bool pulsing) { Button().SetPulsing(pulsing); }
    // Where it stands, in pixels.
    engine::Vector2 GetScreenSpace() const { return engine::Vector2(Object().Position()); }

    void OnEnabled() override { canShowAds = true; }
    void OnFrame() override;

protected:
    engine::Ref<RuredButton> playButton;  // another one that does the same

    BOOST_DESCRIBE_CLASS(WatchVideoCamera, (), (OnPlay), (playButton), (canShowAds))

private:
    RuredButton& Button() const { return *Object().Get<RuredButton>(); }

    float uiUpdateDelay = 0.3f;  // game time since it was looked at
    bool canShowAds = true;
    PlayDelegate playDelegate;
};

}  // namespace game
