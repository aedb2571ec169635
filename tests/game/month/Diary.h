#pragma once
// The diary of somebody who plays for some weeks: what each day brought and cost, and what would bore him.

#include "tests/game/month/Wishes.h"

namespace game {

// How somebody plays.
struct Habits {
    std::string name;
    std::vector<int> hours;  // at which he looks in
    int minutes = 0;         // that he stays
    bool spendsGems = true;  // on materials for rooms

    static const std::vector<Habits>& All();
};

class Diary {
public:
    explicit Diary(const Habits& habits) : habits(habits), house(habits.spendsGems), wishes(house) {}

    void Live(int days);

    // All that happened, a line for each day, and what is to be mended.
    std::string text, table;
    std::vector<std::string> faults;

private:
    // A wish from the moment when the player reads it.
    struct Asked {
        engine::Ref<RuredQuest> wish;
        engine::DateTime since;
        int coins = 0;     // that it cost
        std::string deed;  // what there is to do
    };

    void Visit(engine::DateTime begins, int day);
    void Act(bool isLeaving);
    void Read(int64_t place, engine::DateTime now);
    void Write(const RuredQuest& wish);
    static std::string DeedOf(const RuredQuest& wish);

    void EndDay(int day);
    // How many days in a row something has been so.
    int DaysOf(const std::string& what, bool isSo) { return days[what] = isSo ? days[what] + 1 : 0; }

    const Habits& habits;
    Household house;
    Wishes wishes;
    std::map<int64_t, Asked> asked;
    std::map<std::string, int> days;
    std::map<std::string, int> missingBefore;  // materials, and for how many days
};

// Prints them, for all kinds of players.
void PrintDiary(int days);

}  // namespace game
