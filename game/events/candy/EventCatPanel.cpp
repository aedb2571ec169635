/*
 * Shows the cat pack of the current event and watches that the event is still on. ShowWithRured
 * turns away what can't be offered, then sets the cat, the theme and the pictures before the panel
 * opens. The season remembered there is what OnFrame compares with the current event. After a
 * purchase the banner is cleared as well, so both stop offering together.
 */
#include "game/events/candy/EventCatPanel.h"

#include <boost/algorithm/string/join.hpp>

#include "game/cats/RuredItem.h"
#include "game/events/candy/EventDealBanner.h"
#include "game/events/candy/SpecialOfferPackage.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/house/DataController.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/shop/offers/SpecialOfferState.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(EventCatPanel)

bool EventCatPanel::ShowWithRured(const RuredItem* cat) {
    const SpecialOfferPackage* pack = SpecialOfferPackage::Find(cat);
    // Refused before anything is changed, so a panel that is already open keeps its cat and
    // season.
    if (!pack || RuredItem::IsOwned(cat)) return false;
    Choose(*cat);
    season = SpecialEventManager::CurrentSpecialEvent();
    UpdateThemeUI(season);
    packageDisplayer->Show(*pack);
    Show();
    // Begun only once the panel is shown: a refused cat doesn't use up the turn that
    // EventCatOffers waits for.
    DataController::Instance()->specialEventOfferPanelLastCheckDate.Begin();
    return true;
}

// The season may end while the player looks at its offer.
void EventCatPanel::OnFrame() {
    // With no event on, the current one is null and differs from the season, so the panel hides
    // then, too.
    if (season && season != SpecialEventManager::CurrentSpecialEvent()) Hide();
}

void EventCatPanel::UpdateThemeUI(const SpecialEvent* event) {
    // Without an event there is no name to build the key from, and the title keeps its text.
    if (event) titleText->SetText(Translation::Get("SpecialEvents/{0}/SpecialOfferPanel/Title", {event->FirstName()}));
    SpecialEventTheme::SetImageMaterial(panelBackground.Get(), event);
    SpecialEventTheme::SetImageMaterial(ears.Get(), event);
    SpecialEventTheme::SetImageMaterial(titleText.Get(), event);
    ThemeUIGroup::UpdateThemeUI(themesUIGroups, event);
}

// Needs a cat that some pack holds, as the pack is used unchecked; ShowWithRured lets in no other.
// Two cats give "A & B", one gives just its name.
void EventCatPanel::ShowCat() {
    CatOfferPanel::ShowCat();
    std::vector<std::string> names;
    for (const RuredItem* cat : SpecialOfferPackage::Find(Cat())->RuredItems())
        names.push_back(cat->Attributes()->Name());
    ruredName->SetText(boost::join(names, " & "));
}

void EventCatPanel::BeforePurchase() {
    PanelManager::Instance()->HidePanel("CandyStorePanel");
}

void EventCatPanel::OnBought() {
    // OfferExpired hides this panel, too, and makes the banner forget the cat.
    if (EventDealBanner* banner = EventDealBanner::Find()) banner->OfferExpired();
}

void EventCatPanel::OnOfferSeen() {
    if (!PanelManager::Instance()->IsPanelActive<SpecialCatPanel>()) SpecialOfferState::End();
}

}  // namespace game
