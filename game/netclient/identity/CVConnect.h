#pragma once
// Asks the back end now and then whether it can be reached.

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/netclient/transport/CVNet.h"

namespace game {

class CVConnect : public engine::Component {
public:
    // Makes the one that watches, unless it is there.
    static void Init();

    // Whether the back end answered the last time. `onConnectedStateChanged` tells of the first answer, and of
    // changes from then on.
    static bool Connected();
    static void SetConnected(bool connected);
    static inline engine::PerRun<engine::Event<bool>> onConnectedStateChanged;

    void TriggerConnectionCheck();

    void OnCreated() override;
    void OnAppPaused(bool paused) override;

private:
    engine::Task CheckForever(float seconds);
    void OnAnswer(const CVNet::Response& response);
};

}  // namespace game
