/*
 * Leads a present from showing to closing. OnShow takes the new levels from PlayerLevel, opens
 * what they bring and fills two rows of cards. Coins, gems and furniture wait in `rewards` until
 * OnHide applies them, so while that list is filled the present is open. `room` begins as the last
 * room opened, a tap on a room's card can replace it, and OnHide moves the view there. At the end
 * OnHide reports the levels as handed out and resets what the story had set for one showing.
 */
#include "game/economy/level/LevelUpPanel.h"

#include "engine/animation/Animator.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "engine/data/NumberText.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryCue.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/level/RateUsPanel.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/DailyPlayerReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/LocationReward.h"
#include "game/economy/rewards/ResultRow.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/economy/rewards/RoomReward.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(LevelUpPanel)

// --- For the story

void LevelUpPanel::LockEverythingNextShow() {
    // OnShow does not enable this button again, so the lock lasts until OnHide does.
    closeButton->SetInteractable(false);
    LockButtonsNextShow();
}

void LevelUpPanel::SetFirstCellFtuHand() {
    const std::vector<ResultCell*> cards = categoryTarget->Cells();
    if (cards.empty()) return;
    // Locks all cards first and then frees the first one; the other way round it would be locked
    // as well.
    LockAllCells();
    RuredButton& first = *cards.front()->Button();
    first.SetInteractable(true);
    first.SetPulsing(true);
    tutorialHand.TapOn(*first.Object().Get<Box>());
}

void LevelUpPanel::LockAllCells() {
    for (const ResultCell* card : categoryTarget->Cells()) {
        card->Button()->SetPulsing(false);
        card->Button()->SetInteractable(false);
    }
}

// --- It shows

void LevelUpPanel::OnShow() {
    levels.clear();
    unlocks = {};
    for (const LevelData* level : PlayerLevel::Instance()->NewLevels()) {
        levels.push_back(level->level);
        unlocks.Add(*level);
    }
    // Several levels can come together: with 5 and 6 new, the panel goes from 4 to 6. With none
    // new, it shows the present level and the one before.
    const int reached = PlayerLevel::Now(), first = levels.empty() ? reached : levels.front();
    playerLevel->SetText(FormatNumber(reached));
    levelBefore->SetText(FormatNumber(first - 1));
    // Hide sends the star away, so it has to be put back for the next showing.
    star->SetPosition({0, 0});
    // The order matters. Currencies come first because ShowCurrencies expects them at the start of
    // `rewards`, and it runs after AddCards because it looks whether any card was added.
    AddCurrencies();
    Open();
    AddCards();
    ShowCurrencies();
    closeButton->SetPulsing(true);
    // Takes the flag back at once, so that the next showing is not locked too.
    if (std::exchange(lockAllButtons, false)) StartTask(LockCardsLater());
}

void LevelUpPanel::AddCurrencies() {
    int coins = 0, gems = 0;
    for (const LevelData* level : PlayerLevel::Instance()->NewLevels()) {
        coins += level->coinReward;
        gems += level->gemReward;
    }
    // One reward for all levels together: 100 and 150 coins become a single 250. Coins stay at
    // index 0 and gems at 1, even when an amount is zero.
    rewards.push_back(std::make_unique<CoinReward>(PlayerReward{Kind::Coins, coins, "LevelUp"}));
    rewards.push_back(std::make_unique<GemReward>(PlayerReward{Kind::Gems, gems, "LevelUp"}));
}

// Asks for cards, not for unlocks: when the cards of furniture are left out and nothing else
// opens, coins and gems lie in the present as well.
void LevelUpPanel::ShowCurrencies() {
    // The present is never empty: where a level opens nothing, they lie in it.
    const bool inPresent = categoryTarget->Cells().empty();
    float delay = inPresent ? categoryDelay : currencyDelay;
    for (size_t i = 0; i < 2; ++i, delay += staggerDelay)
        (inPresent ? categoryTarget : currencyTarget)->Add(*rewards[i], delay);
}

// What the levels open is open from now on.
void LevelUpPanel::Open() {
    room = unlocks.rooms.empty() ? nullptr : unlocks.rooms.back();
    if (room) room->RoomUnlock()->Unlock();
    for (const std::string& location : unlocks.locations) PlayerInventory::Instance()->AddLocation(location);
    for (const std::string& toy : unlocks.toys) PlayerInventory::Instance()->AddToy(toy);
    auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    // The shop's badge is for new furniture; a tap on a furniture card takes it away again.
    if (hud && !unlocks.items.empty()) hud->ToggleShopNotification(true);
}

