#pragma once
// Floats over a room while a cat looks for a home: how full the room is, and a button for more places. Who buys some
// for a cat has chosen the room with that.

#include "engine/content/ComponentTypes.h"

namespace engine {
class Label;
}

namespace game {

class RoomManager;
class RuredButton;

class RoomCountPopup : public engine::Component {
public:
    static constexpr auto needs = {"catCount", "expandButton", "freeLight"};

    void Configure(RoomManager& room);
    bool IsFull() const;
    bool CanExpand() const;

    void OnExpand();

protected:
    engine::Ref<engine::Label> catCount;
    engine::Ref<RuredButton> expandButton;
    engine::Ref<engine::SceneObject> freeLight;  // shines where the cat can move in at once
    BOOST_DESCRIBE_CLASS(RoomCountPopup, (), (OnExpand), (catCount, expandButton, freeLight), ())

private:
    void OnPlacesBought();

    engine::Ref<RoomManager> room;
};

}  // namespace game
