#pragma once
// Lies behind a grid and fills it up with faint places, so that a shelf with few things on it looks like one with room
// for more. One that is empty or has to be scrolled shows none.

#include "engine/interface/Grid.h"

namespace game {

class EmptyPlaces : public engine::Component {
public:
    void OnCreated() override;
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::Grid> things;  // the grid with what there is
    engine::Ref<engine::Box> window;   // so much of it is seen at once
    engine::Ref<engine::Grid> places;
    std::string place;  // the template of one

    BOOST_DESCRIBE_CLASS(EmptyPlaces, (), (), (things, window, places, place), ())

private:
    size_t Wanted() const;
};

}  // namespace game
