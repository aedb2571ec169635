/*
 * Holds the type that the collection is open for and the chosen cat, and decides when the grid is
 * filled anew. Opening settles the cat first and then lets the base class build the tabs and
 * cells; the category container calls back with the chosen cat, the counts and the empty message.
 * What happens elsewhere only marks the panel as stale, and the next frame turns that mark into a
 * single Refresh.
 */
#include "game/catcare/collection/InventoryCatCollectionPanel.h"

#include "game/app/util/StoryQuestions.h"
#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/collection/InventoryCatCollectionPreviewCell.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/catcare/levels/LevelProgress.h"
#include "game/cats/PlayerKitties.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/scroll/ScrollViewPagination.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryCatCollectionPanel)

void InventoryCatCollectionPanel::OnCreated() {
    InventoryShopBasePanel::OnCreated();
    Object().GetInChildren<ScrollViewPagination>(true)->refreshCellsDelegate = [this] { Refresh(); };
    // The comparison is made before the |=, so the panel's own closing doesn't count, and a mark
    // once set stays. Three panels that close within one frame cost one Refresh.
    PanelManager::Instance()->onPanelHidden.Add(this, [this](Panel& other) { isStale |= &other != this; });
}

void InventoryCatCollectionPanel::ConfigureWithType(std::shared_ptr<const CollectionType> newType) {
    type = std::move(newType);
    if (!isBeingPresented) return Show();
    // Below another panel it has to come up again, for it may have other tabs now.
    if (PanelManager::Instance()->GetActivePanel() != this) return HideThenDo({this, &Panel::Show});
    // The panel is on top already, so its base is set up again and OnShow is called by hand to
    // bring in the new type's tabs and cats.
    InitialiseShopBase();
    OnShow();
}

void InventoryCatCollectionPanel::ShowWithRured(const CatRecord& cat) {
    if (!cat) return;
    rured = cat;
    ConfigureWithType(std::make_shared<CollectionType>());
}

// During opening this is the rarity of the cat that CatToOpen has settled on, so the tab and the
// cat fit together.
std::optional<Rarity> InventoryCatCollectionPanel::RarityToOpen() const {
    return rured ? std::optional(rured->rarity) : std::nullopt;
}

void InventoryCatCollectionPanel::OnShow() {
    collectionCountContainer->SetActive(type->ShowsCounts());
    cardPanel->ShowCardPanel(GivesCards());
    // While this is set, selecting a tab keeps the chosen cat, FillItems sets up the level even
    // for the same cat, and OnFrame doesn't refresh.
    isOpening = true;
    // This must precede the base class's OnShow, which leads to the tabs and cells that ask for
    // the chosen cat. The cat of the last time stays if it is still listed; otherwise the first
    // own one takes its place, or none.
    rured = type->CatToOpen(rured);
    InventoryShopBasePanel::OnShow();
    isOpening = isStale = false;
    if (cardPanel->FtuMode) LockAllSubCategories();
}

void InventoryCatCollectionPanel::OnFrame() {
    // Who was lent comes home while the player looks.
    const size_t lent = PlayerKitties::Instance()->KittiesOnVisitingQuests.size();
    // Stores the new number and compares the old one with it: from 2 to 1 marks the panel as
    // stale, from 1 to 1 leaves the mark as it was.
    isStale |= std::exchange(lentCats, lent) != lent;
    // The mark is taken back before Refresh runs, so one that is set during the refresh counts for
    // the next frame.
    if (!isOpening && std::exchange(isStale, false)) Refresh();
}

void InventoryCatCollectionPanel::OnHide() {
    cardPanel->ShowCardPanel(false);
    InventoryShopBasePanel::OnHide();
    if (!isBeingPresented) hidePanelDelegate.RunOnce();  // or it comes up again
}

// --- For the introduction

bool InventoryCatCollectionPanel::GivesCards() const {
    return dynamic_cast<const AssignCardType*>(type.get());
}

// OnShow locks the tabs by this flag, so call this before the panel is shown. The answer put into
// the story questions is false while the flag is set, and true again once it is cleared or the
// card panel is gone.
void InventoryCatCollectionPanel::ConfigureForFtu() {
    cardPanel->FtuMode = true;
    // Dive's first level is within reach of the first chest.
    storyQuestions->hasCompletedCatLevels = [giving = cardPanel] { return !giving || !giving->FtuMode; };
}

void InventoryCatCollectionPanel::SelectFirstSubCategory() {
    if (!subCategoryButtons.empty()) SubCategoryButtonPressed(subCategoryButtons.front().Get());
}

// Undoes the lock that OnShow put on the tabs and the one from FtuLockdown on the close button.
void InventoryCatCollectionPanel::ReturnToNormal() {
    cardPanel->FtuMode = false;
    for (const auto& button : subCategoryButtons) button->SetInteractable(true);
    SetCloseToNormal();
}

// --- For its category

void InventoryCatCollectionPanel::FillItems(const CatRecord& cat) {
    // Compared before the new cat is stored. A Refresh chooses the same cat again, and its level
    // display is then left as it is.
    const bool isOther = isOpening || rured != cat;
    rured = cat;
    // Null for a cat that isn't in the collection, which hides the level display.
    const CatRecord own = cat ? PlayerKitties::Instance()->GetRured(cat->catId) : nullptr;
    levelProgress->Object().SetActive(own != nullptr);
    if (own && isOther) levelProgress->Configure(own, {this, [this, own] { CelebrateLevel(own); }});
    if (GivesCards()) cardPanel->CatSelected();
}

void InventoryCatCollectionPanel::CelebrateLevel(const CatRecord& cat) {
    for (const char* open : {"InventoryPanel", "MapPanel", "StorePanel"}) PanelManager::Instance()->HidePanel(open);
    Hide();
    CatLevelUpPanel::Celebrate(cat);
}

void InventoryCatCollectionPanel::GetCounts(std::optional<Rarity> rarity) {
    const std::string title = currentInventoryCategoryContainer->ContainerTitle();
    titleText->SetText(rarity ? title + ": " + RarityName(*rarity) : title);
    // The counts are asked for by rarity, so a tab without one gets only its title.
    if (!rarity) return;
    PlayerKitties& player = *PlayerKitties::Instance();
    homeCount->SetText(Format("{0}", player.GetHomeCount(*rarity)));
    collectionCount->SetText(Format("{0}", player.GetCollectionCount(*rarity)));
    findableCount->SetText(Format("{0}", player.GetFindableCount(*rarity)));
}

// Called after each filling of the grid, with false as well, so that an old message disappears.
void InventoryCatCollectionPanel::ShowEmptyMessage(bool show) {
    emptyMessage->SetActive(show);
    nobody->SetActive(show && !GivesCards());
    if (!show) return;
    emptyWords->SetText(Translation::Get(GivesCards() ? "Panels/InventoryCatCollectionPanel/NobodyLikesCard"
                                                      : "Panels/InventoryCatCollectionPanel/Empty"));
    // Clears the chosen cat before the preview is emptied, so neither the button nor the cards can
    // act on a cat of another tab.
    FillItems(nullptr);
    static_cast<InventoryCatCollectionPreviewCell&>(*panelPreviewCell).ClearPreviewCell();
}

}  // namespace game
