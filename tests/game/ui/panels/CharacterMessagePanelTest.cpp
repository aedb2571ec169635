/*
 * Shows the messages that a character speaks and checks which buttons each kind gets. The pictures
 * and the tests use the same static functions, each of which makes a panel and returns it. The
 * tests turn the visible part of its buttons into one line of names and texts, so a button too
 * many fails as surely as a missing one.
 */
#include "game/ui/panels/CharacterMessagePanel.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// Looks the sprite up when it is called. The pictures do so inside their functions, which run when
// an engine is there, and not while they register.
SpriteWrapper Shown(const std::string& picture) {
    return SpriteWrapper(Sprite::Find(picture), LoadOrigins::Preloaded);
}

const PanelPicture tell("CharacterMessagePanel, tell", [] {
    CharacterMessagePanel::ShowMessage(Shown("FilmCatGinger"), "Biscuit",
                                       Translation::Get("Panels/CloseAppPanel/Description"),
                                       Translation::Get("Panels/Common/Term/Okay"));
});
const PanelPicture donate("CharacterMessagePanel, donate", [] {
    CharacterMessagePanel::ShowDonationMessage(Shown("FilmCatGinger"),
                                               Translation::Get("Panels/MessagePanel/CatLimitReached/Description"),
                                               Shown("Ribbon"), 25);
});
const PanelPicture move("CharacterMessagePanel, move", [] {
    const std::string message = Translation::Get("Panels/MessagePanel/CatLimitReached/Description");
    CharacterMessagePanel::ShowMoveMessage(Shown("CatHead"), message)->ShowButtonIcons(true);
});

}  // namespace

class CharacterMessagePanelTest : public testing::Test {
protected:
    CharacterMessagePanelTest() {
        MakePanels();
        engine.Frame(0.1);
    }
    // The parts of the buttons that are seen, and their texts.
    std::string ButtonsOf(const CharacterMessagePanel& panel) {
        // The panel gets a frame to settle before its buttons are read.
        engine.Frame(0.1);
        std::string seen;
        // Walks down from the first object called Buttons. Each part adds its name and, if it has
        // one, its text and a comma: a button Yes that says "Bye" gives "Yes Bye, ".
        panel.Object().FindByEnd("Buttons").at(0)->Visit(
            [&](const SceneObject& object) {
                if (object.name != "Buttons") seen += object.name + " ";
                if (auto* label = object.Get<Label>(); label && !label->Text().empty()) seen += label->Text() + ", ";
                return true;
            },
            false);
        return seen;
    }

    Engine engine;
};

TEST_F(CharacterMessagePanelTest, ShowsTheButtonsThatAreAskedFor) {
    using Panel = CharacterMessagePanel;
    EXPECT_EQ(ButtonsOf(*Panel::ShowMessage({}, "Tom", "Hi", "Bye")), "Yes Bye, ");
    // With two texts, the first goes to No and the second to Yes. With one, as above, only Yes is
    // left.
    EXPECT_EQ(ButtonsOf(*Panel::ShowMessage({}, "Tom", "Hi", "Go", "Stay")), "No Go, Yes Stay, ");
    EXPECT_EQ(ButtonsOf(*Panel::ShowDonationMessage({}, "Give it?", Shown("Ribbon"), 5)),
              "No No, YesItem Word Yes, Picture Number 5, ");
    // An item needs both a picture and a count above zero. If either is missing, the plain Yes
    // takes the place of YesItem. All three panels are made before the first is read, so they must
    // not change each other.
    for (Panel* withoutItem :
         {Panel::ShowDonationMessage({}, "Give it?", Shown("Ribbon"), 0),
          Panel::ShowDonationMessage({}, "Give it?", SpriteWrapper(), 5), Panel::ShowMoveMessage({}, "Move it?")})
        EXPECT_EQ(ButtonsOf(*withoutItem), "No No, Yes Yes, ");

    Panel* withSigns = Panel::ShowMoveMessage({}, "Move it?");
    // The signs are off until they are asked for, as the same message without this call shows in
    // the loop above.
    withSigns->ShowButtonIcons(true);
    EXPECT_EQ(ButtonsOf(*withSigns), "No No, CancelImage Yes Yes, ConfirmImage ");
}

}  // namespace game
