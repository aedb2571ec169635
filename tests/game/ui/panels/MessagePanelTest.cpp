/*
 * Shows the game's common messages and checks their words, buttons, size and answers. Each call of
 * ShowMessage makes a copy of the panel, fills in the words for its type and returns it, or null
 * if that can't be done. The caller then sets what should follow an answer. Most tests read the
 * copy right away and let frames pass only where the layout, the list of open panels or the
 * closing matters.
 */
#include "game/ui/panels/MessagePanel.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;
using Type = MessagePanel::MessageType;

namespace {

const PanelPicture notice("MessagePanel, notice", [] { MessagePanel::ShowMessage(Type::CatAddedToCollection, {"Kiwi"}); });
const PanelPicture noRoom("MessagePanel, no room",
                          [] { MessagePanel::ShowMessage(Type::NoRoomAvailable, {"Biscuit"}); });
const PanelPicture buyGems("MessagePanel, buy gems", [] { MessagePanel::ShowMessage(Type::BuyGemsQuestion); });
const PanelPicture spend("MessagePanel, spend gems", [] { MessagePanel::ShowMessage(Type::SpendGemsQuestion, {"5"}); });
// 12 times 68 letters make 816, enough to need more height than a usual message.
std::string LongText() {
    std::string text;
    for (int i = 0; i < 12; ++i) text += "There are evenings on which a cat tells you everything that it saw. ";
    return text;
}
const PanelPicture longText("MessagePanel, long", [] { MessagePanel::ShowMessage(Type::Generic, {LongText()}); });
const PanelPicture skip("MessagePanel, skip quest", [] {
    MessagePanel& panel = *MessagePanel::ShowMessage(Type::SkipQuestConfirm, {"45"});
    // The type alone already shows the item button. This call fills in its picture, word and
    // price.
    panel.SetItemButton(panel.GemSprite(), Translation::Get("Panels/Common/Term/SKIP"), 45);
});

}  // namespace

class MessagePanelTest : public testing::Test {
protected:
    MessagePanelTest() {
        MakePanels();
        Frames(1);
    }
    void Frames(int count) {
        while (count-- > 0) engine.Frame(0.05);
    }
    // As the player reads it.
    static std::string TextOf(const MessagePanel& panel, const char* path) {
        // The layout resolves the markup, and the endless box keeps lines from being broken. So
        // "<b>Hello</b>" reads "Hello", while tags that the player is really shown stay in the
        // text.
        return PartOf(panel.Object(), path).Get<Label>()->Layout(Box::endless).Text();
    }
    // The groups of buttons that are seen.
    static std::string ButtonsOf(const MessagePanel& panel) {
        // Joins the names of all groups that are on, so a second group by mistake also spoils the
        // comparison.
        std::string seen;
        for (const char* group : {"SingleButton", "DoubleButton", "ItemButton"})
            if (PartOf(panel.Object(), group).ActiveSelf()) seen += group;
        return seen;
    }
    static size_t Shown() { return PanelManager::Instance()->ActivePanels().size(); }

    Engine engine;
};

TEST_F(MessagePanelTest, EachTypeHasItsWordsAndButtons) {
    // Without data, the title falls back to the game's name and the description stays empty. A
    // cat's name is put in as it is, even if it looks like a tag or a placeholder. For AreYouSure
    // the data is a key to translate, and a key that has no text is shown itself. The count also
    // picks the word: "1 gem", but "5 gems".
    const struct {
        Type type;
        MessagePanel::ExtraData data;
        const char *title, *description, *buttons;
    } cases[] = {
        {Type::Generic, {}, "Whiskerholm", "", "SingleButton"},
        {Type::TitleAndMessage, {}, "Whiskerholm", "", "SingleButton"},
        {Type::TitleAndMessage, {"Hello"}, "Hello", "", "SingleButton"},
        {Type::TitleAndMessage, {"<b>Hello</b>", "you"}, "Hello", "you", "SingleButton"},
        {Type::NoRoomAvailable,
         {"<b>{0} <size=200>"},
         "No room left",
         "There is no free spot for <b>{0} <size=200> right now. A new room would help!",
         "SingleButton"},
        {Type::AreYouSure, {"Panels/Common/Term/Okay"}, "Are you sure?", "Okay", "DoubleButton"},
        {Type::AreYouSure, {"Nobody/Wrote/This"}, "Are you sure?", "Nobody/Wrote/This", "DoubleButton"},
        {Type::SpendGemsQuestion, {"1"}, "Are you sure?", "Spend 1 gem?", "DoubleButton"},
        {Type::SkipQuestConfirm, {"5"}, "Skip this wish?", "Spend 5 gems?", "ItemButton"},
    };
    for (const auto& [type, data, title, description, buttons] : cases) {
        const MessagePanel& panel = *MessagePanel::ShowMessage(type, data);
        EXPECT_EQ(TextOf(panel, "Title"), title);
        EXPECT_EQ(TextOf(panel, "Description"), description);
        EXPECT_EQ(ButtonsOf(panel), buttons) << title;
    }
    // None of the panels has been closed, so after a frame all of them have to be open at once.
    Frames(1);
    EXPECT_EQ(Shown(), std::size(cases)) << "each is a copy of its own";
}

