/*
 * Decides whether one of two special cats is on offer now, and brings it to the banner and the
 * panel. The checks weigh the cats the player has, the level and the dates and flags in
 * DataController, and hand the cat to ShowSpecialDeal. The banner reaches the same dates and flags
 * through Find, so what it writes there is what the next check reads.
 */
#include "game/shop/offers/SpecialCatOffers.h"

#include "engine/core/Time.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/netclient/transport/CVLog.h"
#include "game/shop/offers/SpecialCatPanel.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

// The result refers to the stored values and doesn't copy them: writing through it changes what
// the house remembers, and it must not outlive DataController.
std::optional<SpecialCatOffers::Offer> SpecialCatOffers::Find(const RuredItem* cat) {
    DataController* data = DataController::Instance();
    if (!cat || !data) return std::nullopt;
    if (cat->CatId() == PlayerKitties::ZaroriIdentifier)
        return Offer{data->specialCatZaroriOfferTargetDate, data->hasShownSpecialCatZaroriOffer};
    if (cat->CatId() == PlayerKitties::RozaIdentifier)
        return Offer{data->specialCatRozaOfferTargetDate, data->hasShownSpecialCatRozaOffer};
    return std::nullopt;
}

void SpecialCatOffers::CheckSpecialCatZaroriOffer() {
    if (PlayerKitties::Instance()->Zarori())
        return CVLog::Log("CheckSpecialCatZaroriOffer(): Zarori already added!", "red");
    if (DataController::Instance()->CanShowZaroriOffer()) ShowSpecialDeal(RuredManager::Instance()->Zarori());
}

void SpecialCatOffers::CheckSpecialCatRozaOffer() {
    if (PlayerKitties::Instance()->Roza()) return CVLog::Log("CheckSpecialCatRozaOffer(): Roza already added!", "red");
    const int level = PlayerLevel::Instance()->Level();
    const PlayerDataIAP& tuning = PlayerDataManager::Instance().iap;
    DataController& data = *DataController::Instance();
    if (level < tuning.specialRozaOfferMinLevel) return;
    // Above the highest level, an offer that isn't marked as over may still go on; one that is
    // marked doesn't come back.
    if (level > tuning.specialRozaOfferMaxLevel && data.hasShownSpecialCatRozaOffer.Value()) return;
    // The first call may restart the offer and change the stored values, so CanShowRozaOffer is
    // asked only if it did not.
    if (CanShowSpecialCatRozaOfferAgain(level) || data.CanShowRozaOffer())
        ShowSpecialDeal(RuredManager::Instance()->Roza());
}

bool SpecialCatOffers::IsTimeForRoza() {
    DataController& data = *DataController::Instance();
    if (!data.hasShownSpecialCatZaroriOffer.Value()) {
        KeptWait& zarori = data.specialCatZaroriOfferTargetDate;
        // Long over means that the offer's own length has passed once more since its end: with a
        // length of 24 hours, that is 24 hours after the end.
        const bool isLongOver = zarori.HasBegun() && Time::UtcNow() - zarori.Ends() >= zarori.Length();
        // Who has her already, as from a game before this one, is never offered her.
        if (!isLongOver && !PlayerKitties::Instance()->Zarori()) return false;
        // Marked as over, so that later calls skip this block and the banner shows Zarori no more.
        data.hasShownSpecialCatZaroriOffer = true;
    }
    return HouseController::Instance()->showSpecialRozaDealPanel;
}

bool SpecialCatOffers::RozaOfferAvailability(int level) {
    DataController& data = *DataController::Instance();
    return level != data.lastLevelSpecialCatRozaOfferSeen.Value() && data.specialCatRozaOfferTargetDate.IsOver();
}

bool SpecialCatOffers::CanShowSpecialCatRozaOfferAgain(int level) {
    if (!RozaOfferAvailability(level)) return false;
    DataController& data = *DataController::Instance();
    // The banner begins only a time that hasn't begun, and shows nothing while the flag is set, so
    // both are reset before the deal is shown. The noted level keeps a second call at the same
    // level from starting yet another offer.
    data.specialCatRozaOfferTargetDate.Clear();
    data.hasShownSpecialCatRozaOffer = false;
    data.lastLevelSpecialCatRozaOfferSeen = level;
    HouseController::Instance()->showSpecialRozaDealPanel = true;
    return true;
}

std::string SpecialCatOffers::NameOnOffer(const RuredItem& cat) {
    return cat.CatId() == PlayerKitties::SantaPawsIdentifier ? "SantaPaws"
                                                             : cat.Attributes()->GeneratedOrUserDefinedName();
}

std::string SpecialCatOffers::EventWhenShown(const RuredItem& cat) {
    std::string name = NameOnOffer(cat);
    // The letters are taken as unsigned because tolower is undefined for negative values other
    // than EOF. "SantaPaws" ends up as "special_offer_santapaws_shown".
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return Format("special_offer_{0}_shown", name);
}

void SpecialCatOffers::ShowSpecialDeal(const RuredItem* kitty) {
    if (!kitty) return;
    if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->ShowOffer(kitty);
    auto* panel = PanelManager::Instance()->GetPanel<SpecialCatPanel>();
    // ShowWithRured begins this wait anew, which holds the panel back until it is over; the banner
    // comes regardless.
    if (panel && DataController::Instance()->specialOfferPanelLastCheckDate.IsOver()) panel->ShowWithRured(kitty);
}

}  // namespace game
