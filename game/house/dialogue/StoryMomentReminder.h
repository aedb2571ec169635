#pragma once
// The bubble below the quests that says what the story waits for, and gets a tick when it is done. The quest list,
// which shows it, also hides it while a card is open.

#include "engine/animation/Animator.h"
#include "engine/core/Event.h"
#include "engine/interface/Label.h"
#include "game/app/util/TooEarly.h"

namespace game {

class StoryMomentReminder : public engine::Component {
public:
    // The one that the player can read now, so that others leave it free; none while there is none.
    static const StoryMomentReminder* Seen();

    // An empty text hides it. While it is shown, it goes for a moment and comes back with the new one.
    void SetReminderText(const std::string& text, bool showNow);
    void SetTick(bool ticked);
    bool IsTicked() const { return tick->ActiveSelf(); }

    void Show();
    void Hide();
    // Comes in once more, for a player who looks elsewhere.
    void Repeat();
    bool Showing() const { return showing; }
    // Whether it is seen, or comes back in a moment with other words.
    bool IsWanted() const { return showing || swapping.Running(); }
    void SetShowing(bool to);

    // There is nothing to remind of any more.
    engine::Event<> onTextCleared;

    void OnCreated() override { onTouchedTooEarly->Add(this, &StoryMomentReminder::Repeat); }
    void OnEnabled() override;
    void OnFrame() override;
    void OnDestroyed() override { swapping.Stop(); }

protected:
    engine::Ref<engine::Label> reminderText;
    engine::Ref<engine::SceneObject> tick;
    engine::Ref<engine::Animator> animator;

    BOOST_DESCRIBE_CLASS(StoryMomentReminder, (), (), (reminderText, tick, animator), (showing, currentText))

private:
    void Clear();
    void Write(const std::string& text, bool ticked = false);
    engine::Task SwapToNextText();
    void Go();
    bool IsSeen() const;
    // Plays one of the animations, whatever was to come.
    void Play(const char* trigger);

    bool showing = false, nextIsTicked = false;
    std::string currentText, nextText;
    engine::TaskHandle swapping;
};

}  // namespace game
