#pragma once
// Runs the scene "RemoteDataReplace", in which nothing of the house is left: there the back end's values take the place
// of the device's, be it the player's own or another user's. It can also begin a game anew, for those who develop it.

#include "engine/content/References.h"
#include "game/netclient/identity/AccountOwner.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

class RemoteDataReplace : public engine::Component {
public:
    // Goes there, answers a conflict with the back end's values, and goes on in the house.
    static void ResolveWithRemoteData(CVUserData::ConflictResolutionCallback resolveCallback);
    // Answers a conflict in the same way without going anywhere: there is no house yet.
    static void ResolveBeforeTheHouse(const CVUserData::ConflictResolutionCallback& resolveCallback);
    // Goes there, saves the house that is here, and goes on in that of another user. `onComplete` hears whether it did:
    // otherwise all is as before. While newer values replace the player's own it does nothing, and nobody hears: the
    // house that follows is another one, and may ask again.
    static void MoveToHouseOf(AccountOwner owner, SuccessFailDelegate onComplete);
    // Goes there, and deletes the player's values on the device and at the back end.
    static void ResetAndClearData();

    // The game goes somewhere else instead. Else whoever wants to go there later would wait for the one before.
    static void CallOff();

    // Starts the game again, once that is done.
    void StartAgain();

    void OnFirstFrame() override;

protected:
    engine::Ref<engine::SceneObject> resetPopup;  // shown when that is done

    BOOST_DESCRIBE_CLASS(RemoteDataReplace, (), (StartAgain), (resetPopup), ())

private:
    engine::Task ProcessDataReplace(CVUserData::ConflictResolutionCallback resolveCallback);
    engine::Task ProcessMove(AccountOwner owner, SuccessFailDelegate onComplete);
    engine::Task ProcessDataReset();
    void ShowResetPopup(bool);
};

}  // namespace game
