#pragma once
// A light that lies over a room and says whether it can be chosen, or that it is not open yet. While the player
// furnishes, all other rooms of the house lie under a veil, but not the gardens.

#include <string>

#include "engine/content/ComponentTypes.h"

namespace game {

class RoomManager;

class RoomSelectionOverlay : public engine::Component {
public:
    void ShowValid() { SetOverlay("room overlay", "valid"); }
    void ShowInvalid() { SetOverlay("room overlay", "invalid"); }
    void ShowLocked() { SetOverlay("room overlay", "locked"); }
    void ShowVeil() { SetOverlay("room veil", ""); }
    void Hide() { Object().SetActive(false); }

    // The room it lies over.
    RoomManager* Room() const;

    BOOST_DESCRIBE_CLASS(RoomSelectionOverlay, (), (), (), ())

private:
    void SetOverlay(const std::string& model, const std::string& coat);
};

}  // namespace game
