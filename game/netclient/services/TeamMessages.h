/*
 * Requests about teams, their members, shared values and donations, as plain records without
 * behaviour. Each derives from CVRequestBody and carries a typeName, apart from TeamValue, which
 * travels inside another request. The Boost.Describe line after a struct has to list its fields,
 * or they stay unknown to code that goes by the description. The braces after the fields start
 * numbers at 0, flags at false and texts empty, so a field that was forgotten has a fixed value.
 */
#pragma once
// What players ask the back end about teams, and about what members give each other.

#include <optional>
#include <string>
#include <vector>

#include "game/netclient/services/TeamRecords.h"
#include "game/netclient/transport/CVRequestBody.h"

namespace game {

struct CVRequestFindTeams : CVRequestBody {
    std::string searchString{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestFindTeams, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestFindTeams, (CVRequestBody), (searchString))

struct CVRequestCreateTeam : CVRequestBody {
    std::string teamName{};
    bool open{};
    std::string badge{};
    int32_t minLevel{};
    std::string locale{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestCreateTeam, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestCreateTeam, (CVRequestBody), (teamName, open, badge, minLevel, locale))

struct CVRequestEditTeam : CVRequestBody {
    // The same fields as for a new team, and no id, so the message itself doesn't say which team
    // is meant. All five values are present in each request: one left unset goes as empty, 0 or
    // false, not as "unchanged".
    std::string teamName{};
    bool open{};
    std::string badge{};
    int32_t minLevel{};
    std::string locale{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestEditTeam, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestEditTeam, (CVRequestBody), (teamName, open, badge, minLevel, locale))

struct CVRequestJoinTeam : CVRequestBody {
    int32_t teamId{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestJoinTeam, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestJoinTeam, (CVRequestBody), (teamId))

struct CVRequestLeaveTeam : CVRequestBody {
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestLeaveTeam, CVNetShared";
};
// No fields of its own, yet the base still has to be named.
BOOST_DESCRIBE_STRUCT(CVRequestLeaveTeam, (CVRequestBody), ())

struct CVRequestChangeMemberStatus : CVRequestBody {
    std::string userId{};
    // Starts as the status whose value is 0, so the sender should always set it.
    MembershipStatus status{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestChangeMemberStatus, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestChangeMemberStatus, (CVRequestBody), (userId, status))

// Of the player's own team with the id -1.
struct CVRequestTeamInfo : CVRequestBody {
    // Starts at 0, not -1, so asking for the player's own team takes an explicit -1.
    int32_t teamId{};
    std::vector<std::string> prefCategories{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestTeamInfo, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestTeamInfo, (CVRequestBody), (teamId, prefCategories))

struct CVRequestTeamInfoMulti : CVRequestBody {
    engine::WireArray<int32_t> teamIds{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestTeamInfoMulti, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestTeamInfoMulti, (CVRequestBody), (teamIds))

struct CVRequestRandomTeams : CVRequestBody {
    // Starts at 0, so the sender has to say how many teams it wants.
    int32_t count{};
    bool geoSpecific{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestRandomTeams, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestRandomTeams, (CVRequestBody), (count, geoSpecific))

// Something that a member keeps with the team.
struct TeamValue {
    std::string category, key, value;
    // The value is text whatever its type; this field says how to read it, so a number 12 goes as
    // "12" with the matching type.
    ValueTypes type = ValueTypes::String;
    // The plus sign is how .NET writes a nested type: Value inside CVRequestSetTeamValues. A dot
    // there would name another type.
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestSetTeamValues+Value, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(TeamValue, (), (category, key, value, type))

struct CVRequestSetTeamValues : CVRequestBody {
    std::vector<TeamValue> values{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestSetTeamValues, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestSetTeamValues, (CVRequestBody), (values))

struct CVRequestClearTeamValues : CVRequestBody {
    // Both fields are optional, so no list of keys at all can be told from an empty list.
    std::optional<std::vector<std::string>> specificKeys{};
    std::optional<std::string> specificCategory{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestClearTeamValues, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestClearTeamValues, (CVRequestBody), (specificKeys, specificCategory))

struct CVRequestActiveDonationRequests : CVRequestBody {
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestActiveDonationRequests, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestActiveDonationRequests, (CVRequestBody), ())

struct CVRequestNewDonationRequest : CVRequestBody {
    std::string requestData{};
    int32_t requestCount{};
    // None when no end is given, which differs from a date that was merely left at its default.
    std::optional<engine::DateTime> expires{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestNewDonationRequest, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestNewDonationRequest, (CVRequestBody), (requestData, requestCount, expires))

struct CVRequestMakeDonation : CVRequestBody {
    // Names the donation request being answered, not the player who made it.
    int32_t donationRequestId{};
    int32_t donationCount{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestMakeDonation, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestMakeDonation, (CVRequestBody), (donationRequestId, donationCount))

struct CVRequestDonatedItems : CVRequestBody {
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestDonatedItems, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestDonatedItems, (CVRequestBody), ())

struct CVRequestCollectDonations : CVRequestBody {
    // Several donations can be collected with one request.
    std::vector<int32_t> ids{};
    static constexpr auto typeName = "Corvane.Networking.Teams.CVRequestCollectDonations, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestCollectDonations, (CVRequestBody), (ids))

}  // namespace game
