/*
 * Keeps the Christmas bar in the prefs and, apart from it, how many presents were given for the
 * event. The bar can be worked out from the goods that the player owns: OwnedEventItemsCount
 * counts them, and GiftBoxData::ForGoods turns the number into a present and its progress.
 * GiftBoxProgressValidation does this when the house starts, while Advance adds single goods.
 * PresentDue compares the full presents with those given, and MarkAsGiven raises that number.
 */
#include "game/events/gifts/GiftBoxProgress.h"

#include "game/app/persist/JsonHelper.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/rewards/CatReward.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/house/HouseSteps.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::Format;

namespace {

constexpr const char* progressKey = "GiftBoxProgressBar_Progress";

[[maybe_unused]] const bool giftBoxesJoined =
    StepList<HouseStarted>::Join(HouseStarted::GiftBoxes, [] { GiftBoxProgress::GiftBoxProgressValidation(); });

// Only Christmas has presents. What is full stays the player's after its end, until somebody sums it up.
const SpecialEvent* Christmas() {
    // The pending event is asked first, so one that waits to be summed up goes before the current
    // one.
    for (const SpecialEvent* event :
         {SpecialEventManager::GetPendingSpecialEvent(), SpecialEventManager::CurrentSpecialEvent()})
        if (event && event->EventCategory() == EventCategory::Christmas) return event;
    return nullptr;
}

// The bar counts what the player owns, and goes on at the next Christmas.
std::string PresentsGivenKey() {
    const SpecialEvent* event = Christmas();
    // The event's name is part of the key, so the count of given presents belongs to that event.
    // The empty key tells the callers that there is no Christmas.
    return event ? "GiftBoxProgressBar_PresentsGiven_" + event->FirstName() : "";
}

bool CanCount(const SpecialEventReward& reward) {
    const RuredItem* cat = reward.RuredItemReward();
    // A cat that comes out of a present must not count, or the present would itself move the bar.
    return reward.HasItem() && !(cat && cat->IsGiftBoxItem());
}

void GiveSnowy() {
    const RuredItem* snowy = RuredManager::Find(PlayerKitties::SnowyIdentifier);
    // The validation may come here at every start, so a cat that is owned isn't given again.
    if (snowy && !RuredItem::IsOwned(snowy))
        CatReward({PlayerReward::Reward::Cat, 1, "CandyStore"}, snowy).ApplyReward();
}

}  // namespace

// --- The bar

GiftBoxData GiftBoxProgress::LoadGiftBoxProgress() {
    GiftBoxData data;
    if (CVPlayerPrefs::HasKey(progressKey)) {
        const auto stored = JsonHelper::FromCVNetJson<GiftBoxData>(progressKey);
        // The bar is stored as a list of one, and an empty list means that it couldn't be read.
        data = stored.empty() ? GiftBoxData::ForGoods(OwnedEventItemsCount()) : stored.front();
    }
    // Written back even when nothing was stored, so the key exists after the first load.
    SaveGiftBoxProgress(data);
    return data;
}

void GiftBoxProgress::SaveGiftBoxProgress(const GiftBoxData& data) {
    JsonHelper::SaveCVNetJson(progressKey, std::vector{data});
}

void GiftBoxProgress::Advance() {
    GiftBoxData data = LoadGiftBoxProgress();
    data.Advance();
    SaveGiftBoxProgress(data);
}

// --- Presents

std::optional<GiftBoxData::Gift> GiftBoxProgress::PresentDue() {
    const std::string key = PresentsGivenKey();
    if (key.empty()) return std::nullopt;
    // The number of the current present is also how many are full. At None, which is 3, with 1
    // given, Medium is due.
    const int given = CVPlayerPrefs::GetInt(key), full = static_cast<int>(LoadGiftBoxProgress().gift);
    return given < full ? std::optional(static_cast<Gift>(given)) : std::nullopt;
}

void GiftBoxProgress::MarkAsGiven() {
    if (const std::string key = PresentsGivenKey(); !key.empty())
        CVPlayerPrefs::SetInt(key, CVPlayerPrefs::GetInt(key) + 1);
}

// --- What counts

bool GiftBoxProgress::MovesBar(const SpecialEventReward& reward) {
    return CanCount(reward) && !SpecialEventManager::SpecialEventRewardWasCollected(&reward);
}

int GiftBoxProgress::OwnedEventItemsCount() {
    const SpecialEvent* event = Christmas();
    if (!event) return 0;
    const SpecialEvent::Rewards rewards = event->PlayerRewards();
    return static_cast<int>(std::ranges::count_if(rewards, [](const SpecialEventReward* reward) {
        // Uses the same CanCount as MovesBar, so that single steps and a full count agree.
        return CanCount(*reward) && SpecialEventManager::SpecialEventRewardWasCollected(reward);
    }));
}

void GiftBoxProgress::GiftBoxProgressValidation() {
    // Without a stored bar there is nothing to put right.
    if (!CVPlayerPrefs::HasKey(progressKey)) return;
    const auto stored = JsonHelper::FromCVNetJson<GiftBoxData>(progressKey);
    const int owned = OwnedEventItemsCount();
    const GiftBoxData data = GiftBoxData::ForGoods(owned);
    // The sum of BarsToUnlock, 3 + 4 + 7, at which ForGoods arrives at None. It has to follow when
    // those numbers change.
    constexpr int all = 14;
    if (owned == all) GiveSnowy();
    CVLog::LogFormat("Owned count: {0}", owned);
    CVLog::LogFormat("Gift: {0}, {1}", data.gift, data.progress);
    if (stored.empty() || stored.front() != data) SaveGiftBoxProgress(data);
    if (CandyManager* candy = CandyManager::Instance()) candy->ResetItemsBoughtCount();
}

}  // namespace game
