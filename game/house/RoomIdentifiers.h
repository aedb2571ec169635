/*
 * Gives the room ids as constants known at compile time, which a class can take over by deriving
 * from the struct, as HouseRooms does.
 */
#pragma once
// The rooms of the house by their ids. Those that begin with "FY" lie outside.

#include <string_view>

namespace game {

// Holds no data of its own, so deriving from it adds names but no state.
struct RoomIdentifiers {
    // HouseRooms::DefaultRoom looks up this one.
    static constexpr std::string_view LivingRoomR01Identifier = "R01";
    // GetRoom compares whole strings, so the leading zero matters: "R2" would not find "R02".
    // HouseRooms also ends its storage keys with a room's id, so a room whose id changes no longer
    // finds its stored progress.
    static constexpr std::string_view MasterBedroomR02Identifier = "R02";
    static constexpr std::string_view MusicRoomR03Identifier = "R03";
    static constexpr std::string_view BallroomR04Identifier = "R04";
    static constexpr std::string_view FamilyRoomR05Identifier = "R05";
    static constexpr std::string_view Bedroom2R06Identifier = "R06";
    static constexpr std::string_view LibraryR07Identifier = "R07";
    static constexpr std::string_view DiningRoomR08Identifier = "R08";
    static constexpr std::string_view BilliardRoomR09Identifier = "R09";
    static constexpr std::string_view StudyR10Identifier = "R10";
    static constexpr std::string_view Bedroom4R11Identifier = "R11";
    static constexpr std::string_view ToyRoomR12Identifier = "R12";
    static constexpr std::string_view BackPorchR13Identifier = "R13";
    static constexpr std::string_view LaundryRoomR14Identifier = "R14";
    static constexpr std::string_view Bedroom3R15Identifier = "R15";
    static constexpr std::string_view Bedroom5R16Identifier = "R16";
    static constexpr std::string_view PlayRoomR17Identifier = "R17";
    // Numbers start again at 01 here, so a number without its prefix doesn't tell "FY01" from
    // "R01".
    static constexpr std::string_view GrandEntraceFY01Identifier = "FY01";
    static constexpr std::string_view TerracedGardenFY02Identifier = "FY02";
    static constexpr std::string_view RoseGardenFY03Identifier = "FY03";
    static constexpr std::string_view FormalLawnFY04Identifier = "FY04";
    static constexpr std::string_view PicnicGroundsFY05Identifier = "FY05";
    static constexpr std::string_view OrchardFY06Identifier = "FY06";
    static constexpr std::string_view ArboretumFY07Identifier = "FY07";
};

}  // namespace game
