/*
 * Swaps a tab between its two looks, words the level it waits for, and answers for all tabs alike
 * whether hats are open.
 */
#include "game/ui/store/InventoryShopPanelCategoryButton.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/IconAndText.h"
#include "game/app/util/StoryQuestions.h"

namespace game {

REGISTER_COMPONENT(InventoryShopPanelCategoryButton)

void InventoryShopPanelCategoryButton::Select(bool selected) {
    selectedGO->SetActive(selected);
    deselectedGO->SetActive(!selected);
}

std::string InventoryShopPanelCategoryButton::LockedLevel() const {
    return Utils::IconAndText::UnlocksAtLevel(minimumLevelRequired, true);
}

bool InventoryShopPanelCategoryButton::IsHatCategoryAvailable() {
    // Either sign is enough; the saved key is looked up only when the story's own answer is no.
    return storyQuestions->hasCompletedHatsFtu() || CVPlayerPrefs::HasKey("Completed_Moments_H1_Introduction");
}

}  // namespace game
