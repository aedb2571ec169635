/*
 * Readies two depth pictures of the world as the sun sees it. Fit sets the size and the matrix
 * toMap that the other methods rely on, so it comes first. When it returns true, the resting
 * picture no longer matches toMap and must be drawn again before BeginMoving copies from it.
 */
#include "engine/draw/stage/SunShadow.h"

#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

namespace engine {

// The direction must not be vertical, or the cross product with the up axis has no length. The
// axes are perpendicular and of length 1, so the transpose is the inverse and leads from the world
// to the sun's axes.
SunShadow::SunShadow(const Vector3& sunDirection) {
    Vector3 away = -glm::normalize(sunDirection);
    Vector3 x = glm::normalize(glm::cross(Vector3(0, 1, 0), away));
    toSun = glm::transpose(glm::mat3(x, glm::cross(away, x), away));
}

bool SunShadow::Fit(const std::vector<Bounds>& casters, const std::vector<Vector3>& seen, int wantedSize) {
    Bounds wanted, view;
    for (const Bounds& space : casters) {
        for (int corner = 0; corner < 8; corner++) wanted.Include(toSun * space.Corner(corner));
    }
    for (const Vector3& place : seen) view.Include(toSun * place);
    // A shadow falls straight away from the sun, so only its distance may lie outside of what is seen.
    Vector3 newLow(glm::max(wanted.low.x, view.low.x), glm::max(wanted.low.y, view.low.y), wanted.low.z);
    Vector3 newHigh(glm::min(wanted.high.x, view.high.x), glm::min(wanted.high.y, view.high.y), wanted.high.z);
    // Without an overlap the box shrinks to the origin; the margin below still gives it a size to
    // divide by.
    if (glm::any(glm::lessThan(newHigh, newLow))) newLow = newHigh = Vector3(0);

    // As long as what is needed fits well into what there is, all stays, so that shadows do not crawl.
    Vector3 needed = newHigh - newLow, there = high - low;
    bool fits = size == wantedSize && glm::all(glm::lessThanEqual(low, newLow)) &&
                glm::all(glm::greaterThanEqual(high, newHigh)) && there.x * there.y < 1.8f * needed.x * needed.y;
    if (fits) return false;

    size = wantedSize;
    // Slack for later frames: a need of 10 by 10 gets margins of 0.82 and a box of 11.64 by 11.64,
    // about 135.5 in area. It stays until the need leaves it or sinks to about 75, where 1.8 times
    // the need no longer exceeds the box.
    Vector3 margin = needed * Vector3(0.08f, 0.08f, 0) + Vector3(0.02f, 0.02f, 1);
    low = newLow - margin;
    high = newHigh + margin;
    texelInWorld = std::max(high.x - low.x, high.y - low.y) / static_cast<float>(size);
    toMap = glm::scale(Matrix(1), 1.f / (high - low)) * glm::translate(Matrix(1), -low) * Matrix(toSun);
    return true;
}

void SunShadow::BeginResting() {
    resting.Begin(size);
    glClear(GL_DEPTH_BUFFER_BIT);
}

void SunShadow::BeginMoving(const PixelPart& part, bool isKept) {
    const auto [left, top, right, bottom] = part;
    moving.Begin(size);
    glScissor(left, top, right - left, bottom - top);
    if (!isKept) return glClear(GL_DEPTH_BUFFER_BIT);
    // Rebinds just the reading side, so moving stays the target. Copying depth demands GL_NEAREST
    // and equal formats, which Layer::Begin provides.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, resting.framebuffer);
    glBlitFramebuffer(left, top, right, bottom, left, top, right, bottom, GL_DEPTH_BUFFER_BIT, GL_NEAREST);
}

std::vector<PixelPart> SunShadow::PartsWith(const std::vector<Bounds>& spaces) const {
    PixelParts parts(size, size);
    for (const Bounds& space : spaces) parts.Add(PartOf(space));
    return parts.Rectangles();
}

PixelPart SunShadow::PartOf(const Bounds& space) const {
    Bounds inMap;
    for (int corner = 0; corner < 8; ++corner)
        inMap.Include(Transform(toMap, space.Corner(corner)) * static_cast<float>(size));
    const auto whole = [](float place) { return static_cast<int>(std::floor(place)); };
    // Right and bottom are exclusive: 3.2 to 7.9 becomes 3 to 8. Nothing is cut off at the
    // picture's edge here.
    return {whole(inMap.low.x), whole(inMap.low.y), whole(inMap.high.x) + 1, whole(inMap.high.y) + 1};
}

void SunShadow::Layer::Begin(int wantedSize) {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, wantedSize, wantedSize);
    if (std::exchange(size, wantedSize) == wantedSize) return;
    // Storage from glTexStorage2D cannot change its size, so another size takes a new texture.
    texture = {};
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, size, size);
    for (auto [name, value] : {std::pair(GL_TEXTURE_MIN_FILTER, GL_LINEAR),
                               {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
                               {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                               {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE},
                               {GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE},
                               {GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL}}) {
        glTexParameteri(GL_TEXTURE_2D, static_cast<GLenum>(name), value);
    }
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
}

}  // namespace engine
