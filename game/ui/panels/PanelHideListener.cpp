/*
 * Finishes what Panel::Hide began with "Close": once the state's time reaches 1, it calls
 * HideComplete on the animator's panel, or logs an error without one.
 */
#include "game/ui/panels/PanelHideListener.h"

#include "engine/animation/Animator.h"
#include "engine/core/Log.h"
#include "game/ui/panels/Panel.h"

namespace game {

REGISTER_STATE_HOOK(PanelHideListener)

void PanelHideListener::OnUpdate(engine::Animator& animator) {
    if (animator.StateTime() < 1) return;
    if (auto* panel = animator.Object().Get<Panel>())
        panel->HideComplete();
    else
        engine::Log::Error("No panel was found on '" + animator.Object().Path() + "', which was to close it");
}

}  // namespace game
