#pragma once

#include <vector>

#include "game/netclient/transport/CVRequestBody.h"
#include "game/netclient/userdata/CVUserDataCollection.h"

namespace game {

// Values that were written and keys that were deleted. It gathers them on the device, and is the message that
// brings them to the back end.
struct CVRequestUserDataChanges : CVRequestBody {
    CVUserDataCollection changes;
    std::vector<std::string> deleteKeys;
    bool fullReplace = false;   // the back end shall forget all else it has
    int32_t clientVersion = 0;  // of the data that the changes were made on
    static constexpr auto typeName = "Corvane.Networking.UserData.CVRequestUserDataChanges, CVNetShared";

    int Count() const { return changes.TotalPrefs() + static_cast<int>(deleteKeys.size()); }
    bool Empty() const { return Count() == 0; }
    void ClearAll() { *this = {}; }
    // The keys of those that tell of more than that the game was opened.
    std::vector<std::string> News() const;
    bool Has(const std::string& key) const;

    // Adds what happened after these changes. The last value of a key is its only one.
    void Merge(const CVRequestUserDataChanges& newer);
};
BOOST_DESCRIBE_STRUCT(CVRequestUserDataChanges, (CVRequestBody), (changes, deleteKeys, fullReplace, clientVersion))

}  // namespace game
