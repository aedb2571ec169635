/*
 * Checks the helper functions that turn times, prices, colours and names into what the player
 * sees, and those that tell whether the player is busy or delay an action by frames. Language and
 * time scale are global, so the tests that change them set them back at the end.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/app/util/Colours.h"
#include "game/app/util/Currency.h"
#include "game/app/util/Date.h"
#include "game/app/util/General.h"
#include "game/app/util/IconAndText.h"
#include "game/app/util/StringHelpers.h"

namespace game::Utils {

using namespace engine;

TEST(UtilsTest, TimesShowTheirTwoLargestUnits) {
    // 29.5 hours are 1 day, 5 hours and 30 minutes; the third unit is dropped, not rounded.
    EXPECT_EQ(Date::TimeFormat(TimeSpan::FromHours(29.5)), "1d 5h");
    EXPECT_EQ(Date::TimeFormat(TimeSpan::FromDays(1)), "1d 0h");
    EXPECT_EQ(Date::TimeFormat(TimeSpan::FromMinutes(330)), "5h 30m");
    EXPECT_EQ(Date::TimeFormat(TimeSpan::FromSeconds(45 * 60 + 12)), "45m 12s");
    // A negative time falls through to minutes and seconds: the minutes are cut to 0 and the
    // seconds keep their sign.
    EXPECT_EQ(Date::TimeFormat(TimeSpan::FromSeconds(-5)), "0m -5s");
}

TEST(UtilsTest, CountsDownToMidnight) {
    Time::SetUtc({2026, 5, 1, 12, 0, 0, DateTime::Kind::Utc});
    EXPECT_EQ(Date::TimeUntilMidnight(), "12h 0m");
}

TEST(UtilsTest, SkippingAWaitHasAPriceThatNeverFalls) {
    // Hours to gems. Zero and negative waits are free, and from 84 hours on the price stays at
    // 112.
    const std::map<float, int> prices = {{-1, 0},  {0, 0},    {0.05f, 1}, {0.0833f, 2}, {0.5f, 6},
                                         {1, 7},   {2, 12},   {4, 21},    {8, 35},      {24, 72},
                                         {48, 99}, {84, 112}, {100, 112}, {1000, 112}};
    for (auto [hours, gems] : prices) EXPECT_EQ(Currency::CalculateGemCost(hours), gems) << hours << " hours";
    // The table checks single points; this walk in steps of three minutes finds a fall between
    // them.
    for (float hours = 0.01f; hours < 300; hours += 0.05f)
        ASSERT_LE(Currency::CalculateGemCost(hours), Currency::CalculateGemCost(hours + 0.05f)) << hours << " hours";
}

TEST(UtilsTest, PricesAndLocksReadWellInBothLanguages) {
    EXPECT_EQ(IconAndText::SpendCurrency(true, 5, false), "Spend 5 gems?");
    // An amount of 1 takes the singular, here and in the German text below.
    EXPECT_EQ(IconAndText::SpendCurrency(false, 1, true), "Spend 1 Coin?");
    EXPECT_EQ(IconAndText::UnlocksAtLevel(7, true), "<sprite name=\"Lock\">\n<sprite name=\"Star\">7");
    Texts::SetLanguage(Language::German);
    EXPECT_EQ(IconAndText::SpendCurrency(true, 1, false), "Zahlst du 1 Edelstein?");
    Texts::SetLanguage(Language::English);
}

TEST(UtilsTest, ColoursKeepTheirBytes) {
    EXPECT_EQ(Colours::HexToColour("#FFFFFF"), (Color{255, 255, 255, 255}));
    // Both prefixes are accepted. Six digits mean full alpha, while the last two of eight are the
    // alpha: 80 in hex is 128.
    EXPECT_EQ(Colours::HexToColour("0x00000080"), (Color{0, 0, 0, 128}));
    EXPECT_THROW(Colours::HexToColour("pink"), std::invalid_argument);
    EXPECT_EQ(Colours::GetColour(Colours::Colour(99)), Colours::HexToColour("#fa7000"));
    // Divides each channel by 255: 51 / 255 = 0.2.
    EXPECT_EQ(Colours::NormaliseColour({255, 0, 51, 255}), (Color{1, 0, 0.2f, 1}));
}

TEST(UtilsTest, WordsAreSpaced) {
    EXPECT_EQ(StringHelpers::AddSpacesToSentence("RuredQuestName", false), "Rured Quest Name");
    // With the flag, a run of capitals is split before the one that starts a word. Without it, a
    // capital that follows another gets no space.
    EXPECT_EQ(StringHelpers::AddSpacesToSentence("XPDoubler", true), "XP Doubler");
    EXPECT_EQ(StringHelpers::AddSpacesToSentence("XPDoubler", false), "XPDoubler");
}

TEST(UtilsTest, ANameIsBlankWhenNothingOfItCanBeSeen) {
    // Besides plain spaces these are wide, no-break and zero-width ones, and characters that are
    // no spaces in Unicode but draw nothing, such as the Hangul filler U+3164 and the empty
    // Braille pattern U+2800.
    for (const char* blank :
         {"", " \t", "\u00A0", "\u3000\u3000", "\u2003", "\u200B", "\u200D\uFE0F", "\u3164", "\u2800"})
        EXPECT_TRUE(StringHelpers::IsBlank(blank)) << blank;
    // One visible character is enough. The astronaut contains the zero-width joiner that is blank
    // by itself, and the last name is a letter followed by a no-break space.
    for (const char* name : {" Bo", "\u3000ミミ", "👩‍🚀", ".", "\u00C2\u00A0"})
        EXPECT_FALSE(StringHelpers::IsBlank(name)) << name;
}

TEST(UtilsTest, ThePlayerIsBusyWhileSomebodyKeepsHimSoOrTheGameStandsStill) {
    Engine engine;
    EXPECT_FALSE(General::IsProcessingAction());
    {
        // The player counts as busy for as long as this object lives, so the end of the block sets
        // him free.
        const Occupation placing(Doing::Furnishing);
        EXPECT_TRUE(General::IsPlacingItem() && General::IsProcessingAction());
    }
    EXPECT_FALSE(General::IsPlacingItem() || General::IsProcessingAction());
    // A time scale of 0 counts as busy even though no Occupation exists.
    Time::SetScale(0);
    EXPECT_TRUE(General::IsProcessingAction());
    Time::SetScale(1);
}

TEST(UtilsTest, AnActionWaitsForItsFrames) {
    Engine engine;
    Component& host = SceneObject::Create("host").Add<Component>();
    std::string ran;
    // With 0 frames the action runs inside StartTask; with 2 it runs during the second frame.
    host.StartTask(General::DelayAction(0, [&] { ran += '0'; }));
    host.StartTask(General::DelayAction(2, [&] { ran += '2'; }));
    EXPECT_EQ(ran, "0");
    engine.Frame(0.1);
    EXPECT_EQ(ran, "0");
    engine.Frame(0.1);
    EXPECT_EQ(ran, "02");
}

}  // namespace game::Utils
