#pragma once
// Shows a certain cat of the house closely.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentIntroduceCat : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentIntroduceCat";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { Complete(); }

    BOOST_DESCRIBE_CLASS(StoryMomentIntroduceCat, (StoryMoment), (), (), (catId))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

private:
    std::string catId;
};

}  // namespace game
