#include <gmock/gmock.h>

#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/transport/CVNetLog.h"

namespace game {

using testing::ElementsAre;

class LogsTest : public testing::Test {
protected:
    ~LogsTest() override { engine::Log::Redirect(before); }

    engine::World world;  // its end makes an end of what is kept for one run
    std::vector<std::string> printed;
    engine::Log::Listener before =
        engine::Log::Redirect([this](engine::Log::Level, std::string_view text) { printed.emplace_back(text); });
};

TEST_F(LogsTest, LinesOfTheGameSayWhereTheyComeFrom) {
    const auto log = [](auto cats) { CVLog::LogFormat("{0} cats", cats); };
    CVLog::Log("Hello", "green");
    const int line = __LINE__ - 1;
    log(3);
    EXPECT_THAT(CVLog::Logs(), ElementsAre("[LogsTest] Hello", "[LogsTest] 3 cats"));
    ASSERT_EQ(printed.size(), 2u);
    EXPECT_EQ(printed[0],
              "[LogsTest] Hello\n-   [LogsTest] TestBody() (LogsTest.cpp) Ln:" + std::to_string(line) + " ");
}

TEST_F(LogsTest, ServicesPrintErrorsUnlessSilent) {
    CVNetLogSettings settings;
    settings.gifts = {.overrideDefault = true, .logMode = LoggingMode::Silent};
    settings.teams = {.overrideDefault = false, .logMode = LoggingMode::Silent};
    CVNetLogSettings::SetInstance(settings);
    CVNetLog::Error("no gifts", CVNetLogSettings::Gifts());
    CVNetLog::Error("no teams", CVNetLogSettings::Teams());
    EXPECT_THAT(printed, ElementsAre("<color=maroon>CVNet.LogsTest.TestBody: no teams</color>"));
}

}  // namespace game
