/*
 * Finds out who plays on this device, and keeps the user, the secret and the running search in one
 * state per run. Initialize, or a connection that comes back while no user is known, starts
 * LookUp, which tries the stored id, then the device, then perhaps a new user, and ends in
 * EndLookUp. Linking an account, signing in with a third party or moving to another house can
 * change the user later, and Remember stores the new one. Linking and the third-party calls fail
 * until a user is known, so Initialize has to come first.
 */
#include "game/netclient/identity/CVUserID.h"

#include "engine/Engine.h"
#include "engine/data/Format.h"
#include "game/netclient/identity/CVConnect.h"
#include "game/netclient/identity/UserMessages.h"
#include "game/netclient/identity/UserRequests.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/netclient/userdata/Receipts.h"

namespace game {

namespace {

using UserAction = UserDataSyncServiceAction;
using IdType = UserDataSyncServiceIdType;

struct IdentityState {
    std::optional<CVUser> user;
    std::string secret;  // the user's
    CVUserID::InitMode initMode = CVUserID::InitMode::RecoverOnly;
    SuccessFailDelegate onInitComplete;
    bool initializing = false;  // Initialize was called and has not ended
    bool lookingUp = false;     // also when the connection came back and nobody asked
    bool watchesConnection = false;
    int newUsers = 0;  // how many have begun anew in this run
};
engine::PerRun<IdentityState> identityState;

void LogIdentityError(std::string_view message, const std::source_location& place = std::source_location::current()) {
    CVNetLog::Error(message, CVNetLogSettings::UserID(), place);
}

CVRequestUser Message(UserAction action, std::optional<CVIdentifier> identifier) {
    return {{}, action, {}, std::move(identifier), {}};
}

// Whoever has begun anew isn't the one of whom earlier answers tell.
void Ask(const CVNetMessage& message, const SingleUserDelegate& onAnswer, const CVNet::Headers& headers = {}) {
    // The count at the question is compared with the count at the answer. If it was 0 and
    // BeginAsNewUser has made it 1 meanwhile, onAnswer isn't called at all, not even with a
    // failure.
    const auto onAnswerInTime = [onAnswer, newUsers = identityState->newUsers](bool success, const auto& user) {
        if (newUsers == identityState->newUsers) onAnswer(success, user);
    };
    RequestUser(message, onAnswerInTime, headers);
}

// BeginAsNewUser sets the key, and ReassignDevice removes it on success. In between, the back end
// still knows the device as that of the earlier user.
bool IsNewUser() {
    return engine::Engine::Preferences().HasKey(NEW_USER_KEY);
}

void Remember(const CVOwnUser& user) {
    identityState->user = user;
    // An answer without a secret keeps the one in use, so the stored secret isn't overwritten with
    // an empty one.
    identityState->secret = user.secret.empty() ? CVUserID::Secret() : user.secret;
    engine::PreferenceStore& store = engine::Engine::Preferences();
    store.SetString(USER_ID_KEY, user.userId);
    store.SetString(USER_SECRET_KEY, identityState->secret);
}

// Without a user, the stored id and secret stay, so that the next LookUp can start from them.
// Listeners are told even if the user is the same as before.
void SetUser(const std::optional<CVOwnUser>& user) {
    if (user)
        Remember(*user);
    else
        identityState->user.reset();
    (*CVUserID::onUserSet)(CVUserID::CurrentUser());
}

// From now on this device leads to that user.
void ReassignDevice(
    const CVOwnUser& owner, const char* failure, const std::function<void()>& then = [] {}) {
    const CVIdentifier device = owner.CreateIdentifier(IdType::Device, CVUserID::DeviceIdentifier().id);
    const auto onAnswer = [failure, then, newUsers = identityState->newUsers](bool success) {
        if (!success) LogIdentityError(failure);
        // Checked here and not through Ask, so that a failure is logged in either case. After a
        // new start the key has to stay, or LookUpDevice would ask by a device that still leads to
        // the earlier user.
        if (newUsers != identityState->newUsers) return;
        if (success) engine::Engine::Preferences().DeleteKey(NEW_USER_KEY);
        // Runs after a failure too, so ContinueAs changes the user even when the device could not
        // be reassigned. The key then stays.
        then();
    };
    RequestYesNo(Message(UserAction::ReassignIdentifier, device), onAnswer, SentBy(owner.userId, owner.secret));
}

constexpr const char* deviceNotReassigned = "Failed to re-assign device to new user.";

// --- Finding the user: by the id of the last run, then by the device; else it may be a new one. Only an answer
// that there is no such user leads on. Without an answer the search ends.

void EndLookUp(const std::optional<CVOwnUser>& user) {
    // The flags and the callback are cleared before anybody is told, so a listener or onComplete
    // can call Initialize again at once.
    identityState->lookingUp = identityState->initializing = false;
    SuccessFailDelegate onComplete = std::exchange(identityState->onInitComplete, {});
    SetUser(user);
    // The answer may have come without a secret, but the request has to show one. Secret() has it,
    // as SetUser has just run.
    if (user && IsNewUser()) ReassignDevice({*user, CVUserID::Secret()}, deviceNotReassigned);
    onComplete(CVUserID::CurrentUser() != nullptr);
}

void CreateUser() {
    // The device id is left out when tracking is restricted, and also after a new start, since it
    // still belongs to the earlier user.
    const CVRequestUser message = CVNet::RestrictedTracking() || IsNewUser()
                                      ? Message(UserAction::NewUnidentifiedUser, {})
                                      : Message(UserAction::NewIdentifiedUser, CVUserID::DeviceIdentifier());
    Ask(message, [](bool success, const auto& user) {
        if (success && !user)
            LogIdentityError("Something's gone very wrong, unable to obtain user data or create new user.");
        EndLookUp(user);
    });
}

void LookUpDevice() {
    const auto onAnswer = [](bool success, const std::optional<CVOwnUser>& user) {
        // With RecoverOnly, an unknown device ends the search without a user, and Initialize
        // completes with false. With RecoverOrCreateNew, the same answer leads to CreateUser.
        const bool mayCreate = identityState->initMode == CVUserID::InitMode::RecoverOrCreateNew;
        success && !user && mayCreate ? CreateUser() : EndLookUp(user);
    };
    // It still leads to the one before.
    if (IsNewUser()) return onAnswer(true, {});
    Ask(Message(UserAction::GetUserById, CVUserID::DeviceIdentifier()), onAnswer);
}

void LookUp() {
    // A search that the connection has begun is joined, not doubled. Initialize has stored its
    // mode and callback by then, and EndLookUp serves them.
    if (std::exchange(identityState->lookingUp, true)) return;
    const std::string id = CVUserID::GetCurrentOrCachedUserId();
    if (id.empty()) return LookUpDevice();
    Ask(
        Message(UserAction::GetUserById, CVIdentifier{IdType::User, id}),
        [](bool success, const auto& user) { success && !user ? LookUpDevice() : EndLookUp(user); },
        SentBy(id, CVUserID::Secret()));
}

void OnConnectedStateChanged(bool connected) {
    // This takes up a search again that ended for want of an answer, in the mode that is still
    // stored. A known user isn't looked up again.
    if (connected && !identityState->user) LookUp();
}

// --- Accounts elsewhere

bool IsCurrentUser(const CVUser& user) {
    return identityState->user && identityState->user->userId == user.userId;
}

// The user; before he is known, as far as this device remembers him.
CVUser WhoPlaysHere() {
    if (identityState->user) return *identityState->user;
    CVUser user;
    user.userId = CVUserID::GetCurrentOrCachedUserId();
    user.facebookId = CVUserData::GetString(ACCOUNT_KEY);
    return user;
}

// Works before the search has ended too, as WhoPlaysHere falls back on what the device remembers.
void TakeReceiptsAlong(const CVUser& now) {
    const CVUser before = WhoPlaysHere();
    for (const Receipts& receipts : {purchaseReceipts, codeReceipts}) receipts.GoAlong(before, now);
}

// Goes on as the user to whom an account belongs.
void ContinueAs(const CVOwnUser& owner, const char* failure, const SuccessFailDelegate& onComplete) {
    // The account belongs to the one who plays, so neither the device nor the receipts have to
    // move.
    if (IsCurrentUser(owner)) {
        identityState->user->facebookId = owner.facebookId;
        return onComplete(true);
    }
    ReassignDevice(owner, failure, [owner, onComplete] {
        // The receipts go first, because TakeReceiptsAlong takes the current user for the one
        // before. After SetUser, both would be the owner.
        TakeReceiptsAlong(owner);
        SetUser(owner);
        onComplete(true);
    });
}

void LinkFacebook(const std::string& id, const std::string& accessToken, bool disconnect,
                  const SuccessFailDelegate& onComplete, const CVUserID::OwnerDelegate& onOtherOwner = {}) {
    if (!identityState->user) return onComplete(false);
    if (id.empty() || accessToken.empty()) {
        LogIdentityError("Must provide non-null id and access token values.");
        return onComplete(false);
    }
    // Whoever wanted to hear of another owner may be gone when the answer comes. Then nothing changes, either.
    const bool isOwnerAwaited = static_cast<bool>(onOtherOwner);
    // It may be sent again when somebody else plays already.
    const CVNet::Headers sender = SentBy(identityState->user->userId, CVUserID::Secret());
    Ask(
        CVRequestFacebookLink{{}, id, accessToken, disconnect},
        [disconnect, onComplete, onOtherOwner, isOwnerAwaited](bool success, const auto& owner) {
            // If somebody waits for another owner, he gets him, and onComplete isn't called.
            // Without such a listener, as from DisconnectFacebook, the game goes on as the user in
            // the answer.
            if (owner && isOwnerAwaited && !IsCurrentUser(*owner)) return onOtherOwner(*owner);
            if (owner) return ContinueAs(*owner, deviceNotReassigned, onComplete);
            if (!success)
                LogIdentityError("Failed facebook id request on server.");
            else if (!disconnect)
                LogIdentityError("Connect request returned with no user, this shouldn't happen.");
            // No user came back, which is right only for a disconnect. A successful disconnect
            // gives true && true, a successful link true && false, so the link counts as failed.
            onComplete(success && disconnect);
        },
        sender);
}

// Doesn't go through Ask, so onComplete hears the result even when a new user has begun meanwhile.
void AssignID(const CVIdentifier& identifier, const SuccessFailDelegate& onComplete) {
    RequestYesNo(Message(UserAction::AssignIdentifier, identifier), [identifier, onComplete](bool success) {
        if (!success)
            LogIdentityError(
                engine::Format("Assignment of identifier ({0} - {1}) failed.", identifier.type, identifier.id));
        onComplete(success);
    });
}

// Whether the player allows to link the user with an account or a device.
bool MayIdentify(const char* operation) {
    if (!CVNet::RestrictedTracking()) return true;
    LogIdentityError(std::string(operation) + " cannot process as the RestrictIdentifiers flag has been set.");
    return false;
}

}  // namespace

void CVUserID::Initialize(InitMode mode, SuccessFailDelegate onComplete) {
    // The second caller's onComplete is dropped, and the first caller keeps his.
    if (identityState->initializing)
        return LogIdentityError(
            "Initialization in progress, wait for complete callback before calling Initialize again.");
    // BeginAsNewUser carries this flag over, so the listener is added once per run.
    if (!std::exchange(identityState->watchesConnection, true))
        CVConnect::onConnectedStateChanged->Add(OnConnectedStateChanged);
    identityState->initMode = mode;
    identityState->onInitComplete = std::move(onComplete);
    identityState->initializing = true;
    // Comes last, because the search can end within this call. With no stored id, the new-user key
    // set and RecoverOnly, nobody is asked, and EndLookUp needs the callback at once.
    LookUp();
}

// The pointer leads into the state of the run, so don't keep it: SetUser can empty the optional,
// and BeginAsNewUser replaces the whole state.
CVUser* CVUserID::CurrentUser() {
    return identityState->user ? &*identityState->user : nullptr;
}

bool CVUserID::HasAccount() {
    return identityState->user && !identityState->user->facebookId.empty();
}

std::optional<CVIdentifier> CVUserID::CurrentUserIdentifier() {
    if (!identityState->user) return std::nullopt;
    return identityState->user->CreateIdentifier(IdType::User, identityState->user->userId);
}

std::string CVUserID::GetCurrentOrCachedUserId() {
    return identityState->user ? identityState->user->userId : engine::Engine::Preferences().GetString(USER_ID_KEY);
}

std::string CVUserID::Secret() {
    return identityState->secret.empty() ? engine::Engine::Preferences().GetString(USER_SECRET_KEY)
                                         : identityState->secret;
}

CVIdentifier CVUserID::DeviceIdentifier() {
    const auto& files = engine::Engine::Current().files;
    return {IdType::Device, files ? files->DeviceId() : ""};
}

void CVUserID::SaveUserChanges() {
    // Sends the user as he stands, with whatever callers have changed through the pointer from
    // CurrentUser. The secret isn't part of a CVUser and stays out.
    RequestYesNo(CVRequestUser{{}, UserAction::Sync, {}, {}, identityState->user}, [](bool success) {
        if (!success) LogIdentityError("User sync failed.");
    });
}

void CVUserID::TrySetLocale(const std::string& locale, SuccessFailDelegate onComplete) {
    // With an empty locale nothing is sent, and onComplete isn't called.
    if (!locale.empty()) RequestYesNo(CVRequestSetUserLocale{{}, locale}, std::move(onComplete));
}

void CVUserID::FindFacebookFriends(const std::vector<CVIdentifier>& identifiers, MultiUserDelegate onComplete) {
    if (!onComplete) return;
    CVNet::SendPostRequest("users", {}, CVRequestUserIdLink{{}, identifiers},
                           [onComplete](const CVNet::Response& response) {
                               // An answer that can't be read is a failure with an empty list,
                               // while a readable empty list is a success.
                               const auto users = engine::TryReadJson<std::vector<CVUser>>(response.json);
                               onComplete(users.has_value(), users.value_or(std::vector<CVUser>()));
                           });
}

void CVUserID::FindOwner(const std::string& facebookId, OwnerKnownDelegate onComplete) {
    const std::optional<CVIdentifier> self = CurrentUserIdentifier();
    if (!self || CVNet::RestrictedTracking()) return onComplete(false, false);
    // One request asks for both the player and the owner of the account. If only the player comes
    // back, the result is (true, false); if somebody follows him, it is (true, true).
    FindFacebookFriends({*self, {IdType::Facebook, facebookId}},
                        [onComplete](bool success, const std::vector<CVUser>& users) {
                            // The player himself comes first.
                            const bool found = success && !users.empty() && IsCurrentUser(users.front());
                            if (found) identityState->user->facebookId = users.front().facebookId;
                            onComplete(found, users.size() > 1);
                        });
}

void CVUserID::ConnectFacebook(const std::string& id, const std::string& accessToken, SuccessFailDelegate onComplete,
                               OwnerDelegate onOtherOwner) {
    if (!MayIdentify("ConnectFacebook")) return onComplete(false);
    LinkFacebook(id, accessToken, false, onComplete, onOtherOwner);
}

void CVUserID::MoveTo(const CVOwnUser& owner, const CVUserDataResponse& house) {
    // Inside the callback the receipts go first, while the earlier user is still the current one.
    // It holds owner by reference, so it has to run before ReplaceWithHouseOf returns.
    CVUserData::ReplaceWithHouseOf(owner.userId, house, [&owner] {
        TakeReceiptsAlong(owner);
        Remember(owner);
    });
    (*onUserSet)(CurrentUser());
    // Nobody waits for this answer: the player already goes on as the owner, and a failure is only
    // logged.
    ReassignDevice(owner, deviceNotReassigned);
}

void CVUserID::DisconnectFacebook(const std::string& id, const std::string& accessToken,
                                  SuccessFailDelegate onComplete) {
    LinkFacebook(id, accessToken, true, onComplete);
}

void CVUserID::AuthenticatedWithThirdParty(IdType platform, const std::string& id, SuccessFailDelegate onComplete) {
    if (!identityState->user || !MayIdentify("AuthenticatedWithThirdParty")) return onComplete(false);
    if (platform == IdType::Device || platform == IdType::User) {
        LogIdentityError("AuthenticatedWithThirdParty will not process User or Device platform values.");
        return onComplete(false);
    }
    if (id.empty()) {
        LogIdentityError("Cannot authenticate with null or blank ID value.");
        return onComplete(false);
    }
    // The id may already belong to a user, and then the game goes on as that one. Only an id that
    // nobody has is assigned to the current user.
    Ask(Message(UserAction::GetUserById, CVIdentifier{platform, id}),
        [platform, id, onComplete](bool success, const auto& owner) {
            if (owner) return ContinueAs(*owner, "Failed to assign to new user.", onComplete);
            // Checked again, because a search that ended without an answer may have cleared the
            // user meanwhile.
            if (success && identityState->user)
                return AssignID(identityState->user->CreateIdentifier(platform, id), onComplete);
            LogIdentityError("Failed to associated id on server, try again later.");
            onComplete(false);
        });
}

void CVUserID::DisconnectThirdParty(IdType platform, const std::string& id, SuccessFailDelegate onComplete) {
    if (!identityState->user) return onComplete(false);
    RequestYesNo(Message(UserAction::UnassignIdentifier, identityState->user->CreateIdentifier(platform, id)),
                 std::move(onComplete));
}

void CVUserID::ReconnectDeviceIdentifier() {
    if (!identityState->user) return;
    AssignID(identityState->user->CreateIdentifier(IdType::Device, DeviceIdentifier().id), [](bool success) {
        if (!success) LogIdentityError("Failed to reassign device identifier to current user.");
    });
}

// The reset ends a running search and drops its onInitComplete, while the raised count keeps late
// answers to Ask away. Only that count and the listener flag live on.
void CVUserID::BeginAsNewUser(const std::function<void()>& deleteValues) {
    // Has to come before the reset and the deleted keys, since both tell who has played until now.
    TakeReceiptsAlong({});
    *identityState = {.watchesConnection = identityState->watchesConnection, .newUsers = identityState->newUsers + 1};
    engine::PreferenceStore& store = engine::Engine::Preferences();
    store.DeleteKey(USER_ID_KEY);
    store.DeleteKey(USER_SECRET_KEY);
    // From now on LookUpDevice skips the question by device and CreateUser leaves the device id
    // out, until the device has been reassigned.
    store.SetString(NEW_USER_KEY, "1");
    // Runs before the listeners are told, so they hear of the change after the old values have
    // been dealt with.
    deleteValues();
    (*onUserSet)(nullptr);
}

}  // namespace game
