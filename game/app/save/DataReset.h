#pragma once
// Lets the player begin anew, but for a few values: what was agreed on, and what was paid for. Whenever the game ends,
// all of this has happened or nothing. The next save deletes the other values of the same user at the back end, too.

#include "game/netclient/userdata/CVUserData.h"

namespace game {

class DataReset : CVUserData {
public:
    // For a saved game that can't go on: deletes all that the device keeps but LASTING_KEYS, and the values that the
    // content file "DataResetKeys" lists. Another device may have a saved game that can.
    static void ClearUserData();
    // The same with the list "NewGameKeys", for a player who goes through the introduction again.
    static void BeginAgain();
    // And for one who wants a new game. He goes on as a new user; the one before keeps his house at the back end.
    static void BeginNewGame(const CVUserDataCollection& kept = ValuesForNewGame());
    // What he keeps.
    static CVUserDataCollection ValuesForNewGame();

    // The two halves of keeping values.
    static CVUserDataCollection StoreCurrentValues(const std::string& list = "DataResetKeys");
    static void RestorePreservedValues(const CVUserDataCollection& values);

private:
    static void DeleteAllBut(const CVUserDataCollection& kept);
};

}  // namespace game
