/*
 * Keeps this panel shown from Cover until Uncover, by showing it again whenever something else
 * hides it.
 */
#include "game/house/placement/FurnishingPanel.h"

#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(FurnishingPanel)

FurnishingPanel* FurnishingPanel::Instance() {
    return PanelManager::Find<FurnishingPanel>();
}

void FurnishingPanel::Cover() {
    covers = true;
    Show();
}

void FurnishingPanel::Uncover() {
    // Cleared before Hide, since OnHide shows the panel again while it is set.
    if (std::exchange(covers, false)) Hide();
}

// The player may furnish again already.
void FurnishingPanel::OnHide() {
    if (covers) Show();
}

}  // namespace game
