/*
 * Checks when DataController lets an offer be shown: it needs an end in the future and must not
 * have been shown before.
 */
#include "game/house/DataController.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"

namespace game {

TEST(DataControllerTest, AnOfferIsShownOnceWhileItLasts) {
    engine::Engine engine;
    engine::Time::SetUtc(engine::DateTime(2026, 6, 1, 12, 0, 0, engine::DateTime::Kind::Utc));
    DataController::Create();
    DataController& data = *DataController::Instance();
    EXPECT_FALSE(data.CanShowZaroriOffer()) << "there never was one";
    // An end equal to the present is already over; one second more opens the offer.
    data.specialCatZaroriOfferTargetDate.EndAt(engine::Time::Now());
    EXPECT_FALSE(data.CanShowZaroriOffer()) << "it ends now";
    data.specialCatZaroriOfferTargetDate.EndAt(engine::Time::Now() + engine::TimeSpan::FromSeconds(1));
    EXPECT_TRUE(data.CanShowZaroriOffer());
    EXPECT_FALSE(data.CanShowRozaOffer()) << "that is another one";
    // The end date stays as it was, so the flag alone closes the offer.
    data.hasShownSpecialCatZaroriOffer = true;
    EXPECT_FALSE(data.CanShowZaroriOffer());
}

}  // namespace game
