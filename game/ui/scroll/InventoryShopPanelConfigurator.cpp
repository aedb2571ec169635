#include "game/ui/scroll/InventoryShopPanelConfigurator.h"

#include "engine/content/ComponentTypes.h"
#include "engine/interface/Group.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryShopPanelConfigurator)

namespace {

void SetSeen(Box& area, bool seen) {
    auto* group = area.Object().Get<Group>();
    if (!group) group = &area.Object().Add<Group>();
    group->SetOpacity(seen ? 1 : 0);
    group->SetTouchable(seen);
}

}  // namespace

void InventoryShopPanelConfigurator::SetConfiguration(PanelConfigurations panelConfig, int cells, bool expand,
                                                      int newPadding, float aspectRatio) {
    currentConfig = panelConfig;
    cellCount = cells;
    expandCellsToFill = expand;
    padding = newPadding;
    forceAspectRatio = aspectRatio;
    SetLayout();
}

void InventoryShopPanelConfigurator::OnAfterFrame() {
    if (categoryContainer->Size() != room) SetLayout();
}

void InventoryShopPanelConfigurator::SetLayout() {
    room = categoryContainer->Size();
    heightOffset = categoryContainer->Size().y - mainSpaceContainer->Size().y;
    using enum PanelConfigurations;
    const bool subCategories = currentConfig == AllShowing || currentConfig == SubCategoriesNoPreview;
    const bool preview = currentConfig == AllShowing || currentConfig == NoSubCategory;
    subCategoryParent->SetActive(subCategories);
    previewParent->SetActive(preview);
    subCategories ? AnchorToBottom() : AnchorToCentre();
    if (currentConfig == CustomCards)
        ArrangeCells(horizontalCellCountCards, verticalCellCountCards);
    else
        ArrangeCells(preview ? horizontalCellCountPreview : horizontalCellCountNoPreview, verticalCellCount);

    const auto around = static_cast<float>(padding), above = currentConfig == CustomCards ? around : 0;
    contentGridLayout->SetPadding({around, above, around, above});
    contentGridLayout->SetGap({above, above});

    delayCoroutine.Stop();
    delayCoroutine = PanelManager::Instance()->StartTask(Rebuild());
}

void InventoryShopPanelConfigurator::ArrangeCells(int columns, int rows) {
    if (expandCellsToFill && cellCount <= columns) {
        columns = std::max(cellCount, 1);
        rows = 1;
    } else {
        columns = contentGridCellResizer->ColumnsNear(columns);
    }
    contentGridLayout->SetColumns(columns);
    contentGridCellResizer->SetHorizontalCellCount(columns);
    contentGridCellResizer->SetVerticalCellCount(rows);
}

Task InventoryShopPanelConfigurator::Rebuild() {
    contentGridCellResizer->SetForcedAspectRatio(forceAspectRatio);
    contentGridCellResizer->Resize();
    const Ref<Box> area = categoryContainer;
    SetSeen(*area, false);
    co_await RealSeconds(0.1f);
    if (area) SetSeen(*area, true);
}

void InventoryShopPanelConfigurator::AnchorToCentre() {
    mainSpaceContainer->SetPosition({mainSpaceContainer->Position().x, heightOffset / 2});
}

void InventoryShopPanelConfigurator::AnchorToBottom() {
    mainSpaceContainer->SetPosition({mainSpaceContainer->Position().x, 0});
}

}  // namespace game
