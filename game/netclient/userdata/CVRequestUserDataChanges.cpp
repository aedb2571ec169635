/*
 * Gathers written values and deleted keys into one batch, in which a key of the newer batch ends
 * up either written or deleted, and picks out the keys that count as news.
 */
#include "game/netclient/userdata/CVRequestUserDataChanges.h"

#include <set>

#include "engine/core/Contains.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

std::vector<std::string> CVRequestUserDataChanges::News() const {
    std::vector<std::string> keys = deleteKeys;
    changes.ForEach([&](const std::string& key, const auto&) { keys.push_back(key); });
    std::erase_if(keys, [](const std::string& key) { return !IsNews(key); });
    return keys;
}

bool CVRequestUserDataChanges::Has(const std::string& key) const {
    return changes.HasKey(key) || engine::Contains(deleteKeys, key);
}

void CVRequestUserDataChanges::Merge(const CVRequestUserDataChanges& newer) {
    if (&newer == this) return;
    // A key that is written again must not stay in the deletions.
    std::erase_if(deleteKeys, [&](const std::string& key) { return newer.changes.HasKey(key); });
    newer.changes.ForEach([this](const std::string& key, const auto& value) { changes.Set(key, value); });

    // The set only tells whether a key is listed already, so that none is added twice; deleteKeys
    // keeps its order.
    std::set<std::string> deleted(deleteKeys.begin(), deleteKeys.end());
    for (const std::string& key : newer.deleteKeys) {
        changes.Remove(key);
        if (deleted.insert(key).second) deleteKeys.push_back(key);
    }
}

}  // namespace game