void LevelUpPanel::AddCards() {
    for (ShopItem* item : unlocks.items) {
        item->SetIsNew(true);
        // Kept even when its card is left out below, because OnHide still has to apply it.
        rewards.push_back(std::make_unique<FurnitureReward>(PlayerReward{Kind::Furniture, 0, "LevelUp"}, item, false));
        if (HideFurnitureRewards) continue;
        AddCard(*rewards.back(), {this, [item] {
                                      Do(rewardFeatures->showStoreAt, *item);
                                      if (auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>())
                                          hud->ToggleShopNotification(false);
                                  }});
    }
    // Rooms and places were opened already in Open, so their rewards serve for the card alone and
    // are not kept for OnHide.
    for (RoomManager* opened : unlocks.rooms)
        AddCard(RoomReward({Kind::Room, 0, ""}, opened), {this, [this, opened] {
                                                              // Set before Hide, so that the view goes to the room
                                                              // that was touched instead of the last one opened.
                                                              room = opened;
                                                              Hide();
                                                          }});
    for (const std::string& location : unlocks.locations)
        AddCard(LocationReward({Kind::Location, 0, ""}, location),
                {this, [this, location] {
                     Afterimages::LetFollow(*this);
                     // The id is copied into the action, which runs after hiding and so does not
                     // depend on the lists of this panel.
                     HideThenDo([location] { Do(rewardFeatures->showMapAt, location); });
                 }});
    if (UnlockDailyRewards)
        AddCard(DailyPlayerReward({Kind::Daily, 0, ""}), {this, [this] {
                                                              Afterimages::LetFollow(*this);
                                                              HideThenDo([] { Do(rewardFeatures->showDailyRewards); });
                                                          }});
}

void LevelUpPanel::AddCard(const BaseReward& reward, Action<> onSelect) {
    // Counts the cards before this one is added: with a start at 1 second and steps of 0.2, the
    // third card appears at 1.4.
    const float delay = categoryDelay + staggerDelay * static_cast<float>(categoryTarget->Cells().size());
    categoryTarget->Add(reward, delay).SetSelectDelegate(std::move(onSelect));
}

Task LevelUpPanel::LockCardsLater() {
    // Waits for the end of the frame, so that this lock comes after what the cards do to their
    // buttons in it.
    co_await EndOfFrame();
    for (const ResultCell* card : categoryTarget->Cells()) card->Button()->SetInteractable(false);
}

void LevelUpPanel::ShowAll() {
    auto& animator = *Object().Get<Animator>();
    // Does nothing before or after the unfolding, so that no trigger is left over for a later
    // state.
    if (animator.State() != "Unfolding") return;
    animator.SetTrigger("ShowAll");
    for (const ResultRow* row : {currencyTarget.Get(), categoryTarget.Get()})
        for (ResultCell* card : row->Cells()) card->Reveal();
}

// Who comes back from the shop has seen it unfold.
void LevelUpPanel::OnEnabled() {
    // Rewards are there from OnShow to OnHide, so finding some means that the panel was open
    // before it was enabled.
    if (!rewards.empty()) Object().Get<Animator>()->SetTrigger("ShowAll");
}

// --- It goes

// Meanwhile its star flies to that of the HUD.
void LevelUpPanel::Hide() {
    constexpr float delay = 0.1f, flight = 0.4f;
    Panel::Hide();
    const ParticleStorms* storms = ParticleStorms::Instance();
    Box* home = storms ? storms->starTarget.Get() : nullptr;
    if (!home) return;
    // Middle() is compared in pixels, while the star's position is in units of the canvas: at a
    // scale of 2, a distance of 200 pixels is a move of 100.
    const float pixelsPerUnit = Object().GetInParents<Canvas>()->Scale();
    MoveTo(*star, star->Position() + Vector2(home->Middle() - star->Middle()) / pixelsPerUnit, flight)
        .After(delay)
        .Ease(Ease::InOutQuad)
        .InRealTime();
}

void LevelUpPanel::OnHide() {
    tutorialHand.Remove();
    const Vector3 middle(Utils::General::ScreenCenter(), 0);
    // Has to come before the list is cleared, since this is where coins and gems are really given.
    for (const auto& reward : rewards) reward->ApplyWithParticles(middle);
    rewards.clear();
    currencyTarget->Clear();
    categoryTarget->Clear();

    HouseController* house = HouseController::Instance();
    if (room) house->FocusOnRoom(room->RoomNumber(), false);
    // Forgotten once used, so that a later present without a room does not move the view.
    room = nullptr;
    if (!unlocks.locations.empty()) {
        if (auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>()) hud->MapRegionUnlocked(true);
        // Makes the introduction on the map due from now on, in place of the largest date, which
        // stands for none.
        PlayerInventory::Instance()->ShowMapCharacterDate() = Time::Now();
    }
    closeButton->SetInteractable(true);
    if (house) house->showSpecialRozaDealPanel = true;
    // Both count for one showing and are reset at its end, so they have to be set again before the
    // next.
    UnlockDailyRewards = HideFurnitureRewards = false;
    // Reports the last level after its rewards were applied. `levels` itself stays filled until
    // the next OnShow, and the checks below still need it.
    if (!levels.empty()) PlayerLevel::Instance()->HandedOut(levels.back());
    // Looks through all levels handed out, so a player who goes from 5 to 7 in one present still
    // gets the cue.
    if (Contains(levels, 6)) GiveStoryCue("Level6");
    AskForRating();
}

void LevelUpPanel::AskForRating() {
    auto* panel = PanelManager::Instance()->GetPanel<RateUsPanel>();
    const auto reached = [this](int level) { return Contains(levels, level); };
    // Asks at most once for each present, even if several of its levels are in `rateLevels`.
    if (panel && std::ranges::any_of(rateLevels, reached)) panel->AskSoon();
}

}  // namespace game
