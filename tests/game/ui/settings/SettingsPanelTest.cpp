// The settings, and the letters and codes to which they lead.

#include "engine/interface/InputField.h"
#include "game/app/device/Notifications.h"
#include "game/app/device/Outside.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/settings/SettingsPanel.h"
#include "game/ui/settings/SupportPanel.h"
#include "tests/game/PlayedGame.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// The name is also the picture's own in most cases, but this helper has to be a separate function,
// since a PanelPicture takes a callable without arguments.
void ShowPictured(const char* panel) {
    PanelManager::Instance()->ShowPanel(panel);
}
const PanelPicture settings("SettingsPanel", [] { ShowPictured("SettingsPanel"); });
const PanelPicture support("SupportPanel", [] { ShowPictured("SupportPanel"); });
// The fields are filled after the panel is shown, because PartOf looks for them below the scene's
// root. The line break and the long second paragraph let the picture show how the message wraps.
const PanelPicture letter("SupportPanel, written", [] {
    ShowPictured("SupportPanel");
    const SceneObject& top = World::Current().SceneRoot();
    PartOf(top, "EmailInput").Get<InputField>()->SetText("biscuit@home.cat");
    PartOf(top, "MessageInput")
        .Get<InputField>()
        ->SetText(
            "Dive sits in the box and doesn't come out.\nI have tried biscuits, wool and a very long song, but "
            "nothing helps. What do I do now? He looks at me as if I were the one in the box.");
});
// The two groups are swapped by hand after one frame of 0.1 seconds, so the picture needs neither
// a press on Submit nor an answer from the back end.
const PanelPicture sending("SupportPanel, sending", [] {
    ShowPictured("SupportPanel");
    const SceneObject& top = World::Current().SceneRoot();
    Engine::Current().Frame(0.1);
    PartOf(top, "InputGroup").SetActive(false);
    PartOf(top, "SendingGroup").SetActive(true);
});
const PanelPicture code("ContentCodePanel", [] { ShowPictured("ContentCodePanel"); });
const PanelPicture reminders("NotificationsPanel", [] { ShowPictured("NotificationsPanel"); });
const PanelPicture rating("RateUsPanel", [] { ShowPictured("RateUsPanel"); });
const PanelPicture stray("WatchAdPanel", [] { ShowPictured("WatchAdPanel"); });

}  // namespace

class SettingsPanelTest : public PlayedGame {
protected:
    // Half a second of play follows, so that the tests press and type in a panel that has had time
    // to open.
    void Open(const char* panel) {
        PanelManager::Instance()->ShowPanel(panel);
        Seconds(0.5);
    }
    void Type(const char* field, const std::string& text) { Find(field)->Get<InputField>()->SetText(text); }
    const std::string& Typed(const char* field) { return Find(field)->Get<InputField>()->Text(); }
    // Waits for a notice, reads it, and closes it.
    std::string Notice() {
        // A notice may come some time after the press that causes it, for instance when the back
        // end has to answer first, so this plays on until one is on top.
        PlayUntil([] { return IsNotice(PanelManager::Instance()->GetActivePanel()); });
        Panel& notice = *PanelManager::Instance()->GetActivePanel();
        // The text is copied before the notice is hidden, as the caller compares it afterwards.
        const std::string text = TextIn(notice.Object(), "Description");
        // Keys typed while the notice is on top must not reach a field below it. The tests notice
        // a leak when they compare Typed() with the old text after this call.
        Engine::Current().input.Type({.text = "not for the panel below"});
        Seconds(0.1);
        notice.Hide();
        // Without this wait, the next call could find the same notice still active and read it a
        // second time.
        Seconds(0.5);
        return text;
    }
    // GetActivePanel gives null when no panel is open, which counts as no notice.
    static bool IsNotice(const Panel* panel) { return panel && panel->Type().name == "MessagePanel"; }
};

TEST_F(SettingsPanelTest, SwitchesShowAndChangeWhatIsStored) {
    StartAgain();
    GoHome();
    Open("SettingsPanel");
    const auto on = [&](const char* row) { return Find(row)->Get<RuredToggleButton>()->IsChecked(); };
    // Each row of the panel is paired with a function that reads the stored value, so that the
    // loop can compare what the switch shows with what the game keeps.
    const struct {
        const char* row;
        std::function<bool()> stored;
    } switches[] = {{"Sound/Switch", [] { return CVAudioManager::SoundEffectsEnabled(); }},
                    {"Music/Switch", [] { return CVAudioManager::MusicEnabled(); }},
                    {"Reminders/Switch", [] { return Notifications::IsActive(); }},
                    {"Consent/Switch", [] { return CVUserData::GetBool("PlayerManager_GDPR"); }}};
    for (const auto& [row, stored] : switches) {
        // The value is read first instead of being assumed, so the test holds whether a switch
        // starts on or off. One press must turn both the switch and the stored value, and a second
        // press brings the switch back.
        const bool before = stored();
        EXPECT_EQ(on(row), before) << row;
        Press(row);
        EXPECT_EQ(stored(), !before) << row;
        EXPECT_EQ(on(row), !before) << row;
        Press(row);
        EXPECT_EQ(on(row), before) << row;
    }
    // Reminders outlive the game.
    Press("Reminders/Switch");
    // The loop left the switch where it found it. This single press turns it, and seven reminders
    // must wait afterwards.
    EXPECT_EQ(Reminders::Current().Waiting().size(), 7u);
    Frames(1);
    Start();
    GoHome();
    Seconds(0.5);
    // The second start may add reminders, so more than seven are fine, but fewer would mean that
    // some were lost.
    EXPECT_GE(Reminders::Current().Waiting().size(), 7u);
}

