#pragma once
// One kind of things that can be found, with how many of them the player has: "Rare cats (1/2)".

#include "engine/interface/Label.h"
#include "game/exploration/map/MapFindableCell.h"

namespace game {

class MapFinds : public engine::Component {
public:
    // Takes all away, and begins to count anew.
    void Clear();
    MapFindableCell& Add(ManagedSprite::ParameterWrapper picture, bool found);
    // Without a number as long as there is nothing.
    void ShowTitle();

protected:
    std::string term;
    bool counted = true;  // else the title stands alone
    engine::Ref<engine::Label> title;
    engine::Ref<engine::SceneObject> container;

    BOOST_DESCRIBE_CLASS(MapFinds, (), (), (term, counted, title, container), (foundCount, total))

private:
    int foundCount = 0, total = 0;
};

}  // namespace game
