/*
 * Checks that both settings singletons come into being at the first call of Instance() while an
 * engine::World exists, and that the production addresses use https, except that the one for asset
 * bundles may be empty.
 */
#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "game/netclient/transport/CVNetLogSettings.h"
#include "game/netclient/transport/CVNetSettings.h"

namespace game {

// What players say to the back end is nobody else's business.
TEST(SettingsTest, PlayersReachTheBackEndSafely) {
    engine::World world;
    // Has to be asked before the first Instance() below, which ends the null state.
    EXPECT_TRUE(CVNetSettings::InstanceIsNull());
    const CVNetSettings& settings = CVNetSettings::Instance();
    EXPECT_FALSE(CVNetSettings::InstanceIsNull());
    EXPECT_TRUE(settings.server.production.starts_with("https://")) << settings.server.production;
    const std::string& bundles = settings.assetBundleServer.production;
    EXPECT_TRUE(bundles.empty() || bundles.starts_with("https://")) << bundles;

    CVNetLogSettings::Instance();
    EXPECT_FALSE(CVNetLogSettings::InstanceIsNull());
}

}  // namespace game
