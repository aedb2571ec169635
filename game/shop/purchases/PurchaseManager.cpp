/*
 * Turns the answers of the store into coins, gems, cats, furniture and upgrades, and has Dive say
 * how it went. CVIAPManager calls the listener methods; OnPurchaseSuccess finds the role, notes
 * the thanks, grants through Grant or GrantForGood, and tells onPurchaseSuccessful last. Two flags
 * steer how loudly this happens: expectingPurchase, set when a purchase starts, and wantsToHear,
 * worked out anew for each granted purchase and read by the methods that add cats and furniture.
 * OnCreated connects the manager, and OnFirstFrame lets waiting purchases come in once the other
 * listeners are in place.
 */
#include "game/shop/purchases/PurchaseManager.h"

#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/app/save/ServerSaveUtil.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/collection/CollectionFeatures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/economy/BoughtNews.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/ItemManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/events/candy/CandyManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"
#include "game/shop/currency/ShopCurrencyPanel.h"
#include "game/shop/offers/SpecialCatOffers.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/shop/purchases/LoadingPurchasePanel.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PurchaseManager)

namespace {

// The Christmas pack holds two cats and a sleigh, each a step on the bar of presents.
constexpr int goodsInChristmasPack = 3;

// Takes the key of a translation, which is looked up only when Dive speaks.
void SayOutcome(const std::string& term) {
    Do(rewardFeatures->say, Saying{"Dive", Translation::Get(term), {}});
}

// A cat comes in the house, as does the furniture of its pack. The map, or whatever else has led to the offer, would be
// back first, and keep them waiting.
void CloseCoveredScreens() {
    // Goes through a copy, because hiding a panel may change the list of active ones. Only screens
    // that are covered at the moment are hidden; the visible one stays.
    for (const Ref<Panel>& screen : std::vector(PanelManager::Instance()->ActivePanels()))
        if (!screen->Object().ActiveSelf() && screen->WhatPlayerDoes() == Doing::ReadingScreen) screen->Hide();
}

// The ids are ignored: the sentence is the same whatever was bought.
[[maybe_unused]] const bool thanksAreTold = BoughtNews::Join(
    BoughtNews::Kind::Thanks, [](const BoughtNews::Ids&) { SayOutcome("IAP/Common/Term/PurchaseSuccessful"); });

}  // namespace

// --- The house

void PurchaseManager::OnCreated() {
    *instance = this;
    CVIAPManager::RegisterListener(this);
    // The loading panel can't be closed by the player, so every answer has to lead to HideLoading.
    CVIAPManager::onAnswered->Add(this, [this] { StartTask(HideLoading()); });
    hudFeatures->ownsXPDoubler = [] { return CVIAPManager::HasPurchasedItem(Products::xpDoubler); };
    hudFeatures->showCurrencyShop = [](int tab) { ShopCurrencyPanel::ShowForType(static_cast<ShopCurrencyType>(tab)); };
    onCannotAfford->Add(this, [](ShopItemCost::CostTypes missing) { ShopCurrencyPanel::ShowForType(missing); });
    collectionFeatures->sell = [](std::string_view product, Action<> whenBought) {
        CVIAPManager::PurchaseItem(std::string(product), [whenBought](const std::string&) { whenBought(); });
    };
}

void PurchaseManager::OnFirstFrame() {
    DebugMenu::SetFunction("PurchaseManager_OfferZarori", "Offer Zarori",
                           {this, [] { SpecialCatOffers::ShowSpecialDeal(RuredManager::Instance()->Zarori()); }});

    if (!ServerSaveUtil::InstanceIsNull())
        onPurchaseSuccessful.Add(ServerSaveUtil::Instance(), &ServerSaveUtil::OnPurchaseSuccessful);
    PlayerKitties::Instance()->onSpecialCatAddedToCollection.Add(this, [](const RuredItem* cat) {
        if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->OfferExpired(cat);
    });
    // Must follow the subscriptions above: waiting purchases may be granted right here, and the
    // save and the banner would miss them otherwise.
    CVIAPManager::ReadyAndProcessPendingPurchases();
    BoughtNews::Settle();
    // AddXPDoubler runs only when the doubler is granted. For one bought in an earlier run, the
    // flag is set here.
    if (!PlayerLevel::InstanceIsNull())
        PlayerLevel::Instance()->HasXPDoubler = CVIAPManager::HasPurchasedItem(Products::xpDoubler);
}

void PurchaseManager::OnDestroyed() {
    CVIAPManager::UnregisterListener(this);
    // If another manager has taken over the instance already, purchases go on to that one and
    // needn't wait.
    if (*instance == this) CVIAPManager::LetPurchasesWait();
}

// --- Questions

