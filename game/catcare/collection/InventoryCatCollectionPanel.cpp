#include "game/catcare/collection/InventoryCatCollectionPanel.h"

#include "game/catcare/collection/InventoryCatCollectionPreviewCell.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/catcare/levels/LevelProgress.h"
#include "game/cats/PlayerKitties.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/scroll/ScrollViewPagination.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryCatCollectionPanel)

void InventoryCatCollectionPanel::OnCreated() {
    InventoryShopBasePanel::OnCreated();
    Object().GetInChildren<ScrollViewPagination>(true)->refreshCellsDelegate = [this] { Refresh(); };
    PanelManager::Instance()->onPanelHidden.Add(this, [this](Panel& other) { isStale |= &other != this; });
}

void InventoryCatCollectionPanel::ConfigureWithType(std::shared_ptr<const CollectionType> newType,
                                                    std::optional<Rarity> rarity) {
    type = std::move(newType);
    rarityToOpen = rarity;
    Show();
}

void InventoryCatCollectionPanel::ShowWithRured(const CatRecord& cat) {
    if (!cat) return;
    rured = cat;
    Show();
}

std::optional<Rarity> InventoryCatCollectionPanel::RarityToOpen() const {
    if (rarityToOpen || !rured) return rarityToOpen;
    return rured->rarity;
}

void InventoryCatCollectionPanel::OnShow() {
    collectionCountContainer->SetActive(type->ShowsCounts());
    isOpening = true;
    InventoryShopBasePanel::OnShow();
    isOpening = isStale = false;
    rarityToOpen.reset();
}

void InventoryCatCollectionPanel::OnFrame() {
    if (!isOpening && std::exchange(isStale, false)) Refresh();
}

void InventoryCatCollectionPanel::OnHide() {
    InventoryShopBasePanel::OnHide();
    hidePanelDelegate.RunOnce();
}

// --- For its category

void InventoryCatCollectionPanel::FillItems(const CatRecord& cat) {
    const bool isOther = isOpening || rured != cat;
    rured = cat;
    const CatRecord own = cat ? PlayerKitties::Instance()->GetRured(cat->catId) : nullptr;
    levelProgress->Object().SetActive(own != nullptr);
    if (own && isOther) levelProgress->Configure(own, {this, &InventoryCatCollectionPanel::OnLevelUp});
}

void InventoryCatCollectionPanel::OnLevelUp() {
    for (const char* open : {"InventoryPanel", "MapPanel"}) PanelManager::Instance()->HidePanel(open);
    Hide();
    CatLevelUpPanel::Celebrate(rured);
}

void InventoryCatCollectionPanel::GetCounts(Rarity rarity) {
    PlayerKitties& player = *PlayerKitties::Instance();
    homeCount->SetText(Format("{0}", player.GetHomeCount(rarity)));
    collectionCount->SetText(Format("{0}", player.GetCollectionCount(rarity)));
    findableCount->SetText(Format("{0}", player.GetFindableCount(rarity)));
}

void InventoryCatCollectionPanel::ShowEmptyMessage(bool show) {
    emptyMessage->SetActive(show);
    if (!show) return;
    FillItems(nullptr);
    static_cast<InventoryCatCollectionPreviewCell&>(*panelPreviewCell).ClearPreviewCell();
}

}  // namespace game
