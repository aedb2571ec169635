#pragma once
// For players of an older version whose story of the herbs can't go on: it counts as told, and its quests go. Nobody
// sees anything of that.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentHerbsPhotoFix : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentHerbsPhotoFix";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentHerbsPhotoFix, (StoryMoment), (), (), (herbStory))

protected:
    void SetReminder() override {}

private:
    engine::Task Repair();

    std::string herbStory;  // its id
    engine::TaskHandle repairing;
};

}  // namespace game
