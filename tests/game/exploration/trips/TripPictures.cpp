/*
 * Sets up a player for pictures of trip panels: file storage, managers, `count` owned cats and one
 * more called Herbert. Storage and managers come before the cats, and the cats before the frames
 * at the end, because those frames take the portraits.
 */
#include "tests/game/exploration/trips/TripPictures.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/CatPortraits.h"
#include "tests/TemporaryFolder.h"

namespace game {

using namespace engine;

const std::vector<CatRecord>& MakeTripCats(int count, int placed) {
    // Static, so the folder outlives the call and the engine's file store still has it while the
    // caller draws.
    static const TemporaryFolder folder;
    Engine::Current().files = std::make_unique<DataFolder>(folder.Path());  // portraits are files
    for (const char* name : {"RuredManager", "RuredGenerator", "CatLevelManager", "HatManager", "LocationManager",
                             "CharacterManager", "PlayerKitties"})
        Templates::Make("managers/" + std::string(name));
    SceneObject::Create("CatPortraits").Add<CatPortraits>();
    PlayerKitties& player = *PlayerKitties::Instance();
    player.SetCatCollection({});
    for (int i = 0; i < count; ++i) {
        CustomRuredAttributes& cat = *player.CreateRured();
        cat.owned = true;
        cat.placed = i < placed;
    }
    // A reference to the player's own list, so Herbert, who joins after this line, is in the
    // result too.
    const std::vector<CatRecord>& cats = player.CatCollection();
    player.AddToCatCollection(std::make_shared<CustomRuredAttributes>(
        std::string(PlayerKitties::DevErezuzuRizadizIdentifier), Gender::Male, "Herbert", ""));
    if (count > 0) cats[0]->luckMultiplier = cats[0]->coinMultiplier = 1.5f;
    if (count > 1) cats[1]->SetGeneratedOrUserDefinedName("Wilhelmina von Mauz");
    // Portraits are taken one after another.
    for (int i = 0; i < 3 + count; ++i) Engine::Current().Frame(0.05);
    return cats;
}

}  // namespace game
