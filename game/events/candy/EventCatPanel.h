#pragma once
// Offers the special cat of an event, with all that comes in its pack.

#include "engine/interface/Skin.h"
#include "game/events/candy/EventCatPanelPackageDisplayer.h"
#include "game/events/seasons/ThemeUIGroup.h"
#include "game/shop/offers/CatOfferPanel.h"

namespace game {

class EventCatPanel : public CatOfferPanel {
public:
    // False, and nothing happens, for a cat that the player has, and for one that comes with no pack.
    bool ShowWithRured(const RuredItem* cat);

    void OnFrame() override;

protected:
    void ShowCat() override;
    void BeforePurchase() override;
    void OnBought() override;
    void OnOfferSeen() override;

    engine::Ref<engine::Label> titleText;
    engine::Ref<engine::Skin> panelBackground, ears;
    engine::Ref<EventCatPanelPackageDisplayer> packageDisplayer;
    ThemeUIGroup::List themesUIGroups;
    BOOST_DESCRIBE_CLASS(EventCatPanel, (CatOfferPanel), (),
                         (titleText, panelBackground, ears, packageDisplayer, themesUIGroups), ())

private:
    void UpdateThemeUI(const SpecialEvent* event);

    const SpecialEvent* season = nullptr;  // the one that makes the offer
};

}  // namespace game
