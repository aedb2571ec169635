/*
 * Runs the currency shop: makes its tabs anew at each showing, switches between three pages, and
 * decides whether the bundles and the XP doubler are on sale. SelectTab switches at once if there
 * are tabs; otherwise it remembers the index and shows the panel, and OnShow makes the tabs and
 * opens that one. Filled tabButtons therefore mean an open shop, and OnHide has to empty them.
 * What was bought or offered once is kept in the player's prefs, so it can be noted without the
 * panel.
 */
#include "game/shop/currency/ShopCurrencyPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/shop/purchases/PurchaseManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ShopCurrencyPanel)

namespace {

// This key and those of the bundles are what saved prefs are looked up by. With another name, an
// offer already made or a bundle already bought would be forgotten.
constexpr const char* offerShownKey = "ShopCurrencyPanel_HasShownXPDoublerOffer";

// Says that a bundle was bought; empty for anything else.
std::string BundleKey(const std::string& productID) {
    if (productID == Products::purrfectBundle) return "ShopCurrencyPanel_HasPurchasedPurrfectBundle";
    if (productID == Products::megaValueBundle) return "ShopCurrencyPanel_HasPurchasedMegaValueBundle";
    return "";
}

// At the highest level, stars do nothing any more.
bool CanUseXPDoubler() {
    return !CVIAPManager::HasPurchasedItem(Products::xpDoubler) && !PlayerLevel::Instance()->HasReachedMaxLevel();
}

// The level itself is enough: for 10, a player at 10 passes and one at 9 doesn't.
bool CanUseXPDoublerAtLevel(int level) {
    return CanUseXPDoubler() && PlayerLevel::Instance()->Level() >= level;
}

}  // namespace

ShopCurrencyPanel* ShopCurrencyPanel::Find() {
    return PanelManager::Find<ShopCurrencyPanel>();
}

void ShopCurrencyPanel::ShowForType(ShopItemCost::CostTypes missing) {
    ShowForType(missing == ShopItemCost::CostTypes::Gem ? ShopCurrencyType::Gems : ShopCurrencyType::Coins);
}

void ShopCurrencyPanel::ShowForType(ShopCurrencyType type) {
    // The cast relies on the enum having the order of the pages and titles in OpenTab: Gems is 1,
    // the second of each.
    if (ShopCurrencyPanel* shop = Find()) shop->SelectTab(static_cast<int>(type));
}

void ShopCurrencyPanel::SelectTab(int index) {
    if (!tabButtons.empty()) return OpenTab(index);
    // Has to be set before Show, as OnShow reads it.
    selectTab = index;
    Show();
}

void ShopCurrencyPanel::OnShow() {
    SwapPurses();
    for (ShopCurrencyButton* button : Object().GetAllInChildren<ShopCurrencyButton>(true)) button->Refresh();
    UpdateIAPBundleCells();
    MakeTabs();
    // Takes the remembered tab and puts -1 back, so the next plain showing starts afresh. The -1
    // itself becomes 0, the coins. The tabs must exist by now, because OpenTab marks one of them.
    OpenTab(std::max(0, std::exchange(selectTab, firstTab)));
}

void ShopCurrencyPanel::OnHide() {
    for (SceneObject* tab : scrollParent->Children()) tab->Destroy();
    tabButtons.clear();
    SwapPurses();
}

// Called once on showing and once on hiding. The calls have to stay in pairs, or rewards would fly
// to the wrong purses afterwards.
void ShopCurrencyPanel::SwapPurses() {
    if (ParticleStorms* storms = ParticleStorms::Instance()) storms->SwapPurses(coinPurse, gemPurse);
}

// --- Tabs

void ShopCurrencyPanel::MakeTabs() {
    ForEachEnumValue<ShopCurrencyType>([this](std::string_view name, ShopCurrencyType type) {
        const int index = static_cast<int>(type);
        auto& tab = *Templates::Make(storeTabPrefab, scrollParent.Get()).Get<StoreTabButton>();
        tab.Object().name = std::string(name) + "Tab";
        tab.ConfigureTab(index, StoreTabButton::OnPressedDelegate(this, [this, index] { OpenTab(index); }));
        tabButtons.push_back(&tab);
    });
}

