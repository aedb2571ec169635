/*
 * Fills a cell with one cat's name, character and picture, and keeps its index so that a tap can
 * tell which cat was meant.
 */
#include "game/catcare/newcats/ChooseCatCell.h"

#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "game/cats/CatPictures.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

REGISTER_COMPONENT(ChooseCatCell)

void ChooseCatCell::Configure(int at, const CatRecord& kitty, AdoptDelegate whenAdopted) {
    static constexpr const char* tiles[] = {"peachTile", "skyTile", "roseTile", "leafTile"};
    index = at;
    adoptDelegate = std::move(whenAdopted);
    catName->SetText(kitty->Name());
    catPersonality->SetText(kitty->Personalities());
    catImage->SetSprite(GetParameterWrapper(kitty, inFull));
    // The tiles repeat after four cells: index 5 gives 5 % 4 = 1, skyTile.
    backgroundImage->SetColors(tiles[static_cast<size_t>(at) % std::size(tiles)]);
}

}  // namespace game
