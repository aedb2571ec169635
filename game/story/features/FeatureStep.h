#pragma once
// What steps that introduce a part of the game share: they lead the player from screen to screen with a paw, and
// somebody speaks there.

#include "game/story/moments/MapLesson.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

class FeatureStep : public MapLesson {
public:
    bool IsUIMoment() const override { return true; }
    // Panels and words end it, and no cue.
    void TriggerMoment() override {}

    BOOST_DESCRIBE_CLASS(FeatureStep, (MapLesson), (), (), ())

protected:
    void SetReminder() override {}
    void TriggerComplete() override;

    // None in a scene without it.
    template <class T>
    static T* PanelOf() {
        return PanelManager::Instance()->GetPanel<T>();
    }

    // --- After so many seconds of real time, unless the step has ended by then

    void Later(float seconds, engine::Action<> deed);
    void SayLater(float seconds, DialogueCharacters who, Pages pages, engine::Action<> whenRead, bool modal = true);

    // --- The paw, which shows one thing at a time

    void ShowHandOn(engine::Box* place);
    void ShowHandOn(const engine::Component* widget);
    // Before a dimmed house, the HUD's button is all that can be pressed. Until the player is there, or the step ends.
    void LeadTo(HUDPanel::Buttons button);
    void LetGo();

    // Where somebody speaks, in pixels of the screen: gifts come from there.
    static engine::Vector2 PlaceOfWords();

private:
    engine::Task DoLater(float seconds, engine::Action<> deed) const;

    std::optional<HUDPanel::Buttons> leadsTo;
};

}  // namespace game
