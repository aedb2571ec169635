/*
 * Speaks to the back end as another user, whose id and secret go along as headers. LoadHouse first
 * asks who owns the account now, and loads the house only if that is still this user.
 */
#include "game/netclient/identity/AccountOwner.h"

#include "game/netclient/identity/UserMessages.h"
#include "game/netclient/identity/UserRequests.h"
#include "game/netclient/userdata/CVRequestUserDataLoad.h"

namespace game {

void AccountOwner::LoadHouse(HouseDelegate onComplete) const {
    const CVNet::Headers headers = SentBy(user.userId, user.secret);
    // The callbacks hold copies, as this object may be gone when an answer comes.
    const auto load = [headers, onComplete] {
        CVNet::SendPostRequest("/userdata", headers, CVRequestUserDataLoad(),
                               [onComplete](const CVNet::Response& response) {
                                   auto house = engine::TryReadJson<CVUserDataResponse>(response.json);
                                   // An answer without serverData counts as none.
                                   if (house && !house->serverData) house.reset();
                                   onComplete(house);
                               });
    };
    const CVIdentifier identifier{UserDataSyncServiceIdType::Facebook, account};
    RequestUser(
        CVRequestUser{{}, UserDataSyncServiceAction::GetUserById, {}, identifier, {}},
        [load, onComplete, id = user.userId](bool, const std::optional<CVOwnUser>& owner) {
            // The back end tells nobody but himself who he is.
            owner && owner->userId == id ? load() : onComplete({});
        },
        headers);
}

void AccountOwner::GiveAccountUp(SuccessFailDelegate onComplete) const {
    // The same request as in LinkFacebook, with its disconnect flag set. A user in the answer is
    // ignored.
    RequestUser(
        CVRequestFacebookLink{{}, account, accessToken, true},
        [onComplete](bool success, const std::optional<CVOwnUser>&) { onComplete(success); },
        SentBy(user.userId, user.secret));
}

}  // namespace game
