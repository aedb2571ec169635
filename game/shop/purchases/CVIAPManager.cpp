/*
 * Starts purchases, hands what was paid for to the listeners, and confirms it to the store once it
 * is saved. PurchaseItem keeps one question with the caller's actions, and the store answers
 * through ProcessPurchase or OnPurchaseFailed, which take it back. What arrives before
 * ReadyAndProcessPendingPurchases waits in a list and is worked off there. Complete notes the
 * receipt and the ownership before it tells the listeners, and the confirmation comes last, so a
 * purchase that could not be saved stays open in the store.
 */
#include "game/shop/purchases/CVIAPManager.h"

#include "engine/Engine.h"
#include "engine/core/Contains.h"
#include "engine/core/SceneObject.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/device/AttributionController.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/PlayerKitties.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/netclient/userdata/Receipts.h"
#include "game/shop/purchases/ProductRole.h"

namespace game {

using namespace engine;
using Purchase = Purchasing::Purchase;

namespace {

template <class Listener>
void AddOnce(std::vector<Listener*>& listeners, Listener* listener) {
    // A listener that stood here twice would be told twice, and might grant a purchase twice.
    if (listener && !Contains(listeners, listener)) listeners.push_back(listener);
}

// Each may come or go meanwhile.
template <class Listener, class... Args>
void Tell(std::vector<Listener*> listeners, void (Listener::*what)(Args...), std::type_identity_t<Args>... args) {
    // The list is taken by value, since a listener that registers or leaves during its call would
    // otherwise invalidate the iterators of this loop.
    for (Listener* listener : listeners) (listener->*what)(args...);
}

// Players who bought it keep it.
constexpr std::string_view notSoldAnyMore = "coinsGemsSpecialPack1";

std::string AtLowerPrice(const std::string& itemName) {
    return itemName + std::string(CVIAPManager::DISCOUNT_SUFFIX);
}

// By the store's name for it.
bool IsForGood(const std::string& product) {
    // The name may carry the discount suffix, which the item table doesn't use, so it is removed
    // first. An unknown product counts as not lasting.
    const IAPItem* item = CVIAPManager::GetItem(CVIAPManager::GetProductID(product));
    return item && item->productType != Purchasing::ProductType::Consumable;
}

// Whether the player would still have it after the next start.
bool CanBeKept(const std::string& itemName) {
    const ProductRole* role = ProductRole::Find(itemName);
    // Only a product that brings a cat can get a no here, and only while PlayerKitties exists and
    // doesn't keep new cats.
    return !role || !role->BringsCat() || PlayerKitties::InstanceIsNull() || PlayerKitties::Instance()->KeepsNewCats();
}

// As the store lists them: what is also offered for less stands there twice.
std::vector<Purchasing::Product> ProductsForSale() {
    std::vector<Purchasing::Product> products;
    for (const IAPItem& item : IAPItem::All()) {
        const auto add = [&](const std::string& id, bool discounted) {
            products.push_back(
                {id, item.productType, item.GetStoreID(discounted), item.Stores(), item.Description(), item.price});
        };
        if (item.Stores().empty()) {
            if (item.friendlyID != notSoldAnyMore)
                CVLog::LogError("IAP Items has not supported stores: " + item.friendlyID);
            continue;
        }
        add(item.friendlyID, false);
        // With a lower price, "pileOfGems" is listed a second time as "pileOfGems_discount".
        // Without a store ID for it there is no second entry.
        if (!item.GetStoreID(true).empty()) add(AtLowerPrice(item.friendlyID), true);
    }
    return products;
}

}  // namespace

// --- The start

void CVIAPManager::Init() {
    // Manager() comes through here on each call, so an existing instance must end it at once.
    if (*instance) return;
    CVPlayerPrefs::Init();
    SceneObject& object = SceneObject::Create("CVIAPManager");
    object.KeepAcrossScenes();
    *instance = &object.Add<CVIAPManager>();
    // The instance is set before the store opens. OnInitialized saves through Manager(), which
    // would create a second manager if the store answered at once and no instance was there.
    CVLog::Log("CVIAPManager created", "green");
    (*instance)->OpenStore();
}

CVIAPManager& CVIAPManager::Manager() {
    Init();
    return **instance;
}

void CVIAPManager::OpenStore() {
    // Read before the store opens, because OnInitialized saves this set.
    owned.Read();
    // The player's values may be replaced by those that another device has saved.
    CVPlayerPrefs::AddKeyChangeListener(this, [this](const std::vector<std::string>&) { owned.Read(); });
    // Receipts that come while nobody grants need nothing here, as ReadyAndProcessPendingPurchases
    // looks for missing products itself.
    Receipts::onTakenOver->Add(this, [this] {
        if (isReady) GiveWhatIsMissing();
    });
    Purchasing::Current().Initialize(ProductsForSale(), *this);
}

void CVIAPManager::OnInitialized() {
    // This pointer is also the sign that the store is open. It is set before the listeners are
    // told, so that they can already ask for prices.
    controller = &Purchasing::Current();
    SavePurchases();
    Tell(purchaseEventsListeners, &IPurchaseEventsListener::OnPurchasesInitialized);
}

void CVIAPManager::OnInitializeFailed(Purchasing::Failure reason) {
    CVLog::LogError(EnumName(reason));
}

void CVIAPManager::OnFrame() {
    // Goes to the store itself and not through controller, which is null until OnInitialized.
    Purchasing::Current().Update();
}

// --- Buying

void CVIAPManager::PurchaseItem(const std::string& itemName, OnSuccess onSuccess, OnFailure onFailure,
                                const std::string& purchaseLocation, bool discounted) {
    CVIAPManager& manager = Manager();
    if (!manager.isReady) {
        CVLog::LogError(
            "IAP Manager not marked as ready! Call ReadyAndProcessPendingPurchases() before attempting any purchases");
        return;
    }
    if (!CanPurchaseItem(itemName)) return;
    // This replaces a question that is still open, whose actions then don't run. It must be in
    // place before the listeners and Buy, as an answer that comes at once looks for it.
    manager.question = Question{itemName, std::move(onSuccess), std::move(onFailure)};
    Tell(manager.purchaseEventsListeners, &IPurchaseEventsListener::OnPurchaseStart, itemName);
    // The empty product name makes OnPurchaseFailed take whatever question is open, here the one
    // just set, so the caller still hears of the failure.
    if (!manager.controller) return manager.OnPurchaseFailed("", Purchasing::Failure::PurchasingUnavailable);
    manager.currentPurchaseLocation = purchaseLocation;
    manager.controller->Buy(discounted ? AtLowerPrice(itemName) : itemName);
}

bool CVIAPManager::CanPurchaseItem(const std::string& itemName) {
    const bool exists = GetItem(itemName);
    if (exists && !HasPurchasedItem(itemName)) return true;
    CVLog::Log("Item " + itemName + (exists ? " already purchased" : " does not exists"));
    return false;
}

bool CVIAPManager::IsAwaited(const std::string& itemName) {
    const std::optional<Question>& question = Manager().question;
    return question && question->itemName == itemName;
}

std::optional<CVIAPManager::Question> CVIAPManager::TakeQuestion(const std::string& itemName) {
    // The question is taken out before its action runs, so that the action may start the next
    // purchase without having that one's question cleared afterwards.
    return IsAwaited(itemName) ? std::exchange(question, {}) : std::nullopt;
}

// A store that can't be reached names no product.
void CVIAPManager::OnPurchaseFailed(const std::string& product, Purchasing::Failure reason) {
    const std::string itemName = GetProductID(product), why(EnumName(reason));
    Tell(purchaseEventsListeners, &IPurchaseEventsListener::OnPurchaseFailure, itemName, reason);
    CVLog::Log("Purchase Failed for " + itemName + " because " + why);
    const std::optional<Question> asked = itemName.empty() ? std::exchange(question, {}) : TakeQuestion(itemName);
    if (!asked) return;
    asked->onFailure(itemName, why);
    (*onAnswered)();
}

// --- What was bought

void CVIAPManager::LetWait(const Purchase& purchase) {
    CVLog::Log("Not ready to process purchase " + purchase.product + ". Marked as pending");
    pendingPurchases.push_back(purchase);
}

void CVIAPManager::ProcessPurchase(const Purchase& purchase) {
    if (!isReady) return LetWait(purchase);
    const std::string itemName = GetProductID(purchase.product);
    if (!CanBeKept(itemName)) {
        // It is left unconfirmed and goes back to the waiting list, so that it can be granted
        // later when the cat can be kept.
        LetWait(purchase);
        // Whoever waits for it hears that it will still arrive.
        if (IsAwaited(itemName)) OnPurchaseFailed(purchase.product, Purchasing::Failure::Unknown);
        return;
    }
    const IAPItem* item = GetItem(itemName);
    // What lasts was paid for once and for all, and a new game may have begun since it was granted.
    const bool isLost = IsForGood(purchase.product) && !HasPurchasedItem(itemName);
    // A lasting product that the player's values lack skips the receipt check. Its transaction may
    // well be noted as granted, and then it would just be confirmed and not given back.
    const bool wasGranted = !isLost && purchaseReceipts.WasGranted(purchase.transaction);
    if (wasGranted) {
        // The back end may have kept the values, and a full disk no receipt.
        purchaseReceipts.KeepReceipt(purchase.product, purchase.transaction, IsForGood);
        // If the disk refuses, the purchase isn't confirmed and stays open in the store.
        if (Keep()) Purchasing::Current().Confirm(purchase);
    } else if (item) {
        Complete(purchase, itemName);
    } else {
        // Another version of the game may know it.
        CVLog::LogError("Nobody knows what was bought as " + purchase.product);
    }
    // Taken after Complete, because Complete and the listeners it tells may ask IsAwaited about
    // this item.
    const std::optional<Question> asked = TakeQuestion(itemName);
    if (!asked) return;
    if (!wasGranted) asked->onSuccess(itemName);
    (*onAnswered)();
}

void CVIAPManager::Complete(const Purchase& purchase, const std::string& itemName) {
    // Listeners may save. So the note comes first, and all of it reaches the disk together.
    const bool isNew = purchaseReceipts.NoteAsGranted(purchase.product, purchase.transaction, IsForGood);
    SetItemPurchased(itemName);
    SavePurchases();
    // A transaction that was noted before is granted again but not reported again, so one payment
    // doesn't count as two sales.
    if (isNew) Report(purchase);
    // Set before the listeners are told, since they may ask GivesAgain. It is true for a
    // transaction that was noted before and that the player isn't waiting for; a first grant, or
    // one that is awaited, makes it false.
    givesAgain = !isNew && !IsAwaited(itemName);
    Tell(purchaseListeners, &IPurchaseListener::OnPurchaseSuccess, itemName);
    Tell(purchaseEventsListeners, &IPurchaseEventsListener::OnPurchaseSuccess, itemName);
    // Confirming comes after the listeners have granted, so that their changes are saved with the
    // receipt. Were it earlier, a crash in between could lose something that was paid for.
    if (Keep()) Purchasing::Current().Confirm(purchase);
    CVLog::Log("Purchase Complete for " + purchase.product);
}

void CVIAPManager::Report(const Purchase& purchase) const {
    const Purchasing::Price price = Purchasing::Current().PriceOf(purchase.product).value_or(Purchasing::Price());
    CVAnalytics::ReportRuredEvent("store_purchase", {{"type", "Premium"},
                                                     {"purchase_id", purchase.product},
                                                     {"puchase_location", currentPurchaseLocation},
                                                     {"puchase_currency", price.currency},
                                                     {"puchase_price", price.text},
                                                     {"transaction_id", purchase.transaction}});
    if (AttributionController::InstanceIsNull()) return CVLog::LogError("Nobody measures what was bought");
    // The item is there, because Complete calls this and runs only for a known one. The suffix in
    // the store's product name decides which of the two store IDs is reported.
    const std::string& storeID =
        GetItem(GetProductID(purchase.product))->GetStoreID(purchase.product.ends_with(DISCOUNT_SUFFIX));
    AttributionController::Instance()->RegisterPurchase(storeID, price.text, price.currency);
}

bool CVIAPManager::Keep() {
    CVPlayerPrefs::Save();
    // This answer decides whether a purchase may be confirmed.
    return Engine::Preferences().Flush();
}

void CVIAPManager::ReadyAndProcessPendingPurchases() {
    CVIAPManager& manager = Manager();
    if (manager.isReady) return;
    CVLog::LogFormat("Processing {0} purchases", manager.pendingPurchases.size());
    if (manager.purchaseListeners.empty() && manager.purchaseEventsListeners.empty())
        CVLog::Log("WARNING! There are no purchase listeners, are you calling ready too early?", "yellow");
    // Set before anything is processed, or ProcessPurchase would put each purchase straight back
    // into the waiting list.
    manager.isReady = true;
    // Since the last house, a new game may have begun, or older values may have come.
    manager.owned.Read();
    manager.GiveWhatIsMissing();
    // The list is emptied before the loop, because ProcessPurchase may add a purchase to it again
    // when its cat can't be kept. Adding to the list being walked would invalidate the loop.
    for (const Purchase& purchase : std::exchange(manager.pendingPurchases, {})) manager.ProcessPurchase(purchase);
}

void CVIAPManager::GiveWhatIsMissing() {
    const ByItself nobodyPaysNow;
    // It is no answer to what he buys at the moment.
    std::optional<Question> asked = std::exchange(question, {});
    // With the question set aside, IsAwaited is false for these receipts. So a returned product
    // neither runs the actions of a purchase in progress nor passes for one that the player is
    // waiting for.
    for (const Receipts::Receipt& lost : purchaseReceipts.Missing()) ProcessPurchase({lost.product, lost.transaction});
    question = std::move(asked);
}

void CVIAPManager::LetPurchasesWait() {
    // Asks for the instance directly, as Manager() would create one and open the store just to
    // make it wait.
    if (*instance) (*instance)->isReady = false;
}

bool CVIAPManager::ReadyToProcessPurchases() {
    return Manager().isReady;
}

// --- What the player owns

void CVIAPManager::SetItemPurchased(const std::string& itemName) {
    Manager().owned.Add(itemName);
}

void CVIAPManager::SavePurchases() {
    Manager().owned.Save();
}

// --- Questions

bool CVIAPManager::IsPurchasingAvailable() {
    return Manager().controller;
}

bool CVIAPManager::HasPurchasedItem(const std::string& itemName) {
    return Manager().owned.Has(itemName);
}

bool CVIAPManager::HasDiscountPrice(const std::string& itemName) {
    if (!IsPurchasingAvailable()) CVLog::LogError("STORE NOT INITIALIZED");
    // The empty name is ruled out before the suffix is added, since the suffix alone would be
    // looked up as a product.
    return IsPurchasingAvailable() && !itemName.empty() && Manager().controller->PriceOf(AtLowerPrice(itemName));
}

std::string CVIAPManager::GetPriceForItem(const std::string& itemName, bool discounted) {
    if (!IsPurchasingAvailable()) {
        CVLog::LogError("STORE NOT INITIALIZED");
        return "Unavailable";
    }
    const Purchasing& store = *Manager().controller;
    std::optional<Purchasing::Price> price;
    if (discounted) price = store.PriceOf(AtLowerPrice(itemName));
    // Without a lower price the usual one is shown, so a caller may ask for the discount without
    // checking HasDiscountPrice first.
    if (!price) price = store.PriceOf(itemName);
    return price ? price->text : "Unavailable";
}

const IAPItem* CVIAPManager::GetItem(std::string_view itemName) {
    return IAPItem::Find(itemName);
}

std::string CVIAPManager::GetProductID(std::string product) {
    // "pileOfGems_discount" becomes "pileOfGems", and a name without the suffix comes back
    // unchanged. The loop goes on until no suffix is left, wherever it stands in the name.
    for (size_t at; (at = product.find(DISCOUNT_SUFFIX)) != product.npos;) product.erase(at, DISCOUNT_SUFFIX.size());
    return product;
}

// --- Listeners

void CVIAPManager::RegisterListener(IPurchaseListener* listener) {
    AddOnce(Manager().purchaseListeners, listener);
}
void CVIAPManager::RegisterListener(IPurchaseEventsListener* listener) {
    AddOnce(Manager().purchaseEventsListeners, listener);
}
void CVIAPManager::UnregisterListener(IPurchaseListener* listener) {
    // Leaving must not create a manager, which Manager() would do, so without an instance nothing
    // happens. A listener that isn't in the list is no error.
    if (*instance) std::erase((*instance)->purchaseListeners, listener);
}
void CVIAPManager::UnregisterListener(IPurchaseEventsListener* listener) {
    if (*instance) std::erase((*instance)->purchaseEventsListeners, listener);
}

}  // namespace game
