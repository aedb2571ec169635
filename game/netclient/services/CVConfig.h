#pragma once
// Texts by which the back end steers the game, such as the dates of events. New ones count from the next start, so
// that nothing changes while the player plays.

#include <map>
#include <string>

#include "engine/core/Action.h"
#include "game/netclient/services/ConvertText.h"

namespace game {

class CVConfig {
public:
    struct ConfigData {
        std::map<std::string, std::string> data = {};

        // A text, a date or a number. The default comes back for a missing key and for a text that is none.
        template <class T>
        T TryGetValue(const std::string& key, T missing) const {
            const auto found = data.find(key);
            return found == data.end() ? missing : ConvertText<T>(found->second).value_or(missing);
        }
    };
    using ConfigResponseDelegate = engine::Action<const ConfigData&>;

    static const ConfigData& Config();

    // Asks the back end for news. When it has answered or not, the last one who asked gets what counts now.
    static void GetConfig(ConfigResponseDelegate onComplete = {});
};

}  // namespace game