const IAPItem* PurchaseManager::GetSpecialPackForRured(std::string_view catName) {
    // Two cats share the Christmas pack, so Rudolph and SantaPaws lead to the same product.
    for (const auto& [name, pack] :
         {std::pair<std::string_view, const char*>{"Zarori", Products::coinsGemsSpecialPack2},
          {"Roza", Products::coinsGemsSpecialPack3},
          {"Nosfurratu", Products::halloweenPack},
          {"Rudolph", Products::christmasPack},
          {"SantaPaws", Products::christmasPack}})
        if (name == catName) return CVIAPManager::GetItem(pack);
    return nullptr;
}

int PurchaseManager::GetCoins(std::string_view itemName) {
    const ProductRole* role = ProductRole::Find(itemName);
    return role ? role->Coins() : 0;
}

int PurchaseManager::GetGems(std::string_view itemName) {
    const ProductRole* role = ProductRole::Find(itemName);
    return role ? role->Gems() : 0;
}

bool PurchaseManager::HasChristmasItems() {
    PlayerKitties& cats = *PlayerKitties::Instance();
    // All three are needed: with both cats but no sleigh, the answer is no.
    return cats.SantaPaws() && cats.Rudolph() && ItemManager::Instance()->GetItemOwned(ItemManager::SantaSleigh());
}

// --- What the store tells

void PurchaseManager::OnPurchaseStart(const std::string&) {
    *expectingPurchase = true;
    PanelManager::Instance()->ShowPanel<LoadingPurchasePanel>();
}

void PurchaseManager::OnPurchaseSuccess(const std::string& itemName) {
    const ProductRole* role = ProductRole::Find(itemName);
    // A lasting product that comes a second time ends here, so its coins and gems aren't paid
    // twice. Consumables pass each time, since each is a purchase of its own.
    if (!role || (!role->IsConsumable() && purchasedNonConsumables[itemName])) return;
    CVLog::LogFormat("Expecting Purchase: [{0}] : {1}", *expectingPurchase ? "y" : "n", itemName);
    constexpr uint64_t framesOfStart = 5;
    std::optional<BoughtNews::Again> again;
    // Lives until the function returns, and so spans the thanks and everything that is granted
    // below.
    if (CVIAPManager::GivesAgain()) again.emplace();
    // Has to be set before anything is granted, because IsQuiet, AddChristmasPack and
    // AddSpecialCat read it. Nothing here sets expectingPurchase back, so after one start all
    // later purchases of the run count as expected.
    wantsToHear = *expectingPurchase || again;
    // Up to and including frame 5 nothing is said; frame 6 is the first with thanks. The grant
    // below happens either way.
    if (wantsToHear && Time::Frame() > framesOfStart) Thank(itemName);
    role->IsConsumable() ? Grant(*role) : GrantForGood(*role);
    if (role->BringsCat() && CVIAPManager::IsAwaited(itemName) && !IsQuiet()) CloseCoveredScreens();
    // Comes last, so that listeners such as the save find the purchase already granted.
    onPurchaseSuccessful(itemName);
}

void PurchaseManager::OnPurchaseFailure(const std::string& itemName, Purchasing::Failure reason) {
    CVLog::LogFormat("Expecting Purchase: [{0}] : {1}", *expectingPurchase ? "y" : "n", itemName);
    // Without a purchase started in this run, a failure is only logged and the player hears
    // nothing.
    if (!*expectingPurchase) return;
    const bool cancelled = reason == Purchasing::Failure::UserCancelled;
    if (!cancelled) CVLog::LogFormat("Purchase failed because {0}", reason);
    Regret(cancelled ? "IAP/Common/Term/PurchaseCancelled" : "IAP/Common/Term/UnknownError", itemName);
}

Task PurchaseManager::HideLoading() {
    co_await EndOfFrame();
    PanelManager::Instance()->HidePanel<LoadingPurchasePanel>();
}

void PurchaseManager::Thank(const std::string& itemName) {
    // Noted first in any case. If nobody waits for the item, the note is all that happens here,
    // and the thanks are told later.
    BoughtNews::Note(BoughtNews::Kind::Thanks, {itemName});
    if (CVIAPManager::IsAwaited(itemName))
        StartTask(Answer([itemName] { BoughtNews::TellNow(BoughtNews::Kind::Thanks, {itemName}); }));
}

void PurchaseManager::Regret(const std::string& term, const std::string& itemName) {
    const auto say = [term] { SayOutcome(term); };
    // A failure may come without a name. It can't be matched to anyone who waits, so it is
    // answered at once, like an awaited one.
    if (itemName.empty() || CVIAPManager::IsAwaited(itemName)) return static_cast<void>(StartTask(Answer(say)));
    Arrivals::Announce(Arrival::Answer, say);
}

