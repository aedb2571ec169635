/*
 * Fills a store panel with furniture from the catalogue and records which calls the panel makes.
 * SubCategorySelected remembers a shelf, GetCells collects and sorts its items into cells, and a
 * tap on a cell leads to Choose, which marks it, fills the preview and tells the panel. The calls
 * are noted in one string, so tests can compare their order. MakeDemo builds such a panel from a
 * file beside the tests.
 */
#include "tests/game/ui/store/FurnitureDemo.h"

#include "engine/content/Templates.h"
#include "engine/data/Format.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FurnitureDemoCell)
REGISTER_COMPONENT(FurnitureDemoCategory)

namespace {

// The buttons are made in this order, and the index of a button is used to look up its kind here.
// Both uses must keep to the same list.
constexpr FurnitureSubCategories shelves[] = {FurnitureSubCategories::CatItems,      FurnitureSubCategories::Electrical,
                                              FurnitureSubCategories::Greenery,      FurnitureSubCategories::Seating,
                                              FurnitureSubCategories::Miscellaneous, FurnitureSubCategories::Outdoor,
                                              FurnitureSubCategories::Shelving,      FurnitureSubCategories::Tables};

// The player's level is 9: an item for level 9 can be bought, one for level 10 is locked.
bool IsLocked(const ShopFurnitureItem& item) {
    return item.MinimumLevel() > FurnitureDemoCategory::level;
}

}  // namespace

void FurnitureDemoCell::Configure(const ShopFurnitureItem& shown, size_t place, OnCellSelectedDelegate whenChosen) {
    // The cell keeps the address, not a copy, so the item must live as long as the cell shows it.
    item = &shown;
    cellSelectedDelegate = std::move(whenChosen);
    const bool locked = IsLocked(shown);
    SetItemImage(GetParameterWrapper(item, asThumbnail));
    SetTile(place);
    SetItemImageColour(locked);
    // A locked item shows the level it needs in place of its price, and the colours below change
    // with it.
    priceText->SetText(locked ? Format("<sprite name=\"Lock\"> <sprite name=\"Star\">{0}", shown.MinimumLevel())
                              : shown.ItemCost().CostString());
    priceText->Object().Get<Skin>()->SetColors(locked ? "level" : "price");
    bonus->SetText(Format("+{0}%", shown.XpMultiplier()));
    // A bonus of 5 stays hidden and one of 6 is shown as "+6%", unless the item is locked.
    bonus->Object().SetActive(!locked && shown.XpMultiplier() > 5);
}

const InventoryShopPanelCategoryContainer::Cells& FurnitureDemoCategory::GetCells(Box&) {
    Note("cells");
    std::vector<const ShopFurnitureItem*> items;
    for (const ShopFurnitureItem* item : ShopCatalogue::Furniture())
        if (!hasShelves || item->SubCategory() == shelves[shelf]) items.push_back(item);
    // Items for the same level keep the catalogue's order, so the cells stand in the same places
    // on every run.
    std::stable_sort(items.begin(), items.end(),
                     [](auto* one, auto* other) { return one->MinimumLevel() < other->MinimumLevel(); });
    // It takes long to draw all of them, and tests count on ten for each shelf, however many the catalogue has.
    items.resize(std::min<size_t>(items.size(), hasShelves ? 10 : 18));
    for (size_t place = 0; place < items.size(); ++place) {
        auto& cell = NextCell<FurnitureDemoCell>();
        // The pointer is captured by value, since the tap comes long after this loop and its
        // variables have ended.
        cell.Configure(*items[place], place, {this, [this, cell = &cell] { Choose(cell); }});
    }
    return cells;
}

InventoryShopPanelCategoryContainer::SubCategoryButtons FurnitureDemoCategory::GetSubCategoryButtons(
    Box& buttonParent) {
    SubCategoryButtons buttons;
    // Without shelves the list stays empty, and GetCells takes items of all kinds.
    if (hasShelves)
        for (const FurnitureSubCategories kind : shelves)
            AddSubCategoryButton(buttons, buttonParent, std::string(EnumName(kind)), "InventorySubCategoryIcons/Icon_");
    return buttons;
}

void FurnitureDemoCategory::SubCategorySelected(int index) {
    Note("shelf" + std::to_string(index));
    // This just remembers the shelf; the cells follow it when GetCells is next called.
    shelf = index;
}

void FurnitureDemoCategory::CategorySelected() {
    Note("category");
    // A shelf without items has no first cell, and the preview is left as it is.
    if (InventoryShopPanelCell* first = GetCellAtIndex(0)) first->OnCellSelected();
}

void FurnitureDemoCategory::Choose(FurnitureDemoCell* chosen) {
    // Every cell is told, so the one chosen before loses its mark.
    for (const auto& cell : cells) cell->Select(cell == chosen);
    const ShopFurnitureItem& item = *chosen->item;
    ParentPanel().ConfigurePreviewCell(GetParameterWrapper(&item, inFull), item.ItemName(),
                                       item.ItemCost().CostString(), secondaryTitle,
                                       Format("Up to {0} in your house", item.Quantity()), !IsLocked(item));
    // The preview gets the tile of the cell, whose index is the place it got in GetCells.
    ParentPanel().PanelPreviewCell()->SetTile(static_cast<size_t>(GetIndexForCell(chosen)));
    ParentPanel().CellPressed(chosen);
}

InventoryShopBasePanel& MakeDemo(const std::string& name) {
    // The panel becomes a child of the panel manager's object, like the game's own panels.
    SceneObject& stack = PanelManager::Instance()->Object();
    // The path climbs out of the templates' folder into the tests. The file must hold an
    // InventoryShopBasePanel, as the result is dereferenced at once.
    return *Templates::MakeInactive("../tests/game/ui/store/" + name, &stack).Get<InventoryShopBasePanel>();
}

}  // namespace game
