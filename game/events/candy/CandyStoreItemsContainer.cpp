/*
 * Runs the sales side of the candy store: it lists the rewards of the current event, works out
 * what the main button does for the chosen one, and carries that out. Choosing a cell sets
 * selectedRewardItem, from which DeedForSelected derives the title, state and action of the
 * button. Buying either pays at once or first lets the bar of presents move. That wait and the
 * working off of pack items share the handle in steps, which blocks the button while a task runs.
 */
#include "game/events/candy/CandyStoreItemsContainer.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/util/Feature.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/cats/RuredItem.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/candy/CandyStoreItemCell.h"
#include "game/events/candy/CandyStorePanel.h"
#include "game/events/candy/EventCatOffers.h"
#include "game/events/candy/EventCatPanel.h"
#include "game/events/gifts/GiftBoxPresents.h"
#include "game/events/gifts/GiftBoxProgress.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/shop/store/StorePreviewCell.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CandyStoreItemsContainer)

namespace {

using Kind = PlayerReward::Reward;

// The player gets it, and sees it.
void GiveGood(const SpecialEventReward& reward) {
    const PlayerReward one{reward.GetEventRewardType(), 1, "CandyStore"};
    // The kinds are tried in turn, and whatever is neither cat nor furniture is given as a hat.
    if (const RuredItem* cat = reward.RuredItemReward())
        CatReward(one, cat).ApplyReward();
    else if (const ShopFurnitureItem* furniture = reward.FurnitureItemReward())
        FurnitureReward(one, furniture, true).ApplyReward();
    else
        HatReward(one, reward.ShopHatItemReward(), true).ApplyReward();
}

// A reward without a cat must have a shop item, since its id and name are read from there. Only
// the first letter of the key is lowered: a kind called Abc reports as abc_candy_purchased.
void ReportGood(const SpecialEventReward& reward, int candyLeft) {
    const RuredItem* cat = reward.RuredItemReward();
    const ShopItem* item = reward.ShopItemReward();
    const std::string kind(EnumName(reward.GetEventRewardType()));
    std::string key = kind + "_candy_purchased";
    key[0] = static_cast<char>(std::tolower(key[0]));
    CVAnalytics::ReportRuredEvent(key, {{"type", kind},
                                        {"identifier", cat ? cat->CatId() : item->ItemId()},
                                        {"name", cat ? cat->Attributes()->Name() : item->ItemName()},
                                        {"candyAmount", candyLeft}});
}

}  // namespace

// The cast isn't checked, so this container may only stand in a CandyStorePanel.
CandyStorePanel& CandyStoreItemsContainer::Store() const {
    return static_cast<CandyStorePanel&>(ParentPanel());
}

// --- What it lists

std::string CandyStoreItemsContainer::ContainerTitle() const {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    return event ? Translation::Get("SpecialEvents/{0}/CandyStorePanel/Title", {event->FirstName()})
                 : InventoryShopPanelCategoryContainer::ContainerTitle();
}

std::string CandyStoreItemsContainer::PriceFormat() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    // The {0} stays in the text as it is; the cell and the button title put the formatted amount
    // there later.
    return "<sprite name=\"" + SpecialEventManager::GetCurrencyName(event) + "\"> {0}";
}

const CandyStoreItemsContainer::Cells& CandyStoreItemsContainer::GetCells(Box&) {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    if (!event) return cells;
    for (const SpecialEventReward* reward : event->PlayerRewards()) {
        auto& cell = NextCell<CandyStoreItemCell>();
        cell.SetTile(cells.size());
        // The callback holds the address of the reward and of the cell, so both must still be
        // there when the cell is tapped.
        cell.Configure(*reward, {this, [this, reward, &cell] { OnCandyItemSelected(*reward, &cell); }}, PriceFormat());
    }
    return cells;
}

InventoryShopPanelCell* CandyStoreItemsContainer::GetCellForItem(const ShopItem* item) const {
    for (const auto& cell : cells) {
        const auto* candyCell = dynamic_cast<const CandyStoreItemCell*>(cell.Get());
        // Without the check for a null item, a search for nothing would match the first reward
        // that has no shop item.
        if (item && candyCell && candyCell->Reward()->ShopItemReward() == item) return cell.Get();
    }
    return nullptr;
}

void CandyStoreItemsContainer::CategorySelected() {
    // Cleared before the first cell is chosen, so that with an empty list no choice from an
    // earlier visit stays behind.
    selectedRewardItem = nullptr;
    static_cast<StorePreviewCell&>(*ParentPanel().PanelPreviewCell()).Clear();
    SelectFirstCell();
    HouseController* house = HouseController::Instance();
    // A second task would move the same bar and count the same items, so none is started while one
    // is running.
    if (house && !steps.Running()) steps = house->StartTask(CheckIAP(this));
}

// --- The chosen thing

