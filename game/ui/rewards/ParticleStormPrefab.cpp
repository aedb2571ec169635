/*
 * Starts one storm of the chosen kind from the middle of the screen when its object is created,
 * and does nothing while there is no ParticleStorms to make it.
 */
#include "game/ui/rewards/ParticleStormPrefab.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

REGISTER_COMPONENT(ParticleStormPrefab)

void ParticleStormPrefab::OnCreated() {
    ParticleStorms* storms = ParticleStorms::Instance();
    if (!storms) return;
    const engine::Screen& screen = engine::Engine::Current().screen;
    const engine::Vector2 middle(screen.width / 2, screen.height / 2);
    switch (stormType) {
        case StormTypes::Coin:
            // This asks for 128, of which ParticleStorm::Initialise lets 64 through.
            return storms->SpawnCoinStorm(middle, ParticleStorms::largeCount);
        case StormTypes::Gem:
            return storms->SpawnGemStorm(middle, ParticleStorms::largeCount);
        case StormTypes::XP:
            return storms->SpawnXPStorm(middle, ParticleStorms::largeCount);
    }
}

}  // namespace game
