#include "game/house/DataController.h"

#include "engine/core/Time.h"

namespace game {

namespace {

engine::PerRun<std::unique_ptr<DataController>> dataController;

bool CanShow(const engine::DateTime& offerEnds, bool shown) {
    return !shown && offerEnds > engine::Time::Now();
}

}  // namespace

DataController* DataController::Instance() {
    return dataController->get();
}

void DataController::Create() {
    *dataController = std::make_unique<DataController>();
}

bool DataController::CanShowZaroriOffer() const {
    return CanShow(specialCatZaroriOfferTargetDate.Value(), hasShownSpecialCatZaroriOffer.Value());
}

bool DataController::CanShowRozaOffer() const {
    return CanShow(specialCatRozaOfferTargetDate.Value(), hasShownSpecialCatRozaOffer.Value());
}

}  // namespace game
