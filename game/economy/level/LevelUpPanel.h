#pragma once
// A new level, as a present: it shows all that the level gives and opens. What it opens is open at once; coins and gems
// come when it closes. Levels that were reached before it could show come together.

#include "game/economy/level/LevelUnlocks.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Box;
class Label;
}  // namespace engine

namespace game {

class ResultCell;
class ResultRow;
class RuredButton;

class LevelUpPanel : public Panel {
public:
    // --- For the story, before it shows

    bool UnlockDailyRewards = false;    // adds the card of this feature, once
    bool HideFurnitureRewards = false;  // leaves out the cards of furniture, once
    // Nothing on it can be touched, once.
    void LockEverythingNextShow();
    void LockButtonsNextShow() { lockAllButtons = true; }

    // --- For the story, while it shows

    // Only the first card can be touched, and a hand points at it.
    void SetFirstCellFtuHand();
    void LockAllCells();

    // What unfolds is there at once.
    void ShowAll();

    void OnEnabled() override;
    void Hide() override;
    void OnShow() override;
    void OnHide() override;
    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }

protected:
    engine::Ref<engine::Label> playerLevel, levelBefore;
    engine::Ref<engine::Box> star;
    engine::Ref<ResultRow> currencyTarget, categoryTarget;
    engine::Ref<RuredButton> closeButton;
    std::vector<int> rateLevels;  // after which the player is asked what he thinks of the game
    // When the cards begin to appear, in seconds, and how long each waits for the one before it.
    float currencyDelay = 0, categoryDelay = 0, staggerDelay = 0;

    BOOST_DESCRIBE_CLASS(LevelUpPanel, (Panel), (ShowAll),
                         (playerLevel, levelBefore, star, currencyTarget, categoryTarget, closeButton, rateLevels,
                          currencyDelay, categoryDelay, staggerDelay),
                         ())

private:
    void AddCurrencies();
    void ShowCurrencies();
    void Open();
    void AddCards();
    void AddCard(const BaseReward& reward, engine::Action<> onSelect);
    engine::Task LockCardsLater();
    void AskForRating();

    std::vector<int> levels;  // that it hands out
    std::vector<std::unique_ptr<BaseReward>> rewards;
    LevelUnlocks unlocks;
    RoomManager* room = nullptr;  // that the player sees afterwards
    TapHand tutorialHand;
    bool lockAllButtons = false;
};

}  // namespace game
