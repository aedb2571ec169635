#pragma once
// Shows pictures, one after the other, and may hold what a new player begins with. The second term then says below the
// last picture what that is: "{0:n0} coins, {1:n0} gems and {2} {3}".

#include "game/story/StoryMoment.h"
#include "game/story/panels/PicturePanel.h"

namespace game {

class StoryMomentPicture : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentPicture";

    // Material that lies in the letter.
    struct HardwareGift {
        std::string hardware;  // its key, "Wallpaper"
        int amount = 1;
        static constexpr auto required = {"hardware"};
        BOOST_DESCRIBE_CLASS(HardwareGift, (), (hardware, amount), (), ())
    };

    bool IsUIMoment() const override { return true; }
    void TriggerMoment() override;
    std::string Caption() const { return DefaultReminderText(); }

    BOOST_DESCRIBE_CLASS(StoryMomentPicture, (StoryMoment), (),
                         (pictureSequence, autoCycle, giftStartingCoinsAndGems, hardwareRewards), ())

protected:
    void SetReminder() override {}
    void TriggerComplete() override;

    std::string WhatIsInside() const;

    std::vector<PicturePanel::PictureData> pictureSequence;
    bool autoCycle = false;
    bool giftStartingCoinsAndGems = false;
    std::vector<HardwareGift> hardwareRewards;
};

}  // namespace game
