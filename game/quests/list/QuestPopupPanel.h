#pragma once
// The quests at the left edge of the house, and the card that opens beside one. A new quest shows its card for a moment
// by itself. Below them, the introduction says what it waits for.

#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/quests/QuestSystem.h"
#include "game/quests/list/QuestDetailsPopup.h"
#include "game/quests/list/QuestPopupCell.h"
#include "game/ui/panels/Panel.h"

namespace game {

class QuestPopupPanel : public Panel {
    using SceneObject = engine::SceneObject;

public:
    // A card opens, or has closed.
    engine::Event<RuredQuest&> onDetailsShown, onDetailsHidden;

    // --- Cells, by the places of their quests

    QuestPopupCell* GetQuestCell(int64_t id) const;
    std::vector<QuestPopupCell*> QuestPopupCells() const;
    // Brings them up to date. It happens by itself.
    void PopulateQuests();
    void RefreshProgress();

    // --- The card

    // None while there is no open one.
    QuestDetailsPopup* ActiveQuestDetailsPopup() const { return activeDetails.Get(); }
    // A touch on a cell opens its card, and another one closes it.
    void OnCellPressed(QuestPopupCell& cell);
    // Opens it, or leaves it open.
    void ShowDetails(int64_t id);
    // `ended` says that the player goes on somewhere else: what the introduction said doesn't come back.
    void HideDetails(bool ended);
    void OnDismissButtonPressed();

    // --- The introduction

    void LockCells() { SetCellsLocked(true); }
    void UnlockCells() { SetCellsLocked(false); }
    // The card stays open, or the next one will. Until a quest begins or ends.
    void LockDetails();
    void UnlockDetails() { lockDetails = lockDetailsPending = false; }
    // Cells only close cards.
    static inline engine::PerRun<bool> ForceHideDetailsPanel;
    // On the first cell, or on the open card.
    void ShowFTUHand();

    // The bubble below the cells says what the story waits for. It makes way for a card, and comes back.
    void SetStoryMomentReminder(const std::string& reminderText);
    void SetStoryMomentReminderTick(bool ticked);
    void StoryMomentReminderVisibility(bool show);
    bool IgnoreNextRestoreReminderText = false;  // the next text doesn't come back

    // While the player furnishes or chooses, there is no room for them.
    void SetQuestUIVisible(bool questVisible, bool reminderVisible);

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisabled() override;

protected:
    std::string questCell, questDetails;  // templates
    engine::Ref<SceneObject> questContainer, questDetailsParent, dismissButton;
    engine::Ref<StoryMomentReminder> storyMomementReminder;
    float autoShowDuration = 3;  // how long the card of a new quest stays by itself

    BOOST_DESCRIBE_CLASS(QuestPopupPanel, (Panel), (OnDismissButtonPressed),
                         (questCell, questDetails, questContainer, questDetailsParent, dismissButton,
                          storyMomementReminder, autoShowDuration),
                         (lockDetails, cellsLocked))

private:
    struct Cell {
        int64_t id;
        engine::Ref<QuestPopupCell> cell;
    };

    void OnCellTouched(QuestPopupCell& cell);
    std::vector<int64_t> WantedCells() const;
    QuestPopupCell& MakeCell(int64_t id);
    void SetCellsLocked(bool locked);

    void OpenCard(QuestPopupCell& cell);
    // To the right of its cell, whole on the screen. New cells still find their places.
    void PlaceCard();
    // To the left of the piece of furniture that is on offer: over it, the words would hide its name.
    void PlaceReminder();
    void ShowNewQuest();
    engine::Task CloseLater(engine::Ref<QuestDetailsPopup> card);

    void OnQuestStarted(int64_t id, IQuest& quest);
    void OnQuestEnded(int64_t id, IQuest& quest, bool wasComplete);

    std::vector<Cell> cells;  // in the order in which they stand
    engine::Ref<QuestDetailsPopup> activeDetails;
    engine::TaskHandle closingByItself;
    Occupation reading;                          // a card that he has opened himself
    int64_t justStartedId = QuestSystem::anyId;  // whose card is still to be shown
    float offerWidth = 0;                        // what the piece on offer takes from the reminder
    bool lockDetails = false, lockDetailsPending = false, cellsLocked = false, handIsWanted = false,
         needToRestoreReminder = false;
    TapHand tutorialHand;
};

}  // namespace game
