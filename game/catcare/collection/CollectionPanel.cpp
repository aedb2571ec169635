/*
 * Builds a tab for each rarity, a tile for each cat of the chosen tab, and a preview of the chosen
 * cat. A pressed tab refills the tiles, a pressed tile sets cka through OnCatSelected, and ShowCat
 * draws the preview and the button from a new CatOffer. cka is null while no cat is chosen, and
 * whatever may run at such a time has to check it first.
 */
#include "game/catcare/collection/CollectionPanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/ScrollView.h"
#include "game/app/util/CVExtensions.h"
#include "game/catcare/collection/CollectionCell.h"
#include "game/catcare/collection/CollectionTabButton.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/economy/rewards/RewardsBadge.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CollectionPanel)

namespace {

// Both the button's look and its press use these options; with different ones, a press could do
// something else than the title says.
constexpr CatOffer::Options bookOffers{
    .sellsSeasonalPacks = false, .keepsEventCatsSecret = false, .knowsWhereStCatrickIs = false};

// There are always more of these: none can be missing.
bool IsEndless(Rarity rarity) {
    return rarity == Rarity::Common || rarity == Rarity::RuredAdventures;
}

// The catalogue's cats keep their names.
bool CanBeRenamed(const CatRecord& cat) {
    // The comparison with the player's own record leaves out a cat that he doesn't have, even if
    // its rarity would allow a new name.
    return IsEndless(cat->rarity) && PlayerKitties::Instance()->GetRured(cat->catId) == cat;
}

}  // namespace

// --- It comes and goes

void CollectionPanel::OnCreated() {
    // Another screen may have changed the cat or the purse.
    PanelManager::Instance()->onPanelHidden.Add(this, [this](Panel& other) {
        // ShowCat dereferences cka, so a closed or empty book is left alone.
        if (cka && &other != this) ShowCat();
    });
}

void CollectionPanel::OnShow() {
    FillTabs();
    // This needs the tabs made just before: front() on an empty list is undefined.
    TabButtonSelected(*collectionTabButtons.front());
}

void CollectionPanel::OnHide() {
    CVExtensions::ClearChildren(*collectionScrollParent);
    CVExtensions::ClearChildren(*collectionTabParent);
    collectionCells.clear();
    collectionTabButtons.clear();
    catImage->SetSpriteAsTransparent();
    // Callbacks that come after the book has closed, such as the one for a new name, find no cat
    // and do nothing.
    cka = nullptr;
}

// --- Registers and cats

void CollectionPanel::FillTabs() {
    ForEachEnumValue<Rarity>([&](auto, Rarity rarity) {
        SceneObject& made = Templates::Copy(collectionTabPrefab->Object(), collectionTabParent.Get());
        auto& tab = *made.Get<CollectionTabButton>();
        tab.ConfigureTab(rarity, false);
        tab.onClickHandler.Add(this, [this, &tab] { TabButtonSelected(tab); });
        collectionTabButtons.emplace_back(&tab);
    });
}

void CollectionPanel::TabButtonSelected(CollectionTabButton& button) {
    if (button.IsComingSoon()) return;
    for (const auto& tab : collectionTabButtons) tab->Select(tab == &button);
    FillItems(button.Rarity());
}

void CollectionPanel::FillItems(Rarity rarity) {
    FillItemsWithRarity(rarity);
    GetCounts(rarity);
    // The counts of tiles are known only after FillItemsWithRarity, and exactly one of the message
    // and the preview is shown.
    emptyMessage->SetActive(collectionCells.empty());
    preview->SetActive(!collectionCells.empty());
    const auto remembered = static_cast<size_t>(*selectionIndex);
    if (remembered < collectionCells.size()) collectionCells[remembered]->OnSelection();
    if (!collectionCells.empty()) collectionCells.front()->OnSelection();
    collectionScrollParent->GetInParents<ScrollView>(true)->SetVerticalPosition(1);
}

void CollectionPanel::FillItemsWithRarity(Rarity rarity) {
    CVExtensions::ClearChildren(*collectionScrollParent);
    collectionCells.clear();
    // The cat of the former tab must not stay chosen: if the new tab is empty, OnAction would
    // otherwise still act on it.
    cka = nullptr;
    for (const CatRecord& cat : GetCatCollection(rarity)) {
        SceneObject& made = Templates::Copy(collectionCellPrefab->Object(), collectionScrollParent.Get());
        auto& cell = *made.Get<CollectionCell>();
        // The size before the tile is added is its place: 0 for the first, 1 for the second.
        // OnCatSelected finds the chosen tile by this number.
        cell.Configure(cat, static_cast<int>(collectionCells.size()));
        cell.SetSelectionDelegate({this, &CollectionPanel::OnCatSelected});
        collectionCells.emplace_back(&cell);
    }
}

