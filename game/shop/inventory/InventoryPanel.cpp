/*
 * Runs the inventory around its grid: the lock on the hats tab, the message for an empty tab, and
 * what stands above the cells. The open category's container calls ShowExtra, and OnFrame then
 * works from the remembered choice to show or hide the advert button. To open at a given item, a
 * delegate is stored first and the category is shown after it. What OnShow and the treat and hat
 * choices set up is undone in OnHide, so the next opening starts afresh.
 */
#include "game/shop/inventory/InventoryPanel.h"

#include "engine/core/Time.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/TreatAdvert.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/shop/FurnitureContainer.h"
#include "game/shop/inventory/InventoryFurnitureCell.h"
#include "game/shop/inventory/InventoryHatCell.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/scroll/ScrollViewPagination.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryPanel)

namespace {

// What to say where none is in store.
std::string WhereHatsAre(const char* termForNone) {
    // Cats on visiting quests are searched besides the collection, since a hat on one of them is
    // out of storage too. A single worn hat anywhere is enough to replace the caller's term with
    // the message about worn hats.
    PlayerKitties& cats = *PlayerKitties::Instance();
    const auto wearsHat = [](const CatRecord& cat) { return cat->HasHat(); };
    const bool areWorn = std::ranges::any_of(cats.CatCollection(), wearsHat) ||
                         std::ranges::any_of(cats.KittiesOnVisitingQuests, wearsHat);
    return Translation::Get(areWorn ? "Panels/InventoryPanel/HatsAreWorn" : termForNone);
}

}  // namespace

// --- It comes and goes

void InventoryPanel::OnShow() {
    InventoryShopBasePanel::OnShow();
    scrollViewPagination->refreshCellsDelegate = [this] { Refresh(); };
    LockHats();
}

void InventoryPanel::ShowWithSelectedItem(const ShopHatItem& hat) {
    // The delegate has to be in place before the category is shown. It keeps a reference to the
    // hat, which must therefore live until the panel is up. A hat without a cell leaves the panel
    // at the tab with nothing more chosen.
    onShowDelegate = [this, &hat] {
        if (InventoryHatCell* cell = InventoryHatCell::Find(cells, hat)) cell->OnCellSelected();
    };
    ShowWithCategory(InventoryShelf::Hats);
}

void InventoryPanel::ShowWithSelectedItem(const ShopFurnitureItem& piece) {
    onShowDelegate = [this, &piece] {
        // The tab is pressed before the search, because the furniture container makes cells for
        // the selected subcategory alone. With 6 buttons, a tab of 6 or more is skipped and the
        // piece is sought among the cells already there.
        const size_t tab = FurnitureContainer::TabOf(piece);
        if (tab < subCategoryButtons.size()) SubCategoryButtonPressed(subCategoryButtons[tab].Get());
        if (InventoryFurnitureCell* cell = InventoryFurnitureCell::Find(cells, piece)) cell->OnCellSelected();
    };
    ShowWithCategory(InventoryShelf::Furniture);
}

// Hats come later in the story. Who has one already finds it here all the same.
void InventoryPanel::LockHats() {
    HatManager* hats = HatManager::Instance();
    // Without a HatManager the story alone decides.
    const bool isOpen =
        InventoryShopPanelCategoryButton::IsHatCategoryAvailable() || (hats && !hats->AllOwnedHats().empty());
    categoryButtons[InventoryShelf::Hats]->SetInteractable(isOpen);
    hatsLock->SetActive(!isOpen);
}

void InventoryPanel::ExplainHats() {
    MessagePanel::ShowMessage(
        MessagePanel::MessageType::TitleAndMessage,
        {Translation::Get("Panels/StorePanel/Category/Hats"), WhereHatsAre("Panels/InventoryPanel/HatsComeLater")});
}

void InventoryPanel::ShowEmptyMessage() {
    emptyMessage->SetActive(cells.empty());
    if (!cells.empty()) return;
    // Only the hats tab can blame cats that wear the hats; the others get the plain message.
    const bool showsHats = currentInventoryCategoryContainer == containers.at(InventoryShelf::Hats);
    const char* nothing = "Panels/InventoryPanel/Empty";
    emptyWords->SetText(showsHats ? WhereHatsAre(nothing) : Translation::Get(nothing));
}

void InventoryPanel::OnHide() {
    scrollViewPagination->refreshCellsDelegate = nullptr;
    // The selected cat is let go only if the panel was opened to dress it, so a selection made for
    // something else survives the closing.
    if (std::exchange(CanEquipHat, false)) PlayerKitties::Instance()->SelectedRured = nullptr;
    InventoryShopBasePanel::OnHide();
    if (TreatsManager* treats = TreatsManager::Instance()) treats->GivingAllTreats = false;
    ShowExtra(Extra::None);
}

// --- Above the grid

void InventoryPanel::ShowExtra(Extra extra) {
    shownExtra = extra;
    scrollViewPagination->Object().SetActive(extra == Extra::Pages);
    // Hidden first, because ShowKittieCount returns early without touching it when there is
    // nothing to count.
    kittieCount->SetActive(false);
    if (extra == Extra::Treats) ShowKittieCount();
}

void InventoryPanel::ShowKittieCount() {
    const TreatsManager* treats = TreatsManager::Instance();
    const HouseController* house = HouseController::Instance();
    const MasterCamera* camera = MasterCamera::Instance();
    const RoomManager* room = house ? house->CurrentRoom() : nullptr;
    // The count makes sense only while a treat for the whole room is being chosen and that room is
    // in view. With 3 cats and 5 places it reads "3 / 5".
    if (!treats || !treats->GivingAllTreats || !room || !camera || !camera->ShowsRoom()) return;
    const RoomKitties& kitties = *room->RoomKitties();
    kittieCount->SetActive(true);
    kittieCountText->SetText(Format("{0} / {1}", kitties.KittiesInRoom().size(), kitties.Places()));
}

void InventoryPanel::OnFrame() {
    // Asked each frame, so the message follows the cells whatever has changed them.
    ShowEmptyMessage();
    const bool isKnown = shownExtra == Extra::Treats && *TreatAdvert::revealTreats && hudFeatures->showAdvert &&
                         storyQuestions->isFreePlayMomentOrCompletedFTU();
    // A known advert that isn't on offer right now keeps its button in sight but disabled, without
    // bubble or pulse.
    const bool offers = isKnown && TreatAdvert::IsOffered();
    watchAdButton->Object().SetActive(isKnown);
    watchAdButton->SetInteractable(offers);
    speechBubble->SetActive(offers);
    // Set only on a change, as this runs each frame.
    if (watchAdButton->Pulsing() != offers) watchAdButton->SetPulsing(offers);
}

// --- Treats for an advert

void InventoryPanel::OnWatch() {
    TreatAdvert::Watch({this, &InventoryPanel::Refresh});
}

}  // namespace game
