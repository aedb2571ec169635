#include "engine/draw/stage/View.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

Matrix View::ToScreen(float widthByHeight) const {
    Matrix fromView = glm::translate(Matrix(1), place) * glm::mat4_cast(turn);
    return glm::perspective(glm::radians(fieldOfView), widthByHeight, nearest, farthest) * glm::inverse(fromView);
}

}  // namespace engine
