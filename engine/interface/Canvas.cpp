#include "engine/interface/Canvas.h"

#include "engine/interface/Clip.h"
#include "engine/interface/Group.h"
#include "engine/interface/TouchArea.h"

namespace engine {

REGISTER_COMPONENT(Canvas)
REGISTER_COMPONENT(Clip)
REGISTER_COMPONENT(Group)
REGISTER_COMPONENT(TouchArea)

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
    const Vector2 times = screen.Size() / reference;
    const bool wide = times.x >= times.y;
    const float match = heightMatch.value_or(wide ? 1 : 0.5f);
    scale = std::exp2(glm::mix(std::log2(times.x), std::log2(times.y), match));
    OwnBox().StandAlone(screen.Size(), scale);
}

}  // namespace engine
