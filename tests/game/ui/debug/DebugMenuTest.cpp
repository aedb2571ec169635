/*
 * Checks the game's tools for debugging: the menu of buttons and switches, the console, the rate
 * of frames, table lines and the grid. The pictures at the top register themselves before any test
 * runs and call their functions only when they are drawn. The tests build a small scene, show a
 * panel, let some frames pass and then read the labels below it. Menu entries and the log's
 * listener are static, so both outlive a single panel, and whoever redirects the log has to put
 * the former listener back.
 */
#include "game/ui/debug/DebugMenu.h"

#include "engine/core/Log.h"
#include "game/app/util/CsvExporter.h"
#include "game/ui/debug/ConsoleDebug.h"
#include "game/ui/debug/DebugMenuPanel.h"
#include "game/ui/debug/DebugText.h"
#include "game/ui/debug/MessageDisplayItem.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredToggleButton.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// Each label is also the id. As an id has one button, a second picture that calls this replaces
// the entries instead of doubling them.
void JoinSome() {
    for (const char* label : {"Level Up", "Add 3 Of Each Hat", "Fill The House With Cats (Not Placed)", "Add Cat"})
        DebugMenu::SetFunction(label, label, [] {});
    DebugMenu::SetToggle("Keepsakes", "Unlock All Keepsakes", true, [](bool) {});
    DebugMenu::SetToggle("Cooldown", "Rewards Cooldown", false, [](bool) {});
}
const PanelPicture menu("DebugMenuPanel", [] {
    JoinSome();
    DebugMenu::Show();
});
const PanelPicture switches("DebugMenuPanel, switches", [] {
    JoinSome();
    DebugMenu::Show();
    Engine::Current().Frame(0.1);
    PanelOf<DebugMenuPanel>().ShowToggles();
});
const PanelPicture console("ConsoleDebug", [] {
    // The three lines go to a silent listener meanwhile. They are logged before the panel is
    // shown, so the picture also depends on the console remembering what came earlier.
    const Log::Listener before = Log::Redirect([](Log::Level, std::string_view) {});
    Log::Info("Reporting Rured Event: level_up");
    Log::Warning("A cat sits on the keyboard, so that this line has become longer than the console likes");
    Log::Error("Somebody has eaten the last biscuit\n-   [Kitchen] Look() (Kitchen.cpp) Ln:7");
    Log::Redirect(before);
    PanelManager::Instance()->ShowPanel<ConsoleDebug>();
});

}  // namespace

class DebugMenuTest : public InterfaceFixture {
protected:
    // Runs before the base class is torn down, so the former listener is back by then.
    ~DebugMenuTest() override { Log::Redirect(logBefore); }

    void Open(const char* panel) {
        PanelManager::Instance()->ShowPanel(panel);
        Frame(3);
    }
    static std::vector<std::string> Labels(const SceneObject& below) {
        std::vector<std::string> labels;
        for (const Label* label : below.GetAllInChildren<Label>()) labels.push_back(label->Text());
        return labels;
    }

    // The initializer does the work: it silences the log while the fixture is made and keeps the
    // listener that was there for the destructor.
    Log::Listener logBefore = Log::Redirect([](Log::Level, std::string_view) {});
};

TEST_F(DebugMenuTest, AnIdHasOneButton) {
    std::string ran;
    DebugMenu::SetFunction("A", "First", [&] { ran += "1"; });
    DebugMenu::SetFunction("B", "Other", [&] { ran += "b"; });
    DebugMenu::SetFunction("A", "Second", [&] { ran += "2"; });
    // An empty function changes nothing: the label stays "Second", and the click below still runs
    // that one.
    DebugMenu::SetFunction("A", "None", {});
    DebugMenu::SetToggle("S", "Switch", true, [&](bool on) { ran += on ? "on" : "off"; });
    // Three calls for "A" and one for "B" make two buttons. The switch is kept apart and isn't
    // counted. "A" keeps its first place although it was set again after "B".
    ASSERT_EQ(DebugMenu::Buttons().size(), 2u);
    EXPECT_EQ(DebugMenu::Buttons().front().label, "Second");

    SceneObject& panels = MakePanels({"DebugMenuPanel"});
    Frame();
    Open("DebugMenuPanel");
    SceneObject& buttons = PartOf(panels, "Cells/Window/Content");
    ASSERT_EQ(Labels(buttons), (std::vector<std::string>{"Second", "Other"}));
    buttons.GetInChildren<RuredButton>()->OnClick();
    auto& toggle = *PartOf(panels, "Switches/Window/Content").GetInChildren<RuredToggleButton>(true);
    EXPECT_TRUE(toggle.IsChecked());
    EXPECT_EQ(toggle.ButtonText(), "Switch");
    toggle.OnClick();
    toggle.OnClick();
    // The click on the button adds "2". The switch starts on, so its first click gives "off" and
    // its second "on".
    EXPECT_EQ(ran, "2offon");

    DebugMenu::RemoveButton("A");
    DebugMenu::RemoveToggle("S");
    EXPECT_FALSE(DebugMenu::Run("A"));
    EXPECT_FALSE(DebugMenu::Run("S"));
    DebugMenu::Close();
    Frame(30);
    EXPECT_FALSE(PanelManager::Instance()->GetActivePanel());
}

