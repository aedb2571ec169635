#pragma once
// The player opens the card of a quest, and reads there what such quests are about.

#include "game/story/StoryMoment.h"

namespace game {

class Panel;
class RuredQuest;

class StoryMomentViewQuestInfo : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentViewQuestInfo";

    bool IsUIMoment() const override { return false; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    Pages firstDialogue, secondDialogue;  // Dive's, before and after that
    BOOST_DESCRIBE_CLASS(StoryMomentViewQuestInfo, (StoryMoment), (), (firstDialogue, secondDialogue), ())

private:
    void LetPlayerLook();
    void OnPanelHidden(Panel& panel);
    void OnDetailsHidden(RuredQuest&) { Complete(); }
};

}  // namespace game
