/*
 * Shows the selected hat's thumbnail over a cat, set once on the first frame; without a selected
 * hat the picture stays as it was.
 */
#include "game/cats/choosing/HatMenu.h"

#include "game/cats/HatManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

REGISTER_COMPONENT(HatMenu)

void HatMenu::OnFirstFrame() {
    const HatManager* hats = HatManager::Instance();
    if (hats && hats->SelectedHat) picture->SetSprite(GetParameterWrapper(hats->SelectedHat, asThumbnail));
}

}  // namespace game
