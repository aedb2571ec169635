#pragma once
// The calendar: six days, and the prize of the seventh. Whoever sees it gets today's present, which is the only way
// out.

#include "game/app/tuning/RewardTuning.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace engine {
class Box;
class Label;
class Skin;
}  // namespace engine

namespace game {

class BaseReward;
class DailyRewardsCell;

class DailyRewardsPanel : public Panel {
public:
    // Until it hides, a piece of furniture goes straight into the house. For the introduction.
    void ForceAddToHouseForFurniture() { forceAddFurnitureToHouse = true; }

    // The device tells the player when the next present is there.
    static void SetDailyRewardsNotification();

    void OnCollect();
    // Today's place in the week, from 0.
    int PiecePosition() const;

    void OnBackPressed() override {}
    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }
    void OnShow() override;
    void OnHide() override;

protected:
    std::string dailyRewardsCell = "widgets/DailyRewardsCell";  // a template
    engine::Ref<engine::SceneObject> collection, lightRays, highlightBanner, prize;
    engine::Ref<RuredButton> mainButton;
    engine::Ref<ManagedImage> catImage, rarityBadge;
    engine::Ref<engine::Label> catName, catInfo, daySevenText;
    engine::Ref<engine::Skin> daySevenBackground;
    std::string collectSound;  // its bank and its group
    BOOST_DESCRIBE_CLASS(DailyRewardsPanel, (Panel), (OnCollect),
                         (dailyRewardsCell, collection, lightRays, highlightBanner, prize, mainButton, catImage,
                          rarityBadge, catName, catInfo, daySevenText, daySevenBackground, collectSound),
                         (currentDay))

private:
    // The week of today, in which each cat that has moved in by now sends a friend that nobody knows yet.
    void ReadWeek();
    void ShowPrize(const DailyReward& reward);
    void ShowCatPrize(const DailyReward& reward);
    // None for what the calendar can't give.
    std::unique_ptr<BaseReward> MakeReward(const DailyReward& reward) const;
    // The cell of today, or the prize.
    engine::Box& TodaysPlace() const;
    static engine::Task HideLater(engine::Ref<DailyRewardsPanel> panel, float seconds);
    static engine::Task LetTreatsLand(engine::Ref<DailyRewardsPanel> panel);

    int currentDay = 0;  // how many rewards were collected before
    std::vector<DailyReward> dailyRewards;
    std::vector<engine::Ref<DailyRewardsCell>> cells;
    bool forceAddFurnitureToHouse = false;
};

}  // namespace game
