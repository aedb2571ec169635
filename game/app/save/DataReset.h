#pragma once
// Lets the player begin anew, but for a few values: what was agreed on, and what was paid for.

#include "game/netclient/userdata/CVUserData.h"

namespace game {

class DataReset : CVUserData {
public:
    // Deletes all that the device keeps but the values that the content file "DataResetKeys" lists. The next save
    // deletes the others at the back end, too. Whenever the game ends, all of this has happened or nothing.
    static void ClearUserData();

    // The two halves of keeping them.
    static CVUserDataCollection StoreCurrentValues(const std::string& list = "DataResetKeys");
    static void RestorePreservedValues(const CVUserDataCollection& values);
};

}  // namespace game
