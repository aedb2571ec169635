/*
 * Builds a popup from a question and hands the index of the chosen answer to the question's
 * continuation. Init installs the function that makes the popups; each is filled by Configure and
 * ended by Answer, whether a button or OnBack leads there.
 */
#include "game/ui/start/PhoneQuestionPopup.h"

#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/interface/Skin.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PhoneQuestionPopup)

void PhoneQuestionPopup::Init() {
    *showPhoneQuestion = [](PhoneQuestion question) {
        SceneObject& popup = Templates::Make("start/PhoneQuestion");
        popup.KeepAcrossScenes();
        popup.Get<PhoneQuestionPopup>()->Configure(std::move(question));
    };
}

void PhoneQuestionPopup::Configure(PhoneQuestion toAsk) {
    question = std::move(toAsk);
    message->SetText(question.message);
    // The first answer is the likely one, and stands on the right of its row, as everywhere.
    const int count = static_cast<int>(question.answers.size());
    if (count > 1) AddButton(1);
    // Added without a test, so a question must bring at least one answer. Three answers are added
    // in the order 1, 0, 2.
    AddButton(0);
    for (int answer = 2; answer < count; ++answer) AddButton(answer);
}

void PhoneQuestionPopup::AddButton(int answer) {
    auto& button = Templates::Make<RuredButton>("widgets/Button", answers.Get());
    Label& words = *button.Object().Get<Label>();
    words.SetStyle("BigButton");
    words.SetText(question.answers[static_cast<size_t>(answer)]);
    if (answer > 0) button.Object().Get<Skin>()->SetColors("quiet");
    button.onClickHandler.Add(this, [this, answer] { Answer(answer); });
}

void PhoneQuestionPopup::Answer(int answer) {
    if (!question.then) return;  // it goes already
    StartTask(Go());
    // The continuation is taken out before it is called, so a second tap during the fade, or an
    // answer from within the continuation itself, finds it empty and ends at the test above.
    std::exchange(question.then, {})(answer);
}

Task PhoneQuestionPopup::Go() {
    constexpr float closing = 0.25f;  // seconds
    Object().GetInChildren<Animator>()->SetTrigger("Hide");
    co_await RealSeconds(closing);
    Object().Destroy();
}

}  // namespace game
