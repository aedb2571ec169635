#pragma once
// A part of the HUD that makes way while a cat has the stage: while its menu is open, it eats a treat or has come to
// visit. Where a lesson points at something in it, it stays.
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
    void SetAway(bool to);

    bool isAway = false;
};

}  // namespace game
