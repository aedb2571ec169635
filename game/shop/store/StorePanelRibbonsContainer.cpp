/*
 * Sells the rewards of the challenge for ribbons. GetCells() makes a cell for each reward, and
 * tapping one stores it in selectedReward, fills the preview and shows a button with the price.
 * MainButtonPressed() takes the ribbons, hands over a cat, a hat or furniture through the reward
 * classes, reports it and hides the panels. The rewards are held by pointer into the manager's own
 * lists, so those must stay in place while cells or the selection refer to them.
 */
#include "game/shop/store/StorePanelRibbonsContainer.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/cats/CatPictures.h"
#include "game/cats/HatManager.h"
#include "game/cats/RuredItem.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/reveals/WeeklyCat.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/shop/store/StorePanel.h"
#include "game/shop/store/StorePreviewCell.h"
#include "game/shop/store/StoreRibbonItemCell.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(StorePanelRibbonsContainer)

namespace {
// Says in reports where something comes from.
const std::string ribbonStore = "RibbonStore";
}  // namespace

StorePreviewCell& StorePanelRibbonsContainer::Preview() const {
    return static_cast<StorePreviewCell&>(*ParentPanel().PanelPreviewCell());
}

std::vector<const RuredAdventuresReward*> StorePanelRibbonsContainer::GetAdventureRewards() {
    std::vector<const RuredAdventuresReward*> rewards;
    // Without a challenge the shelf is simply empty.
    if (RuredAdventuresManager::InstanceIsNull()) return rewards;
    const RuredAdventuresManager& challenge = *RuredAdventuresManager::Instance();
    for (const auto* shelf : {&challenge.AdventuresRuredRewards(), &challenge.AdventuresHatRewards()})
        for (const RuredAdventuresReward& reward : *shelf) rewards.push_back(&reward);
    return rewards;
}

const StorePanelRibbonsContainer::Cells& StorePanelRibbonsContainer::GetCells(Box&) {
    for (const RuredAdventuresReward* reward : GetAdventureRewards()) {
        auto& cell = NextCell<StoreRibbonItemCell>();
        cell.Configure(*reward, {this, [this, reward, &cell] {
                                     Highlight(&cell);
                                     OnRibbonItemSelected(*reward);
                                 }});
    }
    return cells;
}

void StorePanelRibbonsContainer::CategorySelected() {
    static_cast<StorePanel&>(ParentPanel()).ShowRibbonHeader();
    // Unlike the hats, this shelf forgets its choice each time it opens and starts at the first
    // cell.
    selectedReward = nullptr;
    Preview().Clear();
    SelectFirstCell();
}

void StorePanelRibbonsContainer::OnRibbonItemSelected(const RuredAdventuresReward& reward) {
    selectedReward = &reward;
    ConfigurePreviewCell();
    // Only a snapshot for the look of the button; MainButtonPressed() checks the ribbons again, as
    // their number may have changed since.
    const bool canPay = RuredAdventuresManager::Instance()->CanSpendRibbon(reward.RewardCost().costAmount);
    Preview().ShowButton({.text = GetMainButtonTitle(), .colors = "rose", .isLive = canPay});
}

void StorePanelRibbonsContainer::ConfigurePreviewCell() const {
    // Needs selectedReward to be set, which OnRibbonItemSelected() does just before. For a reward
    // without a thing both casts below give null, so only the cat is shown.
    const ShopItem* thing = selectedReward->Thing();
    if (const RuredItem* cat = selectedReward->Cat()) {
        Preview().ConfigureForRuredItem(cat->Attributes());
        Preview().SetItemImage(GetParameterWrapper(cat, inFull), true, true);
    }
    if (const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(thing))
        Preview().ConfigureCellForFurnitureItem(*furniture);
    if (const auto* hat = dynamic_cast<const ShopHatItem*>(thing)) Preview().ConfigureCellForHatItem(*hat);
}

std::string StorePanelRibbonsContainer::GetMainButtonTitle() const {
    return selectedReward ? selectedReward->RewardCost().CostString() : "";
}

// --- Buying

void StorePanelRibbonsContainer::MainButtonPressed() {
    RuredAdventuresManager& challenge = *RuredAdventuresManager::Instance();
    // Covers a press after a purchase as well, when nothing is selected any more.
    if (!selectedReward || !challenge.CanSpendRibbon(selectedReward->RewardCost().costAmount)) return;
    // A second tap buys nothing more.
    const RuredAdventuresReward& reward = *std::exchange(selectedReward, nullptr);
    const RuredItem* cat = reward.Cat();
    const ShopItem* thing = reward.Thing();
    // Stands before the payment, so a reward with nothing in it costs no ribbons.
    if (!cat && !thing) return;
    // Paid before the goods are handed over, so the report sent along with them already holds the
    // remainder: with 50 ribbons and a price of 30 it says 20.
    challenge.RibbonAmount() -= reward.RewardCost().costAmount;
    cat ? ProcessRuredItem(*cat) : ProcessShopItem(*thing);
    PanelManager::Instance()->HidePanel<StorePanel>();
    PanelManager::Instance()->HidePanel<RuredAdventuresLeaderboardPanel>();
}

void StorePanelRibbonsContainer::ProcessRuredItem(const RuredItem& item) {
    CatReward reward({PlayerReward::Reward::Cat, 1, ribbonStore}, MakeWeeklyCat(item));
    // The player meets this very cat, also when he has one of its kind.
    reward.IsCommon = true;
    reward.ApplyReward();
    ReportAnalyticsEvent("Cat", item.CatId(), item.Attributes()->Name());
}

void StorePanelRibbonsContainer::ProcessShopItem(const ShopItem& thing) {
    if (const auto* hat = dynamic_cast<const ShopHatItem*>(&thing)) {
        HatReward({PlayerReward::Reward::Hat, 1, ribbonStore}, hat, true).ApplyReward();
        // The store's hat shelf leaves out a quest reward until it is unlocked, and StoreHatCell
        // may show a locked one as a silhouette; this ends both for the hat just bought.
        HatManager::Instance()->SetHatUnlocked(hat);
        ReportAnalyticsEvent("Hat", thing.ItemId(), thing.ItemName());
    } else {
        // Whatever isn't a hat is given as furniture, so a third kind of thing on this shelf would
        // need a branch of its own.
        FurnitureReward({PlayerReward::Reward::Furniture, 1, ribbonStore}, &thing, true).ApplyReward();
        ReportAnalyticsEvent("Furniture", thing.ItemId(), thing.ItemName());
    }
}

void StorePanelRibbonsContainer::ReportAnalyticsEvent(const std::string& type, const std::string& identifier,
                                                      const std::string& name) {
    std::string key = type + "_ribbon_purchased";
    // Only the key begins in lower case: "Cat" gives "cat_ribbon_purchased", while the type below
    // stays "Cat". The suffix guarantees that there is a first character.
    key.front() = static_cast<char>(std::tolower(key.front()));
    CVAnalytics::ReportRuredEvent(key, {{"type", type},
                                        {"identifier", identifier},
                                        {"name", name},
                                        {"ribbonAmount", RuredAdventuresManager::Instance()->RibbonAmount().Value()}});
}

}  // namespace game
