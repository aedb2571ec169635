#pragma once
// What players have bought for good. Their values hold the names; what can be bought again is not among them.

#include <set>
#include <string>

namespace game {

class OwnedProducts {
public:
    // Also those that only a newer version of the game sells.
    void Read();
    void Save() const;

    bool Has(const std::string& itemName) const { return names.contains(itemName); }
    // With all that belongs to it.
    void Add(const std::string& itemName);

private:
    std::set<std::string> names;
};

}  // namespace game
