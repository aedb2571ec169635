#pragma once
// Opens the candy store and the offers of events for the parts of the game that stand below them, and tells those what
// they ask about candy.

#include "engine/content/ComponentTypes.h"

namespace game {

class CandyPanels : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(CandyPanels, (), (), (), ())
};

}  // namespace game
