#pragma once
// A place for a quest at the edge of the house: who asks, and how far it is. An empty one counts down to the next
// quest.

#include "engine/core/Action.h"
#include "engine/core/Interval.h"
#include "engine/interface/Label.h"
#include "engine/interface/Particles.h"
#include "engine/interface/Skin.h"
#include "engine/interface/Slider.h"
#include "game/quests/RuredQuest.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class QuestPopupCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<QuestPopupCell&>;
    void Configure(SelectionDelegate selected) { selectionDelegate = std::move(selected); }

    // --- What it shows

    void SetQuest(RuredQuest& newQuest);
    void SetTimer(int64_t slot);
    // None while it counts down.
    RuredQuest* Quest() const { return quest.Get(); }
    // Whether it shows this quest; without one, whether it counts down.
    bool Shows(const RuredQuest* other) const { return other ? quest == other : countsDown; }
    // How far the quest is now, and how whoever asks for it looks.
    void SetProgress();
    // Appears once more.
    void TriggerReveal();

    RuredButton* Button() const { return button.Get(); }
    void OnSelect();

    void OnFrame() override;
    void OnDisabled() override;

protected:
    engine::Ref<engine::Skin> background;
    engine::Ref<ManagedImage> questGiver;
    engine::Ref<engine::Slider> progressSlider;
    engine::Ref<engine::Label> progress, timerText;
    engine::Ref<engine::SceneObject> timer, tick, completeExtras, newBadge;
    engine::Ref<engine::Particles> progressParticles;
    engine::Ref<RuredButton> button;

    BOOST_DESCRIBE_CLASS(QuestPopupCell, (), (OnSelect),
                         (background, questGiver, progressSlider, progress, timerText, timer, tick, completeExtras,
                          newBadge, progressParticles, button),
                         (FactoryName))

private:
    void ShowParts(bool ofQuest);
    void ShowGiver();
    void Punch(float newProgress);
    void ShowTimer();
    // What the clock means.
    void SayWhoIsNext() const;
    std::string FactoryName() const { return quest ? quest->QuestFactoryID() : ""; }  // for journeys

    engine::Ref<RuredQuest> quest;
    bool countsDown = false;
    int64_t timerID = 0;  // the place that it counts down for
    engine::Interval betweenPortraits{0.3f};
    SelectionDelegate selectionDelegate;
};

}  // namespace game
