#pragma once
// Zarori looks in: the first special cat that is on offer. Her picture hangs at the edge of the house at once; what she
// costs is told once the player had time to play, unless he has touched the picture himself.

#include "game/story/StoryMoment.h"

namespace game {

class Panel;

class StoryMomentSpecialOfferIAP : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentSpecialOfferIAP";

    bool IsUIMoment() const override { return false; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

    Pages dialogue;      // Dive's
    float playtime = 0;  // seconds before it is said. The story goes on meanwhile.
    BOOST_DESCRIBE_CLASS(StoryMomentSpecialOfferIAP, (StoryMoment), (), (dialogue, playtime), ())

private:
    engine::Task OfferLater();
    void Speak();
    void Offer();
    void OnPanelHidden(Panel& panel);
};

}  // namespace game
