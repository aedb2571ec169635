#include "game/netclient/userdata/CVRequestUserDataChanges.h"

#include <algorithm>
#include <set>

#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

bool CVRequestUserDataChanges::HasNews() const {
    bool news = std::ranges::any_of(deleteKeys, IsNews);
    changes.ForEach([&](const std::string& key, const auto&) { news |= IsNews(key); });
    return news;
}

void CVRequestUserDataChanges::Merge(const CVRequestUserDataChanges& newer) {
    if (&newer == this) return;
    std::erase_if(deleteKeys, [&](const std::string& key) { return newer.changes.HasKey(key); });
    newer.changes.ForEach([this](const std::string& key, const auto& value) { changes.Set(key, value); });

    std::set<std::string> deleted(deleteKeys.begin(), deleteKeys.end());
    for (const std::string& key : newer.deleteKeys) {
        changes.Remove(key);
        if (deleted.insert(key).second) deleteKeys.push_back(key);
    }
}

}  // namespace game
