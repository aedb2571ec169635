#pragma once
// A card wherever one is drawn: in its frame, with its name and how many copies there are.

#include "engine/animation/Animator.h"
#include "engine/interface/Label.h"
#include "game/events/cards/RuredCard.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class RuredCardCell : public engine::Component {
public:
    using SelectionDelegate = engine::Action<int, const RuredCard&>;
    using InspectionDelegate = engine::Action<int>;

    // The card alone. Several copies are counted.
    void Configure(const RuredCard& card, int index, SelectionDelegate whenSelected = {});
    // As one of all cards: those that the player hasn't found are a secret, and only those with copies can be chosen.
    void ConfigureForInventory(const RuredCard& card, int index, SelectionDelegate whenSelected = {});
    // So many copies were just found.
    void ConfigureFound(const RuredCard& card, int copies);
    // There is no card here.
    void ConfigureBlank(SelectionDelegate whenSelected = {});

    // A touch on its magnifier. Without this, it has none.
    void SetInspectionDelegate(InspectionDelegate whenInspected);

    const RuredCard* Card() const { return ruredCard; }
    // Its pictures leave memory.
    void ClearManagedImages();

    void OnSelect();
    void OnInspect() { inspectionDelegate(index); }

protected:
    engine::Ref<engine::Image> background;
    engine::Ref<engine::Animator> lightRays;  // turn for a card with copies
    engine::Ref<ManagedImage> cardImage, overlay;
    engine::Ref<engine::Label> cardTitle, notificationCount;
    engine::Ref<engine::SceneObject> notification, unownedMask, inspectButton;
    engine::Ref<RuredButton> ruredButton;
    BOOST_DESCRIBE_CLASS(RuredCardCell, (), (OnSelect, OnInspect),
                         (background, lightRays, cardImage, overlay, cardTitle, notificationCount, notification,
                          unownedMask, inspectButton, ruredButton),
                         ())

private:
    void Show(const RuredCard& card, bool isFound, bool isOwned);
    void ShowCount(bool show, int copies);

    const RuredCard* ruredCard = nullptr;
    int index = 0;
    SelectionDelegate selectionDelegate;
    InspectionDelegate inspectionDelegate;
};

}  // namespace game
