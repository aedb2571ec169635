#pragma once

#include <string>

#include "game/netclient/userdata/CVUserDataCollection.h"

namespace game {

// Takes in values that older versions of the game kept on the device alone.
class PrefsPorter {
public:
    // Makes a value that the device has under this key one of the player's, which goes to the back end too.
    static void RecoverPreferenceKey(const std::string& key, ValueTypes type);
};

}  // namespace game
