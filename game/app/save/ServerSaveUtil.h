#pragma once
// Decides when the player's changes go to the back end: when the game is left, a room is done, or something was bought.
// What comes while a save or load is under way waits for its end. Whoever comes back gets what another device has
// saved.

#include "game/app/modules/BetterSingleton.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

class ServerSaveUtil : public BetterSingleton<ServerSaveUtil> {
public:
    // `trigger` is the reason, for the log.
    void Save(const std::string& trigger);

    // --- Reasons. Those who know of them add these to their events.

    void OnRoomRenovated(const std::string& roomID);
    void OnPurchaseSuccessful(const std::string& itemName);

    void OnAppPaused(bool paused) override;
    void OnAppQuit() override;

    BOOST_DESCRIBE_CLASS(ServerSaveUtil, (), (), (), (missedSaveRequest))

protected:
    // At once: while a house is built, the player may come back from a call, and answers arrive.
    void Initialize() override;
    void Deinitialize() override;

private:
    void InitialUserCreation();
    void OnSaveComplete(bool success);
    void SaveWhatWaits();

    std::string missedSaveRequest;  // the reason of the last one that has to wait
};

}  // namespace game
