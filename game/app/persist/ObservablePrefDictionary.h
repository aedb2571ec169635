#pragma once
// Values of one kind that belong to many things, each kept under the prefix and the thing's id:
//
//   ObservablePrefDictionary<ObservablePrefInt> toysOwned{"ItemManager_Owned_", 0};
//   toysOwned["Ball"] += 1;

#include <map>

#include "game/app/persist/ObservablePref.h"

namespace game {

template <class TObservable, class TValue = typename TObservable::ValueType>
class ObservablePrefDictionary {
public:
    ObservablePrefDictionary(std::string keyPrefix, TValue defaultValue)
        : keyPrefix(std::move(keyPrefix)), defaultValue(std::move(defaultValue)) {}

    // The value of a thing, read at its first use. It stays in its place for good.
    TObservable& operator[](const std::string& id) {
        const auto found = values.find(id);
        return found != values.end() ? found->second
                                     : values.try_emplace(id, keyPrefix + id, defaultValue).first->second;
    }

private:
    const std::string keyPrefix;
    const TValue defaultValue;
    std::map<std::string, TObservable> values;
};

}  // namespace game