// Takes say by value, because the coroutine goes on after its caller has returned.
Task PurchaseManager::Answer(Action<> say) {
    // Stays alive across both waits and until say has run, so the player counts as occupied for
    // all that time.
    const Occupation waits(Doing::ReadingScreen);
    // One wait more than in HideLoading: when both start in the same frame, the loading panel is
    // told to hide before Dive speaks.
    co_await EndOfFrame();
    co_await EndOfFrame();
    say();
}

// --- What is granted

void PurchaseManager::AddMoney(const ProductRole& role) {
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    const std::string itemName(role.id);
    using Premium = PlayerCurrency::CurrencyTypes;
    // Asks whether the role names an amount, not how large it is. A pack with gems alone leaves
    // the coins untouched.
    if (role.coins) purse.AddCoins(role.Coins(), Premium::Premium, iapStoreName, itemName);
    if (role.gems) purse.AddGems(role.Gems(), Premium::Premium, iapStoreName, itemName);
}

void PurchaseManager::Grant(const ProductRole& role) {
    AddMoney(role);
    // The money is in the purse before the shop panel hears of the bundle.
    if (role.kind == ProductRole::Kind::Bundle) ShopCurrencyPanel::PurchaseBundle(std::string(role.id));
}

void PurchaseManager::GrantForGood(const ProductRole& role) {
    // Noted before anything is given, so that the same product coming again meanwhile is turned
    // away in OnPurchaseSuccess.
    purchasedNonConsumables[std::string(role.id)] = true;
    AddMoney(role);
    switch (role.kind) {
        case ProductRole::Kind::XPDoubler:
            return AddXPDoubler();
        case ProductRole::Kind::ChestSlot:
            return;  // the chests ask for what was bought
        default:
            // Only special packs and single cats get this far: coin packs, gem packs and bundles
            // are consumable and go to Grant.
            return role.id == Products::christmasPack ? AddChristmasPack() : AddSpecialCat(role.id);
    }
}

void PurchaseManager::AddXPDoubler() {
    PlayerLevel::Instance()->HasXPDoubler = true;
    const auto* hud = PanelManager::Find<HUDPanel>();
    // The HUD or its sign may not be there; the flag in PlayerLevel is set regardless.
    if (hud && hud->XPDoubler()) hud->XPDoubler()->SetActive(true);
    ShopCurrencyPanel::UpdateXPDoubler();
}

bool PurchaseManager::IsQuiet() const {
    // Either reason is enough: nobody expects the purchase, or the tutorials aren't completed.
    return !wantsToHear || !storyQuestions->allTutorialGroupsCompleted();
}

void PurchaseManager::AddChristmasPack() {
    // Must come before the cats are added, as HasChristmasItems asks for them. If even one of the
    // three is missing, all three are counted.
    if (CandyManager* candy = CandyManager::Instance(); candy && !HasChristmasItems())
        candy->ItemsBoughtCount += goodsInChristmasPack;
    const std::string pack = Products::christmasPack;
    // IsQuiet is asked now and its answer captured, because another purchase may have changed
    // wantsToHear by the time the furniture is added.
    PlayerKitties::Instance()->AddChristmasCats(iapStoreName, pack, !wantsToHear, [pack, quiet = IsQuiet()] {
        // Without the name of a pack, it isn't placed right away, but waits in the inventory.
        ItemManager::Instance()->AddChristmasFurniture(iapStoreName, quiet ? "" : pack, quiet);
    });
}

void PurchaseManager::AddSpecialCat(std::string_view itemName) {
    PlayerKitties& cats = *PlayerKitties::Instance();
    const std::string source = iapStoreName, id(itemName);
    // The two differ for a purchase that is expected while the tutorials still run: quiet is true,
    // so the cat goes to the collection, but silent is false. An unexpected one is both.
    const bool quiet = IsQuiet(), silent = !wantsToHear;
    // The pack and the cat sold alone take the same way; the coins and gems of the pack were added
    // before by AddMoney.
    if (itemName == Products::coinsGemsSpecialPack2 || itemName == Products::catZarori)
        quiet ? cats.AddZaroriToCollection(source, id, silent) : cats.AddZarori(source, id);
    if (itemName == Products::coinsGemsSpecialPack3 || itemName == Products::catRoza)
        quiet ? cats.AddRozaToCollection(source, id, silent) : cats.AddRoza(source, id);
    // What follows is for the Halloween pack alone, which brings a coffin along with its cat.
    if (itemName != Products::halloweenPack) return;
    ItemManager& items = *ItemManager::Instance();
    quiet ? items.AddCoffinToInventory(source, id, silent) : items.AddCoffin(source, id, true);
    quiet ? cats.AddNosfurratuToCollection(source, id, silent) : cats.AddNosfurratu(source, id, true);
}

}  // namespace game
