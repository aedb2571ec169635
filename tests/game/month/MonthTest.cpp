// Two weeks as players play them: whoever adds a room, a wish or a price learns here whether it still is fun.

#include <gmock/gmock.h>

#include "tests/game/month/Diary.h"

namespace game {

class MonthTest : public testing::TestWithParam<Habits> {};

TEST_P(MonthTest, NoDayBores) {
    const engine::Log::Listener before = engine::Log::Redirect([](engine::Log::Level, std::string_view) {});
    Diary diary(GetParam());
    diary.Live(14);
    engine::Log::Redirect(before);
    EXPECT_THAT(diary.faults, testing::IsEmpty()) << diary.table;
}

INSTANTIATE_TEST_SUITE_P(Players, MonthTest, testing::ValuesIn(Habits::All()));

}  // namespace game
