/*
 * Fades a part of the house out while a panel lies over the middle of its content, and in again
 * afterwards. After each frame it compares places on the manager's stack of panels at that point,
 * and touches the opacity only when the answer changes. The two static checks serve others as well
 * and keep no state.
 */
#include "game/ui/panels/BelowPanels.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/interface/Group.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(BelowPanels)

namespace {

// How high a panel lies on the stack; below all for what stands on none.
int PlaceOnStack(const Panel* panel) {
    // The index in the stack, 0 for the lowest. The house gets -1, so any panel on the stack lies
    // above it.
    const auto& stack = PanelManager::Instance()->ActivePanels();
    const auto found = std::find(stack.begin(), stack.end(), panel);
    return panel && found != stack.end() ? static_cast<int>(found - stack.begin()) : -1;
}

}  // namespace

bool BelowPanels::Covered(const SceneObject* target, Vector2 point) {
    if (!PanelManager::Instance() || !PanelManager::Instance()->GetActivePanel()) return false;
    const Panel* own = target ? target->GetInParents<Panel>(true) : nullptr;
    // For a target in the panel at 1, a hit in the one at 2 covers it, but one at 0 doesn't.
    const int height = PlaceOnStack(own);
    for (const SceneObject* hit : Engine::Current().interface.At(point)) {
        const Panel* panel = hit->GetInParents<Panel>(true);
        if (panel != own && PlaceOnStack(panel) > height) return true;
    }
    return false;
}

bool BelowPanels::BehindGoingPanel(const SceneObject* target, Vector2 point) {
    const Panel* own = target ? target->GetInParents<Panel>(true) : nullptr;
    for (const SceneObject* hit : Engine::Current().interface.At(point)) {
        const Panel* panel = hit->GetInParents<Panel>(true);
        // Reaching the target's own panel first ends the search: one on its way out further along
        // the hits doesn't matter. A target in the house has no panel, so there any going one
        // counts.
        if (panel && panel == own) return false;
        if (panel && panel->IsGoing()) return true;
    }
    return false;
}

bool BelowPanels::HidesAll() const {
    // True only once the fade has ended, and still true during the wait before it comes back.
    return Object().Get<Group>()->Opacity() == 0;
}

void BelowPanels::OnAfterFrame() {
    const Group* own = content->Object().Get<Group>();
    // Stored before any return, so that the next frame can tell whether the content has only just
    // become visible.
    const bool wasReadable = std::exchange(readable, !own || own->Opacity() > 0);
    // Content that can't be read needs no hiding. If it is hidden already, the check goes on, or
    // it would never come back.
    if (!readable && !hidden) return;
    // The 1 makes the matrix apply its shift too, not just scale and rotation.
    const Vector2 middle(content->ToScreen() * Vector3(content->Size() / 2.f, 1));
    const bool covered = Covered(&Object(), middle);
    // Goes on only when the answer changes, else each frame would start the fade anew.
    if (std::exchange(hidden, covered) == covered) return;
    Group& group = *Object().Get<Group>();
    Tweens::Stop(group);
    // What comes below a screen was never seen, and what comes after it doesn't wait.
    if (!wasReadable) return group.SetOpacity(covered ? 0 : 1);
    // It comes back once the screen has gone.
    FadeTo(group, covered ? 0 : 1, 0.15f).InRealTime().After(covered ? 0 : 0.2f);
}

}  // namespace game
