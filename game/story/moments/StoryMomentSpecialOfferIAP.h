#pragma once
// Zarori looks in: the first special cat that is on offer.

#include "game/story/StoryMoment.h"

namespace game {

class Panel;

class StoryMomentSpecialOfferIAP : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentSpecialOfferIAP";

    bool IsUIMoment() const override { return false; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

    Pages dialogue;  // Dive's
    BOOST_DESCRIBE_CLASS(StoryMomentSpecialOfferIAP, (StoryMoment), (), (dialogue), ())

private:
    void Offer();
    void OnPanelHidden(Panel& panel);
};

}  // namespace game
