/*
 * Presents a cat with its name, picture and place, and remembers by its catId that this was done.
 * The mark is written when the panel hides, not when it is filled, so a cat that another one
 * replaced in the meantime stays unmarked and can still be introduced.
 */
#include "game/exploration/trips/RuredIntroductionPanel.h"

#include "engine/data/Format.h"
#include "engine/interface/Label.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/cats/CatPictures.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredIntroductionPanel)

namespace {
const std::string rareCatIntroducedKey = "RuredIntroduction_";
}

bool RuredIntroductionPanel::CanIntroduceRured(const CustomRuredAttributes& kitty) {
    // Without an id, the key would be the bare prefix, and one such cat would mark all others like
    // it.
    return !kitty.catId.empty() && !CVPlayerPrefs::HasKey(rareCatIntroducedKey + kitty.catId);
}

void RuredIntroductionPanel::IntroduceRured(const CatRecord& kitty) {
    if (!kitty || !CanIntroduceRured(*kitty)) return;
    const LocationManager& places = *LocationManager::Instance();
    const LocationItem* place = places.FindLocationForRareCat(kitty.get());
    // A cat without a place goes on; only a known place that isn't available holds it back.
    if (place && !places.IsLocationAvailable(place)) return;
    rured = kitty;
    location = place;
    title->SetText(kitty->Name());
    catImage->SetSprite(GetParameterWrapper(kitty, inFull, SpriteManager::TransparentSprite()));
    if (place) {
        description->SetText(Format(Translation::Get("Panels/RuredIntroductionPanel/Description"), place->NameText()));
        locationImage->SetSprite(place->MapIconSpriteResourcePath(false));
    }
    Show();
}

void RuredIntroductionPanel::OnAccept() {
    if (location) MapManager::ShowMap(location);
    Hide();
}

void RuredIntroductionPanel::OnHide() {
    if (rured) CVPlayerPrefs::SetBool(rareCatIntroducedKey + rured->catId, true);
}

}  // namespace game
