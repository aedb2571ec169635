#pragma once
// The pictures of all that an event's pack holds.

#include "game/ui/pictures/ManagedImage.h"

namespace game {

class SpecialOfferPackage;

class EventCatPanelPackageDisplayer : public engine::Component {
public:
    // Where there are more places than things, the others aren't seen.
    void Show(const SpecialOfferPackage& pack);

    // What isn't seen needs no pictures.
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    std::vector<engine::Ref<ManagedImage>> ruredImages, itemImages, hatImages;
    bool thumbnails = false;  // of the cats
    BOOST_DESCRIBE_CLASS(EventCatPanelPackageDisplayer, (), (), (ruredImages, itemImages, hatImages, thumbnails), ())

private:
    const SpecialOfferPackage* shown = nullptr;
};

}  // namespace game
