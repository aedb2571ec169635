#include "engine/draw/PictureBatch.h"

#include <boost/container/static_vector.hpp>
#include <cstddef>

namespace engine {

namespace {

// The part of a convex shape on one side of an upright or level line: axis 0 is x, keep what lies above (side 1)
// or below (side -1) the limit.
template <class Shape>
void CutOff(Shape& shape, int axis, float limit, float side) {
    using Corner = typename Shape::value_type;
    Shape kept;
    for (size_t i = 0; i < shape.size(); i++) {
        const Corner &from = shape[i], &to = shape[(i + 1) % shape.size()];
        float a = (from.position[axis] - limit) * side, b = (to.position[axis] - limit) * side;
        if (a >= 0) kept.push_back(from);
        if ((a >= 0) == (b >= 0)) continue;
        Corner crossing = from;
        float part = a / (a - b);
        crossing.position = glm::mix(from.position, to.position, part);
        crossing.texturePlace = glm::mix(from.texturePlace, to.texturePlace, part);
        kept.push_back(crossing);
    }
    shape = kept;
}

std::array<uint8_t, 4> TintBytes(const Color& tint, float opacity) {
    float alpha = std::clamp(tint.a * opacity, 0.f, 1.f);
    auto byte = [alpha](float part) { return static_cast<uint8_t>(std::clamp(part, 0.f, 1.f) * alpha * 255 + 0.5f); };
    return {byte(tint.r), byte(tint.g), byte(tint.b), byte(1)};
}

}  // namespace

PictureBatch::PictureBatch() : shader("picture") {
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, orderBuffer);
    auto describe = [](GLuint place, int count, GLenum type, GLboolean normalised, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, count, type, normalised, sizeof(Corner), reinterpret_cast<void*>(offset));
    };
    describe(0, 2, GL_FLOAT, GL_FALSE, offsetof(Corner, position));
    describe(1, 2, GL_FLOAT, GL_FALSE, offsetof(Corner, texturePlace));
    describe(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Corner, color));
    describe(3, 1, GL_FLOAT, GL_FALSE, offsetof(Corner, textured));
    glBindVertexArray(0);
}

void PictureBatch::Begin(const Target& target, float width, float height) {
    this->target = target;
    size = {width, height};
    callCount = 0;
}

void PictureBatch::Draw(const Picture& picture, const Rect& where, const Style& style) {
    std::array<uint8_t, 4> color = TintBytes(style.tint, style.opacity);
    if (color[3] == 0) return;
    if (picture.texture && texture && picture.texture->Handle() != texture->Handle()) Flush();
    if (picture.texture) texture = picture.texture;

    const Rect& part = picture.part;
    float textured = picture.texture ? 1 : 0;
    auto corner = [&](float x, float y) -> Corner {
        return {style.place * Vector3(where.x + where.width * x, where.y + where.height * y, 1),
                {part.x + part.width * x, part.y + part.height * y},
                color,
                textured};
    };
    // Four corners, and at most one more for each side of the clip rectangle.
    boost::container::static_vector<Corner, 8> shape{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)};
    if (style.clip) {
        CutOff(shape, 0, style.clip->x, 1);
        CutOff(shape, 0, style.clip->Right(), -1);
        CutOff(shape, 1, style.clip->y, 1);
        CutOff(shape, 1, style.clip->Bottom(), -1);
    }

    if (corners.size() + shape.size() > std::numeric_limits<uint16_t>::max()) Flush();
    auto first = static_cast<uint16_t>(corners.size());
    for (uint16_t i = 2; i < shape.size(); i++) {
        order.insert(order.end(), {first, uint16_t(first + i - 1), uint16_t(first + i)});
    }
    corners.insert(corners.end(), shape.begin(), shape.end());
}

void PictureBatch::End() {
    Flush();
    texture.reset();
}

void PictureBatch::Flush() {
    if (order.empty()) return;
    target.Bind();
    shader.Use();
    shader.Set("size", size);
    glBindTexture(GL_TEXTURE_2D, texture ? texture->Handle() : 0);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(Corner)), corners.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(order.size() * sizeof(uint16_t)), order.data(), GL_STREAM_DRAW);

    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);  // all colours are multiplied by their alpha
    glDrawElements(GL_TRIANGLES, GLsizei(order.size()), GL_UNSIGNED_SHORT, nullptr);
    glDisable(GL_BLEND);
    glBindVertexArray(0);

    corners.clear();
    order.clear();
    callCount++;
}

}  // namespace engine
