#pragma once
// Teams of players, as the back end knows them.

#include <optional>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "game/netclient/identity/CVUser.h"

namespace game {

enum class MembershipStatus { Pending, Inviting, Leader, CoLeader, Member, Kicked, Banned, Rejected };
BOOST_DESCRIBE_ENUM(MembershipStatus, Pending, Inviting, Leader, CoLeader, Member, Kicked, Banned, Rejected)

// A member, or somebody who wants to be one.
struct CVTeamMember {
    CVUser user;
    MembershipStatus status = MembershipStatus::Pending;
    std::optional<engine::DateTime> joined;
};
BOOST_DESCRIBE_STRUCT(CVTeamMember, (), (user, status, joined))

struct CVTeam {
    int32_t id = 0;
    std::string name, badge;
    int32_t maxMembers = 0, memberCount = 0;
    bool open = false;
    int32_t minLevel = 0;
    engine::DateTime created;
    std::vector<CVTeamMember> teamMembers, pendingTeamMembers, invitees;
    CVUserDataCollection teamData;  // what members keep there, under user, category and key: "u1_week12_score"
};
BOOST_DESCRIBE_STRUCT(CVTeam, (),
                      (id, name, badge, maxMembers, memberCount, open, minLevel, created, teamMembers,
                       pendingTeamMembers, invitees, teamData))

struct CVTeamInvitation {
    CVUser user;
    CVTeam team;
};
BOOST_DESCRIBE_STRUCT(CVTeamInvitation, (), (user, team))

// The answer to who wants to join.
struct TeamJoinResponse {
    std::string reason;
    std::optional<MembershipStatus> status;
    engine::DateTime statusTime;
};
BOOST_DESCRIBE_STRUCT(TeamJoinResponse, (), (reason, status, statusTime))

// What a member asks the others for.
struct CVDonationRequest {
    int32_t id = 0;
    CVUser requestingUser;
    engine::DateTime created;
    std::optional<engine::DateTime> expires;
    int32_t requestedCount = 0, donatedCount = 0;
    std::string requestdata;  // spelt like this on its way
};
BOOST_DESCRIBE_STRUCT(CVDonationRequest, (),
                      (id, requestingUser, created, expires, requestedCount, donatedCount, requestdata))

// What somebody gave, until the player collects it.
struct CVDonatedItem {
    int32_t id = 0;
    CVUser donor;
    engine::DateTime donationTime;
    int32_t donationCount = 0;
    std::string donationData;
};
BOOST_DESCRIBE_STRUCT(CVDonatedItem, (), (id, donor, donationTime, donationCount, donationData))

}  // namespace game
