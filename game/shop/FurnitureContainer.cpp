/*
 * Keeps track of the chosen piece and sorts furniture under tabs. A tab's number is its position
 * in one list of kinds, which the buttons, SubCategorySelected and TabOf share, so they agree only
 * while its order holds. A change of tab or category clears the choice first, and the first cell
 * is chosen afterwards, for a tab once its cells are filled in. ChooseRoomFor hands a piece to the
 * room selector, and placing it begins when a room is confirmed.
 */
#include "game/shop/FurnitureContainer.h"

#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

// The list is built at the first call and then shared. Findable is left out of it, so TabOf gives
// such a piece the size of the list, one past the last index.
const std::vector<FurnitureSubCategories>& FurnitureContainer::GetFurnitureSubCategories() {
    static const std::vector<SubCategory> kinds = [] {
        std::vector<SubCategory> all;
        ForEachEnumValue<SubCategory>([&](auto, SubCategory kind) {
            if (kind != SubCategory::Findable) all.push_back(kind);
        });
        return all;
    }();
    return kinds;
}

bool FurnitureContainer::CanIgnoreFurnitureSubCategory(SubCategory kind) {
    return !HasShelf(kind);
}

size_t FurnitureContainer::TabOf(const ShopFurnitureItem& item) {
    const auto& kinds = GetFurnitureSubCategories();
    return static_cast<size_t>(std::ranges::find(kinds, item.SubCategory()) - kinds.begin());
}

FurnitureContainer::SubCategoryButtons FurnitureContainer::GetSubCategoryButtons(Box& buttonParent) {
    SubCategoryButtons buttons;
    // Kinds without a shelf are skipped here but stay in the list. They have to come after the
    // others, or a button's number would no longer match the index that SubCategorySelected looks
    // up.
    for (const SubCategory kind : GetFurnitureSubCategories())
        if (!CanIgnoreFurnitureSubCategory(kind))
            AddSubCategoryButton(buttons, buttonParent, std::string(EnumName(kind)), "InventorySubCategoryIcons/Icon_");
    return buttons;
}

// --- What is chosen

void FurnitureContainer::ChooseNothing() {
    selectedItem = nullptr;
    ClearPreview();
    ParentPanel().MainButton()->SetInteractable(false);
}

void FurnitureContainer::SubCategorySelected(int index) {
    selectedSubCategory = GetFurnitureSubCategories().at(static_cast<size_t>(index));
    ChooseNothing();
}

void FurnitureContainer::SubCategoryFillComplete() {
    // A piece that was chosen before the filling ended keeps its place.
    if (!selectedItem) SelectFirstCell();
}

void FurnitureContainer::CategorySelected() {
    ChooseNothing();
    SelectFirstCell();
}

void FurnitureContainer::Choose(ShopFurnitureItem& item, InventoryShopPanelCell& cell) {
    ParentPanel().CellPressed(&cell);
    selectedItem = &item;
    Highlight(&cell);
}

void FurnitureContainer::SecondaryButtonPressed() {
    CVLog::Log("Secondary Button Pressed on Furniture Panel");
}

// --- Into the house

bool FurnitureContainer::ChooseRoomFor(ShopFurnitureItem& item) {
    RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef();
    if (!rooms || !MasterCamera::ShowsHouse()) return false;
    rooms->ConfigureWithShop(&item);
    // The delegate holds the piece by reference until the player confirms, so the piece has to
    // outlive the question.
    rooms->SetConfirmDelegate({this,
                               [this, &item](RoomManager& room) {
                                   // It lies below the question, and would come back for a moment.
                                   ParentPanel().Hide();
                                   HouseController& house = *HouseController::Instance();
                                   MasterCamera::Instance()->StartTask(house.PlaceFurnitureItem(&room, &item));
                               }},
                              {});
    return true;
}

}  // namespace game
