/*
 * Ties self-keeping values to CVPlayerPrefs. Initialize reads a value and enters it in a list for
 * this run; when stored values are replaced from outside, Reload has the entries read their keys
 * again. Load assigns through Observable, so observers hear of a real difference, and Store writes
 * a value under its key.
 */
#include "game/app/persist/ObservablePref.h"

namespace game {

using engine::DateTime;

namespace {

struct Prefs : engine::Referable {
    using List = boost::intrusive::list<ReloadedPref, boost::intrusive::constant_time_size<false>>;
    List all, waiting;

    Prefs() { CVPlayerPrefs::AddKeyChangeListener(this, &Prefs::Reload); }

    // Observers may add and destroy values meanwhile, so none of them is visited by its place in a list.
    void Reload(const std::vector<std::string>&) {
        // Each entry is back in "all" before it loads, so one added meanwhile is not visited in
        // this pass, and one destroyed meanwhile unlinks itself from either list.
        waiting.splice(waiting.end(), all);
        while (!waiting.empty()) {
            ReloadedPref& next = waiting.front();
            all.splice(all.end(), waiting, waiting.begin());
            next.LoadPref();
        }
    }
};
engine::PerRun<std::unique_ptr<Prefs>> prefs;

void Load(const std::string& key, Observable<bool>& value) {
    // The current value is the fallback, so a missing key changes nothing.
    value = CVPlayerPrefs::GetBool(key, value);
}
void Load(const std::string& key, Observable<int32_t>& value) {
    value = CVPlayerPrefs::GetInt(key, value);
}
void Load(const std::string& key, Observable<float>& value) {
    value = CVPlayerPrefs::GetFloat(key, value);
}
void Load(const std::string& key, Observable<std::string>& value) {
    value = CVPlayerPrefs::GetString(key, value);
}
void Load(const std::string& key, Observable<DateTime>& value) {
    const DateTime stored = CVPlayerPrefs::GetDate(key, value);
    // Dates are kept to the second: what they lost on the way is no change.
    if (stored.ToUtc().Text() != value.Value().ToUtc().Text()) value = stored;
}

void Store(const std::string& key, bool value) {
    CVPlayerPrefs::SetBool(key, value);
}
void Store(const std::string& key, int32_t value) {
    CVPlayerPrefs::SetInt(key, value);
}
void Store(const std::string& key, float value) {
    CVPlayerPrefs::SetFloat(key, value);
}
void Store(const std::string& key, const std::string& value) {
    CVPlayerPrefs::SetString(key, value);
}
void Store(const std::string& key, const DateTime& value) {
    CVPlayerPrefs::SetDate(key, value);
}

}  // namespace

void ReloadedPref::ReloadFromNowOn() {
    // After a second Initialize the value is already listed, and must not be linked twice.
    if (is_linked()) return;
    if (!*prefs) *prefs = std::make_unique<Prefs>();
    (*prefs)->all.push_back(*this);
}

template <class T>
void ObservablePref<T>::Initialize(std::string newKey, T defaultValue) {
    // While the key is empty, Changed writes nothing, so neither the default nor the value just
    // read is stored.
    key.clear();
    this->value = std::move(defaultValue);
    Load(newKey, *this);
    key = std::move(newKey);
    ReloadFromNowOn();
}

template <class T>
void ObservablePref<T>::LoadPref() {
    Load(key, *this);
}

template <class T>
void ObservablePref<T>::SavePref() {
    Store(key, this->value);
}

// The members are defined only in this source file, so each kind needs its line here, and a Load
// and a Store above.
template class ObservablePref<bool>;
template class ObservablePref<int32_t>;
template class ObservablePref<float>;
template class ObservablePref<std::string>;
template class ObservablePref<DateTime>;

}  // namespace game
