// What a phone would ask, asked on a desktop.

#include <gtest/gtest.h>

#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/start/PhoneQuestionPopup.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// Init must come first, since showPhoneQuestion is dereferenced right after it.
void Ask(PhoneQuestion question) {
    PhoneQuestionPopup::Init();
    (*showPhoneQuestion)(std::move(question));
}

std::string Text(const std::string& term) {
    return Texts::Get("Simulated/" + term);
}

// The last braces leave the callback empty, as nobody answers in a picture.
const PanelPicture mail("PhoneQuestion, mail", [] {
    Ask({Format(Text("Link/Mail"), "support@whiskerholm.example"), {Texts::Get("Panels/Common/Term/Okay")}, {}});
});
const PanelPicture video("PhoneQuestion, video", [] {
    Ask({Text("Video"), {Text("Video/Watch"), Text("Video/Close")}, {}});
});
const PanelPicture purchase("PhoneQuestion, purchase", [] {
    Ask({Format(Text("Purchase/Question"), "Chest of gems", "$4.99"),
         {Text("Purchase/Buy"), Text("Purchase/Cancel"), Text("Purchase/Refused"), Text("Purchase/ConnectionLost")},
         {}});
});

}  // namespace

// Over a panel, which stays.
TEST(PhoneQuestionTest, TakesOneAnswerOrNone) {
    Engine engine;
    MakePanels();
    const auto wait = [&] {
        for (int i = 0; i < 10; ++i) engine.Frame(0.1);
    };
    // This panel lies below the questions and must still be the active one at the end.
    const MessagePanel* below = MessagePanel::ShowMessage(MessagePanel::MessageType::Generic, {"Hello!"});
    std::vector<int> heard;
    // The answers are numbers in the order of the list: 0 is "Yes", 1 is "No". The last round
    // presses no button but goes back, which counts as none.
    for (const int press : {1, 0, PhoneQuestion::none}) {
        wait();
        Ask({"May I?", {"Yes", "No"}, [&](int answer) { heard.push_back(answer); }});
        wait();
        const SceneObject& popup = PartOf(World::Current().KeptRoot(), "PhoneQuestion");
        // The buttons come in the order in which they stand, the reverse of the answers. For
        // answer 1 the index is 1 - 1 = 0, which is "No"; for answer 0 it is 1, which is "Yes".
        const auto buttons = popup.GetAllInChildren<RuredButton>();
        if (press == PhoneQuestion::none) {
            engine.input.PressBack();
            engine.Frame(0.1);
        } else {
            // "No" stands before "Yes". An impatient finger presses twice.
            for (int i = 0; i < 2; ++i) buttons[static_cast<size_t>(1 - press)]->OnClick();
        }
        wait();
        // The popup must be gone before the next round, which would otherwise find the old one by
        // its name.
        EXPECT_TRUE(World::Current().KeptRoot().FindByEnd("PhoneQuestion").empty());
    }
    // Three questions give three answers, although two of them were pressed twice.
    EXPECT_EQ(heard, (std::vector{1, 0, PhoneQuestion::none}));
    EXPECT_EQ(PanelManager::Instance()->GetActivePanel(), below);
}

}  // namespace game
