#pragma once
// A part of the HUD that makes way while a cat has the stage: while its menu is open, it eats a treat or has come to
// visit. Where a lesson points at something in it, it stays. What others have hidden comes back in it softly, and a
// moment later: often the player's next deed hides it again.
//
//     "Tools": {"Group": {}, "MakesWayForCat": {}, ...}

#include "engine/content/ComponentTypes.h"

namespace game {

class MakesWayForCat : public engine::Component {
public:
    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(MakesWayForCat, (), (), (), (isAway))

private:
    static bool CatHasStage();
    void Show(float after);
    void MakeWay();

    bool isAway = false, isEmpty = false;
};

}  // namespace game
