/*
 * Holds the catalogue of treats and connects it with the rest of the game. The content is checked
 * against prices, models, pictures and texts, and then looked up by id. Once created, the manager
 * hooks itself into cats, rewards, storage and HUD through callbacks, so that these ask it for
 * treats or tell it when a cat starts and ends its meal. The introduction sets a target cat and a
 * mode here, which the steps of giving then follow.
 */
#include "game/catcare/treats/TreatsManager.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/core/Random.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/InventoryCatCollectionBonusCell.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatReward.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/economy/storage/StorageInfoPanel.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatsManager)

namespace {

const ContentValue<std::vector<TreatObject>> allTreatObjects("catalogue/treat-objects", [](const auto& objects,
                                                                                           const auto& file) {
    // Each model is checked, since any may be asked for by its number.
    for (size_t i = 0; i < objects.size(); ++i)
        for (const std::string& item : objects[i].items)
            if (!Templates::Exists("treats/" + item))
                Place(file).Item(i).Fail(file.json[i], "there is no content/treats/" + item + ".json");
});

// Compares each treat with the other content it depends on, so a gap is reported at its entry.
// With three pack sizes a treat needs three prices above 0 and a picture at index 2.
void CheckTreats(const std::vector<TreatItem>& treats, const ContentFile& file) {
    const Place top(file);
    const PlayerDataTreats& sale = PlayerDataManager::Instance().treats;
    for (size_t i = 0; i < treats.size(); ++i) {
        const std::string& id = treats[i].TreatId();
        const Place place = top.Item(i);
        const auto prices = sale.prices.find(id);
        if (prices == sale.prices.end() || prices->second.size() != sale.packAmounts.size() ||
            std::ranges::any_of(prices->second, [](int price) { return price <= 0; }))
            place.Fail(file.json[i], "content/tuning/balance.json has no price for each pack of \"" + id + "\"");
        if (!TreatsManager::GetTreatObjectWithKey(id))
            place.Fail(file.json[i], "content/catalogue/treat-objects.json has no food for \"" + id + "\"");
        if (treats[i].GetSpriteResourcePathForTreatPack(static_cast<int>(sale.packAmounts.size()) - 1).empty())
            place.Fail(file.json[i], "there must be a picture for each pack");
        // The texts are asked for only to see whether they exist; their values are dropped.
        NeedTexts(file.json[i], place,
                  [&] { treats[i].TreatDisplayName(), treats[i].NameFor(1), treats[i].TreatDescription(); });
    }
}
// CheckTreats looks into allTreatObjects, which is constructed earlier because it is defined
// further up.
const ContentValue<std::vector<TreatItem>> allTreats("catalogue/treats", CheckTreats);

// Empty for an unknown treat as well as for one without tiers.
std::optional<TreatTier> WhatItDoes(const std::string& treatId) {
    const TreatItem* treat = TreatsManager::GetTreatWithName(treatId);
    return treat && !treat->Tiers().empty() ? std::optional(treat->Tiers().front()) : std::nullopt;
}

std::vector<StoredThing> TreatsInStock() {
    std::vector<StoredThing> stock;
    for (const TreatItem& treat : TreatsManager::Treats())
        stock.push_back({treat.ImageResourcePath(),
                         [&treat] { return PlayerTreats::Instance()->AmountOf(treat.TreatId()); },
                         treat.TreatDisplayName(), treat.TreatDescription()});
    return stock;
}

std::unique_ptr<BaseReward> MakeTreatReward(const PendingItem& item) {
    // An id that the catalogue doesn't have yields no reward.
    if (!TreatsManager::GetTreatWithName(item.identifier)) return nullptr;
    return std::make_unique<TreatReward>(PlayerReward{PlayerReward::Reward::Treat, item.amount, ""}, item.identifier);
}

}  // namespace

// --- The catalogue

const std::vector<TreatItem>& TreatsManager::Treats() {
    return *allTreats;
}

// The pointer leads into the catalogue itself, and others keep it, as SelectedTreat does. Null for
// an empty or unknown name.
const TreatItem* TreatsManager::GetTreatWithName(std::string_view name) {
    const auto found = std::ranges::find(*allTreats, name, &TreatItem::TreatId);
    return name.empty() || found == allTreats->end() ? nullptr : &*found;
}

const TreatObject* TreatsManager::GetTreatObjectWithKey(std::string_view key) {
    const auto found = std::ranges::find(*allTreatObjects, key, &TreatObject::key);
    return key.empty() || found == allTreatObjects->end() ? nullptr : &*found;
}

