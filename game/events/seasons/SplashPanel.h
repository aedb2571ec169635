#pragma once
// Fills the screen with the season that has just begun. The story shows it before anybody says a word.

#include "game/events/seasons/SpecialEvent.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class SplashPanel : public Panel {
public:
    // Hides at once for an event without a picture.
    void Configure(const SpecialEvent* event);
    void OnClose() { Hide(); }

    void OnCreated() override;
    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::SceneObject> logoContainer, background;
    engine::Ref<ManagedImage> splashImage;
    BOOST_DESCRIBE_CLASS(SplashPanel, (Panel), (OnClose), (logoContainer, background, splashImage), ())

private:
    engine::Ref<engine::SceneObject> logoPrefab;  // the logo of the event that it shows
};

}  // namespace game
