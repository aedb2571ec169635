#pragma once

#include <optional>

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/JsonText.h"

namespace game {

// Settings that are read from their content file when the game starts, and stay until it ends. Made outside of any
// function.
template <class Settings>
class SettingsFile {
public:
    explicit SettingsFile(const char* path) : path(path) {
        engine::ContentCheck::Add(path, [this] { Get(); });
    }
    SettingsFile(const SettingsFile&) = delete;

    // Nothing when there is no such file; the next call looks again. Throws ContentError for a fault in it.
    const Settings* Get() {
        if (!*settings && engine::Templates::Exists(path)) {
            const engine::ContentFile& file = engine::Templates::File(path);
            Settings read;
            ReadValue(file.json, read, engine::Place(file));
            Set(std::move(read));
        }
        return Loaded() ? &**settings : nullptr;
    }
    void Set(Settings to) { *settings = std::move(to); }
    bool Loaded() { return settings->has_value(); }

private:
    const char* const path;
    engine::PerRun<std::optional<Settings>> settings;
};

}  // namespace game
