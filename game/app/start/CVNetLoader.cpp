/*
 * Copies listed preferences into the synced store on the first run, and calls onComplete on every
 * run.
 */
#include "game/app/start/CVNetLoader.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "game/app/save/PrefKeyCollection.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/netclient/userdata/PrefsPorter.h"

namespace game {

namespace {
constexpr const char* MIGRATION_FLAG = "CVNet_PrefsMigrated_Fix1";
}

REGISTER_COMPONENT(CVNetLoader)

void CVNetLoader::ProcessCVNetLoading(const engine::Action<>& onComplete) {
    engine::PreferenceStore& store = engine::Engine::Preferences();
    if (!store.HasKey(MIGRATION_FLAG)) {
        // Keys that the synced store already holds are skipped, so an old device value doesn't
        // replace a newer one.
        for (const auto& [key, type] : PrefKeyCollection::FromContent(migrationKeys).keys)
            if (!CVUserData::HasKey(key)) PrefsPorter::RecoverPreferenceKey(key, type);
        CVUserData::Save();
        // Set last: a run cut short before this is repeated.
        store.SetInt(MIGRATION_FLAG, 1);
    }
    onComplete();
}

}  // namespace game
