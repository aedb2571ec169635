#include "game/catcare/lists/CatListCell.h"

#include "engine/interface/Label.h"
#include "engine/paint/RichText.h"
#include "game/catcare/GoToCat.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatListCell)

void CatListCell::Configure(const CatRecord& cat) {
    attributes = cat;
    catName->SetText(cat->Name());
    catImage->SetSprite(GetParameterWrapper(cat, asThumbnail));
    PlayerKitties& player = *PlayerKitties::Instance();
    const bool exploring = player.IsExploring(cat);
    exploreImage->SetActive(exploring);
    findButton->Object().SetActive(exploring || player.IsPlaced(cat));
}

void CatListCell::OnFind() {
    findDelegate();
    if (attributes) GoToCat(*attributes);
}

}  // namespace game
