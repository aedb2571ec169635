#include "engine/staging/ModelView.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"

namespace engine {

namespace {
// All that are on, in no order: the stage doesn't care.
std::vector<ModelView*> views;
}  // namespace

void ModelView::OnEnabled() {
    Engine& engine = Engine::Current();
    if (!engine.theatre) return;
    figure = engine.theatre->stage.Add(engine.theatre->looks.FindModel(model, coat, size), Object().ToWorld());
    if (!pose.empty()) figure->joints = figure->model->Joints()->Place(engine.theatre->looks.FindPose(pose));
    views.push_back(this);
}

void ModelView::OnDisabled() {
    figure.reset();
    std::erase(views, this);
}

void ModelView::PlaceAll() {
    for (ModelView* view : views) {
        view->figure->place = view->Object().ToWorld();
        view->figure->shown = !view->Object().Going();
    }
}

REGISTER_COMPONENT(ModelView)

}  // namespace engine
