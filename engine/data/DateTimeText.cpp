// How dates become texts and texts become dates.

#include "engine/data/DateTime.h"
#include "engine/data/TimeZone.h"

#include <array>
#include <chrono>

namespace engine {

namespace {

// In lower case, as ReadWord compares them; the position plus one is the number of the month.
constexpr std::array<std::string_view, 12> monthNames = {"january",   "february", "march",    "april",
                                                         "may",       "june",     "july",     "august",
                                                         "september", "october",  "november", "december"};
constexpr std::array<std::string_view, 7> dayNames = {"sunday",   "monday", "tuesday", "wednesday",
                                                      "thursday", "friday", "saturday"};

// Which of the names the word is or begins, in at least three letters; -1 for none.
template <size_t Size>
int IndexIn(const std::array<std::string_view, Size>& names, std::string_view word) {
    // Three letters are enough to tell all names apart, while "ma" would fit both March and May.
    for (size_t i = 0; word.size() >= 3 && i < Size; i++)
        if (names[i].starts_with(word)) return static_cast<int>(i);
    return -1;
}

std::string PaddedNumber(int64_t number, size_t atLeast) {
    std::string text = std::to_string(number);
    // The inner minimum keeps the subtraction from wrapping; a longer number stays whole, so 2019
    // in two places is still "2019".
    return std::string(atLeast - std::min(atLeast, text.size()), '0') + text;
}

bool IsDigit(char letter) {
    return letter >= '0' && letter <= '9';
}
bool IsLetter(char letter) {
    // Setting bit 0x20 turns ASCII capitals into small letters, so one range covers both; bytes
    // outside ASCII fall outside it.
    return (letter | 0x20) >= 'a' && (letter | 0x20) <= 'z';
}

// Reads a date piece by piece: numbers of the day, words, a time with ":" in it, an offset behind the time.
class DateReader {
public:
    explicit DateReader(std::string_view text) : rest(text) {}

    std::optional<DateTime> Read() {
        // A piece either takes at least one character or fails, so the loop ends.
        while (!rest.empty())
            if (!ReadPiece()) return std::nullopt;
        return Result();
    }

private:
    // The count of digits includes leading zeros, since four digits are what marks a year.
    struct Number {
        int value = 0;
        size_t digits = 0;
    };

    bool ReadPiece() {
        const char next = rest[0];
        if (IsDigit(next)) return ReadNumber();
        if (IsLetter(next)) return ReadWord();
        // A sign is an offset only behind a time; the hyphens of the date are taken by ReadNumber
        // and ReadWord.
        if (hasTime && (next == '+' || next == '-')) return ReadOffset();
        return Take(' ') || Take(',');
    }

    bool Take(char wanted) {
        if (rest.empty() || rest[0] != wanted) return false;
        rest.remove_prefix(1);
        return true;
    }

    Number TakeNumber() {
        Number number;
        // Nine digits are the most that surely fit into an int.
        for (; !rest.empty() && IsDigit(rest[0]) && number.digits < 9; rest.remove_prefix(1), number.digits++)
            number.value = number.value * 10 + (rest[0] - '0');
        return number;
    }

    // A number of one or two digits from 0 to `most`.
    bool TakePart(int most, int& out) {
        const Number number = TakeNumber();
        out = number.value;
        return number.digits >= 1 && number.digits <= 2 && number.value <= most;
    }

    bool ReadNumber() {
        const Number number = TakeNumber();
        // A colon shows that the number was an hour and not part of the date; a second time is
        // refused.
        if (!rest.empty() && rest[0] == ':') return !hasTime && number.digits <= 2 && ReadTime(number.value);
        if (count == 3) return false;
        numbers[count++] = number;
        // The separator belongs to the date: "2019-12-01" holds no offset.
        if (!hasTime && !rest.empty() && (rest[0] == '/' || rest[0] == '-' || rest[0] == '.')) rest.remove_prefix(1);
        return true;
    }

    bool ReadTime(int hours) {
        hasTime = true;
        hour = hours;
        if (hour > 23 || !Take(':') || !TakePart(59, minute)) return false;
        if (Take(':') && !TakePart(59, second)) return false;
        if (!Take('.')) return true;
        if (rest.empty() || !IsDigit(rest[0])) return false;
        // Each digit is worth a tenth of the one before: ".25" adds 2 * 1,000,000 and 5 * 100,000
        // ticks. Behind the seventh digit the worth is 0, so more digits are read but add nothing.
        for (int64_t each = TimeSpan::ticksPerSecond / 10; !rest.empty() && IsDigit(rest[0]); each /= 10) {
            fraction += (rest[0] - '0') * each;
            rest.remove_prefix(1);
        }
        return true;
    }

    bool ReadWord() {
        std::string word;
        for (; !rest.empty() && IsLetter(rest[0]); rest.remove_prefix(1)) word += static_cast<char>(rest[0] | 0x20);
        // The "T" of the ISO form may stand only between date and time.
        if (word == "t") return count > 0 && !hasTime;
        // Sets the offset to zero and succeeds only if there was none before, so "Z" cannot follow
        // another offset.
        if (word == "z" || word == "gmt" || word == "utc") return std::exchange(offset, TimeSpan()) == std::nullopt;
        if (word == "am" || word == "pm") {
            if (!hasTime || hour < 1 || hour > 12) return false;
            // The remainder turns 12 into 0, so 12 AM is 0, 12 PM is 12 and 6 PM is 18.
            hour = hour % 12 + (word == "pm" ? 12 : 0);
            return true;
        }
        // The name of a day must come before the numbers, and it is not compared with the date.
        if (IndexIn(dayNames, word) >= 0) return count == 0;
        if (month) return false;
        // An unknown word gives -1 and so 0, which the last line refuses.
        month = IndexIn(monthNames, word) + 1;
        // Takes the second hyphen of "1-Dec-2019"; ReadNumber took the first.
        if (!rest.empty() && rest[0] == '-') rest.remove_prefix(1);
        return month > 0;
    }

