/*
 * Checks reading, formatting, arithmetic, clock changes and foreign counts of DateTime, along with
 * the parts of TimeSpan. Most tests run in a fixture that installs an invented rule for the local
 * offset, so results do not depend on the machine. The Berlin test instead uses the offset of the
 * device and sets the TZ variable for it. Both the rule and the variable outlive a test, so each
 * is put back at the end.
 */
#include "engine/data/DateTime.h"
#include "engine/data/JsonText.h"
#include "engine/data/TimeZone.h"

#include <gtest/gtest.h>

namespace engine {

namespace {

using Kind = DateTime::Kind;

// Local time is 5:30 ahead of UTC, and an hour more from April on.
class DateTimeTest : public testing::Test {
protected:
    DateTimeTest() {
        // The offset depends on the date asked about: a January date gets 5:30, a July date 6:30.
        // The half hour reveals code that counts whole hours only.
        TimeZone::Set([](const DateTime& date) { return TimeSpan::FromHours(date.Month() < 4 ? 5.5 : 6.5); });
    }
    // The rule is set for the whole process, so it must be taken away before tests that do not use
    // this fixture run.
    ~DateTimeTest() override { TimeZone::Set(nullptr); }
};

}  // namespace

TEST_F(DateTimeTest, ReadsEveryTextThatLeavesNoDoubt) {
    // Slashed dates with the year last are read month first. An offset is subtracted to give UTC:
    // 18:00:00.25 at +05:30 becomes 12:30:00.25Z. Digits past the seventh of a fraction are cut,
    // not rounded, so .1234567899 ends in 567.
    const std::pair<const char*, const char*> cases[] = {
        {"12/31/2019 18:05:09", "2019-12-31T18:05:09"},
        {"12/1/2019", "2019-12-01T00:00:00"},
        {"12/31/2019 12:05 AM", "2019-12-31T00:05:00"},
        {"12/31/2019 6:05:09 PM", "2019-12-31T18:05:09"},
        {"2019-12-01", "2019-12-01T00:00:00"},
        {"2019-12-01 18:00", "2019-12-01T18:00:00"},
        {"2019-12-01T18:00:00Z", "2019-12-01T18:00:00Z"},
        {"2019-12-01T18:00:00.25+05:30", "2019-12-01T12:30:00.25Z"},
        {"2019-12-31T23:00:00.1234567899-02:00", "2020-01-01T01:00:00.1234567Z"},
        {"2020/2/29", "2020-02-29T00:00:00"},
        {"1 December 2019", "2019-12-01T00:00:00"},
        {"Dec 1, 2019 7:30", "2019-12-01T07:30:00"},
        {"1-Dec-2019", "2019-12-01T00:00:00"},
        {"Sun, 01 Dec 2019 18:00:00 GMT", "2019-12-01T18:00:00Z"},
        {"01/01/0001 00:00:00", "0001-01-01T00:00:00"},
        {"12/31/9999 23:59:59.9999999", "9999-12-31T23:59:59.9999999"},
    };
    for (const auto& [text, iso] : cases) {
        auto date = DateTime::Parse(text);
        // Stops the test here, since the next lines dereference the result.
        ASSERT_TRUE(date) << text;
        EXPECT_EQ(date->IsoText(), iso) << text;
        // The ISO text has to read back to an equal date, so no digit of the fraction may be lost
        // on the way.
        EXPECT_EQ(DateTime::Parse(date->IsoText()), *date) << text;
    }
    // Refused are days the calendar lacks (29 February 2019), years of two digits, hour 24, a
    // 24-hour time with PM, dangling separators, repeated parts and numbers too long for an
    // integer.
    for (const char* text : {"",
                             " ",
                             "12",
                             "12:30",
                             "tomorrow",
                             "13/1/2019",
                             "2/29/2019",
                             "2/30/2020",
                             "0/1/2019",
                             "12/1/19",
                             "12/1/0000",
                             "12/1/2019 24:00",
                             "12/1/2019 1:60",
                             "12/1/2019 13:00 PM",
                             "12/1/2019 1:",
                             "12/1/2019 1:00:00.",
                             "1/2/3/2019",
                             "12/1/2019x",
                             "2019-12-01T18:00:00+99:00",
                             "2019-12-01T18:00ZZ",
                             "99999999999999999999/1/1",
                             "Dec Dec 2019",
                             "\xff",
                             "12/1/2019 1:00 2:00",
                             "December 2019"})
        EXPECT_EQ(DateTime::Parse(text), std::nullopt) << text;
}

TEST_F(DateTimeTest, FormatsByPattern) {
    const DateTime date(2019, 3, 5, 0, 7, 9), evening(2019, 12, 31, 18, 5, 0);
    EXPECT_EQ(date.Text(), "03/05/2019 00:07:09");
    EXPECT_EQ(date.Format("MMM d, HH:mm:ss"), "Mar 5, 00:07:09");
    // Without separators the pattern must be split by runs of the same letter; "hh" turns 18 into
    // 06, where "HH" would keep 18.
    EXPECT_EQ(evening.Format("yyyyMMddhhmmss"), "20191231060500");
    EXPECT_EQ(evening.Format("M/d/yyyy h:mm tt"), "12/31/2019 6:05 PM");
    EXPECT_EQ(date.Format("h tt"), "12 AM");
    EXPECT_EQ(evening.StartOfDay().Text(), "12/31/2019 00:00:00");
}

TEST_F(DateTimeTest, NeverSurvivesEverySum) {
    // A date made without arguments is the earliest one and stands for never. Sums that would
    // leave the range stop at never or at Max instead of wrapping around.
    const DateTime never, now(2019, 12, 1, 12, 0, 0, Kind::Local);
    EXPECT_EQ(never - TimeSpan::FromDays(1), never);
    EXPECT_EQ(DateTime::Max() + TimeSpan::FromDays(1), DateTime::Max());
    EXPECT_GT(now - never, TimeSpan::FromDays(365 * 2000));
    EXPECT_EQ(never - (now - never), never);
    EXPECT_EQ(never + TimeSpan::FromDays(1e300), DateTime::Max());
    // The lowest int64_t has no positive counterpart, so negating this span must itself stop at
    // the largest value before the sum is made.
    EXPECT_EQ(now + -TimeSpan(std::numeric_limits<int64_t>::min()), DateTime::Max());
    EXPECT_EQ(never.ToUtc(), never);
    EXPECT_EQ(never.ToLocal().ToUtc(), never);
    EXPECT_EQ(DateTime::Max().ToLocal(), DateTime::Max());
    // A time within the first day still counts as never here: 23:00 less 5:30 would be 17:30 of
    // that day, yet never is expected.
    EXPECT_EQ((never + TimeSpan::FromHours(23)).ToUtc(), never);
    EXPECT_EQ((never + TimeSpan::FromDays(9)).ToUtc(TimeSpan::FromDays(10)), never);
}

TEST_F(DateTimeTest, ChangesClocksByTheOffsetAtTheDate) {
    // A date without a kind is taken for local by ToUtc and for UTC by ToLocal: noon becomes
    // 06:30Z one way and 17:30 the other.
    const DateTime winter(2019, 1, 1, 12, 0, 0), summer(2019, 7, 1, 12, 0, 0, Kind::Local);
    EXPECT_EQ(winter.ToUtc().IsoText(), "2019-01-01T06:30:00Z");
    EXPECT_EQ(winter.ToLocal().IsoText(), "2019-01-01T17:30:00+05:30");
    EXPECT_EQ(summer.ToUtc().IsoText(), "2019-07-01T05:30:00Z");
    EXPECT_EQ(summer.ToLocal(), summer);
    EXPECT_EQ(DateTime::Parse(summer.IsoText())->ToLocal(), summer);
}

// In Berlin, where clocks go an hour ahead at 1:00 UTC on 29 March 2026, and back on 25 October.
TEST(TimeZoneTest, KnowsLocalTimesOfDaysWhenClocksChange) {
    const char* zone = std::getenv("TZ");
    // Copied, because the pointer from getenv may no longer hold the old value once the variable
    // is set anew.
    const std::string before = zone ? zone : "";
    const auto setZone = [](const char* to) {
        to ? setenv("TZ", to, true) : unsetenv("TZ");
        // Makes the C library take up the changed variable.
        tzset();
    };
    // In this notation the sign is reversed: CET-1 is one hour ahead of UTC. Summer time runs from
    // the last Sunday of March to the last Sunday of October, ending at 3:00 local time.
    setZone("CET-1CEST,M3.5.0,M10.5.0/3");
    TimeZone::Set(TimeZone::DeviceOffset);
    // Times on both sides of each change. In March 00:59Z is 01:59 local and 01:00Z is already
    // 03:00, since the hour between does not exist.
    const std::pair<const char*, const char*> cases[] = {
        {"2026-03-29T00:30:00+01:00", "2026-03-28T23:30:00Z"}, {"2026-03-29T01:59:00+01:00", "2026-03-29T00:59:00Z"},
        {"2026-03-29T03:00:00+02:00", "2026-03-29T01:00:00Z"}, {"2026-03-29T04:30:00+02:00", "2026-03-29T02:30:00Z"},
        {"2026-10-25T01:30:00+02:00", "2026-10-24T23:30:00Z"}, {"2026-10-25T02:30:00+02:00", "2026-10-25T00:30:00Z"},
        {"2026-10-25T03:00:00+01:00", "2026-10-25T02:00:00Z"}, {"2026-10-25T12:00:00+01:00", "2026-10-25T11:00:00Z"},
    };
    for (const auto& [local, utc] : cases) {
        const DateTime date = DateTime::Parse(utc)->ToLocal();
        EXPECT_EQ(date.IsoText(), local);
        EXPECT_EQ(date.ToUtc().IsoText(), utc);
    }
    // 02:30 comes twice that night, at 00:30Z and at 01:30Z. Turning it back gives the first, as
    // the table shows, so the second is checked in one direction only.
    EXPECT_EQ(DateTime(2026, 10, 25, 1, 30, 0, Kind::Utc).ToLocal().Format("HH:mm"), "02:30") << "for the second time";
    // The checks above do not stop the test when they fail, so the rule and the variable are still
    // restored.
    TimeZone::Set(nullptr);
    setZone(zone ? before.c_str() : nullptr);
}

TEST_F(DateTimeTest, CountsForOtherSystems) {
    EXPECT_EQ(DateTime::FromUnixMilliseconds(0).IsoText(), "1970-01-01T00:00:00Z");
    EXPECT_EQ(DateTime::FromUnixMilliseconds(1575201600123).IsoText(), "2019-12-01T12:00:00.123Z");
    EXPECT_EQ(DateTime::FromUnixMilliseconds(1575201600123).UnixMilliseconds(), 1575201600123);
    EXPECT_EQ(DateTime::FromUnixMilliseconds(std::numeric_limits<int64_t>::min()), DateTime());

    EXPECT_EQ(DateTime::FromFileTime(0).IsoText(), "1601-01-01T00:00:00Z");
    // File time counts steps of 100 nanoseconds from 1601: 134774 days of 86400 seconds, times ten
    // million. A date without a kind counts as UTC here, unlike in ToUtc.
    EXPECT_EQ(DateTime(1970, 1, 1).FileTime(), 116444736000000000);
    EXPECT_EQ(DateTime(1970, 1, 1, 5, 30, 0, Kind::Local).FileTime(), 116444736000000000);
    EXPECT_EQ(DateTime::Max().FileTime(), 2650467743999999999);
    EXPECT_EQ(DateTime::FromFileTime(2650467743999999999), DateTime::Max());
    // Dates before 1601 give 0, not a negative count.
    EXPECT_EQ(DateTime().FileTime(), 0);
}

TEST_F(DateTimeTest, SpansHaveParts) {
    const TimeSpan span = TimeSpan::FromHours(29.5);
    EXPECT_EQ(span.Days(), 1);
    EXPECT_EQ(span.Hours(), 5);
    // 29.5 hours are 1 day, 5 hours and 30 minutes; each part of a negative span carries the sign.
    EXPECT_EQ((-span).Minutes(), -30);
    EXPECT_EQ(span.TotalMinutes(), 1770);
    EXPECT_EQ(TimeSpan::FromSeconds(std::nan("")), TimeSpan());
}

TEST_F(DateTimeTest, StandsInJson) {
    const DateTime date(2019, 12, 1, 12, 0, 0, Kind::Utc);
    EXPECT_EQ(WriteJson(date, JsonForm::Wire), "\"2019-12-01T12:00:00Z\"");
    EXPECT_EQ(ReadJson<DateTime>("\"2019-12-01T12:00:00Z\""), date);
    EXPECT_THROW(ReadJson<DateTime>("\"soon\""), DataError);
}

}  // namespace engine
