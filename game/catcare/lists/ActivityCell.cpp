/*
 * Fills a line with a cat's picture, a text and a time, and keeps the record so that a tap can
 * hand it to the delegate.
 */
#include "game/catcare/lists/ActivityCell.h"

#include "engine/interface/Label.h"
#include "game/cats/CatPictures.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ActivityCell)

void ActivityCell::Configure(const CatRecord& kitty, const std::string& info, const DateTime& time,
                             SelectionDelegate selected) {
    rured = kitty;
    selectionDelegate = std::move(selected);
    // Without a cat, the picture stays as it was, while text and date are still set.
    if (kitty) catImage->SetSprite(GetParameterWrapper(kitty, asThumbnail));
    description->SetText(info);
    date->SetText(time.Format(Translation::Get("Time/DateAndTime")));
}

}  // namespace game
