#pragma once
// A value of the player that keeps itself. It is read once, written on every change, and follows when the back
// end replaces the device's values:
//
//   ObservablePrefInt coins{"PlayerCurrency_Coins", 0};
//   coins += 50;

#include <boost/intrusive/list.hpp>

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/persist/Observable.h"

namespace game {

// Something that reads its value again when the stored ones were replaced.
class ReloadedPref
    : public boost::intrusive::list_base_hook<boost::intrusive::link_mode<boost::intrusive::auto_unlink>> {
public:
    virtual void LoadPref() = 0;

protected:
    ~ReloadedPref() = default;
    void ReloadFromNowOn();
};

template <class T>
class ObservablePref : public Observable<T>, ReloadedPref {
public:
    // Not kept anywhere until Initialize.
    ObservablePref() = default;
    ObservablePref(std::string key, T defaultValue) { Initialize(std::move(key), std::move(defaultValue)); }

    using Observable<T>::operator=;
    ObservablePref& operator=(const ObservablePref& other) {
        *this = other.Value();
        return *this;
    }

    // Takes the stored value, or the default when there is none, which is not written.
    void Initialize(std::string key, T defaultValue);

    // Writes the value also if it did not change.
    void Save() { SavePref(); }
    void LoadPref() override;
    void SavePref();

private:
    void Changed() override {
        if (!key.empty()) SavePref();
    }

    std::string key;
};

using ObservablePrefBool = ObservablePref<bool>;
using ObservablePrefInt = ObservablePref<int32_t>;
using ObservablePrefFloat = ObservablePref<float>;
using ObservablePrefString = ObservablePref<std::string>;
using ObservablePrefDateTime = ObservablePref<engine::DateTime>;

}  // namespace game