const TreatItem* TreatsManager::GetRandomItem() {
    return &Random::Pick(*allTreats);
}

// --- What others ask of the treats

void TreatsManager::OnCreated() {
    // The first manager stays the instance; another one returns before it registers, so no event
    // is handled twice.
    if (*instance) return;
    *instance = this;
    *CustomRuredAttributes::findTreat = WhatItDoes;
    TellFeatures();
    RuredController::onTreatGiven->Add(this, &TreatsManager::OnTreatGiven);
    RuredController::onTreatAnimationComplete->Add(this, &TreatsManager::OnTreatEaten);
    PlayEarnings::onEarned->Add(this, [this](RuredController& cat, PlayEarnings::Earned) {
        // A multiplier above 1 is taken as the sign that a treat was at work while the cat played.
        if (cat.Attributes() && cat.Attributes()->xpMultiplier > 1) FurnitureInteractionWithTreatComplete();
    });
    RoomInfoPanel::onTreatAll->Add(this, &TreatsManager::GiveToAll);
    DebugMenu::SetFunction("TreatsManager_ClearAllTreats", "Clear All Treats", {this, &TreatsManager::ClearAllTreats});
}

void TreatsManager::TellFeatures() {
    *StorageInfoPanel::treats = TreatsInStock;
    rewardFeatures->makeTreatReward = MakeTreatReward;
    // In the introduction the treat has to be given.
    hudFeatures->treatSelected = [] {
        // Asked anew on each call and not captured, so the HUD gets an answer even when there is
        // no manager.
        const TreatsManager* treats = Instance();
        return treats && treats->givingTreat && !treats->tutorialMode;
    };
    hudFeatures->cancelTreats = [] {
        if (TreatsManager* treats = Instance()) treats->OnCancelled();
    };
}

void TreatsManager::GiveToAll(RoomManager&) {
    HUDPanel* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    if (!hud) return;
    // Set before the panel opens, so it can tell from the start that the treat is for all; without
    // a HUD it stays unset.
    GivingAllTreats = true;
    hud->ShowTreatsPanel();
}

void TreatsManager::FurnitureInteractionWithTreatComplete() {
    // Whoever reads a screen meanwhile hasn't seen it, and nobody wants to be taught all the time. The next cat that
    // plays shows it again.
    if (firstPlayDialogueShown.Value() || !rewardFeatures->say || !Arrivals::IsTimeForNews()) return;
    // Marked as shown before the words appear, so another cat that earns meanwhile doesn't start
    // them again.
    firstPlayDialogueShown = true;
    Arrivals::NewsCame();
    rewardFeatures->say({"Dive", Translation::Get("Treats/Manager/FirstPlayOnFurnitureWithBonus/Dialogue"), {}});
}

void TreatsManager::ClearAllTreats() {
    for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection()) cat->ClearTreat();
    CVLog::Log("Clear Treats called");
}

// --- The introduction

void TreatsManager::ConfigureForFTU(std::string targetCat, bool turnCat) {
    // The id may be "LAST_COMMON"; TutorialCat resolves it only when asked, so a cat that joins
    // later still counts. The turn is used up by the next treat, while the mode stays on.
    targetTreatCat = std::move(targetCat);
    forceRotation = turnCat;
    tutorialMode = true;
}

// --- While a cat eats

void TreatsManager::OnTreatGiven(RuredController& cat) {
    // The player may be choosing already who gets the next one.
    if (!givingTreat) PlayerTreats::Instance()->SelectedTreat = nullptr;
    SceneObject* badge = cat.Popups().Make(treatBadge, PlayerDataManager::Instance().kitties.coinsAndXPPopupHeight);
    if (!badge) return;
    badge->GetInChildren<InventoryCatCollectionBonusCell>(true)->Configure(
        cat.Record(), InventoryCatCollectionBonusCell::BonusType::Treat);
    // The level gives way only when there is a badge to show instead.
    cat.Popups().SetLevelShown(false);
}

void TreatsManager::OnTreatEaten(RuredController& cat) {
    // Found by its name, so the badge's object has to be called "TreatBadge". The level returns
    // even if no badge was there.
    if (SceneObject* badge = cat.RuredFollowTarget().Find("TreatBadge")) badge->Destroy();
    cat.Popups().SetLevelShown(true);
}

}  // namespace game
