#include "engine/draw/stage/View.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

Matrix View::ToScreen(float widthByHeight) const {
    // Whatever stands in the house asks in each frame, and all for the same view.
    static thread_local struct {
        View from;
        float widthByHeight = 0;
        Matrix toScreen{1};
    } last;
    if (last.widthByHeight == widthByHeight && last.from == *this) return last.toScreen;
    const Matrix fromView = glm::translate(Matrix(1), place) * glm::mat4_cast(turn);
    last = {*this, widthByHeight,
            glm::perspective(glm::radians(fieldOfView), widthByHeight, nearest, farthest) * glm::inverse(fromView)};
    return last.toScreen;
}

Vector3 View::OneUnitBehind(const Vector2& onScreen, float widthByHeight) const {
    return place + turn * Vector3(onScreen * Vector2(widthByHeight, 1) * (Height() / 2), 1);
}

}  // namespace engine