TEST_F(DebugMenuTest, TheConsoleHearsTheLogAndKeepsItsLastLines) {
    SceneObject& panels = MakePanels({"ConsoleDebug"});
    Frame();
    const SceneObject& lines = PartOf(panels, "Cells/Window/Content");
    for (int i = 0; i < 129; ++i) Log::Info("line " + std::to_string(i));
    EXPECT_TRUE(lines.Children().empty()) << "nobody looks";
    Open("ConsoleDebug");
    ASSERT_EQ(lines.Children().size(), 128u);
    const std::vector<std::string> labels = Labels(lines);
    EXPECT_EQ(std::ranges::count(labels, "line 0"), 0) << "the last one has pushed it out";
    EXPECT_EQ(std::ranges::count(labels, "line 128"), 1);

    // A folded line shows only the first line of its message, cut to 61 letters and three dots, 64
    // in all. Unfolded, it has the whole text and then the place that logged it, here the body of
    // this test.
    const std::string letters(70, 'x');
    Log::Error(letters + "\nmore");
    Frame(2);
    ASSERT_EQ(lines.Children().size(), 128u);
    EXPECT_EQ(Labels(lines).back(), std::string(61, 'x') + "...");
    lines.Children().back()->Get<MessageDisplayItem>()->ButtonEvent_ToggleExpand();
    EXPECT_TRUE(Labels(lines).back().starts_with(letters + "\nmore\n")) << Labels(lines).back();
    EXPECT_NE(Labels(lines).back().find("::TestBody()"), std::string::npos) << Labels(lines).back();
}

TEST_F(DebugMenuTest, TheRateOfFramesIsTheirMean) {
    Show(R"("Text": {"DebugText": {}, "children": {"DebugBuild": {"Label": {}}, "DebugFPS": {"Label": {}}}})");
    const auto rate = [] { return Object("Text/DebugFPS").Get<Label>()->Text(); };
    engine.Frame(0);
    engine.Frame(1);
    EXPECT_EQ(rate(), "1.00 fps");
    // The frame of one second has to drop out of the mean. Were it still counted, 7 frames in 1.6
    // s would give about 4.38.
    for (int i = 0; i < 6; ++i) engine.Frame(0.1);
    EXPECT_EQ(rate(), "10.00 fps");
}

TEST_F(DebugMenuTest, TablesKeepTheirColumns) {
    // A comma or a quote puts the field in quotes, and quotes within it are doubled. The empty
    // last field still gets its comma before it.
    EXPECT_EQ(CsvExporter::Line({"Cat", "1,250", "the \"small\" one", ""}),
              "Cat,\"1,250\",\"the \"\"small\"\" one\",\n");
    EXPECT_FALSE(CsvExporter::CreateCsvReport({"Cat"}, {})) << "there is no data folder";
}

TEST_F(DebugMenuTest, AGridHasALineAtEachStepAndAtBothEnds) {
    Show(R"("Grid": {"LineGrid": {"gridSizeX": 2, "gridSizeZ": 3, "step": 0}})");
    // With steps of 1, a side of 2 has lines at 0, 1 and 2, and a side of 3 has four.
    EXPECT_EQ(Object("Lines").Children().size(), 4u + 3u) << "a step of nothing is a metre";
    Object("Grid").SetActive(false);
    Frame();
    // The lines stand beside the grid and not below it, so they wouldn't vanish with it by
    // themselves.
    EXPECT_TRUE(World::Current().SceneRoot().FindByEnd("Lines").empty());
}

}  // namespace game
