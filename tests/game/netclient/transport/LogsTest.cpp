/*
 * Takes the place of the engine's log listener and compares the printed lines with what was
 * logged. CVLog tags a line with the class it comes from. CVNetLog prints an error unless its
 * service is silenced.
 */
#include <gmock/gmock.h>

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/transport/CVNetLog.h"

namespace game {

using testing::ElementsAre;

namespace {
// With no class to name, the tag falls back to LogsTest, the name of the source.
void LogFromNoClass() {
    CVLog::Log("Nobody's");
}
}  // namespace

class LogsTest : public testing::Test {
protected:
    // The listener set below holds this, so it must be gone before the fixture is.
    ~LogsTest() override { engine::Log::Redirect(before); }

    engine::World world;  // its end makes an end of what is kept for one run
    std::vector<std::string> printed;
    engine::Log::Listener before =
        engine::Log::Redirect([this](engine::Log::Level, std::string_view text) { printed.emplace_back(text); });
};

TEST_F(LogsTest, LinesOfTheGameSayWhereTheyComeFrom) {
    const auto log = [](auto cats) { CVLog::LogFormat("{0} cats", cats); };
    CVLog::Log("Hello", "green");
    // Must stay directly below the Log call, whose line number it works out.
    const int line = __LINE__ - 1;
    log(3);
    LogFromNoClass();
    const std::string name = "[LogsTest_LinesOfTheGameSayWhereTheyComeFrom_Test]";
    EXPECT_THAT(CVLog::Logs(), ElementsAre(name + " Hello", name + " 3 cats", "[LogsTest] Nobody's"));
    ASSERT_EQ(printed.size(), 3u);
    EXPECT_EQ(printed[0], name + " Hello\n-   " + name + " TestBody() (LogsTest.cpp) Ln:" + std::to_string(line) + " ");
    EXPECT_THAT(printed[2], testing::HasSubstr("LogFromNoClass()"));
}

TEST_F(LogsTest, ServicesPrintErrorsUnlessSilent) {
    CVNetLogSettings settings;
    settings.gifts = {.overrideDefault = true, .logMode = LoggingMode::Silent};
    // Silent counts only with overrideDefault set, so teams still prints.
    settings.teams = {.overrideDefault = false, .logMode = LoggingMode::Silent};
    CVNetLogSettings::SetInstance(settings);
    CVNetLog::Error("no gifts", CVNetLogSettings::Gifts());
    CVNetLog::Error("no teams", CVNetLogSettings::Teams());
    EXPECT_THAT(
        printed,
        ElementsAre("<color=maroon>CVNet.LogsTest_ServicesPrintErrorsUnlessSilent_Test.TestBody: no teams</color>"));
}

}  // namespace game
