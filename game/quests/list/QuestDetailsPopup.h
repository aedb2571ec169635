#pragma once
// The card beside a quest's cell: what there is to do, what it pays, and the way on. Each opening makes a new one. It
// closes before it leads anywhere, so what follows a question belongs to the quest or its manager.

#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "game/quests/RuredQuest.h"
#include "game/quests/list/QuestFind.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredTextButton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class QuestPopupPanel;

class QuestDetailsPopup : public engine::Component {
public:
    // A button that leads to something the quest is about.
    struct FindButton {
        engine::Ref<RuredButton> button;
        engine::Ref<ManagedImage> image;
    };

    void Configure(RuredQuest& newQuest, QuestPopupPanel& list);
    // How far it is now, and what the buttons do then.
    void SetProgress();

    // --- The introduction's hand: on the next card that opens, or on this one

    enum class FTUHandTarget { None, Claim, Info };
    static void ShowFTUHandOnNext(FTUHandTarget target) { *showFTUHand = target; }
    void ShowFTUHandNow();

    // --- Its parts

    RuredQuest* Quest() const { return quest.Get(); }
    RuredButton* ActionButton() const { return actionButton.Get(); }
    RuredButton* InfoButton() const { return infoButton.Get(); }
    // Points from it to the cell.
    engine::SceneObject* Pointer() const { return pointer.Get(); }

    // --- For its buttons

    void OnActionButton();
    void OnSkip();
    void OnInfoPressed();
    void OnTitlePressed();

    void OnDisabled() override { tutorialHand.Remove(); }

protected:
    engine::Ref<engine::Label> questTitle, questDescription, progress, skipAmount, storyChainProgress;
    engine::Ref<engine::Slider> progressSlider;
    engine::Ref<engine::SceneObject> tick, rewardCollection, storyChainProgressGroup, newBadge, pointer;
    engine::Ref<ManagedImage> sign;
    engine::Ref<RuredButton> skipButton, infoButton;
    engine::Ref<RuredTextButton> actionButton;
    std::vector<FindButton> findButtons;
    std::string questReward;  // a template

    BOOST_DESCRIBE_CLASS(QuestDetailsPopup, (), (OnActionButton, OnSkip, OnInfoPressed, OnTitlePressed),
                         (questTitle, questDescription, progress, skipAmount, storyChainProgress, progressSlider, tick,
                          rewardCollection, storyChainProgressGroup, newBadge, pointer, sign, skipButton, infoButton,
                          actionButton, findButtons, questReward),
                         ())

private:
    void ShowStory(bool isStory);
    void ShowRewards();
    void ShowFinds();
    // Whether there is something that the player can do about it from here.
    bool HasGoAction() const;
    const QuestFind* NextFind() const;
    void GoOn();

    engine::Ref<RuredQuest> quest;
    engine::Ref<QuestPopupPanel> questPopupPanel;
    std::vector<QuestFind> finds;
    TapHand tutorialHand;

    static inline engine::PerRun<FTUHandTarget> showFTUHand;
};
BOOST_DESCRIBE_STRUCT(QuestDetailsPopup::FindButton, (), (button, image))

}  // namespace game
