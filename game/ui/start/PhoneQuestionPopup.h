#pragma once
// Shows what a phone would show or ask, where a desktop stands in for one. It lies above all else, in every scene.

#include "engine/core/Task.h"
#include "engine/interface/Label.h"
#include "game/app/attention/Occupation.h"
#include "game/app/device/DesktopStandIns.h"

namespace game {

class PhoneQuestionPopup : public engine::Component {
public:
    // Lets the stand-ins ask through such popups.
    static void Init();

    void Configure(PhoneQuestion toAsk);
    // The player closes it without an answer.
    void OnBack() { Answer(PhoneQuestion::none); }

protected:
    engine::Ref<engine::Label> message;
    engine::Ref<engine::SceneObject> answers;
    BOOST_DESCRIBE_CLASS(PhoneQuestionPopup, (), (OnBack), (message, answers), ())

private:
    void AddButton(int answer);
    void Answer(int answer);
    engine::Task Go();

    PhoneQuestion question;
    Occupation reading{Doing::ReadingScreen};
};

}  // namespace game
