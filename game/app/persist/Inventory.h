#pragma once
// What the player has of one kind, each thing once, kept as a list under one key.

#include "engine/core/Contains.h"
#include "game/app/persist/JsonHelper.h"

namespace game {

template <class U>
class Inventory {
public:
    virtual ~Inventory() = default;

    // Comes before all else.
    virtual std::vector<U>& LoadItems(const std::string& key);
    // The list itself: what changes in it is kept with the next SaveItems.
    virtual std::vector<U>& GetItems() { return items; }
    virtual bool ContainsItem(const U& item) const { return engine::Contains(items, item); }
    // Adds and saves what is not there yet.
    virtual void AddItem(const U& item);
    // Removes and saves what is there.
    virtual void RemoveItem(const U& item) {
        if (std::erase(items, item)) SaveItems();
    }
    virtual void SaveItems() { CVPlayerPrefs::SetString(prefsKey, JsonHelper::ToJson(items)); }

protected:
    std::vector<U> items;
    std::string prefsKey;
};

template <class U>
std::vector<U>& Inventory<U>::LoadItems(const std::string& key) {
    prefsKey = key;
    items.clear();
    if (!CVPlayerPrefs::HasKey(key)) return items;
    items = JsonHelper::FromCVNetJson<U>(key);
    if (!items.empty()) SaveItems();
    return items;
}

template <class U>
void Inventory<U>::AddItem(const U& item) {
    if (ContainsItem(item)) return;
    items.push_back(item);
    SaveItems();
}

}  // namespace game
