#pragma once
// Decides whose values stay when this device and the back end disagree: those of the player who got further. While the
// game starts, it also finds out whether the saved game can be used, and whether there is a back end at all.

#include "game/app/modules/PersistentSingleton.h"
#include "game/netclient/transport/SuccessFailDelegate.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

class AutoConflictResolver : public PersistentSingleton<AutoConflictResolver> {
public:
    using Values = CVUserDataCollection;
    using ResolveCallback = CVUserData::ConflictResolutionCallback;

    // Resolves a conflict. The back end's values come by way of a scene of their own.
    void HandleConflict(const Values& localData, const Values& remoteData, ResolveCallback callback);

    // The rule for two devices on which the player went on: the higher level, then the higher XP, then what was saved
    // later. This device when all are equal, or when one of them does not tell when it was saved.
    static ConflictResolutionType ConflictResolver(const Values& localData, const Values& remoteData);

    // --- The check at the start

    // Answers when the back end's values were loaded, or did not come. `onFailure` tells, before that, that they can't
    // be used: they stopped in the middle of an old introduction, and too much was played since.
    void RunDataRecoveryCheck(SuccessFailDelegate onComplete, engine::Action<> onFailure);
    // Ends the check; once more does nothing.
    void CleanUpDataRecoveryCheck();

    // Settles one for somebody who leaves his house, and goes nowhere. The back end's values stay if this device is
    // merely behind, or by the rule.
    static void SettleForLeaver(const Values& localData, const Values& remoteData, ResolveCallback callback);

    // Decides from now on, unless somebody does so already. Between two houses nobody does.
    static void TakeCharge();

    // Whether this run of the game does without the back end, as that check has found.
    static bool CurrentSessionIsOfflineOnly();

protected:
    // The highest level at which this device's values take the place of those from an old introduction.
    int maxLevelToCompleteFTU = 14;

    BOOST_DESCRIBE_CLASS(AutoConflictResolver, (), (), (maxLevelToCompleteFTU), (currentSessionIsOfflineOnly))

private:
    // Newer values win over a device on which nothing happened since; a house wins over a game that was just installed,
    // unless the player got further there. Else the rule.
    static ConflictResolutionType Winner(const Values& localData, const Values& remoteData);
    void HandleDataRecoveryConflict(const Values& localData, const Values& remoteData, ResolveCallback callback);
    void AnswerCheck(bool success);

    SuccessFailDelegate onDataRecoveryComplete;
    engine::Action<> onFailedToHandleConflict;
    bool currentSessionIsOfflineOnly = false;
};

}  // namespace game
