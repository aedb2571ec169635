/*
 * Fills three rows of pictures from a pack, for cats, furniture and hats, and empties them while
 * the component is disabled. The pack is remembered by pointer, so OnEnabled can fill the rows
 * again without the caller.
 */
#include "game/events/candy/EventCatPanelPackageDisplayer.h"

#include "engine/content/ComponentTypes.h"
#include "game/cats/CatPictures.h"
#include "game/economy/ItemPictures.h"
#include "game/events/candy/SpecialOfferPackage.h"

namespace game {

REGISTER_COMPONENT(EventCatPanelPackageDisplayer)

namespace {

template <class Thing>
void FillPlaces(const std::vector<engine::Ref<ManagedImage>>& images, const std::vector<const Thing*>& things,
                bool thumbnails) {
    for (size_t i = 0; i < images.size(); ++i) {
        // With four places and two things, places 0 and 1 are seen and 2 and 3 are switched off.
        // Things beyond the last place are left out.
        images[i]->Object().SetActive(i < things.size());
        if (i >= things.size()) continue;
        images[i]->SetKeepShape(true);
        images[i]->SetSprite(GetParameterWrapper(things[i], thumbnails));
    }
}

}  // namespace

void EventCatPanelPackageDisplayer::OnEnabled() {
    if (shown) Show(*shown);
}

void EventCatPanelPackageDisplayer::Show(const SpecialOfferPackage& pack) {
    // Only the address is kept, so the pack must outlive this component or the next Show.
    shown = &pack;
    FillPlaces(ruredImages, pack.RuredItems(), thumbnails);
    FillPlaces(itemImages, pack.ShopItems(), false);
    FillPlaces(hatImages, pack.ShopHatItems(), false);
}

void EventCatPanelPackageDisplayer::OnDisabled() {
    // The remembered pack stays, since OnEnabled needs it to bring the pictures back.
    for (const auto* images : {&ruredImages, &itemImages, &hatImages})
        for (const auto& image : *images)
            if (image) image->SetSpriteAsTransparent();
}

}  // namespace game
