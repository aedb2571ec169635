#include "tests/journey/Wanders.h"

#include <fstream>

#include "tests/journey/Traveller.h"

namespace journey {

namespace {

struct Tale {
    const char* name;
    const char* before;  // what the player has behind him, besides the introduction
    const char* story;   // how it goes on once he wanders
};

// The house as the introduction leaves it.
constexpr const char* introduced = R"(
server on
start fresh
follow
quit
)";

constexpr const char* garden = R"(
start keep
set value PlayerManager_Level 6
set value Completed_Moment_Groups_RuredAdventures 1
quit
)";

constexpr const char* island = R"(
start keep
set value PlayerManager_Level 6
set value Completed_Moment_Groups_RuredAdventures 1
set value Completed_Moment_Groups_RoomRenovation 1
set value HouseController_RenovatedRooms_FY02 1
quit
)";

constexpr const char* hats = R"(
start keep
set value PlayerManager_Level 7
set value Completed_Moment_Groups_RuredAdventures 1
set value Completed_Moment_Groups_RoomRenovation 1
set value Completed_Moment_Groups_MysteryIsland 1
set value HouseController_RenovatedRooms_FY02 1
quit
)";

#define ALL_TOLD                                            \
    "start keep\n"                                          \
    "set value PlayerManager_Level 7\n"                     \
    "set value Completed_Moment_Groups_RuredAdventures 1\n" \
    "set value Completed_Moment_Groups_RoomRenovation 1\n"  \
    "set value Completed_Moment_Groups_MysteryIsland 1\n"   \
    "set value Completed_Moment_Groups_IntroduceHats 1\n"   \
    "set value HouseController_RenovatedRooms_FY02 1\n"

constexpr const char* wheel = ALL_TOLD "quit\n";
constexpr const char* halloween =
    ALL_TOLD "set value Completed_Moments_LuckySpin 1\nquit\nclock \"10/16/2026 12:00:00\"\n";
constexpr const char* christmas =
    ALL_TOLD "set value Completed_Moments_LuckySpin 1\nquit\nclock \"12/02/2026 12:00:00\"\n";
constexpr const char* easter =
    ALL_TOLD "set value Completed_Moments_LuckySpin 1\nquit\nclock \"03/25/2027 12:00:00\"\n";

constexpr Tale tales[] = {
    {"Introduction", nullptr, "follow"},
    {"Garden", garden, "follow through RoomRenovation"},
    {"IntroductionKilled", nullptr, "follow 60s\nkill\nstart keep\nfollow 100s\nkill\nstart keep\nfollow"},
    {"Island", island, "follow to MI4_CardRewards\nfollow 10s\ndebug CardReveal\nfollow through MysteryIsland"},
    {"Halloween", halloween, "follow through Halloween"},
    {"GardenKilled", garden,
     "follow 40s\nkill\nstart keep\nfollow 40s\nkill\nstart keep\nfollow through RoomRenovation"},
    {"Hats", hats, "follow through IntroduceHats"},
    {"Christmas", christmas, "follow through IntroduceChristmasEvent"},
    {"Challenge", "start keep\nset value PlayerManager_Level 5\nquit\n", "follow through RuredAdventures"},
    {"IslandKilled", island,
     "follow 60s\nkill\nstart keep\nfollow to MI4_CardRewards\nkill\nstart keep\n"
     "follow 10s\ndebug CardReveal\nfollow through MysteryIsland"},
    {"Easter", easter, "follow through IntroduceEaster2027"},
    {"Wheel", wheel,
     "tap PlayButton\nexpect no SceneTransitionCanvas/Cover\nfollow 3s\ntap SlidingDrawer/Frame/Handle\nwait 1s\n"
     "tap LuckySpinButton\nfollow through LuckySpin"},
};

const Tale& TaleOf(unsigned number) {
    return tales[number % std::size(tales)];
}

}  // namespace

std::string StepsOfWander(unsigned number) {
    const Tale& tale = TaleOf(number);
    std::string steps = tale.before ? introduced + std::string(tale.before) : "";
    steps += tale.before ? "start keep\n" : "start fresh\n";
    steps += "wander " + std::to_string(number) + '\n' + tale.story + '\n';
    return steps + "home\nexpect no locks\nexpect house tidy\nquit\n";
}

std::string PlayWander(unsigned number) {
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.Path() / (TaleOf(number).name + std::string(".journey"));
    std::ofstream(file) << StepsOfWander(number);
    try {
        Traveller(false).Play(file);
        return "";
    } catch (const std::exception& error) {
        return error.what();
    }
}

}  // namespace journey
