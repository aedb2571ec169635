#include "engine/staging/ModelView.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/staging/Theatre.h"

namespace engine {

namespace {
// All that are on, in no order: the stage doesn't care.
std::vector<ModelView*> views;
}  // namespace

void ModelView::OnEnabled() {
    Engine& engine = Engine::Current();
    if (!engine.theatre) return;
    figure = engine.theatre->stage.Add(engine.theatre->looks.FindModel(model, coat, size), Object().ToWorld());
    if (!pose.empty() && joints.empty()) joints = engine.theatre->looks.FindPose(pose);
    moved = !joints.empty();
    views.push_back(this);
}

void ModelView::OnDisabled() {
    figure.reset();
    std::erase(views, this);
}

void ModelView::Show(std::string newModel, std::string newCoat, const Vector3& space) {
    model = std::move(newModel);
    coat = std::move(newCoat);
    size = space / glm::abs(ToWorld(Vector3(1)));
    if (figure) figure->model = Engine::Current().theatre->looks.FindModel(model, coat, size);
}

JointPose* ModelView::FindJoint(const std::string& name) {
    // Where nothing is drawn, nobody knows which joints there are, and animations go on all the same.
    if (figure && (!figure->model->Joints() || figure->model->Joints()->Find(name) < 0)) return nullptr;
    return &joints[name];
}

void ModelView::PlaceAll() {
    for (ModelView* view : views) {
        if (std::exchange(view->moved, false))
            view->figure->joints = view->figure->model->Joints()->Place(view->joints);
        view->figure->place = view->Object().ToWorld();
        view->figure->shown = !view->Object().Going();
    }
}

REGISTER_COMPONENT(ModelView)

}  // namespace engine
