/*
 * Keeps weak references to figures that others own, so a figure leaves the list once its last
 * holder lets go.
 */
#include "engine/draw/stage/Stage.h"

namespace engine {

std::shared_ptr<Figure> Stage::Add(std::shared_ptr<const Model> model, const Matrix& place) {
    auto figure = std::make_shared<Figure>();
    figure->model = std::move(model);
    figure->place = place;
    figure->opacity = figure->model->Opacity();
    figures.push_back(figure);
    return figure;
}

Stage::Figures Stage::Present() const {
    // Gone figures are dropped first, so that lock() below yields no null pointers.
    std::erase_if(figures, [](const auto& figure) { return figure.expired(); });
    Figures present;
    for (const auto& figure : figures) present.push_back(figure.lock());
    return present;
}

}  // namespace engine
