/*
 * Brings the game up in one go when Game is constructed: the engine, then the content and its
 * checks, the order of components, the services and last the loader scene. A step that throws ends
 * the construction, so no half-started Game is left.
 */
#include "game/Game.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/data/ReadValue.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/device/QualitySelector.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/util/Names.h"
#include "game/netclient/transport/CVNet.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/ui/start/PhoneQuestionPopup.h"

namespace game {

namespace {

// Managers depend on the order in which they are created; this is the one place that says it.
void ReadOrderOfCreation() {
    const engine::ContentFile& file = engine::Templates::File("order-of-creation");
    std::vector<std::string> names;
    engine::ReadValue(file.json, names, engine::Place(file));
    for (size_t i = 0; i < names.size(); ++i)
        if (!engine::ComponentTypes::Find(names[i]))
            engine::Place(file).Fail(file.json[i], "there is no component \"" + names[i] + "\"");
    engine::ComponentTypes::SetOrder(names);
}
// Only its initialiser matters: it registers the check while statics are set up, before the
// constructor below calls ReadAll.
const bool orderKnown = engine::ContentCheck::Add("order-of-creation", ReadOrderOfCreation);

// What the services do before the first scene, in this order.
void StartServices() {
    QualitySelector::Apply();
    CVNet::Init();
    CVUserData::InitializeServerBits();
    // CVAdManager::Init calls this too, so it has to bear a second call.
    CVPlayerPrefs::Init();
    CVAudioManager::Init();
    CVIAPManager::Init();
    CVAnalytics::Init();
    CVAdManager::Init();
    PhoneQuestionPopup::Init();
}

}  // namespace

Game::Game(engine::Engine::Options options) : engine(std::move(options)) {
    engine::ContentCheck::ReadAll();
    // StartServices already adds components, CVAdManager among them, so the order must be known by
    // then.
    ReadOrderOfCreation();
    StartServices();
    engine.scenes.Load(Utils::Scenes::LoaderScene);
}

}  // namespace game
