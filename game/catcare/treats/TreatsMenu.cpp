/*
 * Puts the picture of the treat that PlayerTreats holds as selected on the button, once; with none
 * selected, the picture stays untouched.
 */
#include "game/catcare/treats/TreatsMenu.h"

#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatItem.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

REGISTER_COMPONENT(TreatsMenu)

void TreatsMenu::OnFirstFrame() {
    const TreatItem* treat = PlayerTreats::InstanceIsNull() ? nullptr : PlayerTreats::Instance()->SelectedTreat;
    if (treat) picture->SetSprite(treat->ImageResourcePath());
}

}  // namespace game
