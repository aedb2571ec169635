#include "tests/journey/Wanders.h"

#include <fstream>

#include "engine/data/Format.h"
#include "tests/journey/Passion.h"

namespace journey {

using engine::Format;

namespace {

struct Tale {
    const char* name;
    const char* before;  // how the player comes to where he begins to wander
    const char* story;   // how it goes on from there
};

#define COMES_BACK "quit\nstart keep\n"
// Players have more than they need, and some free minutes before the next lesson.
#define HAS_COINS "set value PlayerCurrency_Coins 12000\n"
#define INTRODUCED "start fresh\nfollow\n" HAS_COINS "set value PlayerCurrency_Gems 100\n" COMES_BACK
#define PLAYS "follow 3m\n"

// Players know the parts of the game up to there, each line one more.
#define KNOWS_CHALLENGE "set value Completed_Moment_Groups_RuredAdventures 1\nset value PlayerManager_Level 6\n"
#define KNOWS_GARDEN \
    KNOWS_CHALLENGE  \
    "set value Completed_Moment_Groups_RoomRenovation 1\nset value HouseController_RenovatedRooms_FY02 1\n"
#define KNOWS_ISLAND KNOWS_GARDEN "set value Completed_Moment_Groups_MysteryIsland 1\nset value PlayerManager_Level 7\n"
#define KNOWS_HATS KNOWS_ISLAND "set value Completed_Moment_Groups_IntroduceHats 1\n"
#define KNOWS_ALL KNOWS_HATS "set value Completed_Moments_LuckySpin 1\n"
// News come to him, one after the other. Halloween is short, and days pass quickly while he waits for his explorers.
#define IS_CALM "follow 10s\nhome\nwait 1m\nhome\nwait 1m\n"
#define IS_KILLED "kill\nstart keep\n"

constexpr Tale tales[] = {
    {"Introduction", "start fresh\n" HAS_COINS, "follow"},
    {"Garden", INTRODUCED, PLAYS KNOWS_CHALLENGE COMES_BACK "follow through RoomRenovation"},
    {"Halloween", "clock \"10/16/2026 12:00:00\"\n" INTRODUCED,
     PLAYS KNOWS_ALL COMES_BACK IS_CALM "follow through Halloween"},
    {"IntroductionKilled", "start fresh\n" HAS_COINS, "follow 60s\n" IS_KILLED "follow 100s\n" IS_KILLED "follow"},
    {"Island", INTRODUCED,
     PLAYS KNOWS_GARDEN COMES_BACK
     "follow to MI4_CardRewards\nfollow 10s\nhome\ndebug CardReveal\nfollow through MysteryIsland"},
    {"Hats", INTRODUCED, PLAYS KNOWS_ISLAND COMES_BACK "follow through IntroduceHats"},
    {"GardenKilled", INTRODUCED,
     PLAYS KNOWS_CHALLENGE COMES_BACK "follow 40s\n" IS_KILLED "follow 40s\n" IS_KILLED
                                      "follow through RoomRenovation"},
    {"Christmas", "clock \"12/02/2026 12:00:00\"\n" INTRODUCED,
     PLAYS KNOWS_ALL COMES_BACK "follow through IntroduceChristmasEvent"},
    {"Challenge", "server on\n" INTRODUCED,
     // He may have begun the garden's lesson, which lets him buy what needs this level.
     PLAYS "set value PlayerManager_Level 6\n" COMES_BACK "follow through RuredAdventures"},
    {"IslandKilled", INTRODUCED,
     PLAYS KNOWS_GARDEN COMES_BACK "follow 60s\n" IS_KILLED "follow to MI4_CardRewards\n" IS_KILLED
                                   "follow 10s\nhome\ndebug CardReveal\nfollow through MysteryIsland"},
    {"Easter", "clock \"03/25/2026 12:00:00\"\n" INTRODUCED,
     PLAYS KNOWS_ALL COMES_BACK "follow through IntroduceEaster"},
    {"Wheel", INTRODUCED, PLAYS KNOWS_HATS COMES_BACK "follow through LuckySpin"},
};

const Tale& TaleOf(unsigned number) {
    return tales[number % std::size(tales)];
}

// Each tale meets them all.
const Passion& PassionOf(unsigned number) {
    return Passions()[number / std::size(tales) % Passions().size()];
}

}  // namespace

std::string StepsOfWander(unsigned number) {
    const Tale& tale = TaleOf(number);
    return Format("{0}wander {1} {2}\n{3}\nhome\nexpect no locks\nexpect house tidy\nexpect gifts once\nquit\n",
                  tale.before, number, PassionOf(number).name, tale.story);
}

std::string PlayWander(unsigned number, Thumb thumb) {
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.Path() / (TaleOf(number).name + std::string(".journey"));
    std::ofstream(file) << StepsOfWander(number);
    try {
        Traveller player(false);
        player.thumbRests = thumb;
        player.Play(file);
        return "";
    } catch (const std::exception& error) {
        return error.what();
    }
}

}  // namespace journey
