#pragma once

namespace game {

// Lets everybody in the house offer videos, through HudFeatures. Who closes one early is told why there is no present.
void OfferAdverts();

}  // namespace game
