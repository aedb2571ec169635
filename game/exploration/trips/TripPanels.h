#pragma once

#include "engine/content/ComponentTypes.h"

namespace game {

// Offers the panels of trips to those who explore. The house has one.
class TripPanels : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(TripPanels, (), (), (), ())
};

}  // namespace game
