#include "game/Game.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "engine/data/ReadValue.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Names.h"
#include "game/netclient/transport/CVNet.h"

namespace game {

namespace {

// Managers depend on the order in which they are created; this is the one place that says it.
void ReadOrderOfCreation() {
    const engine::ContentFile& file = engine::Templates::File("order-of-creation");
    std::vector<std::string> names;
    engine::ReadValue(file.json, names, engine::Place(file));
    engine::ComponentTypes::SetOrder(names);
}

// What the services do before the first scene, in this order.
void StartServices() {
    CVNet::Init();
    CVUserData::InitializeServerBits();
    CVPlayerPrefs::Init();
    CVAudioManager::Init();
}

}  // namespace

Game::Game(engine::Engine::Options options) : engine(std::move(options)) {
    ReadOrderOfCreation();
    PlayerDataManager::Instance();  // a missing number stops the start
    StartServices();
    engine.scenes.Load(Utils::Scenes::LoaderScene);
}

}  // namespace game
