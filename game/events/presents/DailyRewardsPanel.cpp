/*
 * Shows the week of daily rewards and gives today's. OnShow starts the wait for the next calendar,
 * reads the week and builds a small cell for each day but the last, which has the large prize
 * area. OnCollect applies the reward, moves the stored day on and leaves the hiding to a task.
 * Which path it takes depends on the kind: treats must land first, while cats and furniture are
 * revealed in the house. The panel keeps its own copy of the day, and OnHide clears the cells for
 * the next show.
 */
#include "game/events/presents/DailyRewardsPanel.h"

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "game/app/device/Notifications.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/CVExtensions.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/events/presents/DailyRewardsCell.h"
#include "game/events/presents/DailyRewardsManager.h"
#include "game/events/presents/DailyRewardsState.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(DailyRewardsPanel)

namespace {

// Exists for its initializer, which adds the calendar to the reminder steps when the program
// starts. Nothing reads the value.
[[maybe_unused]] const bool calendarReminds =
    StepList<ReminderOf>::Join(ReminderOf::DailyRewards, DailyRewardsPanel::SetDailyRewardsNotification);

std::string KindOfCat(Rarity rarity) {
    return Format(Translation::Get("Panels/UnlockSpecialPanel/Kind/Cat"), RarityName(rarity));
}

}  // namespace

// The day counts on through the weeks: day 9 is 9 % 7 = 2, the third place of the second week.
int DailyRewardsPanel::PiecePosition() const {
    return currentDay % DailyRewardsManager::daysOfWeek;
}

void DailyRewardsPanel::SetDailyRewardsNotification() {
    DataController* data = DataController::Instance();
    if (!data || !Notifications::IsActive()) return;
    KeptWait& next = data->dailyRewardLastCheckDate;
    // Before the first calendar no wait has begun, so there is no end to remind of.
    if (next.HasBegun()) Notifications::Remind(NotificationID::DailyRewardsReady, next.Ends().ToLocal());
}

void DailyRewardsPanel::ReadWeek() {
    dailyRewards = PlayerDataManager::Instance().dailyRewards.GetRewardsForDay(currentDay);
    const RuredManager* cats = RuredManager::Instance();
    // A fixed cat that the player already owns becomes a random one, so the prize is shown as
    // unknown instead of as a cat they have.
    for (DailyReward& day : dailyRewards)
        if (day.reward == "Cat" && !day.isRandom && cats && RuredItem::IsOwned(cats->GetRuredItem(day.identifier)))
            day.isRandom = true;
}

void DailyRewardsPanel::OnShow() {
    DataController& data = *DataController::Instance();
    // The wait runs from the moment the calendar is shown, not from collecting. It must begin
    // before the reminder is set, which uses its end.
    data.dailyRewardLastCheckDate.Begin();
    SetDailyRewardsNotification();
    if (HouseController* house = HouseController::Instance()) house->showDailyRewardsPanel = false;
    mainButton->SetInteractable(true);
    mainButton->SetPulsing(true);
    // OnCollect raises the stored day while the panel is still up. This copy keeps today's place
    // where it was.
    currentDay = data.dailyRewardCurrentDay;
    ReadWeek();

    // In a week of 7, lastDay is 6 and the loop makes cells 0 to 5. In an empty week it is -1:
    // there are no cells, today can't match it, and the prize stays hidden.
    const int today = PiecePosition(), lastDay = static_cast<int>(dailyRewards.size()) - 1;
    for (int day = 0; day < lastDay; ++day) {
        auto& cell = Templates::Make<DailyRewardsCell>(dailyRewardsCell, collection.Get());
        cell.Configure(day, dailyRewards[static_cast<size_t>(day)], today);
        cells.emplace_back(&cell);
    }
    const bool isPrizeDay = today == lastDay;
    lightRays->SetActive(isPrizeDay);
    highlightBanner->SetActive(isPrizeDay);
    daySevenBackground->SetState(isPrizeDay ? "today" : "");
    prize->SetActive(lastDay >= 0);
    if (lastDay >= 0) ShowPrize(dailyRewards.back());
}

void DailyRewardsPanel::ShowPrize(const DailyReward& reward) {
    daySevenText->SetText(Format("{0} {1}", Translation::Get("Time/Day"), dailyRewards.size()));
    rarityBadge->Object().SetActive(reward.reward == "Cat");
    // Any prize that isn't a cat is looked up as furniture. If the lookup fails, name and picture
    // stay as they are.
    if (reward.reward == "Cat") return ShowCatPrize(reward);
    const ShopItem* furniture = ItemManager::GetShopItem(reward.identifier);
    if (!furniture) return;
    catName->SetText(furniture->ItemName());
    catInfo->SetText("");
    catImage->SetSprite(GetParameterWrapper(furniture, inFull));
}

