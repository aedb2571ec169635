#pragma once
// Teams of players: finding, founding and joining them, what their members keep there, and what they give each other.
// Each operation asks the back end and calls back; one that needs a known player calls back at once without one.

#include <map>

#include "engine/core/PerRun.h"
#include "game/netclient/services/ServiceCall.h"
#include "game/netclient/services/TeamMessages.h"

namespace game {

// What the back end answers when something about teams can't be done.
struct TeamErrors {
    static constexpr auto ALREADY_IN_TEAM = "User already in a team.";
    static constexpr auto USER_IN_ANOTHER_TEAM = "This user has already joined another team.";
    static constexpr auto NOT_IN_TEAM = "You must be in a team to do that.";
    static constexpr auto TEAM_FULL = "Team already full.";
    static constexpr auto TEAM_NOT_FOUND = "Team not found.";
    static constexpr auto BAD_TEAM_NAME = "That team name is not allowed.";
    static constexpr auto DEAD_TEAM = "This team is dead";
    static constexpr auto NEED_A_LEADER = "Team must always have a leader.";
    static constexpr auto MEMBER_NOT_FOUND = "Team member not found.";
    static constexpr auto FAILED_TO_CREATE = "Failed to create team.";
    static constexpr auto TEAM_MANAGEMENT_FAILED = "One or more management actions failed.";
    static constexpr auto INSUFFICIENT_ROLE = "Your team role does not allow you to perform this action.";
    static constexpr auto REQUEST_COOLDOWN = "User in cooldown. Try again later.";
    static constexpr auto NOT_MODIFIED = "No change required, object is already in requested state.";
    static constexpr auto USER_BANNED = "User is banned from this team";
    static constexpr auto USER_PENDING = "User is has requested to join, pending leader confirmation";
};

class CVTeams {
public:
    template <class T>
    using Delegate = engine::Action<const std::optional<T>&>;
    using TeamDelegate = Delegate<CVTeam>;
    using TeamListDelegate = Delegate<std::vector<CVTeam>>;
    using TeamJoinResponseDelegate = Delegate<TeamJoinResponse>;
    // Hears what went wrong, such as one of the TeamErrors; none when all is well, or when nobody
    // knows who plays.
    using TeamActionResponse = Delegate<std::string>;
    using DonationDelegate = engine::Action<bool, const std::optional<CVDonationRequest>&>;
    using DonationListDelegate = engine::Action<const std::vector<CVDonationRequest>&>;
    using DonatedItemsDelegate = Delegate<std::vector<CVDonatedItem>>;

    // The player's own team as GetMyTeam last brought it.
    static const std::optional<CVTeam>& UserTeam();

    // --- Finding teams

    static void SearchForTeams(const std::string& searchString, TeamListDelegate callback);
    static void GetRandomTeams(int32_t count, TeamListDelegate callback);
    // With the values of these categories. The id -1 means the player's own team.
    static void GetTeamInfo(int32_t teamId, const std::vector<std::string>& prefCategories, TeamDelegate callback);
    static void GetTeamInfoMulti(const std::vector<int32_t>& teamIds, TeamListDelegate callback);
    static void GetMyTeam(TeamDelegate callback = {}, const std::vector<std::string>& prefCategories = {});

    // --- Being in one

    static void CreateTeam(const std::string& name, const std::string& badge, int32_t minLevel, bool open,
                           const std::string& locale, TeamDelegate callback);
    static void EditTeam(const std::string& name, const std::string& badge, int32_t minLevel, bool open,
                         const std::string& locale, TeamActionResponse callback);
    static void JoinTeam(int32_t teamId, TeamJoinResponseDelegate callback);
    // Calls back with "Left Team" or with what went wrong.
    static void LeaveTeam(TeamActionResponse callback);
    static void ChangeMemberStatus(const std::string& userId, MembershipStatus newStatus, TeamActionResponse callback);

    // --- What members keep with the team. It can be read here after the next GetMyTeam.

