/*
 * Fills a card with one reward: its picture, amount and title, and for furniture its name and
 * price. ConfigureCell sets all of these, then reveals the card at once or hides revealAnchor and
 * starts a task that reveals it later. shownAmount keeps the full number, so that counting up ends
 * on it, also when the card is disabled halfway. A card may lack parts such as titleText, tile or
 * revealAnchor, but it must have item.
 */
#include "game/economy/rewards/ResultCell.h"

#include "engine/core/Present.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/LocationReward.h"
#include "game/economy/rewards/RoomReward.h"
#include "game/house/RoomManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ResultCell)

namespace {

// The furniture that it stands for, if any.
const ShopItem* ThingOf(const BaseReward& reward) {
    const auto* furniture = dynamic_cast<const FurnitureReward*>(&reward);
    return furniture ? furniture->ShopItem() : nullptr;
}

// How much of a picture is empty below what it shows.
float EmptyBelow(const Bitmap& picture) {
    constexpr uint8_t seen = 40;
    // Goes up from the lowest row to the first pixel whose fourth channel is above the threshold.
    // If that is row 89 of 100, the 10 rows below it are empty and the result is 0.1. A picture
    // with nothing to see gives 0 and so isn't moved.
    for (int y = picture.height - 1; y > 0; --y)
        for (int x = 0; x < picture.width; ++x)
            if (picture.At(x, y)[3] > seen)
                return static_cast<float>(picture.height - 1 - y) / static_cast<float>(picture.height);
    return 0;
}

// The colours that a card takes.
std::string ColorsOf(const BaseReward& reward) {
    switch (reward.GetRewardType()) {
        case PlayerReward::Reward::Coins:
            return "coinReward";
        case PlayerReward::Reward::Gems:
            return "gemReward";
        case PlayerReward::Reward::Room:
            return "lilacTile Hero";
        case PlayerReward::Reward::Location:
            return "leafTile Hero";
        case PlayerReward::Reward::Daily:
            return "roseTile Hero";
        default:
            break;
    }
    // Furniture is coloured after its own item, and whatever else is left gets the sky tile.
    const ShopItem* thing = ThingOf(reward);
    return thing ? TileColors(*thing) : "skyTile";
}

void ShowText(const Ref<Label>& label, const std::string& text) {
    if (!label) return;
    label->SetText(text);
    // An empty text hides the whole label, so a card that is filled again shows nothing of the
    // reward before.
    label->Object().SetActive(!text.empty());
}

}  // namespace

void ResultCell::ConfigureCell(const BaseReward& reward, float revealDelay) {
    constexpr float shortestDelay = 0.1f;
    ShowPicture(reward);
    shownAmount = reward.AmountForPlayer();
    // A card with a name counts money only.
    const auto kind = reward.GetRewardType();
    // On a card with a titleText, 50 coins show their number and 3 ribbons don't; without one,
    // both do.
    const bool counts = !titleText || kind == PlayerReward::Reward::Coins || kind == PlayerReward::Reward::Gems;
    ShowText(amount, counts ? Format("{0:n0}", shownAmount) : "");
    ShowTitle(reward);
    // A delay still running from an earlier reward would otherwise reveal this one too soon.
    revealing.Stop();
    // Delays under 0.1 seconds count as none, and without an anchor there is nothing to hide.
    if (!revealAnchor || revealDelay < shortestDelay) return Reveal();
    revealAnchor->SetActive(false);
    revealing = StartTask(RevealAfter(revealDelay));
}

void ResultCell::ShowPicture(const BaseReward& reward) {
    const ShopItem* thing = ThingOf(reward);
    // Only furniture on a large card has a full picture to show; anything else uses the reward's
    // own sprite.
    const auto picture = [&] { return large && thing ? GetParameterWrapper(thing, inFull) : reward.GetSprite(); };
    item->SetSprite(picture());
    for (ManagedImage* other : Present(others)) other->SetSprite(picture());
    if (tile) tile->SetColors(ColorsOf(reward));
    const Bitmap* pixels = large && item->Shown() ? item->Shown()->Pixels() : nullptr;
    // Shifts the picture by its empty rim, so that what it shows stands on the lower edge: with
    // 0.1 empty and a height of 300, y becomes -30.
    if (pixels) item->OwnBox().SetPosition({0, -EmptyBelow(*pixels) * item->OwnBox().Size().y});
}

void ResultCell::ShowTitle(const BaseReward& reward) {
    const ShopItem* thing = ThingOf(reward);
    ShowText(itemName, thing ? thing->ItemName() : "");
    ShowText(shopTag, thing ? "<size=32><sprite name=\"Shop\"></size>  " + thing->ItemCost().CostString() : "");
    switch (reward.GetRewardType()) {
        case PlayerReward::Reward::Daily:
            return ShowText(titleText, Translation::Get("Rewards/DailyRewards"));
        case PlayerReward::Reward::Location:
            if (const auto* place = dynamic_cast<const LocationReward*>(&reward))
                ShowText(titleText, Translation::Get("Locations/{0}/Name", {place->Location}));
            return;
        case PlayerReward::Reward::Room:
            if (const auto* room = dynamic_cast<const RoomReward*>(&reward))
                ShowText(titleText, room->Room ? room->Room->Name() : "");
            return;
        default:
            ShowText(titleText, "");
    }
}

Task ResultCell::RevealAfter(float seconds) {
    co_await RealSeconds(seconds);
    Reveal();
}

void ResultCell::Reveal() {
    // An anchor that is active already has been revealed. The check keeps a late task or
    // OnDisabled from starting the count a second time.
    if (!revealAnchor || revealAnchor->ActiveSelf()) return;
    revealAnchor->SetActive(true);
    if (countsUp && amount && Live()) StartTask(CountUp(shownAmount));
}

Task ResultCell::CountUp(int to) {
    constexpr float duration = 0.5f;
    for (float passed = 0; passed < duration; passed += Time::RealDelta()) {
        const float left = 1 - passed / duration;
        // Counts fast at first and slows towards the end: for a reward of 100, half of the time
        // leaves left at 0.5, and 1 - 0.25 shows 75.
        ShowAmount(static_cast<int>(static_cast<float>(to) * (1 - left * left)));
        co_await NextFrame();
    }
    // Inside the loop left stays above 0, so the exact number is only certain to be set here.
    ShowAmount(to);
}

void ResultCell::ShowAmount(int now) {
    amount->SetText(Format("{0:n0}", now));
}

void ResultCell::OnDisabled() {
    // Brings the card to its final state without waiting for the delay or the count, so that it is
    // complete when it is seen again.
    Reveal();
    if (countsUp && amount) ShowAmount(shownAmount);
}

void ResultCell::OnSelect() {
    // Until the introduction is completed, selecting the card does nothing and selectDelegate is
    // not run.
    if (storyQuestions->hasCompletedIntroFTU()) selectDelegate.RunOnce();
}

}  // namespace game
