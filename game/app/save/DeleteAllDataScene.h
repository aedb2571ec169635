#pragma once
// Runs the scene "DeleteDataScene": deletes all that the device keeps, and starts the game again from the beginning.

#include "engine/core/Component.h"

namespace game {

class DeleteAllDataScene : public engine::Component {
public:
    // Goes there because the player wants a new game. An account leads back to all of the old one.
    static void BeginNewGame();

    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(DeleteAllDataScene, (), (), (), ())

private:
    engine::Task LoadLoaderSceneIE();
    engine::Task LeaveOldHouse();
};

}  // namespace game
