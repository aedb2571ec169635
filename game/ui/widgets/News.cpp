/*
 * Checks in each frame whether the button around it can be pressed and shows or hides itself to
 * match. When its text differs from what it last told, it triggers the tile's animator.
 */
#include "game/ui/widgets/News.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(News)

void News::OnFrame() {
    const auto* button = Object().GetInParents<RuredButton>(true);
    const bool opens = !button || button->Interactable();
    // Only the opacity changes, so the object stays active and goes on checking.
    if (auto* seen = Object().Get<Group>(); (seen->Opacity() > 0) != opens) seen->SetOpacity(opens ? 1 : 0);
    if (!opens) return told.reset();
    const auto* count = Object().Get<Label>();
    // Without a label `told` becomes an empty text, so a dot triggers the tile once for each time
    // it appears.
    if (told && (!count || *told == count->Text())) return;
    told = count ? count->Text() : "";
    auto* tile = Object().Parent()->Get<Animator>();
    if (tile && tile->HasParameter("News", AnimatorParameter::Type::Trigger)) tile->SetTrigger("News");
}

// What goes with its screen is no news when it comes back.
void News::OnDisabled() {
    if (!Object().ActiveSelf()) told.reset();
}

}  // namespace game