CandyStoreItemsContainer::Deed CandyStoreItemsContainer::DeedForSelected() const {
    // The order of the checks decides. A cat already owned can be viewed even if it is also an
    // offer or comes in a present, and Buy is what remains. Furniture with an IapItem is an offer
    // only until the player owns it; after that its quantity counts. A hat always ends up as Buy.
    if (!selectedRewardItem) return Deed::None;
    if (const RuredItem* cat = selectedRewardItem->RuredItemReward()) {
        if (RuredItem::IsOwned(cat)) return Deed::View;
        if (cat->Purchasable()) return Deed::Offer;
        return cat->IsGiftBoxItem() ? Deed::Hint : Deed::Buy;
    }
    const ShopFurnitureItem* furniture = selectedRewardItem->FurnitureItemReward();
    const bool isOffered = furniture && furniture->IapItem() && !ItemManager::Instance()->GetItemOwned(furniture);
    if (isOffered) return Deed::Offer;
    // What came with a pack was never sold for candy.
    const bool isSoldOut = furniture && selectedRewardItem->CandyAmount() > 0 &&
                           ItemManager::Instance()->GetItemOwnedCount(furniture) >= furniture->Quantity();
    return isSoldOut ? Deed::SoldOut : Deed::Buy;
}

std::string CandyStoreItemsContainer::GetMainButtonTitle() const {
    switch (DeedForSelected()) {
        case Deed::View:
            return Translation::Get("Panels/Common/Term/View");
        case Deed::Offer:
            return Translation::Get("Panels/Common/Term/Purchase");
        case Deed::Buy:
            return Format(PriceFormat(), Format("{0:n0}", selectedRewardItem->CandyAmount()));
        case Deed::SoldOut:
            return Translation::Get("Panels/Common/Status/SoldOut");
        default:
            return "";
    }
}

void CandyStoreItemsContainer::OnCandyItemSelected(const SpecialEventReward& reward,
                                                   const InventoryShopPanelCell* cell) {
    selectedRewardItem = &reward;
    Highlight(cell);
    // The preview leaves it as it is for cats.
    ParentPanel().MainButton()->SetText(GetMainButtonTitle());
    auto& preview = static_cast<StorePreviewCell&>(*ParentPanel().PanelPreviewCell());
    if (const RuredItem* cat = reward.RuredItemReward()) {
        preview.ConfigureForRuredItem(cat->Attributes());
        preview.SetTile(static_cast<size_t>(GetIndexForCell(cell)));
    } else if (const ShopFurnitureItem* furniture = reward.FurnitureItemReward()) {
        preview.ConfigureCellForFurnitureItem(*furniture);
    } else {
        preview.ConfigureCellForHatItem(*reward.ShopHatItemReward());
    }
    // Comes after the preview, so that the title set here is the one that stays on the button.
    RefreshMainButton();
}

// Seeing the button and being able to press it are separate matters. A good for 50 candy with 40
// in the purse shows its price on a dead button, while one with a price of 0 shows no button at
// all. Call this again whenever the choice, the balance or steps changes.
void CandyStoreItemsContainer::RefreshMainButton() {
    RuredTextButton& button = *ParentPanel().MainButton();
    const Deed deed = DeedForSelected();
    const int price = selectedRewardItem ? selectedRewardItem->CandyAmount() : 0;
    const ShopFurnitureItem* furniture = selectedRewardItem ? selectedRewardItem->FurnitureItemReward() : nullptr;
    bool isLive = deed != Deed::None && deed != Deed::SoldOut;
    if (deed == Deed::Buy) isLive = price > 0 && CandyManager::Instance()->CanSpendCandy(price);
    // Only for furniture does the button depend on HasOffer; the offer of a cat stays live.
    if (furniture && deed == Deed::Offer) isLive = EventCatOffers::HasOffer();
    // What came with a pack alone has no price.
    button.Object().SetActive(deed != Deed::None && (deed != Deed::Buy || price > 0));
    button.SetText(GetMainButtonTitle());
    button.SetInteractable(isLive && !steps.Running());
    button.Object().Get<Skin>()->SetColors(deed == Deed::Buy ? "coins" : "go");
    Store().ShowMiniGiftBoxes(deed == Deed::Hint);
}

void CandyStoreItemsContainer::MainButtonPressed() {
    // Keeps a press from starting a second purchase while the bar still moves for the first.
    if (steps.Running()) return;
    const RuredItem* cat = selectedRewardItem ? selectedRewardItem->RuredItemReward() : nullptr;
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    switch (DeedForSelected()) {
        case Deed::View:
            return View(*cat);
        case Deed::Buy:
            return Buy(*selectedRewardItem);
        case Deed::Offer:
            // Furniture has no cat of its own to show, so the panel opens with the cat of the
            // event's package instead.
            if (auto* offer = PanelManager::Instance()->GetPanel<EventCatPanel>(); offer && (cat || event))
                offer->ShowWithRured(cat ? cat : event->SpecialOfferPackageCat());
            return;
        case Deed::Hint:
            return Do(rewardFeatures->say, Saying{"Snowy", Translation::Get("Panels/CandyStorePanel/FindYeti"), {}});
        default:
            return;
    }
}

