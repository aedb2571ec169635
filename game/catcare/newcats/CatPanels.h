#pragma once
// Opens the panels of new cats, names and profiles for the parts of the game that stand below them.

#include "engine/content/ComponentTypes.h"

namespace game {

class CatPanels : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(CatPanels, (), (), (), ())
};

}  // namespace game
