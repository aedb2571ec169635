#pragma once
// Lies behind "Content", the grid of a list, and fills it up with faint places, so that a shelf with few things on it
// looks like one with room for more. One that is empty or has to be scrolled shows none.

#include "engine/interface/Grid.h"

namespace game {

class EmptyPlaces : public engine::Component {
public:
    void OnCreated() override;
    void OnAfterFrame() override;

protected:
    std::string place;  // the template of one
    BOOST_DESCRIBE_CLASS(EmptyPlaces, (), (), (place), ())

private:
    size_t Wanted() const;

    engine::Ref<engine::Grid> things, places;
    engine::Ref<engine::Box> window;  // so much of the grid is seen at once
};

}  // namespace game
