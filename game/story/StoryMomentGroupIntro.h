#pragma once
// The introduction. While it lasts, levels, presents and sleep wait.

#include "game/story/StoryMomentGroup.h"

namespace game {

class StoryMomentGroupIntro : public StoryMomentGroup {
public:
    static constexpr auto typeName = "StoryMomentGroupIntro";

    void GroupComplete() override;
    static void ToggleLockdown(bool locked);

    BOOST_DESCRIBE_CLASS(StoryMomentGroupIntro, (StoryMomentGroup), (), (), ())

protected:
    void PrepareGroup() override;
};

}  // namespace game