TEST_F(MessagePanelTest, ALongTextLeavesItsButtonOnTheScreen) {
    const MessagePanel& panel = *MessagePanel::ShowMessage(Type::Generic, {LongText()});
    Frames(10);
    const Vector2 screen = engine.screen.Size();
    // Frame, ears and button are checked by their corners, as a frame that fits could still leave
    // the others outside.
    for (const char* part : {"Frame", "Ears", "Okay"})
        for (const Vector3& corner : PartOf(panel.Object(), part).Get<Box>()->Corners())
            EXPECT_TRUE(Rect({0, 0, screen.x, screen.y}).Contains(Vector2(corner))) << part;
    // The frame was made smaller for the long text. It must work out its size anew when the text
    // changes, and not keep the old scale.
    PartOf(panel.Object(), "Description").Get<Label>()->SetText("Short");
    Frames(1);
    EXPECT_NEAR(PartOf(panel.Object(), "Frame").LocalScale().x, 1, 1e-5) << "it takes its size again";
}

TEST_F(MessagePanelTest, NobodyHearsWhatComesTooLate) {
    // As when an answer arrives after its screen has been torn down: without a manager,
    // ShowMessage gives null instead of failing.
    PanelManager::Instance()->Object().Destroy();
    Frames(1);
    EXPECT_EQ(MessagePanel::ShowMessage(Type::Generic, {"The video was closed early."}), nullptr);
}

TEST_F(MessagePanelTest, TheLogTellsWhatMakesNoSense) {
    std::string logged;
    const Log::Listener before = Log::Redirect([&](Log::Level, std::string_view text) { logged += text; });
    // Nothing at all, a letter, a number with something after it, and one beyond the 2147483647 of
    // a 32-bit int. Each gives 0 and logs one line, hence four of them below.
    for (const char* count : {"", "x", "5x", "5000000000"}) EXPECT_EQ(MessagePanel::TryGetCount(count), 0) << count;
    EXPECT_EQ(MessagePanel::ShowMessage(static_cast<Type>(99)), nullptr);
    // The listener writes to a local string, so it has to be gone before the test ends.
    Log::Redirect(before);
    const std::string noNumber = "Unable to convert parameter to integer";
    EXPECT_EQ(logged, noNumber + noNumber + noNumber + noNumber + "Unable to generate message for type 99");
}

TEST_F(MessagePanelTest, AnAnswerCountsOnceAndThenThePopupIsGone) {
    int yes = 0, no = 0;
    // Turns false by itself once the popup is destroyed, which is checked at the end.
    const Ref<MessagePanel> panel = MessagePanel::ShowMessage(Type::BuyGemsQuestion);
    panel->SetMessageDelegate([&] { ++yes; }, [&] { ++no; });
    Frames(2);
    engine.input.PressBack();
    Frames(2);
    EXPECT_EQ(Shown(), 1u) << "the back key is no answer";
    // No frame passes between the three calls, so the popup is still there for all of them. Only
    // the first answer may count, as with a quick double tap.
    panel->OnConfirm();
    panel->OnConfirm();
    panel->OnCancel();
    Frames(8);
    EXPECT_EQ(yes, 1);
    EXPECT_EQ(no, 0);
    EXPECT_FALSE(panel);
    // Only the copy has been destroyed. Later messages are made from the one that remains with the
    // manager.
    EXPECT_TRUE(PanelManager::Instance()->GetPanel<MessagePanel>()) << "the original stays";
}

}  // namespace game
