#pragma once
// Runs the scene "DeleteDataScene": deletes all that the device keeps, and starts the game again from the beginning.

#include "engine/core/Component.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

class DeleteAllDataScene : public engine::Component, CVUserData {
public:
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(DeleteAllDataScene, (), (), (), ())

private:
    engine::Task LoadLoaderSceneIE();
    static void ClearPrefs();
};

}  // namespace game