std::vector<CatRecord> CollectionPanel::GetCatsWithRarity(Rarity rarity) {
    PlayerKitties& player = *PlayerKitties::Instance();
    if (IsEndless(rarity)) return player.GetCollectionWithRarity(rarity, false, false);
    return PlayerKitties::GetFilteredList(player.CatCollection(), rarity);
}

// The player's records come first, then the catalogue's cats whose catId isn't among them: with A
// and C owned and A, B, C in the catalogue, the list is A, C, B. Limited cats are then sorted by
// their day, so those that are never a daily reward, with -1, lead, and equal days keep their
// order.
std::vector<CatRecord> CollectionPanel::GetCatCollection(Rarity rarity) {
    std::vector<CatRecord> cats = GetCatsWithRarity(rarity);
    const auto isThere = [&](const CatRecord& cat) {
        return std::ranges::find(cats, cat->catId, &CustomRuredAttributes::catId) != cats.end();
    };
    if (!IsEndless(rarity))
        for (const CatRecord& cat : RuredManager::Instance()->GetAttributesFromRarity(rarity))
            if (!isThere(cat)) cats.push_back(cat);
    if (rarity == Rarity::LimitedEdition)
        std::ranges::stable_sort(cats, {}, [](auto& cat) { return CatOffer::GetDailyRewardCatIndex(cat->catId); });
    return cats;
}

// For the endless rarities, 4 placed cats of 12 owned give "4/12"; for the others, 2 owned cats of
// 5 in the catalogue give "2/5".
std::string CollectionPanel::PlacedCount(Rarity rarity) {
    const std::vector<CatRecord> cats = GetCatsWithRarity(rarity);
    if (IsEndless(rarity))
        return Format("{0}/{1}", std::ranges::count(cats, true, &CustomRuredAttributes::placed), cats.size());
    return Format("{0}/{1}", cats.size(), RuredManager::Instance()->GetKittiesWithRarity(rarity).size());
}

void CollectionPanel::GetCounts(Rarity rarity) {
    PlayerKitties& player = *PlayerKitties::Instance();
    placedAmount->SetText(PlacedCount(rarity));
    homeCount->SetText(Format("{0}", player.GetHomeCount(rarity)));
    collectionCount->SetText(Format("{0}", player.GetCollectionCount(rarity)));
    findableCount->SetText(Format("{0}", player.GetFindableCount(rarity)));
}

// --- The chosen cat

void CollectionPanel::OnCatSelected(const CatRecord& cat, int index) {
    cka = cat;
    *selectionIndex = index;
    for (const auto& cell : collectionCells) cell->Select(cell->Index() == index);
    catImage->SetSprite(GetParameterWrapper(cat, inFull));
    ShowCat();
}

// Needs a chosen cat. Everything is read anew, ownership and offer included, so calling it again
// is enough to bring the preview up to date after another screen has closed.
void CollectionPanel::ShowCat() {
    const RuredItem* item = RuredManager::Instance()->GetRuredItem(cka->catId);
    const bool isOwn = PlayerKitties::Instance()->ContainsRuredId(cka->catId);
    catName->SetText(cka->Name());
    renameButton->Object().SetActive(rewardFeatures->nameCat && CanBeRenamed(cka));
    mapImage->SetActive(!isOwn && cka->rarity != Rarity::Common && cka->rarity != Rarity::Hero);
    CollectionCell::ShowMultiplier(*cka, *multiplier);
    rewardsBadge->Object().SetActive(item && item->Purchasable());
    rewardsBadge->SetMultiplier(2);

    const CatOffer offer(cka, bookOffers);
    action->SetText(offer.Title());
    action->SetInteractable(offer.CanAccept());
    action->Object().Get<Skin>()->SetColors(offer.Price() > 0 ? "coins" : "go");
}

void CollectionPanel::OnAction() {
    // The offer is made at the press, not kept from ShowCat, so it goes by the cat's present
    // state.
    if (cka) CatOffer(cka, bookOffers).Accept({this, &Panel::Hide});
}

void CollectionPanel::OnInfoSelected() {
    if (cka)
        Do(rewardFeatures->nameCat, cka, {this, [this] {
                                              // The naming may end after the book has closed or
                                              // another cat was chosen, so the present cka is
                                              // checked and its name shown.
                                              if (cka) catName->SetText(cka->Name());
                                          }});
}

// --- Closing it

void CollectionPanel::CloseButtonPressed() {
    Afterimages::LetFollow(*this);
    HideThenDo([] { PanelManager::Instance()->ShowPanel("MyStuffPanel"); });
}

}  // namespace game
