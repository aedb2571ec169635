/*
 * Carries the movement of a piece, or of its seat alone, over to the body of the cat that plays on
 * it. Begin chooses what moves and gives it an animator. After each frame the rider is looked up
 * anew, and its body gets the seat's move, converted into the cat's own space. When the rider
 * changes or leaves, LetGo puts the old body back first.
 */
#include "game/house/furniture/FurnitureRide.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/animation/Animator.h"
#include "engine/staging/ModelView.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/FurnitureUse.h"

namespace game {

using namespace engine;

void FurnitureRide::Begin(ModelView& piece, const std::string& itemId, const FurnitureUse& use) {
    seat = &piece.Object();
    if (use.seatMoves) {
        piece.Show(itemId + " rest", "", Vector3(1));
        // The seat becomes a sibling of the piece, not a child, so the piece keeps still while
        // only the seat is animated.
        seat = &SceneObject::Create("Seat", piece.Object().Parent());
        seat->Add<ModelView>().Show(itemId + " seat", "", Vector3(1));
    }
    seat->Add<Animator>().SetController(use.ride);
}

void FurnitureRide::OnAfterFrame() {
    const RuredController* cat = Rider();
    SceneObject* body = cat && cat->Animator() ? &cat->Animator()->Object() : nullptr;
    // Compared by body, so a cat that stays on isn't reset each frame, while a new rider never
    // leaves the old one displaced.
    if (carried.Get() != body) LetGo();
    carried = body;
    if (!body) return;
    const Matrix seatMove = glm::translate(Matrix(1), seat->LocalPosition()) * glm::mat4_cast(seat->LocalRotation());
    const Matrix fromCat = glm::inverse(Object().ToWorld()) * cat->Object().ToWorld();
    // Goes from the cat's space to the piece's, applies the seat's move there and goes back. For a
    // cat turned by 180 degrees against the piece, a seat that slides by 1 along x moves the body
    // by -1 along the cat's x.
    const Matrix moved = glm::inverse(fromCat) * seatMove * fromCat;
    body->SetLocalPosition(Vector3(moved[3]));
    body->SetLocalRotation(glm::normalize(glm::quat_cast(glm::mat3(moved))));
}

const RuredController* FurnitureRide::Rider() const {
    const RoomManager* room = Object().GetInParents<RoomManager>(true);
    if (!room || !room->RoomKitties()) return nullptr;
    for (const RuredController* cat : room->RoomKitties()->KittiesInRoom())
        if (cat->CurrentProp() == Object().Get<FurnitureItem>() && !cat->Body().IsAboutTo() &&
            cat->CurrentAction() == CurrentActions::RunningPropAnim)
            return cat;
    return nullptr;
}

void FurnitureRide::LetGo() {
    if (!carried) return;
    // The body rests at the origin of the cat, unturned, so nothing needs to be remembered from
    // before the ride.
    carried->SetLocalPosition(Vector3(0));
    carried->SetLocalRotation({1, 0, 0, 0});
    carried = nullptr;
}

REGISTER_COMPONENT(FurnitureRide)

}  // namespace game
