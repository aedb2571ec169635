#pragma once
// Offers the special cat of an event, with all that comes in its pack, for real money.

#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "game/events/candy/EventCatPanelPackageDisplayer.h"
#include "game/events/seasons/ThemeUIGroup.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

struct IAPItem;

class EventCatPanel : public Panel {
public:
    // False, and nothing happens, for a cat that the player has, and for one that comes with no pack.
    bool ShowWithRured(const RuredItem* cat);
    void HideIfShowingRured(const RuredItem* cat);
    void OnBuy();

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    engine::Ref<ManagedImage> ruredBadge;
    engine::Ref<engine::Label> titleText, ruredName, description, coinsAmount, gemsAmount, buyPrice;
    engine::Ref<engine::Skin> panelBackground, ears;
    engine::Ref<RuredButton> buyButton;
    engine::Ref<EventCatPanelPackageDisplayer> packageDisplayer;
    ThemeUIGroup::List themesUIGroups;
    BOOST_DESCRIBE_CLASS(EventCatPanel, (Panel), (OnBuy),
                         (ruredBadge, titleText, ruredName, description, coinsAmount, gemsAmount, buyPrice,
                          panelBackground, ears, buyButton, packageDisplayer, themesUIGroups),
                         ())

private:
    void UpdateThemeUI(const SpecialEvent* event);
    void UpdateRuredDetails();
    void UpdatePack();

    const RuredItem* rured = nullptr;
    const IAPItem* eventPack = nullptr;
    const SpecialEvent* season = nullptr;  // the one that makes the offer
};

}  // namespace game
