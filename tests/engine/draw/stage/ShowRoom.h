#pragma once
// A furnished room with four cats in it, as a player first sees the house.

#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/Display.h"
#include "engine/draw/model/Looks.h"
#include "engine/draw/stage/Renderer.h"

namespace engine {

class ShowRoom {
public:
    // Puts a model into the room: metres from the middle of the floor, x to the right, z to the front.
    std::shared_ptr<Figure> Put(const std::string& model, const std::string& coat, Vector3 at, float turn = 0,
                                Vector3 size = Vector3(1)) {
        Matrix place = glm::translate(Matrix(1), ToWorld(at)) * glm::mat4_cast(ToWorldTurn({0, turn, 0}));
        return figures.emplace_back(stage.Add(looks.FindModel(model, coat, size), place));
    }

    std::shared_ptr<Figure> PutCat(const std::string& model, const std::string& coat, const std::string& pose,
                                   Vector3 at, float turn) {
        auto cat = Put(model, coat, at, turn);
        cat->place = glm::scale(cat->place, Vector3(1.25f));
        cat->joints = cat->model->Joints()->Place(looks.FindPose(pose));
        return cat;
    }

    // Two walls, a floor and the lawn around them.
    void Build(const std::string& coat, float width, float depth) {
        Put("floor", coat, {}, 0, {width, 1, depth});
        Put("wall", coat, {0, 0, -depth / 2}, 0, {width, 1, 1});
        Put("wall", coat, {width / 2, 0, -0.045f}, -90, {depth + 0.09f, 1, 1});
        Put("sill", coat, {0, 0, depth / 2 + 0.095f}, 0, {width + 0.38f, 1, 1});
        Put("sill", coat, {-width / 2 - 0.095f, 0, 0.095f}, 90, {depth + 0.19f, 1, 1});
        Put("lawn", coat, {}, 0, {6, 1, 6});
        Put("far lawn", coat, {}, 0, {40, 1, 40});
    }

    void Furnish() {
        Build("R05", 3.1f, 2.75f);
        Put("window", "rose", {-0.115f, 0, -1.375f});
        Put("window", "rose", {1.55f, 0, -0.39f}, -90);
        Put("picture", "", {-0.925f, 0, -1.375f});
        Put("bunting", "", {1.55f, 0, 0.62f}, -90);
        Put("sofa", "rose", {-0.17f, 0, -1.07f});
        Put("lamp", "rose", {-1.3f, 0, -1.12f});
        Put("armchair", "sky", {-1.09f, 0, 0.02f}, 65);
        Put("plant", "sky", {0.75f, 0, -1.15f});
        Put("cat tree", "lilac", {1.17f, 0, -0.92f}, -25);
        Put("shelf", "sky", {1.43f, 0, 0.65f}, -90);
        Put("rug", "rose", {0, 0, 0.2f});
        Put("table", "rose", {0.03f, 0.021f, 0.1f});
        Put("basket", "rose", {0.62f, 0, 1});
        Put("bowl", "rose", {-1.2f, 0, 1});
        Put("bowl", "sky", {-1, 0, 1.08f});
        PutCat("cat", "ginger tabby", "walk", {-0.4f, 0.021f, 0.72f}, -12);
        PutCat("cat", "grey", "stand", {0.8f, 0, 0.36f}, -42);
        PutCat("cat", "cream with points", "sleep curled + eyes shut", {-0.42f, 0.33f, -1}, 250);
        PutCat("cat", "three colours", "sit + eyes smiling", {1.29f, 0.97f, -0.95f}, -25);
    }

    // Looks at a place from the front left and above, `away` metres off.
    static View LookAt(Vector3 aim, float down, float left, float away, float fieldOfView) {
        Quaternion turn = ToWorldTurn({down, 180 - left, 0});
        return {.place = ToWorld(aim) - turn * Vector3(0, 0, 3 * away), .turn = turn, .fieldOfView = fieldOfView};
    }
    static View RoomView() { return LookAt({0, 0.3f, 0}, 39, 25, 16, 13.8f); }

    // What is seen at a place, as an average over a few pixels: red, green and blue.
    Vector3 ColorAt(const Bitmap& picture, const View& view, Vector3 at) {
        float width = static_cast<float>(picture.width), height = static_cast<float>(picture.height);
        Vector4 screen = view.ToScreen(width / height) * Vector4(ToWorld(at), 1);
        int x = static_cast<int>((screen.x / screen.w + 1) / 2 * width),
            y = static_cast<int>((1 - screen.y / screen.w) / 2 * height);
        Vector3 sum(0);
        for (int dy = -1; dy <= 1; dy++) {
            for (int dx = -1; dx <= 1; dx++) {
                const uint8_t* pixel = picture.At(x + dx, y + dy);
                sum += Vector3(pixel[0], pixel[1], pixel[2]);
            }
        }
        return sum / 9.f;
    }

    Looks looks;
    Stage stage;
    std::vector<std::shared_ptr<Figure>> figures;
};

}  // namespace engine
