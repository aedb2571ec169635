/*
 * Sends requests about teams and donations to the back end and keeps one thing between calls, the
 * player's own team. GetMyTeam fills that copy and LeaveTeam empties it, while the value templates
 * in the header read it through UserTeam. Operations that need only a parsed answer use Ask; those
 * that pass on an error text or a success flag use Send and examine the response themselves. Some
 * first check with HasPlayer and call back at once, before returning, when it is unknown who
 * plays.
 */
#include "game/netclient/services/CVTeams.h"

#include <strings.h>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/NumberText.h"
#include "engine/data/Utf16.h"
#include "game/netclient/identity/CVUserID.h"

namespace game {

namespace {

// None until GetMyTeam has brought a team, and none again after it fails or the player leaves.
engine::PerRun<std::optional<CVTeam>> userTeam;

constexpr auto infoFailed = "Error getting team info: ";
// Shared by all donation operations, so this text alone doesn't tell which of them failed.
constexpr auto donationFailed = "Error processing team donation request: ";

ServiceCall TeamCall(const ServiceCall::Place& place = ServiceCall::Place::current()) {
    return ServiceCall("team", CVNetLogSettings::Teams(), place);
}
ServiceCall DonationCall(const ServiceCall::Place& place = ServiceCall::Place::current()) {
    return ServiceCall("teamdonation", CVNetLogSettings::Teams(), place);
}

// Whether it is known who plays; the log says so if not.
bool HasPlayer(const ServiceCall::Place& place = ServiceCall::Place::current()) {
    if (CVUserID::CurrentUser()) return true;
    // Logged with the caller's place, so that the entry points to the operation and not to this
    // helper.
    TeamCall(place).Log("Unable to perform this team request when CurrentUser is null.");
    return false;
}

// Calls back with the text of an error, or with none.
CVNet::RequestCompleteDelegate ErrorOf(CVTeams::TeamActionResponse callback) {
    return [callback](const CVNet::Response& response) {
        callback(response.IsError() ? std::optional(response.error) : std::nullopt);
    };
}

CVNet::RequestCompleteDelegate DonationOf(CVTeams::DonationDelegate onComplete) {
    return [onComplete](const CVNet::Response& response) {
        if (response.IsError()) return onComplete(false, std::nullopt);
        // True says only that the request went through. The donation beside it is none when the
        // answer can't be read as one, so callers must check both.
        onComplete(true, engine::TryReadJson<CVDonationRequest>(response.json));
    };
}

}  // namespace

// The reference leads to the kept copy itself, whose content changes with GetMyTeam and LeaveTeam.
// Whoever needs the team across such a call should copy it.
const std::optional<CVTeam>& CVTeams::UserTeam() {
    return *userTeam;
}

void CVTeams::SearchForTeams(const std::string& searchString, TeamListDelegate callback) {
    TeamCall().Ask<std::vector<CVTeam>>(CVRequestFindTeams{{}, searchString},
                                        "Error searching for teams: ", std::move(callback));
}

void CVTeams::GetRandomTeams(int32_t count, TeamListDelegate callback) {
    TeamCall().Ask<std::vector<CVTeam>>(CVRequestRandomTeams{{}, count, false},
                                        "Error getting random teams: ", std::move(callback));
}

void CVTeams::GetTeamInfo(int32_t teamId, const std::vector<std::string>& prefCategories, TeamDelegate callback) {
    // Only the player's own team depends on knowing who plays; any other id is asked for without
    // that check.
    if (teamId == -1 && !HasPlayer()) return callback(std::nullopt);
    TeamCall().Ask<CVTeam>(CVRequestTeamInfo{{}, teamId, prefCategories}, infoFailed, std::move(callback));
}

void CVTeams::GetTeamInfoMulti(const std::vector<int32_t>& teamIds, TeamListDelegate callback) {
    TeamCall().Ask<std::vector<CVTeam>>(
        CVRequestTeamInfoMulti{{}, engine::WireArray<int32_t>(teamIds.begin(), teamIds.end())}, infoFailed,
        std::move(callback));
}

void CVTeams::GetMyTeam(TeamDelegate callback, const std::vector<std::string>& prefCategories) {
    // The team is stored before the callback runs, so the callback can already use UserTeam and
    // GetTeamValue. A failure is stored as well: none then replaces the team known before.
    const auto keep = [callback](const std::optional<CVTeam>& team) {
        *userTeam = team;
        if (CVNetLogSettings::Teams() == LoggingMode::Verbose)
            engine::Log::Info("Acquired users team: " + (team ? team->name : "null"));
        callback(team);
    };
    // The check for a known player happens in there. If it fails, `keep` hears none at once and
    // the kept team is emptied too.
    GetTeamInfo(-1, prefCategories, keep);
}

void CVTeams::CreateTeam(const std::string& name, const std::string& badge, int32_t minLevel, bool open,
                         const std::string& locale, TeamDelegate callback) {
    if (!HasPlayer()) return callback(std::nullopt);
    // The new team goes only to the callback. UserTeam shows it after the next GetMyTeam.
    TeamCall().Ask<CVTeam>(CVRequestCreateTeam{{}, name, open, badge, minLevel, locale},
                           "Error creating team: ", std::move(callback));
}

void CVTeams::EditTeam(const std::string& name, const std::string& badge, int32_t minLevel, bool open,
                       const std::string& locale, TeamActionResponse callback) {
    if (!HasPlayer()) return callback(std::nullopt);
    TeamCall().Send(CVRequestEditTeam{{}, name, open, badge, minLevel, locale},
                    "Error editing team: ", ErrorOf(std::move(callback)));
}

void CVTeams::JoinTeam(int32_t teamId, TeamJoinResponseDelegate callback) {
    if (!HasPlayer()) return callback(std::nullopt);
    TeamCall().Send(CVRequestJoinTeam{{}, teamId}, "Error joining team: ", [callback](const CVNet::Response& response) {
        // A refusal arrives as a response in which only the error is filled. None therefore means
        // that no player is known or that the answer couldn't be read.
        if (response.IsError()) return callback(TeamJoinResponse{response.error, {}, {}});
        callback(engine::TryReadJson<TeamJoinResponse>(response.json));
    });
}

void CVTeams::LeaveTeam(TeamActionResponse callback) {
    if (!HasPlayer()) return callback(std::nullopt);
    TeamCall().Send(CVRequestLeaveTeam{}, "Error leaving team: ", [callback](const CVNet::Response& response) {
        if (response.IsError()) return callback(response.error);
        // The body must be exactly the JSON word true; anything else counts as a failure, and the
        // kept team stays.
        if (response.json != "true") return callback("Unknown error");
        // Emptied before the callback, which thus finds no team in UserTeam any more.
        userTeam->reset();
        // Success has a text here too, so callers must compare it and not test for none. None
        // comes only from the missing player above.
        callback("Left Team");
    });
}

void CVTeams::ChangeMemberStatus(const std::string& userId, MembershipStatus newStatus, TeamActionResponse callback) {
    if (!HasPlayer()) return callback(std::nullopt);
    TeamCall().Send(CVRequestChangeMemberStatus{{}, userId, newStatus},
                    "Error updating member status: ", ErrorOf(std::move(callback)));
}

void CVTeams::SetTeamValue(const std::string& category, const std::string& key, int32_t value) {
    // Values travel as text, so the type has to go along: 42 is sent as "42" with ValueTypes::Int.
    SetTeamValue(category, key, std::to_string(value), ValueTypes::Int);
}

void CVTeams::SetTeamValue(const std::string& category, const std::string& key, float value) {
    // With a point in every country, or members elsewhere would read another number.
    SetTeamValue(category, key, engine::FormatNumber(value), ValueTypes::Float);
}

void CVTeams::SetTeamValue(const std::string& category, const std::string& key, const std::string& value,
                           ValueTypes type) {
    // Goes through the list version even for a single value, so that the check of the key's length
    // applies here as well.
    SetTeamValues({{category, key, value, type}});
}

void CVTeams::SetTeamValues(const std::vector<TeamValue>& values) {
    if (values.empty()) return TeamCall().Log("No values specified.");
    for (const TeamValue& value : values) {
        // Length is counted in UTF-16 units, not in bytes or visible characters. A symbol outside
        // the basic plane takes two, so 32 of them just fit into 64 and a 33rd is refused.
        if (engine::Utf16Length(value.key) <= MAX_VALUE_KEY_LENGTH) continue;
        return TeamCall().Log(
            engine::Format("Team values must have keys no longer than {0} characters long.", MAX_VALUE_KEY_LENGTH));
    }
    // Reached only when every key has passed, so a list is never sent in part. The caller gets no
    // word of the outcome.
    TeamCall().Tell(CVRequestSetTeamValues{{}, values}, "Error setting team values: ", {});
}

void CVTeams::RemoveMyTeamValues(const std::optional<std::string>& category,
                                 const std::optional<std::vector<std::string>>& keys) {
    // A category or list of keys that wasn't given is passed on as none, which differs from an
    // empty text or an empty list.
    TeamCall().Tell(CVRequestClearTeamValues{{}, keys, category}, "Error clearing team values: ", {});
}

void CVTeams::GetDonationRequests(DonationListDelegate onComplete) {
    DonationCall().Ask<std::vector<CVDonationRequest>>(
        CVRequestActiveDonationRequests{}, donationFailed,
        [onComplete](const std::optional<std::vector<CVDonationRequest>>& requests) {
            // A failure becomes an empty list, so the caller can't tell it from there being no
            // open requests.
            onComplete(requests.value_or(std::vector<CVDonationRequest>()));
        });
}

void CVTeams::RequestTeamDonation(const std::string& data, int32_t count,
                                  const std::optional<engine::DateTime>& expires, DonationDelegate onComplete) {
    DonationCall().Send(CVRequestNewDonationRequest{{}, data, count, expires}, donationFailed,
                        DonationOf(std::move(onComplete)));
}

void CVTeams::DonateToTeammate(int32_t donationId, int32_t donationCount, DonationDelegate onComplete) {
    DonationCall().Send(CVRequestMakeDonation{{}, donationId, donationCount}, donationFailed,
                        DonationOf(std::move(onComplete)));
}

void CVTeams::GetDonatedItems(DonatedItemsDelegate onComplete) {
    // Unlike GetDonationRequests, this passes a failure on as none, so it can be told from an
    // empty list.
    DonationCall().Ask<std::vector<CVDonatedItem>>(CVRequestDonatedItems{}, donationFailed, std::move(onComplete));
}

void CVTeams::CollectedDonatedItems(const std::vector<int32_t>& ids, SuccessFailDelegate onComplete) {
    DonationCall().AskYesNo(CVRequestCollectDonations{{}, ids}, donationFailed, std::move(onComplete));
}

}  // namespace game
