#include "game/house/DataController.h"

#include "engine/core/Time.h"

namespace game {

namespace {

engine::PerRun<std::unique_ptr<DataController>> instance;

bool CanShow(const engine::DateTime& offerEnds, bool shown) {
    return !shown && offerEnds > engine::Time::Now();
}

}  // namespace

DataController* DataController::Instance() {
    return instance->get();
}

void DataController::Create() {
    *instance = std::make_unique<DataController>();
}

bool DataController::CanShowZaroriOffer() const {
    return CanShow(specialCatZaroriOfferTargetDate.Value(), hasShownSpecialCatZaroriOffer.Value());
}

bool DataController::CanShowRozaOffer() const {
    return CanShow(specialCatRozaOfferTargetDate.Value(), hasShownSpecialCatRozaOffer.Value());
}

}  // namespace game
