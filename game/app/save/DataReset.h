#pragma once
// Lets the player begin anew, but for a few values: what was agreed on, and what was paid for.

#include "game/netclient/userdata/CVUserDataCollection.h"

namespace game {

class DataReset {
public:
    // Deletes all that the device keeps but the values that the content file "DataResetKeys" lists. The next save
    // deletes the others at the back end, too.
    static void ClearUserData();

    // The two halves of keeping them.
    static CVUserDataCollection StoreCurrentValues();
    static void RestorePreservedValues(const CVUserDataCollection& values);
};

}  // namespace game
