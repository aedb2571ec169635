/*
 * Looks once, on the first frame, for the named panel and locks the button if there is none. A
 * missing panel manager counts as a missing panel.
 */
#include "game/ui/widgets/LockedWithout.h"

#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LockedWithout)

void LockedWithout::OnFirstFrame() {
    const PanelManager* panels = PanelManager::Instance();
    if (panels && panels->GetPanel(panel)) return;
    if (!lock) return Object().SetActive(false);
    lock->SetActive(true);
    lock->SetAsLastSibling();
    // Switches off the component itself, so a later SetInteractable doesn't undo it.
    if (auto* button = Object().Get<RuredButton>()) button->SetEnabled(false);
    if (auto* picture = Object().Get<Image>()) picture->SetTint(Color(1, 1, 1, 0.5f));
}

}  // namespace game
