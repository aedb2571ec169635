#pragma once
// The present that fills with the goods of Christmas, in the candy store and on the map.

#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "game/events/gifts/GiftBoxData.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class GiftBoxProgressBar : public engine::Component {
public:
    // Shows how far it is. Once all presents are full, it isn't seen any more.
    void Configure();

    // Lets another step be seen, which must still be counted: presents fly to the bar, and it fills. Where the bar
    // isn't seen, it ends at once.
    static engine::Task IncrementProgress(engine::Ref<GiftBoxProgressBar> bar, float delay);

    void OnEnabled() override { Configure(); }

protected:
    engine::Ref<ManagedImage> present;
    std::vector<engine::Ref<engine::SceneObject>> dividers;  // for each present
    engine::Ref<engine::Slider> progressSlider;
    engine::Ref<engine::Label> progress;
    engine::Ref<engine::Box> bought;  // presents fly out of it
    BOOST_DESCRIBE_CLASS(GiftBoxProgressBar, (), (), (present, dividers, progressSlider, progress, bought), ())

private:
    void ShowSteps(int done, const GiftBoxData& data);
    void SpawnParticleStorm(GiftBoxData::Gift gift) const;

    engine::TaskHandle filling;
};

}  // namespace game
