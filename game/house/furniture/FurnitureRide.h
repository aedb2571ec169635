#pragma once
// Takes the cat along on furniture that moves: whoever sits on a swing swings. Only its body moves. The cat itself
// stays at its place, and so do the camera that follows it and the buttons above it.

#include "engine/content/ComponentTypes.h"

namespace engine {
class ModelView;
}

namespace game {

class RuredController;
struct FurnitureUse;

class FurnitureRide : public engine::Component {
public:
    // Lets a piece, or only its seat, move as its use says.
    void Begin(engine::ModelView& piece, const std::string& itemId, const FurnitureUse& use);

    void OnAfterFrame() override;
    void OnDisabled() override { LetGo(); }

    BOOST_DESCRIBE_CLASS(FurnitureRide, (), (), (), ())

private:
    // The cat that plays there; none while it is still on its way up.
    const RuredController* Rider() const;
    void LetGo();

    engine::Ref<engine::SceneObject> seat;     // what moves
    engine::Ref<engine::SceneObject> carried;  // the body of the cat on it
};

}  // namespace game
