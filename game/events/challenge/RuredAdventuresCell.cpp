/*
 * Fills one row of the ranking from a place, a name and a score. Medal, present and the picture of
 * what is collected come from the leaderboard panel above it, so a cell works only inside one. The
 * player's own row shows his frame and face, the others a common look. At the end the row is
 * arranged for its width.
 */
#include "game/events/challenge/RuredAdventuresCell.h"

#include "engine/data/Format.h"
#include "engine/data/NumberText.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/gifts/RuredAdventuresGiftBox.h"
#include "game/social/profile/PlayerManager.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredAdventuresCell)

namespace {

// Gold, silver and bronze.
constexpr const char* medalTints[] = {"tint:#FFF1C2", "tint:#EAEEF8", "tint:#FFE6CF"};

}  // namespace

void RuredAdventuresCell::Configure(int newPlace, const std::string& name, long score) {
    const auto& panel = *Object().GetInParents<RuredAdventuresLeaderboardPanel>(true);  // a shop may cover it
    place = newPlace;
    // Place 1 gives index 0 and the first tint, place 4 gives 3 and the plain one. Place 0 would
    // wrap round to a huge number, which is past the tints too.
    const auto index = static_cast<size_t>(place - 1);
    const SpriteRef medal = panel.MedalForPosition(place - 1);
    positionBadge->Show(medal);
    positionBadge->Object().SetActive(medal != nullptr);
    position->SetText(FormatNumber(place));
    if (!isPlayer) {
        background->SetColors(index < std::size(medalTints) ? medalTints[index] : "tint:well");
        // Nobody knows how others look. They don't wear what the player has given to his own Dive.
        profileFrame->SetColors(ProfilePicture::LoadPanelMaterial(""));
        profileImage->SetSprite(GetParameterWrapper(RuredManager::Find(PlayerKitties::DiveIdentifier), asThumbnail));
    } else {
        profileFrame->SetColors(PlayerManager::FrameColors());
        PlayerManager::ShowFace(*profileImage);
    }
    playerName->SetText(AsTyped(name));

    const RuredAdventuresGiftBox* present = panel.PresentFor(place);
    // The empty picture clears what the cell may have shown for another place.
    presentImage->SetSprite(present ? SpriteWrapper(present->SpriteResourcePath()) : SpriteWrapper());
    ribbons->Object().SetActive(present != nullptr);
    if (present) ribbons->SetText(Format("<sprite name=\"Ribbon\"> {0:n0}", present->Ribbons()));
    collectionIcon->Show(panel.Collectable());
    collectionCount->SetText(Format("{0:n0}", static_cast<int>(score)));
    Arrange();
}

void RuredAdventuresCell::Arrange() {
    constexpr float widest = 740, present = 126;
    // Wide rows keep the layout they came with.
    if (Object().Get<Box>()->Size().x >= widest) return;
    const float left = isPlayer ? 220 : 212;
    if (!isPlayer) playerName->SetStyle("SettingName");  // there is room for one line
    playerName->Object().Get<Box>()->SetMargins(left, 8, present, 50);
    // Starts 4 to the left of the name, at 208 for others and 216 for the player, and leaves the
    // same room for the present on the right.
    collection->SetMargins(left - 4, 46, present, 4);
}

}  // namespace game
