#pragma once
// The cells made of one template.

#include "engine/core/Event.h"
#include "engine/interface/Box.h"
#include "game/app/util/Pool.h"

namespace game {

class Panel;

class UIPool : public Pool<engine::Box> {
public:
    using Pool::Pool;

    // What ends a pool.
    enum class Scope { Manual, Panel, Custom };
    BOOST_DESCRIBE_NESTED_ENUM(Scope, Manual, Panel, Custom)

    // A panel whose going ends it, and the listener there that does so.
    struct RegisteredListener {
        engine::Ref<Panel> panel;
        engine::ListenerId listener;
    };

    engine::Ref<engine::Box> cellTemplate;
    engine::Ref<engine::Box> parent;  // where its cells stand; none: at the top of the scene
    Scope scope = Scope::Manual;
    bool keepAlive = false;  // cells that come back stay in sight for the rest of the frame
    std::vector<RegisteredListener> registeredListeners;
};

}  // namespace game