    bool ReadOffset() {
        const bool behind = rest[0] == '-';
        rest.remove_prefix(1);
        int hours = 0, minutes = 0;
        // Hours have one or two digits, so "+05:30" is read but "+0530" is refused.
        if (offset || !TakePart(14, hours)) return false;
        if (Take(':') && !TakePart(59, minutes)) return false;
        // The sign covers hours and minutes together: "-05:30" is -330 minutes.
        offset = TimeSpan::FromMinutes((behind ? -1 : 1) * (hours * 60 + minutes));
        return true;
    }

    std::optional<DateTime> Result() const {
        // The number of four digits is the year. Without a month's name the month stands before the day.
        int year = 0, day = 0, monthNumber = month;
        // With a name for the month two numbers remain, as in "1 December 2019" or "2019 Dec 1".
        if (month) {
            if (count != 2) return std::nullopt;
            const bool yearFirst = numbers[0].digits == 4;
            year = YearOf(numbers[yearFirst ? 0 : 1]);
            day = numbers[yearFirst ? 1 : 0].value;
        } else {
            if (count != 3) return std::nullopt;
            // "2019-12-01" is read as year, month, day and "12/1/2019" as month, day, year.
            const bool yearFirst = numbers[0].digits == 4;
            year = YearOf(numbers[yearFirst ? 0 : 2]);
            monthNumber = numbers[yearFirst ? 1 : 0].value;
            day = numbers[yearFirst ? 2 : 1].value;
        }
        const std::chrono::year_month_day date(std::chrono::year(year),
                                               std::chrono::month(static_cast<unsigned>(monthNumber)),
                                               std::chrono::day(static_cast<unsigned>(day)));
        // Month and day are compared as plain numbers too, because the chrono types do not
        // reliably keep values above 255. What passes here cannot make the DateTime constructor
        // throw.
        if (year < 1 || monthNumber > 12 || day > 31 || !date.ok()) return std::nullopt;
        const DateTime shown(year, monthNumber, day, hour, minute, second);
        const DateTime exact = shown + TimeSpan(fraction);
        // A clock ahead of UTC shows a later time, so the offset is subtracted: 18:00+02:00 is
        // 16:00 UTC. Without an offset the kind stays unspecified.
        return offset ? (exact - *offset).WithKind(DateTime::Kind::Utc) : exact;
    }

    // Other lengths give 0, which Result refuses, so a year of two digits is never guessed at.
    static int YearOf(const Number& number) { return number.digits == 4 ? number.value : 0; }

    std::string_view rest;
    Number numbers[3];
    int count = 0;
    int month = 0;  // when it stands there as a name
    bool hasTime = false;
    int hour = 0, minute = 0, second = 0;
    int64_t fraction = 0;
    std::optional<TimeSpan> offset;
};

}  // namespace

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    return DateReader(text).Read();
}

std::string DateTime::Format(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern[0];
        // A run of the same letter is one field; at the end of the pattern the search finds
        // nothing and the size takes its place.
        const size_t length = std::min(pattern.find_first_not_of(letter), pattern.size());
        pattern.remove_prefix(length);
        if (letter == 'y') {
            text += PaddedNumber(Year(), length);
        } else if (letter == 'M' && length == 3) {
            std::string name(monthNames[static_cast<size_t>(Month() - 1)].substr(0, 3));
            name[0] -= 0x20;
            text += name;
        } else if (letter == 'M') {
            text += PaddedNumber(Month(), length);
        } else if (letter == 'd') {
            text += PaddedNumber(Day(), length);
        } else if (letter == 'H') {
            text += PaddedNumber(Hour(), length);
        } else if (letter == 'h') {
            // Maps 0 to 12, 12 to 12 and 13 to 1.
            text += PaddedNumber((Hour() + 11) % 12 + 1, length);
        } else if (letter == 'm') {
            text += PaddedNumber(Minute(), length);
        } else if (letter == 's') {
            text += PaddedNumber(Second(), length);
        } else if (letter == 't') {
            text += Hour() < 12 ? "AM" : "PM";
        } else {
            text.append(length, letter);
        }
    }
    return text;
}

std::string DateTime::IsoText() const {
    std::string text = Format("yyyy-MM-dd") + "T" + Format("HH:mm:ss");
    if (int64_t fraction = ticks % TimeSpan::ticksPerSecond) {
        // Padding to seven digits keeps the value in place: 2,500,000 ticks become ".2500000" and
        // then ".25". The fraction is not zero here, so the cut stops at a digit.
        text += "." + PaddedNumber(fraction, 7);
        text.resize(text.find_last_not_of('0') + 1);
    }
    if (kind == Kind::Utc) return text + "Z";
    if (kind == Kind::Unspecified) return text;
    const TimeSpan offset = TimeZone::OffsetAt(*this);
    // The sign comes from the whole offset, because the hours of -00:30 are 0 and carry none.
    return text + (offset < TimeSpan() ? "-" : "+") + PaddedNumber(std::abs(offset.Hours()), 2) + ":" +
           PaddedNumber(std::abs(offset.Minutes()), 2);
}

}  // namespace engine
