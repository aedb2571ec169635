/*
 * Keeps the face the player chose for the profile and draws it wherever an image asks for it. The
 * manager is created and its picture loaded as a step of the house's loading, and it is destroyed
 * when the data goes. The static functions therefore work without an instance too, falling back on
 * a cat of the player's.
 */
#include "game/social/profile/PlayerManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/save/DataSteps.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/HouseSteps.h"
#include "game/social/friends/FacebookManager.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PlayerManager)

namespace {

// Both keys name stored data: under a changed key, what was saved before is no longer found.
const std::string playerFirstPlayTimePrefs = "PlayerManager_FirstPlayTime";
const std::string profilePicturePrefsKey = "PlayerManager_ProfilePicture";

[[maybe_unused]] const bool comesWithHouse = StepList<HouseLoaded>::Join(HouseLoaded::ProfileCat, [] {
    PlayerManager::AutoInstantiateBetterSingletonPrefab("managers/PlayerManager");
    if (!PlayerManager::InstanceIsNull()) PlayerManager::Instance()->LoadProfileRured();
});
[[maybe_unused]] const bool goesWithData = StepList<DataGoes>::Join(DataGoes::PlayerManager, [] {
    if (!PlayerManager::InstanceIsNull()) PlayerManager::Instance()->Object().Destroy();
});

// Null means no manager or no choice yet. The pointer leads into the manager, so use it at once
// and don't keep it.
const ProfilePicture* ChosenFace() {
    const PlayerManager* manager = PlayerManager::InstanceIsNull() ? nullptr : PlayerManager::Instance();
    return manager && manager->ProfilePicture ? &*manager->ProfilePicture : nullptr;
}

}  // namespace

void PlayerManager::Initialize() {
    firstPlayTime.Initialize(playerFirstPlayTimePrefs, Time::Now());
    firstPlayTime.Save();
    DebugMenu::SetFunction("Reset", "Reset Data", [] { RemoteDataReplace::ResetAndClearData(); });
}

void PlayerManager::LoadProfileRured() {
    // The picture is stored as a list of one. If none is found, the present choice stays.
    const auto stored = JsonHelper::FromCVNetJson<game::ProfilePicture>(profilePicturePrefsKey);
    if (!stored.empty()) ProfilePicture = stored.front();
}

void PlayerManager::SaveProfileRured() const {
    // Without a choice nothing is written, and an earlier stored picture remains.
    if (ProfilePicture)
        CVPlayerPrefs::SetString(profilePicturePrefsKey, JsonHelper::ToJson(std::vector{*ProfilePicture}));
}

void PlayerManager::ShowFace(ManagedImage& image) {
    const game::ProfilePicture* face = ChosenFace();
    // A Facebook picture whose texture isn't there yet falls through to the cats below.
    if (face && face->IsFacebookPicture() && FacebookManager::HasProfilePictureTexture()) {
        FacebookManager::Instance()->ConfigureForProfilePicture(&image);
        return;
    }
    const CatRecord cat = face ? game::ProfilePicture::FindCat(face->Rured()) : nullptr;
    // A chosen cat comes first, then the one from PlayerKitties. With neither, the image keeps
    // what it shows.
    if (cat || !PlayerKitties::InstanceIsNull())
        image.SetSprite(GetParameterWrapper(cat ? cat : PlayerKitties::Instance()->Dive(), asThumbnail));
}

std::string PlayerManager::FrameColors() {
    const game::ProfilePicture* face = ChosenFace();
    return game::ProfilePicture::LoadPanelMaterial(face ? face->Colour() : "");
}

}  // namespace game