TEST_F(SettingsPanelTest, TenTapsOnTheVersionMakeThePlayerKnown) {
    StartAgain();
    GoHome();
    const auto asked = [&] {
        return std::ranges::count_if(log,
                                     [](const std::string& line) { return line.ends_with("InitOnDemand called."); });
    };
    Open("SettingsPanel");
    // The start may have logged such a line already, so the test counts from here.
    const auto before = asked();
    for (int i = 0; i < 11; ++i) {
        // The check stands before the press. At i = 9 there have been nine taps and the count is
        // unchanged; at i = 10 there have been ten and it is one higher. The eleventh tap, checked
        // after the loop, adds nothing.
        EXPECT_EQ(asked(), before + (i == 10)) << i;
        Press("Foot/Version");
    }
    EXPECT_EQ(asked(), before + 1);
}

TEST_F(SettingsPanelTest, ALetterStaysUntilItIsSent) {
    StartAgain();
    GoHome();
    Open("SupportPanel");
    const std::string text = "My cat sits on the phone";
    // An address without an @ is refused with a notice, and both fields keep what the player
    // wrote.
    Type("EmailInput", "no address");
    Type("MessageInput", text);
    Press("Submit");
    EXPECT_EQ(Notice(), "We can't reach this e-mail address. Is there a slip in it?");
    EXPECT_EQ(Typed("EmailInput"), "no address");
    EXPECT_EQ(Typed("MessageInput"), text);

    Type("EmailInput", "me@home.cat");
    // The back end fails for the next letter alone, so the same letter can go through further
    // down.
    backend.Next("support", {.reply = backend::Reply{500, ""}});
    Press("Submit");
    EXPECT_THAT(Notice(), testing::StartsWith("Your letter didn't get through."));
    // Closing and opening the panel must not lose a letter that wasn't sent.
    PanelManager::Instance()->HidePanel("SupportPanel");
    Seconds(0.5);
    Open("SupportPanel");
    EXPECT_EQ(Typed("MessageInput"), text);
    // Nothing is typed again before this press: the letter goes out with what the panel has kept.
    // Success then empties the message and closes the panel.
    Press("Submit");
    EXPECT_EQ(Notice(), "Thank you! We will write back soon.");
    EXPECT_EQ(Typed("MessageInput"), "");
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<SupportPanel>());
}

TEST_F(SettingsPanelTest, ACodeBringsWhatItHoldsOnce) {
    backend.content = backend::ServerContent::Read("content/backend");
    StartAgain();
    GoHome();
    // The coins at the start are the measure for the whole test, which ends with exactly 500 more.
    const int coins = PlayerCurrency::Instance()->Coins();
    Open("ContentCodePanel");
    Type("CodeInput", "purr");
    backend.Next("contentcode", {.reply = backend::Reply{500, ""}});
    Press("Redeem");
    EXPECT_THAT(Notice(), testing::StartsWith("Your code didn't get through."));
    EXPECT_EQ(Typed("CodeInput"), "purr");
    // This goes through the engine's input and not through SetText, as a player would type. The
    // result is " purr" and not "purr purr", so the refused code must be replaced by the first new
    // text.
    Engine::Current().input.Type({.text = " purr"});
    Seconds(0.1);
    EXPECT_EQ(Typed("CodeInput"), " purr") << "the player types another one at once";
    Press("Redeem");
    // The panel is hidden right after the press. The coins must still arrive, and no panel may be
    // left open. The code also counts despite the space before it.
    PanelManager::Instance()->HidePanel("ContentCodePanel");
    PlayUntil([&] { return PlayerCurrency::Instance()->Coins() == coins + 500; });
    Seconds(0.5);
    EXPECT_FALSE(PanelManager::Instance()->GetActivePanel());

    for (const auto& [text, answer] : {std::pair("purr", "You have already redeemed this code."),
                                       {"meow", "Code is invalid, please check code and try again."}}) {
        Open("ContentCodePanel");
        // Neither a redeemed code nor a refused one may be waiting in the field when the panel
        // opens again.
        EXPECT_EQ(Typed("CodeInput"), "");
        Type("CodeInput", text);
        Press("Redeem");
        EXPECT_EQ(Notice(), answer);
        PanelManager::Instance()->HidePanel("ContentCodePanel");
        Seconds(0.5);
    }
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 500);
}

TEST_F(SettingsPanelTest, BeginningAnewAsksFirst) {
    StartAgain();
    GoHome();
    // The level serves as a mark: it is still there if nothing was reset, and its key is gone
    // after a reset.
    CVUserData::SetInt("PlayerManager_Level", 5);
    Open("SettingsPanel");
    Press("Reset/Button");
    EXPECT_THAT(Notice(), testing::StartsWith("Your house and all of your cats"));
    EXPECT_EQ(CVUserData::GetInt("PlayerManager_Level"), 5);
    // This time the notice isn't read with Notice(), which would hide it. It must stay open for
    // its Yes button.
    Press("Reset/Button");
    PlayUntil([] { return IsNotice(PanelManager::Instance()->GetActivePanel()); });
    PartOf(PanelManager::Instance()->GetActivePanel()->Object(), "DoubleButton/Yes").Get<RuredButton>()->OnClick();
    // The question about consent shows that the game has begun from the start, so the level can be
    // checked from here on.
    PlayUntil([&] { return Shows("GDPRPanel"); });
    EXPECT_FALSE(CVUserData::HasKey("PlayerManager_Level"));
}

}  // namespace game