void ShopCurrencyPanel::OpenTab(int index) {
    // Comes first, since showing or hiding the doubler can change whether any specials are left.
    UpdateXPDoubler();
    constexpr int specials = static_cast<int>(ShopCurrencyType::Specials);
    if (index == specials && !HasSpecials()) index = static_cast<int>(ShopCurrencyType::Coins);
    for (StoreTabButton* tab : Present(tabButtons)) {
        tab->Select(tab->Index() == index);
        tab->Object().SetActive(tab->Index() != specials || HasSpecials());
    }
    const Ref<SceneObject> pages[] = {coinPanel, gemPanel, specialsPanel};
    // The index has to be 0, 1 or 2 here, as it also picks from the titles and pages below without
    // a check.
    for (int i = 0; i < 3; ++i) pages[i]->SetActive(i == index);
    constexpr const char* titles[] = {"Panels/Common/Currency/Coins", "Panels/Common/Currency/Gems",
                                      "Panels/Common/Term/Specials"};
    title->SetText(Translation::Get(titles[index]));
    // After a quick change of tab, the heaps of the old page must not go on falling beside those
    // of the new one.
    dropping.Stop();
    // Below another screen nobody sees it.
    if (Object().ActiveInHierarchy()) dropping = StartTask(DropHeaps(pages[index]));
}

bool ShopCurrencyPanel::HasSpecials() const {
    // Asks for each child's own switch, not whether it can be seen, so the answer also holds while
    // the page is hidden.
    return std::ranges::any_of(specialsPanel->Children(), &SceneObject::ActiveSelf);
}

Task ShopCurrencyPanel::DropHeaps(Ref<SceneObject> page) {
    // The task waits between drops, and a button may be destroyed meanwhile. The references let it
    // notice that and skip the button. Ten buttons take about 0.6 seconds, in real time.
    std::vector<Ref<ShopCurrencyButton>> buttons;
    for (ShopCurrencyButton* button : page->GetAllInChildren<ShopCurrencyButton>()) buttons.emplace_back(button);
    for (const Ref<ShopCurrencyButton>& button : buttons) {
        if (button) button->Drop();
        co_await RealSeconds(0.06f);
    }
}

// --- Bundles

bool ShopCurrencyPanel::HasPurchasedBundle(const std::string& productID) {
    const std::string key = BundleKey(productID);
    return !key.empty() && CVPlayerPrefs::HasKey(key);
}

void ShopCurrencyPanel::PurchaseBundle(const std::string& productID) {
    const std::string key = BundleKey(productID);
    if (key.empty()) return;
    // Noted before the shop is looked for, so the purchase also counts in a scene without it.
    // HasPurchasedBundle only asks whether the key exists.
    CVPlayerPrefs::SetBool(key, true);
    ShopCurrencyPanel* shop = Find();
    if (!shop) return;
    shop->UpdateIAPBundleCells();
    // If the last special has just gone from the open page, the player would be left with an empty
    // one.
    if (shop->specialsPanel->ActiveSelf() && !shop->HasSpecials())
        shop->OpenTab(static_cast<int>(ShopCurrencyType::Coins));
}

void ShopCurrencyPanel::UpdateIAPBundleCells() {
    for (ShopCurrencyButton* bundle : Present(std::vector{purrfectBundleButton, megaValueBundleButton}))
        bundle->Object().SetActive(!HasPurchasedBundle(bundle->Item()));
}

// --- The XP doubler

bool ShopCurrencyPanel::CanUnlockXPDoubler() {
    return CanUseXPDoublerAtLevel(PlayerDataManager::Instance().iap.xpDoublerLevelUnlock);
}

// Asking doesn't use the offer up. Whoever shows it has to call NoteXPDoublerOffer, or it would be
// made again.
bool ShopCurrencyPanel::CanShowXPDoublerOffer() {
    return !CVPlayerPrefs::HasKey(offerShownKey) &&
           CanUseXPDoublerAtLevel(PlayerDataManager::Instance().iap.xpDoublerPopupOfferLevel);
}

void ShopCurrencyPanel::NoteXPDoublerOffer() {
    CVPlayerPrefs::SetBool(offerShownKey, true);
}

void ShopCurrencyPanel::UpdateXPDoubler() {
    const ShopCurrencyPanel* shop = Find();
    ShopCurrencyButton* button = shop ? shop->XPDoublerButton() : nullptr;
    if (!button) return;
    button->SetInteractable(CanUnlockXPDoubler());
    const bool isOwned = CVIAPManager::HasPurchasedItem(button->Item());
    button->UpdatePurchaseInfo(isOwned);
    // Seeing it takes less than buying it: a player below the level sees the button but can't
    // press it. At the highest level it goes, unless it is owned; then it stays, with its tick.
    button->Object().SetActive(isOwned || CanUseXPDoubler());
}

}  // namespace game
