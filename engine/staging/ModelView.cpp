/*
 * Puts a model on the stage as a figure while the component is on, and keeps that figure in step
 * with its object. PlaceAll does this for all views, either at the object's own place or on a
 * joint of a model further up. Without a theatre or a model name there is no figure, and the other
 * methods have to allow for that.
 */
#include "engine/staging/ModelView.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/draw/stage/PutOn.h"
#include "engine/staging/Theatre.h"

namespace engine {

namespace {
// All that are on, in no order: the stage doesn't care.
std::vector<ModelView*> views;
}  // namespace

void ModelView::OnEnabled() {
    Engine& engine = Engine::Current();
    if (!engine.theatre) return;
    if (model.empty()) return;  // somebody will show one
    worn = engine.theatre->looks.FindModel(model, coat, size);
    figure = engine.theatre->stage.Add(worn, Object().ToWorld());
    figure->colors = colors;
    // Joints that are already set win over the named pose, so they also outlast a change of model
    // through Show.
    if (!pose.empty() && joints.empty()) joints = engine.theatre->looks.FindPose(pose);
    moved = !joints.empty();
    // Reached only with a figure, which is why PlaceAll and Place use it without asking.
    views.push_back(this);
}

void ModelView::OnDisabled() {
    figure.reset();
    std::erase(views, this);
}

void ModelView::Show(std::string newModel, std::string newCoat, const Vector3& space) {
    model = std::move(newModel);
    coat = std::move(newCoat);
    // The figure inherits the object's scale, so that is divided out: for a space of 3 where the
    // object gives 2, size is 1.5.
    size = space / glm::abs(ToWorld(Vector3(1)));
    if (!Live()) return;
    // Also right when there was no figure yet, as after being enabled with an empty model. A view
    // that isn't live gets its figure in OnEnabled later.
    OnDisabled();
    OnEnabled();
}

void ModelView::Show(const Look& look) {
    colors = look.colors;
    // Show divides by this same value, so size comes out as 1 on each axis.
    Show(look.model, look.coat, glm::abs(ToWorld(Vector3(1))));
}

void ModelView::Wear(const Colors& chosen) {
    colors = chosen;
    if (figure) figure->colors = chosen;
}

JointPose* ModelView::FindJoint(const std::string& name) {
    // Where nothing is drawn, nobody knows which joints there are, and animations go on all the same.
    if (figure && (!figure->model->Joints() || figure->model->Joints()->Find(name) < 0)) return nullptr;
    return &joints[name];
}

void ModelView::SetOpacity(const SceneObject& object, float to) {
    // Starts from the model's own opacity, not the figure's present one, so repeated calls don't
    // add up: a model of 0.5 set to 0.5 is at 0.25 each time.
    for (const ModelView* view : object.GetAllInChildren<ModelView>())
        if (view->figure) view->figure->opacity = to * view->figure->model->Opacity();
}

void ModelView::Shorten(const Vector3& from, std::vector<Vector3> directions, std::span<float> reaches) const {
    if (!figure) return;
    const Matrix toModel = glm::inverse(Object().ToWorld());
    // The mat3 leaves out the shift, which only points need. The length isn't brought back to 1,
    // so from + t * direction meets the same point for the same t in both spaces.
    for (Vector3& direction : directions) direction = glm::mat3(toModel) * direction;
    Engine::Current().theatre->renderer.TreeOf(*figure)->Shorten(Transform(toModel, from), directions, reaches);
}

void ModelView::PlaceAll() {
    // All joints are worked out before the first figure is placed, because Place may put a figure
    // on the joint of one that comes later in the list.
    for (ModelView* view : views)
        if (std::exchange(view->moved, false))
            view->figure->joints = view->figure->model->Joints()->Place(view->joints);
    for (ModelView* view : views) view->Place();
}

void ModelView::Place() {
    figure->shown = !Object().Going();
    figure->place = Object().ToWorld();
    const ModelView* carrier = joint.empty() ? nullptr : Carrier();
    if (!carrier) return;
    carrier->figure->place = carrier->Object().ToWorld();  // its turn may come later
    const SceneObject& object = Object();
    // With joints in common, PutOn gets the object's scale and the work is done. Otherwise it gets
    // a scale of 1, and the object's own position, rotation and scale follow below.
    const bool bendsWithIt = figure->model->Joints() == carrier->figure->model->Joints();
    PutOn(*figure, *carrier->figure, joint, bendsWithIt ? object.LocalScale() : Vector3(1));
    if (bendsWithIt) return;
    // What is held lies on the joint as its object lies in the one above.
    figure->place = glm::translate(figure->place, object.LocalPosition()) * glm::mat4_cast(object.LocalRotation());
    // Scale comes last, so that it enlarges the figure but not its distance from the joint.
    figure->place = glm::scale(figure->place, object.LocalScale());
}

// Objects without a ModelView are passed over, but the nearest one that has it decides: if it has
// no figure or no joints, the search doesn't go further up.
const ModelView* ModelView::Carrier() const {
    for (const SceneObject* above = Object().Parent(); above; above = above->Parent())
        if (const ModelView* view = above->Get<ModelView>())
            return view->figure && view->figure->model->Joints() ? view : nullptr;
    return nullptr;
}

REGISTER_COMPONENT(ModelView)

}  // namespace engine
