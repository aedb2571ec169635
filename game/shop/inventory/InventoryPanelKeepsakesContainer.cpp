/*
 * Pages through three kinds of finds with one grid. A tab sets `collectableType` and opens the
 * pagination with the number of identifiers; GetCells then fills only the places of the current
 * page. Keepsakes and scrapbook pages come from a manager, while photos have none and are read
 * from their files, so Identifiers and FillCell both branch on whether Manager() gives one. Taps
 * open a reader for a collectable or a viewer for a photo.
 */
#include "game/shop/inventory/InventoryPanelKeepsakesContainer.h"

#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/house/finds/ScrapbookController.h"
#include "game/shop/inventory/InventoryKeepsakeCell.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/social/photos/PhotoViewerPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/scroll/ScrollViewPagination.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryPanelKeepsakesContainer)

namespace {

// A locked or missing item can still be tapped in its cell, and the tap then does nothing.
void ReadCollectable(const CollectableItem* item) {
    auto* reader = PanelManager::Instance()->GetPanel<CollectableInfoPanel>();
    if (reader && item && item->Unlocked()) reader->Configure(item);
}

// The list is read again at the tap, since the files may have changed after the cell was filled.
// Place 5 of only 5 photos is past the end and is ignored.
void ShowPhoto(size_t place) {
    const PhotoUtils::Files photos = PhotoUtils::GetPhotos();
    auto* viewer = PanelManager::Instance()->GetPanel<PhotoViewerPanel>();
    if (viewer && place < photos.size()) viewer->Configure(photos[place], photos, static_cast<int>(place));
}

}  // namespace

const CollectableManager* InventoryPanelKeepsakesContainer::Manager() const {
    switch (collectableType) {
        case CollectableType::Keepsake:
            return KeepsakesManager::Instance();
        case CollectableType::Scrapbook:
            return ScrapbookController::Instance();
        case CollectableType::Photo:
            break;
    }
    return nullptr;
}

std::vector<std::string> InventoryPanelKeepsakesContainer::Identifiers() const {
    if (Manager()) return Manager()->GetCollectedIDs();
    const PhotoUtils::Files photos = PhotoUtils::GetPhotos();
    return {photos.begin(), photos.end()};
}

// --- Tabs and pages

InventoryPanelKeepsakesContainer::SubCategoryButtons InventoryPanelKeepsakesContainer::GetSubCategoryButtons(
    Box& buttonParent) {
    SubCategoryButtons buttons;
    // The tabs are made in the order of the enum, and SubCategorySelected depends on it.
    ForEachEnumValue<CollectableType>([&](auto, CollectableType type) {
        AddSubCategoryButton(buttons, buttonParent, Format("Collectable{0}", type), "InventoryCollectables/Icon_");
    });
    return buttons;
}

void InventoryPanelKeepsakesContainer::SubCategorySelected(int index) {
    // The index is cast as it is: tab 1 is Scrapbook. The type must be set before Identifiers is
    // asked, or the pages would be counted for the tab before.
    collectableType = static_cast<CollectableType>(index);
    static_cast<InventoryPanel&>(ParentPanel()).Pages().Open(static_cast<int>(Identifiers().size()));
}

void InventoryPanelKeepsakesContainer::CategorySelected() {
    static_cast<InventoryPanel&>(ParentPanel()).ShowExtra(InventoryPanel::Extra::Pages);
}

// --- The open page

const InventoryPanelKeepsakesContainer::Cells& InventoryPanelKeepsakesContainer::GetCells(Box&) {
    const std::vector<std::string> ids = Identifiers();
    const ScrollViewPagination& pages = static_cast<InventoryPanel&>(ParentPanel()).Pages();
    // `panelCatCount` serves as the end of the page here, not as its length. With a start of 12, a
    // count of 24 and 20 identifiers, the places 12 to 19 are filled, which makes 8 cells.
    const size_t end = std::min<size_t>(static_cast<size_t>(pages.panelCatCount), ids.size());
    for (auto place = static_cast<size_t>(pages.panelCatStart); place < end; ++place) {
        auto& cell = NextCell<InventoryKeepsakeCell>();
        // The place in the whole list, so the tiles run on from page to page.
        cell.SetTile(place);
        FillCell(cell, ids, place);
    }
    return cells;
}

void InventoryPanelKeepsakesContainer::FillCell(InventoryKeepsakeCell& cell, const std::vector<std::string>& ids,
                                                size_t place) const {
    if (!Manager()) return cell.ConfigurePhoto(PhotoUtils::FilenameAsInt(ids[place]), [place] { ShowPhoto(place); });
    // A null item is allowed: the cell then shows no picture and its tap does nothing.
    const CollectableItem* item = Manager()->GetCollectableWithID(ids[place]);
    cell.Configure(item, [item] { ReadCollectable(item); });
}

}  // namespace game
