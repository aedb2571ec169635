/*
 * Turns the shapes of a list into calls of the driver, one for each run that can share a texture.
 * Draw hands over all corners once and sets up blending; DrawPart then picks the shapes that
 * matter in each part and gathers their triangles, which Flush sends when the texture changes and
 * at the end of the part. Begin and End wrap this for pictures that come one by one. The vertex
 * array must stay bound from Draw down to Flush, which fills the index buffer through it.
 */
#include "engine/draw/PictureBatch.h"

#include <algorithm>
#include <cstddef>
#include <glm/gtc/type_ptr.hpp>
#include <ranges>

namespace engine {

namespace {

// Whether a part lies within four corners, the first of them above and to the left of it, the others clockwise.
template <class Corner>
bool Holds(const Corner* corners, const PixelPart& part) {
    const Vector2 low(part.left, part.top), high(part.right, part.bottom);
    const auto isAtCorner = [&](const Vector2& place, bool right, bool below) {
        return (right ? place.x >= high.x : place.x <= low.x) && (below ? place.y >= high.y : place.y <= low.y);
    };
    // Says no rather too often: a rectangle turned by 45 degrees fails even if it covers the part,
    // and is then just drawn like any other shape.
    return isAtCorner(corners[0].position, false, false) && isAtCorner(corners[1].position, true, false) &&
           isAtCorner(corners[2].position, true, true) && isAtCorner(corners[3].position, false, true);
}

}  // namespace

PictureBatch::PictureBatch() : shader("picture") {
    using Corner = PictureList::Corner;
    // Bound first, because it remembers the index buffer and the layout that are set below.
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

void PictureBatch::End() {
    Draw(pictures, target, {{0, 0, target.width, target.height}});
    pictures.Clear();
}

void PictureBatch::Draw(const PictureList& list, const Target& to, const std::vector<PixelPart>& parts) {
    if (list.shapes.empty()) return;
    callCount = 0;
    to.Bind();
    shader.Use();
    shader.Set("size", Vector2(to.width, to.height));
    glBindVertexArray(layout);
    // The vertex array does not remember this binding, unlike that of the index buffer, so it is
    // made again before the upload.
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(list.corners.size() * sizeof(PictureList::Corner)), list.corners.data(),
                 GL_STREAM_DRAW);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);  // all colours are multiplied by their alpha
    glEnable(GL_SCISSOR_TEST);
    for (const PixelPart& part : parts) {
        glScissor(part.left, part.top, part.right - part.left, part.bottom - part.top);
        DrawPart(list, part);
    }
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
    glBindVertexArray(0);
}

void PictureBatch::DrawPart(const PictureList& list, const PixelPart& part) {
    const auto hidesAll = [&](const PictureList::Shape& shape) {
        const PictureList::Corner* corner = &list.corners[shape.first];
        // One corner's alpha is enough, as all corners of a shape get the same colour in
        // PictureList::Add.
        return !shape.texture && shape.count == 4 && corner->color[3] == 255 && Holds(corner, part);
    };
    // Nobody sees what lies below a cover, which itself is of one colour.
    const auto cover = std::ranges::find_if(list.shapes | std::views::reverse, hidesAll);
    // The search starts at the top, so this is the highest cover. Clearing heeds the scissor and
    // therefore fills this part alone.
    if (cover != list.shapes.rend()) {
        const Vector4 color = Vector4(glm::make_vec4(list.corners[cover->first].color.data())) / 255.f;
        glClearColor(color.r, color.g, color.b, color.a);
        glClear(GL_COLOR_BUFFER_BIT);
    }

    const Texture* texture = nullptr;
    // The base of a reverse iterator is the shape after it: with the cover at 2, drawing goes on
    // at 3. Without a cover it is the very first shape.
    for (const PictureList::Shape& shape : std::ranges::subrange(cover.base(), list.shapes.end())) {
        if (!shape.part.Meets(part)) continue;
        // Plain rectangles ask for none, and go along with any.
        if (shape.texture && texture && shape.texture->Handle() != texture->Handle()) Flush(texture);
        if (shape.texture) texture = shape.texture.get();
        // A fan around the first corner, which works because shapes are convex. Four corners from
        // 8 on give the triangles 8, 9, 10 and 8, 10, 11.
        for (uint32_t i = 2; i < shape.count; i++)
            order.insert(order.end(), {shape.first, shape.first + i - 1, shape.first + i});
    }
    Flush(texture);
}

void PictureBatch::Flush(const Texture* texture) {
    // A part that no shape above the cover touches costs no call here.
    if (order.empty()) return;
    glBindTexture(GL_TEXTURE_2D, texture ? texture->Handle() : 0);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(order.size() * sizeof order[0]), order.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, GLsizei(order.size()), GL_UNSIGNED_INT, nullptr);
    order.clear();
    callCount++;
}

}  // namespace engine
