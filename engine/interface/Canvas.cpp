#include "engine/interface/Canvas.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/interface/Behind.h"
#include "engine/interface/Clip.h"
#include "engine/interface/Group.h"
#include "engine/interface/TouchArea.h"

namespace engine {

REGISTER_COMPONENT(Behind)
REGISTER_COMPONENT(Canvas)
REGISTER_COMPONENT(Clip)
REGISTER_COMPONENT(Group)
REGISTER_COMPONENT(TouchArea)

// The width of a 4:3 screen, as a part of the reference's. Widgets stand side by side on no less: a narrower window
// shows them smaller.
static constexpr float narrowest = 0.866f;

void Canvas::OnEnabled() {
    Widget::OnEnabled();
    const SceneObject* above = Object().Parent();
    if (!above || !above->GetInParents<Box>(true)) outermost.push_back(this);
}

void Canvas::OnDisabled() {
    Widget::OnDisabled();
    std::erase(outermost, this);
}

void Canvas::Fill(const Screen& screen) {
    if (inWorld) return StandInWorld(screen);
    const Vector2 times = screen.Size() / reference;
    const bool wide = times.x >= times.y;
    const float match = heightMatch.value_or(wide ? 1 : 0.5f);
    scale = std::exp2(glm::mix(std::log2(times.x), std::log2(times.y), match));
    if (!heightMatch) scale = std::min(scale, times.x / narrowest);
    OwnBox().StandAlone(screen.Size(), scale);
}

void Canvas::StandInWorld(const Screen& screen) {
    const Camera* seenBy = SeenBy();
    if (!seenBy) return;
    const Vector3 half(screen.Size() / 2.f, 1);
    const Matrix seen = seenBy->SeenFrom().ToScreen(screen.Size().x / screen.Size().y);
    toPixels = glm::translate(Matrix(1), Vector3(half.x, half.y, 0)) * glm::scale(Matrix(1), half) * seen;
    distance = glm::distance(seenBy->Object().Position(), Object().Position());
    OwnBox().StandInWorld(&toPixels);
    // In steps, so that its widgets are not painted anew whenever the camera moves.
    const float size = glm::length(OwnBox().ToScreen()[0]);
    if (size > 0) scale = std::exp2(std::round(std::log2(size) * 2) / 2);
}

}  // namespace engine
