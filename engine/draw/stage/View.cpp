#include "engine/draw/stage/View.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

Matrix View::ToScreen(float widthByHeight) const {
    Matrix fromView = glm::translate(Matrix(1), place) * glm::mat4_cast(turn);
    return glm::perspective(glm::radians(fieldOfView), widthByHeight, nearest, farthest) * glm::inverse(fromView);
}

Vector3 View::OneUnitBehind(const Vector2& onScreen, float widthByHeight) const {
    return place + turn * Vector3(onScreen * Vector2(widthByHeight, 1) * (Height() / 2), 1);
}

}  // namespace engine