void CandyStoreItemsContainer::View(const RuredItem& cat) {
    RuredController* inRoom = HouseCats::Find(cat.CatId());
    MasterCamera* camera = MasterCamera::Instance();
    if (inRoom && camera)
        camera->EnterRuredCam(inRoom);
    else if (auto* collection = PanelManager::Instance()->GetPanel<InventoryCatCollectionPanel>())
        collection->ShowWithRured(cat.Attributes());
    // Set before Hide, because the panel reads the flag in OnHide to decide whether the map closes
    // too.
    Store().CanHideMapPanel = true;
    Store().Hide();
}

// --- Buying

void CandyStoreItemsContainer::Buy(const SpecialEventReward& reward) {
    // Without a bar, or for a good that doesn't move it, there is nothing to wait for and the good
    // is paid on the spot.
    if (!SpecialEventManager::CanShowGiftBoxProgressBar() || !GiftBoxProgress::MovesBar(reward))
        return Pay(reward, false);
    // No candy has been taken yet. The handle is stored before the refresh, which then finds a
    // running task and disables the button.
    steps = HouseController::Instance()->StartTask(BuyWithStep(this, reward));
    RefreshMainButton();
}

Task CandyStoreItemsContainer::BuyWithStep(Ref<CandyStoreItemsContainer> self, const SpecialEventReward& reward) {
    co_await GiftBoxProgressBar::IncrementProgress(self->Store().GiftBoxProgressBar(), stepDelay);
    // The container may be gone after the wait. Then nothing is paid, nothing is given and the
    // progress stays as it was. The reward is held by reference and must outlast the wait.
    if (!self) co_return;
    // Let go before Pay, whose refresh after a failed payment would otherwise still find the task
    // running and leave the button dead.
    self->steps = {};
    self->Pay(reward, true);
}

void CandyStoreItemsContainer::Pay(const SpecialEventReward& reward, bool movesBar) {
    CandyManager& candy = *CandyManager::Instance();
    const int price = reward.CandyAmount();
    // Checked again here, since the balance may have changed during the wait. On failure nothing
    // is taken, and the bar, which may already have moved, is configured anew.
    if (price <= 0 || !candy.CanSpendCandy(price)) {
        Store().GiftBoxProgressBar()->Configure();
        return RefreshMainButton();
    }
    candy.CandyAmount -= price;
    if (movesBar) GiftBoxProgress::Advance();
    GiveGood(reward);
    // Its coins would fly behind the good, or into the question where that is to go.
    if (movesBar && GiftBoxProgress::PresentDue())
        Arrivals::Announce(Arrival::Purchase, [] { GiftBoxPresents::ShowNext(); });
    // The balance is read after the payment, so the report says what is left and not what the good
    // cost.
    ReportGood(reward, candy.CandyAmount);
    Store().CanHideMapPanel = true;
    Store().Hide();
}

// The bar, and the button of a present, would lie beneath the words of whoever has just sold something, or tells a
// newcomer what candy is for. They begin a moment after the store has opened.
Task CandyStoreItemsContainer::LetOthersSpeak() {
    co_await RealSeconds(stepDelay);
    co_await Until([] {
        const DialoguePanel* speech = DialoguePanel::Instance();
        return !speech || !speech->IsSpeaking();
    });
}

Task CandyStoreItemsContainer::ShowPresent() {
    // With no present due this ends at once, without the delay or the wait for silence.
    if (!GiftBoxProgress::PresentDue()) co_return;
    co_await LetOthersSpeak();
    GiftBoxPresents::ShowNext();
}

// Works off ItemsBoughtCount one by one. With 2 items the bar moves, the count falls to 1, a
// present that is due is shown, and the same happens again down to 0. It is static and holds a
// Ref, so that after each wait it can tell whether the container still exists.
Task CandyStoreItemsContainer::CheckIAP(Ref<CandyStoreItemsContainer> self) {
    const auto isDue = [] {
        const CandyManager* candy = CandyManager::Instance();
        return SpecialEventManager::CanShowGiftBoxProgressBar() && candy && candy->ItemsBoughtCount > 0;
    };
    // The store has yet to appear.
    co_await NextFrame();
    if (self && isDue()) {
        self->RefreshMainButton();
        co_await LetOthersSpeak();
    }
    while (self && isDue()) {
        self->RefreshMainButton();
        Ref<GiftBoxProgressBar> bar = self->Store().GiftBoxProgressBar();
        co_await GiftBoxProgressBar::IncrementProgress(bar, stepDelay);
        // Leaving here keeps the count as it is, so the step isn't lost and is played the next
        // time the store opens.
        if (!self || !isDue()) break;
        // Progress and count change with no wait between them; a wait here could let an item count
        // twice or not at all.
        GiftBoxProgress::Advance();
        CandyManager::Instance()->ItemsBoughtCount -= 1;
        co_await ShowPresent();
        if (bar && bar->Object().ActiveInHierarchy()) bar->Configure();
    }
    // One that was full when the game ended.
    if (SpecialEventManager::CanShowGiftBoxProgressBar()) co_await ShowPresent();
    if (!self) co_return;
    self->steps = {};
    if (self->Object().ActiveInHierarchy()) self->RefreshMainButton();
}

}  // namespace game
