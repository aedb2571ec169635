/*
 * Builds a stage for copies of the given figures, measures them as the camera will see them, and
 * sets up a camera that takes them in. IncludeSeen gathers the bounds in the camera's axes;
 * TakePortrait derives the picture's size and the camera's place from them, and the theatre draws
 * it. TakePhoto finds a photo's model and pose in the looks and goes through the theatre's album.
 */
#include "engine/staging/Portrait.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/paint/Rim.h"
#include "engine/staging/Theatre.h"

namespace engine {

namespace {

constexpr float fieldOfView = 8;  // a long lens flatters
// Figures stand so far from the house, so that neither throws its shade on the other.
const Vector3 farAway(0, 1000, 0);

// Adds the space that the figure takes, as seen by somebody with that turn.
void IncludeSeen(Bounds& bounds, const Figure& figure, const Quaternion& turn) {
    // Turned into the camera's axes but not moved to the camera, whose place is derived from these
    // bounds later.
    const Matrix toView = glm::mat4_cast(glm::conjugate(turn)) * figure.place;
    std::vector<Matrix> joints = figure.joints;
    // A model with a skeleton whose figure has no joints yet is measured in what an empty pose
    // gives.
    if (joints.empty() && figure.model->Joints()) joints = figure.model->Joints()->Place({});
    const std::shared_ptr<const ModelMesh> mesh = figure.model->Mesh(Distance::room);
    for (const ModelPoint& point : mesh->points) {
        const Matrix toFigure = joints.empty() ? Matrix(1) : joints[point.joint];
        bounds.Include(Vector3(toView * toFigure * Vector4(point.place, 1)));
    }
}

}  // namespace

Bitmap TakePortrait(Theatre& theatre, const Figure& figure, const PortraitView& view) {
    return TakePortrait(theatre, std::vector{figure}, view);
}

Bitmap TakePortrait(Theatre& theatre, const std::vector<Figure>& together, const PortraitView& view) {
    Stage stage;
    stage.background = {0, 0, 0, 0};
    const Quaternion turn = FromEuler({view.above, view.left - 180, 0});
    std::vector<std::shared_ptr<Figure>> sitters;
    Bounds seen;
    for (const Figure& figure : together) {
        Figure& sitter = *sitters.emplace_back(stage.Add(figure.model));
        sitter = figure;
        sitter.place = glm::translate(Matrix(1), -farAway) * figure.place;
        IncludeSeen(seen, sitter, turn);
    }
    Vector3 middle = (seen.low + seen.high) / 2.f;
    const Vector3 size = seen.high - seen.low;
    Vector2 shown(std::max(size.x, size.y) / view.filled);
    if (view.frame) {
        // The frame is given where the caller's figures stand, so it moves with the sitters before
        // it is turned into the camera's axes.
        middle = glm::conjugate(turn) * (view.frame->middle * unitsPerMetre - farAway);
        shown = Vector2(view.frame->width * unitsPerMetre);
    }
    // The scale comes from the square picture, even for a snug one: a figure 2 wide and 4 high,
    // with 256 pixels and 0.96 filled, shows 4.17 units at 61.44 pixels each. Snug then cuts that
    // to about 128 by 256.
    const float pixelsPerUnit = static_cast<float>(view.pixels) / shown.x;
    if (view.snug) shown = Vector2(size) / view.filled;
    const glm::ivec2 pixels(glm::ceil(shown * pixelsPerUnit));
    View camera{.turn = turn, .fieldOfView = fieldOfView};
    // Counted from the front of the bounds, half their depth before the middle, since what is
    // nearest looks largest.
    const float away = shown.y / camera.Height() + size.z / 2;
    camera.place = turn * (middle - Vector3(0, 0, away));
    camera.farthest = away + size.z;

    return theatre.TakePicture(stage, camera, pixels.x, pixels.y);
}

Bitmap TakePhoto(Theatre& theatre, const Photo& photo, int pixels, const Color& shadow) {
    const auto take = [&] {
        Figure figure;
        figure.model = theatre.looks.FindModel(photo.model, photo.coat);
        // Only a model with a skeleton may be given a pose here.
        if (!photo.pose.empty()) figure.joints = figure.model->Joints()->Place(theatre.looks.FindPose(photo.pose));
        const PortraitView view{.pixels = pixels, .above = photo.above, .left = photo.left, .filled = 0.83f};
        return WithRim(TakePortrait(theatre, figure, view), shadow);
    };
    const std::string name = photo.model + ", " + photo.coat + ", " + photo.pose + ", " + std::to_string(photo.above) +
                             ", " + std::to_string(photo.left) + ", " + std::to_string(pixels);
    // Never empty, since `take` always gives a picture. It runs before Get returns, so it may hold
    // references to what is here.
    return *theatre.album.Get(name, take);
}

}  // namespace engine
