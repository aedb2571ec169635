#pragma once
// The small picture of a cat in a long list. Only while it can be seen, the portrait is kept in memory.

#include "engine/core/Interval.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class CatThumbnail : public ManagedImage {
public:
    // The portrait comes with the next look at whether it can be seen, ten times a second.
    void ShowCat(const CatRecord& whose);
    void CheckSprite();

    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(CatThumbnail, (ManagedImage), (), (), ())

private:
    CatRecord cat;
    bool hasPortrait = false;
    engine::Interval betweenChecks{0.1f};
};

}  // namespace game
