/*
 * Tests a wait that is kept under a preference key, against a clock that the tests set by hand. A
 * KeptWait is begun, the clock or the time zone is moved, and the hours left are compared; a
 * second KeptWait with the same key stands for a restart, as it knows just what was stored. Clock
 * and zone are shared by the whole process, so the fixture sets the one and puts back the other.
 */
#include "game/app/persist/KeptWait.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/data/TimeZone.h"
#include "tests/TemporaryFolder.h"

namespace game {

using namespace engine;

class KeptWaitTest : public testing::Test {
protected:
    // The members are built before this body runs, so the engine is already there when the clock
    // is set.
    KeptWaitTest() { Time::SetUtc(DateTime(2026, 10, 25, 0, 50, 0, DateTime::Kind::Utc)); }
    ~KeptWaitTest() override { TimeZone::Set({}); }

    static void Turn(double hours) { Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(hours)); }
    static double HoursLeft(KeptWait& wait) { return wait.Left().TotalHours(); }

    // Must stand before the engine, which takes its data folder from it and is destroyed first.
    TemporaryFolder folder;
    Engine run{{.dataFolder = folder.Path()}};
    const std::function<TimeSpan()> day = [] { return TimeSpan::FromHours(24); };
};

// What saved games have of a wait of a day that began at noon UTC, and what its key is to hold when nothing waits.
TEST_F(KeptWaitTest, KeepsItselfAsSavedGamesHaveIt) {
    Time::SetUtc(DateTime(2026, 5, 1, 12, 0, 0, DateTime::Kind::Utc));
    // For each form, the text stored after Begin and the one after Clear. With keepsEnd the key
    // holds the end, a day later than the beginning: 05/02 instead of 05/01.
    const struct {
        KeptWait::Form form;
        const char *begun, *none;
    } forms[] = {{{}, "05/01/2026 12:00:00", "01/01/0001 00:00:00"},
                 {{.none = DateTime::Max()}, "05/01/2026 12:00:00", "12/31/9999 23:59:59"},
                 {{.keepsEnd = true}, "05/02/2026 12:00:00", "01/01/0001 00:00:00"}};
    for (const auto& [form, begun, none] : forms) {
        KeptWait wait("Wait", day, form);
        EXPECT_TRUE(wait.IsOver()) << "nothing has begun yet";
        wait.Begin();
        EXPECT_EQ(CVPlayerPrefs::GetString("Wait"), begun);
        EXPECT_EQ(HoursLeft(wait), 24);
        KeptWait again("Wait", day, form);
        EXPECT_TRUE(again.HasBegun());
        EXPECT_EQ(HoursLeft(again), 24);
        again.Clear();
        EXPECT_EQ(CVPlayerPrefs::GetString("Wait"), none);
        EXPECT_FALSE(KeptWait("Wait", day, form).HasBegun());
        // The next form must not find what this one stored, as it expects that nothing has begun.
        CVPlayerPrefs::DeleteKey("Wait");
    }
}

TEST_F(KeptWaitTest, NobodyWaitsLongerBecauseTheClockWasTurnedBack) {
    using Form = KeptWait::Form;
    // Hours the clock is turned after Begin, and hours then left of 24. Turned on by 5, 19 are
    // left. Turned back by 23, the beginning lies ahead by less than the wait and the full 24 are
    // left, not 47; turned back by 25, it lies ahead by more than the wait, which is then over.
    // Form::IsOver ends the wait at the slightest step back, and Form::BeginsAnew gives 24 hours
    // however far back the clock went.
    const struct {
        double turned;
        Form form;
        double left;
    } cases[] = {{5, {}, 19},
                 {30, {}, 0},
                 {-0.1, {}, 24},
                 {-23, {}, 24},
                 {-25, {}, 0},
                 {-0.1, {.ahead = Form::IsOver}, 0},
                 {-25, {.ahead = Form::IsOver}, 0},
                 {-25, {.keepsEnd = true}, 0},
                 {-0.1, {.keepsEnd = true, .ahead = Form::BeginsAnew}, 24},
                 {-9000, {.keepsEnd = true, .ahead = Form::BeginsAnew}, 24}};
    for (const auto& [turned, form, left] : cases) {
        KeptWait wait("Wait", day, form);
        wait.Begin();
        Turn(turned);
        EXPECT_EQ(HoursLeft(wait), left) << turned;
        // The look just before must have moved the beginning to the new present and stored it.
        // Without that, a clock turned back by 0.1 hours would leave 21.1 hours here instead of
        // 21.
        Turn(3);
        EXPECT_EQ(HoursLeft(wait), std::max(left - 3, 0.0)) << turned << ", and three hours later";
        KeptWait later("Wait", day, form);
        EXPECT_EQ(HoursLeft(later), std::max(left - 3, 0.0)) << turned << ", after a restart";
    }
}

// Ten minutes before the clocks go back an hour, and somebody flies to the west.
TEST_F(KeptWaitTest, ShownTimeDoesntMatter) {
    TimeZone::Set([](const DateTime& date) {
        // The change is at 01:00 UTC, or 03:00 on the clock shown before it, so the limit depends
        // on the kind of date asked about. The wait begins at 00:50 UTC, shown as 02:50; half an
        // hour later it is 01:20 UTC, shown as 02:20. A wait reckoned in shown time would seem to
        // begin in the future.
        const DateTime change(2026, 10, 25, date.GetKind() == DateTime::Kind::Utc ? 1 : 3);
        return TimeSpan::FromHours(date < change ? 2 : 1);
    });
    KeptWait wait("Wait", [] { return TimeSpan::FromHours(1); });
    wait.Begin();
    Turn(0.5);
    EXPECT_EQ(HoursLeft(wait), 0.5);
    // HoursLeft takes a reference that can be written through, which a plain temporary can't bind
    // to; the dereferenced pointer can.
    EXPECT_EQ(HoursLeft(*std::make_unique<KeptWait>("Wait", [] { return TimeSpan::FromHours(1); })), 0.5);
    TimeZone::Set([](const DateTime&) { return TimeSpan::FromHours(-8); });
    EXPECT_EQ(HoursLeft(wait), 0.5);
    Turn(0.5);
    EXPECT_TRUE(wait.IsOver());
}

}  // namespace game
