#include "game/house/finds/CollectablePanel.h"

#include "engine/content/Templates.h"
#include "engine/data/Format.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "game/app/persist/Inventory.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/CollectableManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CollectablePanel)

void CollectablePanel::Show(CollectableManager& manager, const std::string& heading) {
    title->SetText(heading);
    collectableManager = &manager;
    Panel::Show();
}

void CollectablePanel::OnShow() {
    const std::vector<const CollectableItem*>& items = collectableManager->Items();
    const std::vector<std::string> collected = collectableManager->GetCollectedIDs();
    for (size_t i = 0; i < items.size(); ++i) {
        cells.push_back(Templates::Make(cellPrefab, scrollParent.Get()).Get<CollectableCell>());
        if (i >= collected.size()) continue;
        const CollectableItem* item = collectableManager->GetCollectableWithID(collected[i]);
        const auto place = static_cast<size_t>(std::find(items.begin(), items.end(), item) - items.begin());
        cells.back()->Object().name = item->ID();
        cells.back()->Configure(item, place, {this, &CollectablePanel::Selected});
    }
    Inventory<std::string>* found = collectableManager->Inventory();
    count->SetText(Format("{0}/{1}", found ? found->GetItems().size() : 0, items.size()));
    scrollView->SetVerticalPosition(1);

    CollectableCell* fourth = FourthCell();
    if (!pulseItemFour || !fourth) return;
    fourth->PulseButton(true);
    tutorialHand.TapOn(*fourth->Object().Get<Box>());
}

void CollectablePanel::Selected(const CollectableItem* item) {
    if (!item || !item->Unlocked()) return;
    tutorialHand.Remove();
    closeButton->SetInteractable(true);
    if (auto* reader = PanelManager::Instance()->GetPanel<CollectableInfoPanel>()) reader->Configure(item);
}

void CollectablePanel::OnHide() {
    for (SceneObject* cell : scrollParent->Children()) cell->Destroy();
    cells.clear();
    closeButton->SetInteractable(true);
    tutorialHand.Remove();
    Panel::OnHide();
}

void CollectablePanel::OnBackPressed() {
    if (closeButton->Interactable()) Hide();
}

// --- For the introduction

void CollectablePanel::ForceSelection() {
    closeButton->SetInteractable(false);
    pulseItemFour = true;
}

void CollectablePanel::ReturnToNormal() {
    closeButton->SetInteractable(true);
    if (CollectableCell* fourth = FourthCell()) fourth->PulseButton(false);
    pulseItemFour = false;
}

CollectableCell* CollectablePanel::FourthCell() const {
    return cells.size() > 3 ? cells[3].Get() : nullptr;
}

}  // namespace game
