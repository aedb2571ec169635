#pragma once
// Opens the collection and the book of cats for the parts of the game that stand below them.

#include "engine/content/ComponentTypes.h"

namespace game {

class CatCollections : public engine::Component {
public:
    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(CatCollections, (), (), (), ())
};

}  // namespace game
