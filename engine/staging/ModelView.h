#pragma once
// Shows a model of `content/looks/` where its object stands.

#include <memory>
#include <span>
#include <string>

#include "engine/animation/Joints.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/stage/Figure.h"

namespace engine {

class ModelView : public Component, public Joints {
public:
    // A model in a coat, whose colours can be chosen.
    struct Look {
        std::string model, coat;
        Colors colors;
    };

    void OnEnabled() override;
    void OnDisabled() override;

    JointPose* FindJoint(const std::string& name) override;
    void OnAnimated() override { moved = true; }

    // Shows another model from now on. Walls and floors take up that much of the world.
    void Show(std::string newModel, std::string newCoat, const Vector3& space);
    void Show(const Look& look);
    // Puts colours over those of its coat, whatever it shows from now on.
    void Wear(const Colors& chosen);

    // Puts all figures where their objects are now. Those that were destroyed in this frame are seen no more.
    static void PlaceAll();

    // Below 1, all that is shown on an object and below it is see-through.
    static void SetOpacity(const SceneObject& object, float to);

    // What its figure shows; none while it is off, or when nothing is drawn.
    Figure* Shown() const { return figure.get(); }
    // Shortens rays from one place to where each meets what is shown, which must not bend.
    void Shorten(const Vector3& from, std::vector<Vector3> directions, std::span<float> reaches) const;

protected:
    std::string model, coat;
    std::string pose;       // for a model with a skeleton
    std::string joint;      // of the model above, which carries this one: a hat is on the head
    Vector3 size{1, 1, 1};  // of walls and floors, in metres
    BOOST_DESCRIBE_CLASS(ModelView, (), (), (model, coat, pose, joint, size), ())

private:
    void Place();
    // The one above whose joint carries this one.
    const ModelView* Carrier() const;

    std::shared_ptr<const Model> worn;  // also while it is off, since making it again takes a while
    std::shared_ptr<Figure> figure;
    Colors colors;
    Pose joints;
    bool moved = false;  // since the joints were last put in place
};

}  // namespace engine
