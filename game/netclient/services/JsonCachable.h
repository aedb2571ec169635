#pragma once

#include <optional>
#include <string>

#include "engine/Engine.h"
#include "engine/core/Build.h"
#include "engine/data/JsonText.h"

namespace game {

// An answer of the back end that is kept on the device, with its version and that of the app that asked for it. The
// type of the answer tells its version by a method `Version`.
template <class T>
class JsonCachable {
public:
    explicit JsonCachable(std::string prefsKey) : prefsKey(std::move(prefsKey)) {}

    // What is kept, if anything.
    const std::optional<T>& Data() const { return data; }
    // -1 when there is nothing.
    int CachedVersion() const { return data ? data->Version() : -1; }
    std::string CachedAppVersion() const { return engine::Engine::Preferences().GetString(prefsKey + "_AppVersion"); }

    const std::optional<T>& TryLoadFromPrefs() {
        return data = engine::TryReadJson<T>(engine::Engine::Preferences().GetString(prefsKey));
    }

    // As if nothing were kept, until the next start.
    void Forget() { data.reset(); }

    // Keeps a new answer from now on. False, with the old one still in place, when it can't be read.
    bool TryCacheToPrefs(const std::string& json) {
        std::optional<T> read = engine::TryReadJson<T>(json);
        if (!read) return false;
        data = std::move(read);
        engine::Engine::Preferences().SetString(prefsKey, json);
        engine::Engine::Preferences().SetString(prefsKey + "_AppVersion", std::string(engine::Build::version));
        engine::Engine::Preferences().Flush();
        return true;
    }

private:
    std::string prefsKey;
    std::optional<T> data;
};

}  // namespace game
