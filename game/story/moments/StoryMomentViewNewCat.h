#pragma once
// The camera goes to a cat that has just moved in, and somebody says a word about it.

#include "game/story/StoryMoment.h"

namespace game {

class RuredController;

class StoryMomentViewNewCat : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentViewNewCat";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}

    std::string catId;  // for one that nobody knows: who came last
    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    Pages dialogue;
    BOOST_DESCRIBE_CLASS(StoryMomentViewNewCat, (StoryMoment), (), (catId, dialogueCharacter, dialogue), ())

private:
    static engine::Task CloseMenu(engine::Ref<RuredController> cat);
    engine::Task SpeakLater();

    engine::TaskHandle speaking;
};

}  // namespace game
