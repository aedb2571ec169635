/*
 * Shows stored furniture one subcategory at a time and leads from a tap to placing a piece.
 * ItemsInStorage feeds the counts as well as the cells, so a tab is enabled exactly when its grid
 * would have something in it. A tap runs Show, which chooses the piece, fills the panel's preview
 * and enables the main button; MainButtonPressed then acts on the chosen piece.
 */
#include "game/shop/inventory/InventoryPanelFurnitureContainer.h"

#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/netclient/transport/CVLog.h"
#include "game/shop/inventory/InventoryFurnitureCell.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/inventory/InventoryPreviewCell.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryPanelFurnitureContainer)

namespace {

// Without an ItemManager this is an empty list, so each count is 0 and all tabs are faded.
ItemManager::Items ItemsInStorage(FurnitureSubCategories kind) {
    const ItemManager* items = ItemManager::Instance();
    return items ? items->AllItemsForSubCategory(kind, true, true) : ItemManager::Items();
}

}  // namespace

// --- The shelves

int InventoryPanelFurnitureContainer::GetCellCount(SubCategory kind) {
    return static_cast<int>(ItemsInStorage(kind).size());
}

bool InventoryPanelFurnitureContainer::HasMoreFurniture() {
    // Ignored subcategories don't count, even with pieces in them, just as they are passed over
    // for the starting tab.
    return std::ranges::any_of(GetFurnitureSubCategories(), [](SubCategory kind) {
        return !CanIgnoreFurnitureSubCategory(kind) && GetCellCount(kind) > 0;
    });
}

InventoryPanelFurnitureContainer::SubCategoryButtons InventoryPanelFurnitureContainer::GetSubCategoryButtons(
    Box& buttonParent) {
    SubCategoryButtons buttons = FurnitureContainer::GetSubCategoryButtons(buttonParent);
    for (size_t i = 0; i < buttons.size(); ++i) {
        // Button i is taken to belong to subcategory i, so the base class has to make the buttons
        // in the order of GetFurnitureSubCategories. An empty shelf stays visible at a quarter of
        // its opacity but can't be pressed.
        const bool isEmpty = GetCellCount(GetFurnitureSubCategories()[i]) == 0;
        buttons[i]->SetInteractable(!isEmpty);
        buttons[i]->Object().Get<ManagedImage>()->SetTint(Color(1, 1, 1, isEmpty ? 0.25f : 1));
    }
    return buttons;
}

// The index of the first shelf worth opening. If the first two are empty and the third holds 4
// pieces, it is 2. It is 0 when nothing is stored, so the caller gets an index either way.
int InventoryPanelFurnitureContainer::PreferredStartingSubCategory() const {
    const auto& kinds = GetFurnitureSubCategories();
    for (size_t i = 0; i < kinds.size(); ++i)
        if (!CanIgnoreFurnitureSubCategory(kinds[i]) && GetCellCount(kinds[i]) > 0) return static_cast<int>(i);
    return 0;
}

const InventoryPanelFurnitureContainer::Cells& InventoryPanelFurnitureContainer::GetCells(Box&) {
    for (ShopItem* item : ItemsInStorage(selectedSubCategory)) {
        auto& cell = NextCell<InventoryFurnitureCell>();
        // The cast is unchecked: it relies on furniture subcategories holding nothing but
        // furniture. The delegate below keeps references to the piece and its cell, and both must
        // stay valid as long as the cell can be tapped.
        auto& furniture = static_cast<ShopFurnitureItem&>(*item);
        cell.Configure(furniture, {this, [this, &furniture, &cell] { Show(furniture, cell); }});
    }
    return cells;
}

// --- The chosen piece

InventoryPreviewCell& InventoryPanelFurnitureContainer::Preview() const {
    // The panel of this container must have an InventoryPreviewCell as its preview, since this
    // cast isn't checked either.
    return static_cast<InventoryPreviewCell&>(*ParentPanel().PanelPreviewCell());
}

void InventoryPanelFurnitureContainer::ClearPreview() {
    Preview().Clear();
}

void InventoryPanelFurnitureContainer::CategorySelected() {
    static_cast<InventoryPanel&>(ParentPanel()).ShowExtra(InventoryPanel::Extra::None);
    FurnitureContainer::CategorySelected();
}

std::string InventoryPanelFurnitureContainer::GetMainButtonTitle() const {
    return Translation::Get("Panels/Common/Term/View");
}

void InventoryPanelFurnitureContainer::Show(ShopFurnitureItem& item, InventoryShopPanelCell& cell) {
    // The choice comes first, because MainButtonPressed works from the selected item and not from
    // the preview.
    Choose(item, cell);
    const std::string available =
        Format("{0} {1}", Translation::Get("Panels/InventoryPanelFurnitureContainer/Available"),
               ItemManager::Instance()->GetItemStock(&item));
    Preview().ConfigureCell(GetParameterWrapper(&item, inFull), item.ItemName(),
                            Translation::Get("Panels/Common/Term/Place"), "", available, true);
    Preview().ConfigureMultipliers(item);
    ParentPanel().MainButton()->SetInteractable(true);
}

void InventoryPanelFurnitureContainer::MainButtonPressed() {
    CVLog::Log("Main Button Pressed on Furniture Panel");
    // When ChooseRoomFor returns true, nothing is placed here and neither panel is hidden here.
    // Otherwise the piece is handed to the placement before both panels go, so that the room is
    // free to place it in.
    if (!selectedItem || ChooseRoomFor(*selectedItem)) return;
    if (ItemPlacement* placement = ItemPlacement::Instance()) placement->PlaceFurnitureItem(selectedItem, false);
    ParentPanel().Hide();
    PanelManager::Instance()->HidePanel("StorePanel");
}

}  // namespace game
