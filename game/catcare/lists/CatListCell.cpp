/*
 * Shows one cat with its name, picture and whether it is exploring, and on a tap runs the delegate
 * and goes to the cat.
 */
#include "game/catcare/lists/CatListCell.h"

#include "engine/interface/Label.h"
#include "engine/paint/RichText.h"
#include "game/catcare/GoToCat.h"
#include "game/cats/CatPictures.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatListCell)

void CatListCell::Configure(const CatRecord& cat) {
    attributes = cat;
    catName->SetText(cat->Name());
    catImage->SetSprite(GetParameterWrapper(cat, asThumbnail));
    exploreImage->SetActive(cat->exploring);
    // A cat without a home has no place to go to, so its button is hidden.
    findButton->Object().SetActive(cat->HasHome());
}

void CatListCell::OnFind() {
    findDelegate();
    if (attributes) GoToCat(*attributes);
}

}  // namespace game
