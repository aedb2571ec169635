#pragma once
// A light that lies over a room and says whether it can be chosen, or that it is not open yet.

#include <string>

#include "engine/content/ComponentTypes.h"

namespace game {

class RoomManager;

class RoomSelectionOverlay : public engine::Component {
public:
    void ShowValid() { SetOverlay("valid"); }
    void ShowInvalid() { SetOverlay("invalid"); }
    void ShowLocked() { SetOverlay("locked"); }
    void Hide() { Object().SetActive(false); }

    // The room it lies over.
    RoomManager* Room() const;

    BOOST_DESCRIBE_CLASS(RoomSelectionOverlay, (), (), (), ())

private:
    void SetOverlay(const std::string& coat);
};

}  // namespace game
