#pragma once
// Starts whoever measures where players have heard of the game.

#include "game/app/modules/PersistentSingleton.h"

namespace game {

class AttributionController : public PersistentSingleton<AttributionController> {
protected:
    int minimumTimeBetweenSessionsInSeconds = 1800;

    void Initialize() override;
    bool DestroyGameObject() const override { return true; }

    BOOST_DESCRIBE_CLASS(AttributionController, (), (), (minimumTimeBetweenSessionsInSeconds), ())
};

}  // namespace game