void DailyRewardsPanel::ShowCatPrize(const DailyReward& reward) {
    // Which cat it will be isn't known here, so a silhouette and the Common rarity stand in for
    // it.
    if (reward.isRandom) {
        catName->SetText(Translation::Get("Cats/UnknownName"));
        catInfo->SetText(KindOfCat(Rarity::Common));
        catImage->SetSprite(std::string(PlayerKitties::UnknownCatSilhouetteSpriteResourcePath));
        rarityBadge->SetSprite(GetParameterWrapper(Rarity::Common));
        return;
    }
    const RuredItem* cat = RuredManager::Find(reward.identifier);
    if (!cat) return;
    catName->SetText(cat->Attributes()->Name());
    catInfo->SetText(KindOfCat(cat->Attributes()->rarity));
    catImage->SetSprite(GetParameterWrapper(cat, inFull));
    rarityBadge->SetSprite(GetParameterWrapper(cat->Attributes()->rarity));
}

// --- Collecting

std::unique_ptr<BaseReward> DailyRewardsPanel::MakeReward(const DailyReward& reward) const {
    const std::optional<Gift> gift = Gift::From(reward);
    std::unique_ptr<BaseReward> made = gift ? gift->MakeReward("DailyReward") : nullptr;
    if (auto* cat = dynamic_cast<CatReward*>(made.get())) cat->IsDailyReward = true;
    if (auto* furniture = dynamic_cast<FurnitureReward*>(made.get())) {
        furniture->IsDailyReward = true;
        furniture->ForceAddFurnitureToHouse = forceAddFurnitureToHouse;
    }
    return made;
}

Box& DailyRewardsPanel::TodaysPlace() const {
    const auto today = static_cast<size_t>(PiecePosition());
    // The last day has no small cell: in a week of 7, index 6 lies past the 6 cells and leads to
    // the prize.
    const SceneObject& place = today < cells.size() ? cells[today]->Object() : *prize;
    return *place.Get<Box>();
}

void DailyRewardsPanel::OnCollect() {
    if (!mainButton->Interactable()) return;
    // The panel stays visible for a while after collecting, so the button is locked first, or a
    // second press would give the reward again. OnShow unlocks it.
    mainButton->SetInteractable(false);
    const auto today = static_cast<size_t>(PiecePosition());
    if (today >= dailyRewards.size()) {
        // There is no week. The house goes on, and the day doesn't count.
        DailyRewardsState::End();
        return Hide();
    }
    const DailyReward& reward = dailyRewards[today];
    const std::unique_ptr<BaseReward> made = MakeReward(reward);
    // If no reward could be made, the day still counts below, so the calendar doesn't get stuck on
    // it.
    if (made) made->ApplyWithParticles(TodaysPlace().Middle());
    if (today < cells.size()) cells[today]->Celebrate();
    PlaySound(collectSound);
    DataController::Instance()->dailyRewardCurrentDay += 1;
    if (made && made->GetRewardType() == Kind::Treat) {
        // The task runs on the manager because it goes on after this panel is hidden.
        PanelManager::Instance()->StartTask(LetTreatsLand(this));
        return;
    }
    // A cat or a piece of furniture leads the player through the house first.
    const bool isRevealed = made && (made->GetRewardType() == Kind::Cat || made->GetRewardType() == Kind::Furniture);
    // For a cat or furniture the state stays open here, as their reveal is still to come. Other
    // presents, and a day that gave nothing, end it at once.
    if (!isRevealed) DailyRewardsState::End();
    PanelManager::Instance()->StartTask(HideLater(this, 1));
}

Task DailyRewardsPanel::HideLater(Ref<DailyRewardsPanel> panel, float seconds) {
    co_await RealSeconds(seconds);
    // The Ref is checked after the wait, since the panel may have been destroyed by then.
    if (panel) panel->Hide();
}

// They fly to a button that lies behind the calendar. Nothing else may cover it before they are there, so the house
// goes on only when the player's hands are free.
Task DailyRewardsPanel::LetTreatsLand(Ref<DailyRewardsPanel> panel) {
    // Held until the task ends, so the player counts as busy through both waits, even once the
    // calendar is hidden.
    const Occupation watches(Doing::ReadingResult);
    co_await HideLater(panel, 0.2f);
    co_await Until([] { return !ParticleStorms::BringPresents(); });
}

void DailyRewardsPanel::OnHide() {
    // Applies to one showing only; the next starts without it unless it is set again.
    forceAddFurnitureToHouse = false;
    CVExtensions::ClearChildren(*collection);
    // The list must go along with its objects. Otherwise the next show would add 6 cells to the
    // old 6, and index 6 would find a cell instead of the prize.
    cells.clear();
    catImage->SetSpriteAsTransparent();
    rarityBadge->SetSpriteAsTransparent();
}

}  // namespace game