    static constexpr size_t MAX_VALUE_KEY_LENGTH = 64;
    static void SetTeamValue(const std::string& category, const std::string& key, int32_t value);
    static void SetTeamValue(const std::string& category, const std::string& key, float value);
    static void SetTeamValue(const std::string& category, const std::string& key, const std::string& value,
                             ValueTypes type = ValueTypes::String);
    // All of them, or none when one key is too long.
    static void SetTeamValues(const std::vector<TeamValue>& values);
    static void RemoveMyTeamValues(const std::optional<std::string>& category = {},
                                   const std::optional<std::vector<std::string>>& keys = {});

    // The types are whole numbers, decimal numbers and texts. Without a team there is nothing but defaults.
    template <class T>
    static T GetTeamValue(const std::string& category, const std::string& key, const std::string& userId,
                          const T& defaultValue);
    // What all have together; those who left the team count unless `onlyIncludeActive`.
    template <class T>
    static T GetTeamTotal(const std::string& category, const std::string& key, T defaultValue, bool onlyIncludeActive);
    // What each has, by the ids of the users.
    template <class T>
    static std::map<std::string, T> GetAllValues(const std::string& category, const std::string& key,
                                                 const T& defaultValue, bool onlyIncludeActive);

    // --- Asking each other for things

    static void GetDonationRequests(DonationListDelegate onComplete);
    static void RequestTeamDonation(const std::string& data, int32_t count,
                                    const std::optional<engine::DateTime>& expires, DonationDelegate onComplete = {});
    static void DonateToTeammate(int32_t donationId, int32_t donationCount, DonationDelegate onComplete = {});
    static void GetDonatedItems(DonatedItemsDelegate onComplete);
    static void CollectedDonatedItems(const std::vector<int32_t>& ids, SuccessFailDelegate onComplete);

private:
    template <class T>
    static const std::map<std::string, T>& TeamValues();
};

template <class T>
const std::map<std::string, T>& CVTeams::TeamValues() {
    static const CVUserDataCollection nothing;
    const CVUserDataCollection& values = UserTeam() ? UserTeam()->teamData : nothing;
    if constexpr (std::is_same_v<T, int32_t>) return values.integers;
    if constexpr (std::is_same_v<T, float>) return values.floats;
    if constexpr (std::is_same_v<T, std::string>) return values.strings;
}

template <class T>
T CVTeams::GetTeamValue(const std::string& category, const std::string& key, const std::string& userId,
                        const T& defaultValue) {
    const std::string name = userId + "_" + category + "_" + key;
    if constexpr (std::is_same_v<T, int32_t>)
        return UserTeam() ? UserTeam()->teamData.GetInt(name, defaultValue) : defaultValue;
    const auto found = TeamValues<T>().find(name);
    return found == TeamValues<T>().end() ? defaultValue : found->second;
}

template <class T>
std::map<std::string, T> CVTeams::GetAllValues(const std::string& category, const std::string& key,
                                               const T& defaultValue, bool onlyIncludeActive) {
    std::map<std::string, T> all;
    if (!UserTeam()) return all;
    if (onlyIncludeActive) {
        for (const CVTeamMember& member : UserTeam()->teamMembers)
            all.try_emplace(member.user.userId, GetTeamValue<T>(category, key, member.user.userId, defaultValue));
        return all;
    }
    // All that stands behind the user's id must match: "score" is not "high_score".
    for (const auto& [name, value] : TeamValues<T>()) {
        const size_t userEnd = name.find('_');
        if (userEnd != name.npos && name.substr(userEnd + 1) == category + "_" + key)
            all.emplace(name.substr(0, userEnd), value);
    }
    return all;
}

template <class T>
T CVTeams::GetTeamTotal(const std::string& category, const std::string& key, T defaultValue, bool onlyIncludeActive) {
    T total = 0;
    for (const auto& [user, value] : GetAllValues<T>(category, key, defaultValue, onlyIncludeActive)) total += value;
    return total;
}

}  // namespace game
