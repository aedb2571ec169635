#pragma once
// Something that floats over a room while the whole house is seen. What it says is about that room, and a tap on it is
// meant for the room. HouseSigns keeps it apart from the others.

#include "engine/content/ComponentTypes.h"
#include "engine/interface/PointerHandler.h"
#include "engine/math/Vector.h"

namespace engine {
class Camera;
class Canvas;
}  // namespace engine

namespace game {

class RoomManager;

class HouseSign : public engine::Component, public engine::PointerHandler {
public:
    // A part of the screen, in pixels from its lower left corner.
    struct Space {
        engine::Vector2 middle{0, 0}, size{0, 0};
    };

    // All that are on.
    static const std::vector<HouseSign*>& All();

    RoomManager* Room() const;
    // How large it is, in units of its canvas. Zero while nothing of it is seen.
    engine::Vector2 Size() const;
    // Whether it is seen at this point of the screen.
    bool Covers(engine::Vector2 point) const;

    // Turns towards the player, and tells which part of the screen it takes up where its template has put it.
    Space Face(const engine::Camera& camera);
    // Moves aside on the screen by so many pixels, and takes its size there. It glides, unless it was not seen before.
    // True once it is there.
    bool MoveAside(const engine::Camera& camera, engine::Vector2 by);
    // Nothing of it is seen. It will appear small: the place from which it was seen last may have been much farther
    // away.
    void Shrink();

    // A tap there has led out of a room, and signs fly in below the finger. The second of two quick ones isn't meant
    // for them.
    static void NoteWayOut(engine::Vector2 finger);
    bool OnPointerCatch(const engine::Pointer& pointer) override;

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    bool isRead = true;  // from afar, too: its widgets are at least as large as those at the edges of the screen
    float inMiddle = 1;  // how many times as large it is near the middle of the screen
    BOOST_DESCRIBE_CLASS(HouseSign, (), (), (isRead, inMiddle), ())

private:
    void RememberTemplate();
    engine::Vector3 InWorld(const engine::Vector3& placeInRoom) const;

    engine::Canvas* canvas = nullptr;  // its own, since it is on

    std::optional<engine::Vector3> home;  // where its template and its room have put it
    float leastScale = 0;
    std::optional<engine::Vector2> aside;
    float pixel = 0;                     // its size in the world, where the sign stands
    float unit = 0;                      // the same of its canvas, away from the middle
    float growth = 1, wantedGrowth = 1;  // times that
};

}  // namespace game
