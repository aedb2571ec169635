#include "game/ui/widgets/News.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Label.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(News)

void News::OnFrame() {
    const auto* count = Object().Get<Label>();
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
