#pragma once
// The player opens the menu of a cat that he looks at already.

#include "game/story/moments/CloseUpLesson.h"

namespace game {

class StoryMomentOpenRuredMenu : public CloseUpLesson {
public:
    static constexpr auto typeName = "StoryMomentOpenRuredMenu";

    BOOST_DESCRIBE_CLASS(StoryMomentOpenRuredMenu, (CloseUpLesson), (), (), ())

protected:
    void LookAtCat(RuredController& cat) override;
    void TriggerComplete() override;
};

}  // namespace game
