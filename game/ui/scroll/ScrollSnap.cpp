#include "game/ui/scroll/ScrollSnap.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "engine/math/Rounding.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ScrollSnap)

namespace {
constexpr float fastest = 800;     // units a second; a list that moves faster comes to no rest yet
constexpr float partASecond = 15;  // of the way that is left
constexpr float centredScale = 1.5f;
}  // namespace

void ScrollSnap::OnCreated() {
    grid = Object().Get<Grid>();
    rect = Object().Get<Box>();
    scrollRect = Object().GetInParents<ScrollView>(true);
}

void ScrollSnap::OnFirstFrame() {
    // A cell's width stays free on each side, so that the outer cells can come to the middle.
    const float count = static_cast<float>(rect->Children().size());
    rect->SetWidth((count + 2) * grid->Cell().x + (count - 1) * grid->Gap().x);
}

float ScrollSnap::ContentX() const {
    const float hidden = rect->Size().x - rect->Object().Parent()->Get<Box>()->Size().x;
    return rect->Position().x + hidden / 2;
}

// The middle of an even number of cells lies between two of them.
float ScrollSnap::MiddleOfCells() const {
    return rect->Children().size() % 2 == 0 ? 0.5f : 0;
}

int ScrollSnap::CentredIndex() const {
    return RoundToInt(ContentX() / StepWidth() - MiddleOfCells());
}

void ScrollSnap::TouchUp() {
    const float wanted = (static_cast<float>(CentredIndex()) + MiddleOfCells()) * StepWidth();
    const float farthest = std::max(0.f, rect->Size().x - rect->Object().Parent()->Get<Box>()->Size().x) / 2;
    targetPos = std::clamp(wanted, -farthest, farthest);
    done = false;
}

void ScrollSnap::OnFrame() {
    const float part = std::min(Time::RealDelta() * partASecond, 1.f);
    const float speed = std::abs(scrollRect->Velocity().x);
    if (!done && speed > fastest) TouchUp();
    if (!done && speed < fastest) {
        const float left = targetPos - ContentX();
        done = std::abs(left) < 0.001f;
        scrollRect->SetVelocity({0, 0});
        rect->SetPosition({rect->Position().x + (done ? left : left * part), rect->Position().y});
    }
    GrowCentredCell(part);
}

void ScrollSnap::GrowCentredCell(float part) {
    const std::vector<Box*>& cells = rect->Children();
    const float centred =
        static_cast<float>(cells.size() - 1) / 2 - MiddleOfCells() - static_cast<float>(CentredIndex());
    for (size_t i = 0; i < cells.size(); ++i) {
        const float scale = static_cast<float>(i) == centred ? centredScale : 1;
        SceneObject& cell = cells[i]->Object();
        cell.SetLocalScale(glm::mix(cell.LocalScale(), Vector3(scale, scale, 1), part));
    }
}

}  // namespace game
