#pragma once
// What there is to be seen: a number of figures. It only remembers them; a Renderer draws it through a View.

#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/model/Light.h"
#include "engine/draw/stage/Figure.h"

namespace engine {

class Stage {
public:
    // Puts a thing on the stage. It leaves when the last holder of the result lets go of it.
    std::shared_ptr<Figure> Add(std::shared_ptr<const Model> model, const Matrix& place = Matrix(1));

    // All that are there now, in the order in which they came.
    using Figures = std::vector<std::shared_ptr<const Figure>>;
    Figures Present() const;

    Color background{0.8f, 0.92f, 0.95f, 1};
    std::optional<Light> light;  // instead of the usual one
    // Whether things that stand close together lie in each other's soft shade, which takes a while to find.
    bool softShade = true;

private:
    mutable std::vector<std::weak_ptr<const Figure>> figures;
};

}  // namespace engine
