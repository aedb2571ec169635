/*
 * Writes the text of its term into the label on the same object at creation; without a label
 * nothing happens.
 */
#include "game/ui/panels/TranslatedLabel.h"

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Label.h"
#include "game/ui/panels/Translation.h"

namespace game {

void TranslatedLabel::OnCreated() {
    if (auto* label = Object().Get<engine::Label>()) label->SetText(Translation::Get(term));
}

REGISTER_COMPONENT(TranslatedLabel)

}  // namespace game
